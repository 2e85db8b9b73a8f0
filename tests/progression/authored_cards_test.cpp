// The game's own cards do what their texts say.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <set>

#include "framework/event_system.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/text/language_manager.h"
#include "progression/cards_fixture.h"

namespace game {
namespace {

class AuthoredCardsTest : public CardsFixture {
 protected:
  using Measure = std::function<float()>;

  AuthoredCardsTest() {
    takeAuthoredContent();
    start(0.1);
  }

  const ResRogueCardSO& table() { return *game->tables.SOLoader.GetSO<ResRogueCardSO>(); }

  void beginRunWith(const std::vector<int>& ids) {
    beginRun();
    take(ids);
    frame();
  }

  Measure attribute(EntityAttributeMap id) {
    return [this, id] { return hero().data.valueOf(id); };
  }
  // Returns the attribute as a percentage of its value without buffs.
  Measure percent(EntityAttributeMap id) {
    return [this, id] { return 100 * hero().data.valueOf(id) / hero().data.GetAttribute(id).BaseValue(); };
  }
  Measure bonus(int (CommonMisc::*slot)() const) {
    return [this, slot] { return static_cast<float>((game->misc.Common.*slot)()); };
  }

  // Returns the percentage of its health that a wounded hero regains while `action` runs.
  float healedBy(const std::function<void()>& action) {
    hero().data.CurHp = 1;
    action();
    return 100 * static_cast<float>(hero().data.CurHp - 1) / static_cast<float>(hero().data.MaxHP());
  }

  // Checks that the card's text names the number in both languages.
  void expectNames(int id, std::string ResRogueCard::*column, const std::string& number) {
    for (const LanguageType language : {LanguageType::English, LanguageType::SimpleChinese}) {
      game->languages.ChangeLanguage(language);
      EXPECT_THAT(table().find(id)->*column, testing::ContainsRegex("(^|[^0-9])" + number + "[^0-9]"));
    }
  }
};

TEST_F(AuthoredCardsTest, EachLevelChangesWhatItsTextSays) {
  using enum EntityAttributeMap;
  const Measure regeneration = [&] {
    pass(5);  // The first heal still comes at the interval of a hero without cards.
    return healedBy([&] { pass(20); }) / 2;
  };
  const struct {
    int group;
    Measure measure;
    double change;  // for each level
  } effects[] = {
      {400, percent(Attack), 20},
      {401, percent(MaxHP), 15},
      {402, percent(Attackspeed), 12},
      {403, attribute(CritRatio), 8},
      {404, percent(Movespeed), 8},
      {405, bonus(&CommonMisc::Size), 15},
      {406, bonus(&CommonMisc::CoolDown), 15},
      {408, regeneration, 2},
      {409, attribute(DamageEnhance), 40},
      {409, percent(MaxHP), -25},
      {410, attribute(HurtReduce), 25},
      {410, percent(Movespeed), -10},
      {415, bonus(&CommonMisc::Duplicate), 30},
      {417, bonus(&CommonMisc::ExtraNum), 1},
      {418, bonus(&CommonMisc::Damage), 50},
  };
  std::set<int> tested{407, 419, 420};       // Sap and the supplies have tests of their own.
  tested.insert({411, 412, 413, 414, 416});  // These are tested with the statuses and reactions.
  for (const auto& [group, measure, change] : effects) {
    tested.insert(group);
    beginRunWith({});
    const float before = measure();
    std::vector<int> levels;
    for (const ResRogueCard* card : table().byGroup.all(group)) {
      SCOPED_TRACE(card->id);
      levels.push_back(card->id);
      beginRunWith(levels);
      EXPECT_NEAR(measure() - before, change * card->level, std::min(0.25, std::abs(change) / 4));
      expectNames(card->id, &ResRogueCard::desc, fmt::format("{:g}", std::abs(change)));
      expectNames(card->id, &ResRogueCard::backpackDesc, fmt::format("{:g}", std::abs(change) * card->level));
    }
  }
  for (const ResRogueCard& card : table().rows())
    if (card.group >= 400 && !card.buffID.empty()) {
      EXPECT_TRUE(tested.contains(card.group)) << card.id << " needs a line in this test";
    }
}

TEST_F(AuthoredCardsTest, EachLevelOfSapFlowsForASecondInTwentyEvenIfBothBeginAtOnce) {
  std::vector<int> levels;
  for (const int card : {4071, 4072}) {
    levels.push_back(card);
    beginRunWith(levels);
    int flowing = 0;
    for (int i = 0; i < 40 * 60; ++i, frame()) flowing += hero().data.valueOf(EntityAttributeMap::LifeSteal) > 0;
    EXPECT_NEAR(flowing / 60.0, 2.0 * static_cast<double>(levels.size()), 0.1);
  }
}

TEST_F(AuthoredCardsTest, TheLodestoneKeepsCallingTheDropsOfTheWholeRoom) {
  int calls = 0;
  const engine::Registration drops =
      game->events.AddListener(EventType::RECYCLE_ALL_FALLINGS, [&](EventArguments) { ++calls; });
  beginRunWith({4041});
  pass(1.1);
  EXPECT_EQ(calls, 2);
  EXPECT_GT(game->misc.Common.RecycleRadius(), 40);
}

TEST_F(AuthoredCardsTest, SuppliesWorkOnceForEachLevel) {
  beginRun();
  const Measure damage = attribute(EntityAttributeMap::DamageEnhance);
  const float before = damage();
  for (int level = 1; level <= 3; ++level) {
    const int repairKit = 4190 + level, polish = 4200 + level;
    const auto repair = [&] {
      take({repairKit});
      pass(0.1);
    };
    EXPECT_NEAR(healedBy(repair), 40, 0.25);
    expectNames(repairKit, &ResRogueCard::desc, "40");

    take({polish});
    EXPECT_EQ(healedBy([&] { pass(89); }), 0);
    EXPECT_EQ(damage(), before + 50);
    pass(2);
    EXPECT_EQ(damage(), before);
    for (const char* number : {"50", "90"}) expectNames(polish, &ResRogueCard::desc, number);
  }
}

TEST_F(AuthoredCardsTest, EveryWeaponHasItsStartingCardAndIsOfferedTheFirstThreeSkills) {
  for (const ResWeapon& weapon : game->tables.SOLoader.GetSO<ResWeaponSO>()->rows()) {
    beginRun(weapon.id);
    EXPECT_THAT(player().run.cards, testing::ElementsAre(1001 + 100 * weapon.id));
    EXPECT_THAT(offer(3), testing::UnorderedElementsAre(2001, 2101, 2201));
  }
}

TEST_F(AuthoredCardsTest, ExclusionsAreMutualAndNoCardHasMoreThanTwoKeywords) {
  for (const LanguageType language : {LanguageType::English, LanguageType::SimpleChinese}) {
    game->languages.ChangeLanguage(language);
    for (const ResRogueCard& card : table().rows()) {
      SCOPED_TRACE(card.id);
      EXPECT_LE(RogueCardDisplay(RogueCard(0, card)).Buffs.size(), 2u);
      for (const int other : card.exclusiveCardIDs)
        EXPECT_THAT(table().find(other)->exclusiveCardIDs, testing::Contains(card.id));
    }
  }
  EXPECT_FALSE(log.contains("Invalid keyword"));
}

}  // namespace
}  // namespace game
