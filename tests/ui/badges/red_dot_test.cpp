#include "ui/badges/red_dot.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/scene/object.h"
#include "framework/event_system.h"
#include "support/widget_stage.h"

namespace game {
namespace {

// The badges a and b belong to `parent`, and that belongs to `root`.
class RedDotTest : public testing::Test {
 protected:
  RedDotTest() { badges.RefreshIntRedDot(); }

  RedDot& add(int id, int parentID) {
    constexpr auto text = R"({{'name': 'Button', 'children': [{{'name': 'Dot', 'active': false}}],
        'components': [{{'type': 'RedDot', 'RedDotID': {}, 'ParentID': {}, 'RedDotG': 'Dot'}}]}})";
    return *stage.add(fmt::format(text, id, parentID)).get<RedDot>();
  }
  static bool isLit(const RedDot& badge) { return badge.RedDotG->active(); }

  WidgetStage stage;
  RedDotManager& badges = RedDotManager::Instance();
  RedDot &a = add(101, 103), &b = add(102, 103), &parent = add(103, 104), &root = add(104, 0);
};

TEST_F(RedDotTest, AParentStaysLitUntilItsLastChildIsClear) {
  a.Red();
  b.Red();
  a.Clear();
  EXPECT_FALSE(isLit(a));
  EXPECT_TRUE(isLit(parent) && isLit(root));
  b.Clear();
  EXPECT_FALSE(isLit(parent) || isLit(root));
}

TEST_F(RedDotTest, EachEventEvaluatesThePredicatesOfItsOwnType) {
  using enum RedDotStateCheckType;
  const std::pair<EventType, RedDotStateCheckType> cases[] = {
      {EventType::GOLD_CHANGE, GoldChange},          {EventType::EMBLEM_CHANGE, StoneChange},
      {EventType::PHORN_CHANGE, CornerChange},       {EventType::SHORN_CHANGE, CornerChange},
      {EventType::ACTIVE_TALENT, TalentChange},      {EventType::UNLOCKACTOR, ActiveWeapon},
      {EventType::MAX_STAGE_CHANGE, MaxStageChange}, {EventType::HERO_UPGRADE, HeroUpgrade}};
  int id = 200;
  for (const auto& [event, type] : cases) {
    const RedDot& badge = add(++id, 0);
    const engine::Registration predicate = badge.AddIsRedStateAction([] { return true; }, type);
    for (const auto& other : cases)
      if (other.second != type) stage.events.PostEvent(other.first);
    EXPECT_FALSE(isLit(badge)) << textOf(event);
    stage.events.PostEvent(event);
    EXPECT_TRUE(isLit(badge)) << textOf(event);
  }
}

TEST_F(RedDotTest, ABadgeWithoutPredicatesAsksItsChildrenAndAnyPredicateLightsThem) {
  bool holds = true;
  const auto first = a.AddIsRedStateAction([&] { return holds; }, RedDotStateCheckType::None);
  const auto second = a.AddIsRedStateAction([] { return false; }, RedDotStateCheckType::None);
  badges.CheckIntRedDotState(root.RedDotID);
  EXPECT_TRUE(isLit(root));
  holds = false;
  badges.CheckIntRedDotState(root.RedDotID);
  EXPECT_FALSE(isLit(root));
}

TEST_F(RedDotTest, DestroyedBadgesAndDroppedPredicatesNoLongerCount) {
  (void)a.AddIsRedStateAction([] { return true; }, RedDotStateCheckType::GoldChange);
  const auto kept = b.AddIsRedStateAction([] { return true; }, RedDotStateCheckType::GoldChange);
  b.Red();
  b.object().destroy();
  stage.frame();
  stage.events.PostEvent(EventType::GOLD_CHANGE);
  EXPECT_FALSE(isLit(a));
  a.Clear();
  EXPECT_FALSE(isLit(parent));
}

}  // namespace
}  // namespace game
