// A running game of which there are only puppets, all made of the small one with an arm. The fixture's content has
// a second way to play it, as "weaponed".
#pragma once

#include <gtest/gtest.h>

#include <cmath>

#include "engine/rig/two_bones.h"
#include "engine/scene/scene.h"
#include "framework/event_system.h"
#include "framework/loaded_tables.h"
#include "framework/timer.h"
#include "presentation/rigs/armature_manager.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {

class RigGame : public testing::Test {
 protected:
  RigGame() {
    for (const std::string name : {"puppet", "weaponed"})
      content.writeFile("common/Assets/GameRes/Rigs/" + name + ".json", engine::twoBones);
    content.writeFile("builtin/SO/RigSO/weaponed.json", R"({
      "layers": [{"blend_nodes": [{"name": "move", "members": [
                      {"anim_name": "idle", "target": 0}, {"anim_name": "walk", "target": 1},
                      {"anim_name": "normalAttack01", "target": 2}]}],
                  "transition_map": [{"cur_anim": "blow", "next_anim": "move", "time": 0.5}],
                  "single_nodes": [{"name": "blow", "anim_name": "normalAttack01"}]}],
      "replacements": [{"name": "lost_hand", "sourceSlot": "hand", "replaceDisplayName": "broken"}]})");
  }

  void start() {
    tables.emplace(content);
    tables->assets.open("common");
    manager.emplace(tables->assets);
  }

  RigAnimationController& add(const std::string& rig) {
    return scene.create(rig).add<RigAnimationController>(rig);
  }

  virtual void beginFrame() {}
  void pass(double seconds) {
    for (int frames = static_cast<int>(std::lround(seconds / step)); frames > 0; --frames) {
      clock.beginFrame();
      timer.Update();
      beginFrame();
      scene.frame(clock.frameTime());
      scene.animate();
      scene.lateFrame();
      scene.free();
    }
  }

  // How far the arm is from where it rests. "idle" moves it to the right, from 1 to 2 within a second; "walk" up
  // by 1; "normalAttack01" to the right, from 0 to 5 within half a second.
  static engine::Vec2 arm(const RigAnimationController& puppet) {
    return puppet.armature().position(1) - engine::Vec2(1, 2);
  }
  static void expectArm(const RigAnimationController& puppet, float x, float y) {
    EXPECT_NEAR(arm(puppet).x, x, 1e-3f);
    EXPECT_NEAR(arm(puppet).y, y, 1e-3f);
  }

  static constexpr double step = 0.025;
  Content content;
  engine::SteppedClock clock{step};
  EventSystem events;
  Timer timer{clock};
  std::optional<LoadedTables> tables;
  std::optional<ArmatureManager> manager;
  engine::Scene scene;
};

}  // namespace game
