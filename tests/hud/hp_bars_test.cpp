#include "hud/hp_bars.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/engine.h"
#include "framework/event_system.h"
#include "hud/bar_character.h"
#include "hud/bars_fight.h"
#include "hud/pop_hurt_text.h"
#include "presentation/camera/camera_manager.h"
#include "ui/panels/ui_layout.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

class HPBarsTest : public testing::Test, protected BarsFight {
 protected:
  HPBarsTest() { hero(); }  // actors take no damage unless there is a hero

  void hit(BaseActor& actor, int damage) { actor.reactions.OnHurt(damage, {}, false); }
  static const engine::Element& bodyOf(const BaseUI* bar) {
    return *slotOf(*bar).sceneObjects[0]->get<engine::Element>();
  }
  static float heightOf(const engine::Element& element) { return element.toCanvas().origin.y; }
  void lookFromAbove() {
    CameraManager::Instance().SetMainCamera({.position = {0, 19, -19}, .euler = {45, 0, 0}});
  }
  void changeMaxHP(float to) {
    hero().data.attributes[EntityAttributeMap::MaxHP].ChangeBaseValue(to);
    game->events.PostEvent(EventType::MAXHP_CHANGE);
  }
  const engine::LogRecorder log{engine::LogLevel::Warning};
};

TEST_F(HPBarsTest, FollowAnActorFromSpawnToDeath) {
  BaseActor& mob = enemy(7, {3, 0});
  pass(0.5);
  const BaseUI* bar = barOf(mob);
  ASSERT_TRUE(bar);
  EXPECT_TRUE(bar->object().activeInHierarchy());
  EXPECT_EQ(hpOf(*bar), 1);

  mob.RePos({5, 0, 1});
  hit(mob, 40);
  pass(0.02);
  EXPECT_FLOAT_EQ(hpOf(*bar), 0.6f);
  EXPECT_FLOAT_EQ(slotOf(*bar).images[2]->fill(), 1);
  const engine::Object& renderer = *mob.EntityGO->child("renderer");
  EXPECT_LT(glm::distance(bar->object().transform.worldPosition(), renderer.transform.toWorld({0, 2, 0})), 1e-3f);

  hud->ShowSceneBar(*mob.EntityGO.get(), false);
  EXPECT_FALSE(bar->object().active());
  hud->ShowSceneBar(*mob.EntityGO.get(), true);
  EXPECT_TRUE(bar->object().active());

  hit(mob, 59);
  pass(0.02);
  EXPECT_FLOAT_EQ(hpOf(*bar), 0.01f);

  hit(mob, 21);
  pass(0.05);
  EXPECT_TRUE(bar->object().active()) << "the empty bar is still shown";
  EXPECT_EQ(hpOf(*bar), 0);
  pass(0.15);
  EXPECT_FALSE(bar->object().active()) << "it does not linger over the dying";
  hud->ShowSceneBar(*mob.EntityGO.get(), true);
  EXPECT_FALSE(bar->object().active()) << "a dead actor's bar stays hidden";
  EXPECT_TRUE(log.lines().empty()) << log.lines().front().text;
}

TEST_F(HPBarsTest, ShowAShieldBehindTheHP) {
  const BaseActor& mob = enemy(7, {3, 0});
  pass(0.5);
  hud->SetSceneBar(*mob.EntityGO.get(), {.MaxHP = 100, .CurHp = 50, .shield = 25});
  pass(0.02);
  EXPECT_FLOAT_EQ(hpOf(*barOf(mob)), 0.5f);
  EXPECT_FLOAT_EQ(slotOf(*barOf(mob)).images[4]->fill(), 0.75f);
}

TEST_F(HPBarsTest, InACrowdCoverNeitherEachOtherNorFaces) {
  lookFromAbove();
  BaseActor &left = enemy(7, {3, 0}), &right = enemy(7, {3.5f, 0}), &inFront = enemy(7, {3, -1.3f});
  pass(0.6);
  const engine::Element& body = bodyOf(barOf(left));
  EXPECT_GT(std::abs(heightOf(body) - heightOf(bodyOf(barOf(right)))), body.size().y);
  EXPECT_EQ(body.drawnAlpha(), 1);
  EXPECT_LT(bodyOf(barOf(inFront)).drawnAlpha(), 0.6f);

  const float usualHeight = heightOf(body);
  hud->ForceRemoveSceneBar(*left.EntityGO.get());
  pass(0.4);
  EXPECT_NEAR(heightOf(bodyOf(barOf(right))), usualHeight, 1);
  hud->RemoveSceneBar(*right.EntityGO.get());
  pass(0.4);
  EXPECT_GT(bodyOf(barOf(inFront)).drawnAlpha(), 0.99f);
}

