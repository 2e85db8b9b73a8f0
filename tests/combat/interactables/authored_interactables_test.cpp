/*
 * Plays the authored content instead of rows written by a test, so a change to that data can fail
 * here. The fixture loads the content before it starts the game, then places the hero. Each test
 * creates an object by its row id and reads the outcome from the hero or the manager.
 */
#include <gtest/gtest.h>

#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "framework/game_manager.h"
#include "presentation/camera/camera_manager.h"
#include "support/fight.h"

namespace game {
namespace {

// The game's own objects, and its own hero at the origin.
class AuthoredInteractablesTest : public testing::Test, protected Fight {
 protected:
  // These must match the ids in the authored table. The two statues without a number continue from
  // 8, as 9 and 10.
  enum Row { heart = 1, crate = 3, statueOfAttack = 8, statueOfResistance, statueOfSpeed, vent = 13 };

  AuthoredInteractablesTest() {
    takeAuthoredContent();
    start();
    game->camera.SetMainCamera({.euler = {55, 0, 0}});
    hero();
    pass(2);
  }
  InteractableManager& manager() { return *game->manager.InteractableManager; }
  BaseInteractable& create(int id, engine::Vec3 at) {
    return *manager().GetInteractableByUid(manager().CreateInteractable(id, at));
  }
};

TEST_F(AuthoredInteractablesTest, TheHerosThirdBlowBreaksACrateIntoTwoHearts) {
  create(crate, {1.4f, 0, 0}).StartLogicMap();
  for (int blow = 0; blow < 3; ++blow) {
    EXPECT_EQ(manager().GetInteractableByResID(heart), nullptr);
    hero().ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {});
    // Puts the hero back at the origin, so that each blow is struck from the same 1.4 units.
    hero().RePos({0, 0, 0});
    for (int i = 0; i < 70 && !manager().GetInteractableByResID(heart); ++i) frame();
  }
  EXPECT_EQ(manager().GetInteractableByNameType(ResInteractabelNameType::Bloodsupply).size(), 2u);
}

TEST_F(AuthoredInteractablesTest, EachStatueGivesItsBlessing) {
  using enum EntityAttributeMap;
  for (const auto& [statue, attribute] :
       {std::pair{statueOfAttack, Attack}, {statueOfResistance, HurtReduce}, {statueOfSpeed, Movespeed}}) {
    const float before = hero().data.valueOf(attribute);
    create(statue, {0, 0, 1.7f}).OnEventStart(&hero());
    frame();
    // Resistance gains a flat 20, while attack and speed grow by a quarter.
    EXPECT_FLOAT_EQ(hero().data.valueOf(attribute), attribute == HurtReduce ? before + 20 : before * 1.25f);
  }
}

TEST_F(AuthoredInteractablesTest, AVentHurtsOnlyOnce) {
  const int full = hero().data.CurHp;
  create(vent, {0, 0, 0});
  frames(3);
  const int hurt = hero().data.CurHp;
  EXPECT_LT(hurt, full);
  // Stepping off the vent and back on makes a second contact, which must cost no more HP.
  for (const float x : {3.0f, 0.0f}) hero().RePos({x, 0, 0}), frames(3);
  EXPECT_EQ(hero().data.CurHp, hurt);
}

}  // namespace
}  // namespace game
