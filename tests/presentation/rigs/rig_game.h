// A TestGame with two rigs, both made of the two-bone armature: "plain", and "weaponed", which adds a blend node,
// a transition and a slot replacement.
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "engine/engine.h"
#include "engine/rig/two_bones.h"
#include "engine/scene/scene.h"
#include "framework/tables/content.h"
#include "presentation/rigs/armature_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "support/test_game.h"

namespace game {

class RigGame : public testing::Test {
 protected:
  RigGame() {
    for (const std::string name : {"plain", "weaponed"})
      content.writeFile("common/Assets/GameRes/Rigs/" + name + ".json", engine::twoBones);
    content.writeFile("builtin/SO/RigSO/weaponed.json", R"({
      "layers": [{"blend_nodes": [{"name": "move", "members": [
                      {"anim_name": "idle", "target": 0}, {"anim_name": "walk", "target": 1},
                      {"anim_name": "normalAttack01", "target": 2}]}],
                  "transition_map": [{"cur_anim": "attack", "next_anim": "move", "time": 0.5}],
                  "single_nodes": [{"name": "attack", "anim_name": "normalAttack01"}]}],
      "replacements": [{"name": "lost_hand", "sourceSlot": "hand", "replaceDisplayName": "broken"}]})");
  }

  void start(TestGameDef def = {}) {
    def.step = step;
    game.emplace(content, def);
  }

  RigAnimationController& add(const std::string& rig) {
    return game->engine.scene.create(rig).add<RigAnimationController>(rig);
  }

  void pass(double seconds) { game->pass(seconds); }

  // Returns the arm's offset from its rest position. "idle" moves it to the right, from 1 to 2 within a second;
  // "walk" up by 1; "normalAttack01" to the right, from 0 to 5 within half a second.
  static engine::Vec2 arm(const RigAnimationController& rig) {
    return rig.armature().position(1) - engine::Vec2(1, 2);
  }
  static void expectArm(const RigAnimationController& rig, float x, float y) {
    EXPECT_NEAR(arm(rig).x, x, 1e-3f);
    EXPECT_NEAR(arm(rig).y, y, 1e-3f);
  }

  static constexpr double step = 0.025;
  Content content;
  std::optional<TestGame> game;
};

}  // namespace game