TEST_F(HPBarsTest, AreNotCoveredByTheirActorsNumber) {
  lookFromAbove();
  BaseActor& mob = enemy(7, {3, 0});
  pass(0.5);
  hit(mob, 10);
  pass(0.1);
  const engine::Object& number = *game->ui.GetLayout(0)->object().children().back();
  ASSERT_TRUE(number.get<PopHurtText>());
  const float above = heightOf(*number.get<engine::Element>()) - heightOf(bodyOf(barOf(mob)));
  EXPECT_GT(above, 25);
  EXPECT_LT(above, 100);
}

TEST_F(HPBarsTest, AMonstersNumberPassesTheHeroAtTheSide) {
  lookFromAbove();
  BaseActor& mob = enemy(7, {0.1f, -2});
  pass(0.5);
  hit(mob, 10);
  pass(0.2);
  const engine::Object& number = *game->ui.GetLayout(0)->object().children().back();
  ASSERT_TRUE(number.get<PopHurtText>());
  EXPECT_GT(number.get<engine::Element>()->position().x, hud->bars.boxOf(*hero().EntityGO.get()).right() + 25);
}

TEST_F(HPBarsTest, NothingLiesOnTheHero) {
  lookFromAbove();
  BaseActor& mob = enemy(7, {4, -2});
  pass(0.5);
  hit(mob, 10);
  pass(0.1);
  const auto& number = *game->ui.GetLayout(0)->object().children().back()->get<engine::Element>();
  EXPECT_EQ(number.drawnAlpha(), 1);

  hero().RePos({4.3f, 0, 0});
  pass(0.1);
  EXPECT_EQ(number.drawnAlpha(), 0);
  EXPECT_FALSE(hud->bars.coversHero(hud->bars.boxOf(*mob.EntityGO.get())));
  EXPECT_GT(bodyOf(barOf(mob)).drawnAlpha(), 0.75f);
  EXPECT_LT(heightOf(bodyOf(barOf(mob))), heightOf(bodyOf(barOf(hero()))));
  EXPECT_EQ(bodyOf(barOf(hero())).drawnAlpha(), 1);

  hero().RePos({0, 0, 0});
  pass(0.3);
  EXPECT_EQ(bodyOf(barOf(mob)).drawnAlpha(), 1);
}

TEST_F(HPBarsTest, OfAMonsterInTheHerosPlaceMovesAboveHim) {
  lookFromAbove();
  BaseActor& mob = enemy(7, {4, -2});
  pass(0.5);
  hero().RePos({4, 0, -0.9f});
  pass(0.5);
  EXPECT_GT(bodyOf(barOf(mob)).drawnAlpha(), 0.5f);
  EXPECT_GT(heightOf(bodyOf(barOf(mob))), heightOf(bodyOf(barOf(hero()))));
}

TEST_F(HPBarsTest, ANumberRisesAboveADangerSign) {
  lookFromAbove();
  BaseActor& mob = enemy(7, {3, 0});
  pass(0.5);
  hit(mob, 10);
  pass(0.05);
  EXPECT_TRUE(hud->bars.dangerSigns().empty());
  mob.markers.PopupDangerVfx();
  frame();
  ASSERT_EQ(hud->bars.dangerSigns().size(), 1);
  const auto& number = *game->ui.GetLayout(0)->object().children().back()->get<engine::Element>();
  EXPECT_GT(number.position().y, hud->bars.dangerSigns()[0].top());
}

TEST_F(HPBarsTest, OfTheHeroRisesWhileItIsAGiant) {
  const auto heightAtSize = [this](float size) {
    for (const auto side : {EntityAttributeMap::SizeX, EntityAttributeMap::SizeY})
      hero().data.attributes[side].ChangeBaseValue(size);
    hero().ReSize();
    pass(0.05);
    return barOf(hero())->object().transform.worldPosition().y;
  };
  pass(2);
  const float normal = heightAtSize(1);
  EXPECT_NEAR(heightAtSize(1.5f), 1.5f * normal, 1e-3);
  EXPECT_NEAR(heightAtSize(1), normal, 1e-3);
}

TEST_F(HPBarsTest, StatuesHaveNone) {
  const BaseActor& statue = enemy(8);
  pass(0.5);
  EXPECT_FALSE(barOf(statue));
}

// There are twenty bars for mobs.
TEST_F(HPBarsTest, AnActorThatLosesItsBarNoLongerAffectsIt) {
  std::vector<BaseActor*> mobs;
  for (int i = 0; i < 20; ++i) mobs.push_back(&enemy(7));
  pass(0.5);
  BaseActor &oldest = *mobs[0], &dead = *mobs[5];
  const BaseUI* deadOnes = barOf(dead);
  hud->RemoveSceneBar(*dead.EntityGO.get());
  pass(0.6);

  const BaseActor& first = enemy(7);
  pass(0.5);
  EXPECT_EQ(barOf(first), deadOnes) << "a hidden bar is reused first";
  EXPECT_FALSE(barOf(dead));

  const BaseUI* oldestOnes = barOf(oldest);
  const BaseActor& second = enemy(7);
  pass(0.5);
  EXPECT_EQ(barOf(second), oldestOnes);
  EXPECT_FALSE(barOf(oldest));
  hit(oldest, 50);
  pass(0.1);
  EXPECT_EQ(hpOf(*oldestOnes), 1);
  hit(oldest, 50);
  pass(0.6);
  EXPECT_TRUE(oldestOnes->object().active());
}

TEST_F(HPBarsTest, TheHerosBarGrowsWithMaxHP) {
  pass(0.5);
  const BaseUI* bar = barOf(hero());
  ASSERT_TRUE(bar);
  const auto& rules = *bar->object().get<BarCharacter>();
  const auto widthAt = [&](float times) {
    const float fraction = (times - rules.minHP) / (rules.maxHP - rules.minHP);
    return rules.HPBarCurve.at(fraction * rules.HPBarCurve.endTime());
  };
  const float first = widthOf(*bar) / widthAt(1);

  changeMaxHP(200);
  EXPECT_FLOAT_EQ(widthOf(*bar), first * widthAt(2));
  EXPECT_GT(widthOf(*bar), first);
  hero().Again();  // another level begins
  EXPECT_EQ(barOf(hero()), bar);
  EXPECT_FLOAT_EQ(widthOf(*bar), first * widthAt(2));
  changeMaxHP(10);
  EXPECT_FLOAT_EQ(widthOf(*bar), first * widthAt(0.5f));
}

TEST_F(HPBarsTest, AreAllDrawnInOneBatch) {
  for (int i = 0; i < 20; ++i) enemy(7);
  pass(0.5);
  for (const auto& actor : actors().Actors()) hit(*actor, 30);
  pass(0.1);
  engine::DrawList drawList;
  // Hide the damage numbers, which have their own texture.
  for (engine::Object* effect : game->ui.GetLayout(0)->object().children())
    if (effect->get<PopHurtText>()) effect->setActive(false);
  game->engine.canvas.layout();
  game->engine.canvas.draw(drawList);
  EXPECT_GE(drawList.vertices().size(), 21 * 3 * 4);  // background, trail and HP
  EXPECT_EQ(drawList.batches().size(), 1);
}

TEST_F(HPBarsTest, ClearRemovesThemAll) {
  const BaseActor& mob = enemy(7);
  pass(0.5);
  const BaseUI* bar = barOf(mob);
  hud->bars.ClearSceneBar();
  EXPECT_FALSE(bar->object().active());
  EXPECT_FALSE(barOf(mob));
}

// No state leaks from one game into the next.
TEST(HPBarsGamesTest, SeveralGamesFollowEachOther) {
  for (int i = 0; i < 3; ++i) {
    BarsFight fight;
    BaseActor& mob = fight.enemy(7);
    fight.hero();
    fight.pass(0.5);
    mob.reactions.OnHurt(30, {}, false);
    fight.pass(0.1);
    EXPECT_FLOAT_EQ(BarsFight::hpOf(*fight.barOf(mob)), 0.7f);
    EXPECT_EQ(BarsFight::hpOf(*fight.barOf(fight.hero())), 1);
  }
}

}  // namespace
}  // namespace game
