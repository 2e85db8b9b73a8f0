// A ShotsFight with emitters. Flying object 5 flies straight, 6 is thrown and 7 homes. Each lasts a second.
#pragma once

#include <fmt/format.h>

#include <string>
#include <vector>

#include "actors/actions/actor_action.h"
#include "combat/emitters/base_emitter.h"
#include "combat/emitters/emitter_manager.h"
#include "combat/flying/shots.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"

namespace game {

class EmittersFight : public ShotsFight {
 protected:
  // Starts the game with these rows of ResEmitter.
  void beginWith(const std::string& rows) {
    content.write("ResEmitter", "[" + rows + "]");
    begin(fmt::format(
        R"({{"id": 5, "movespeed": 10, {0}}}, {{"id": 6, "funcType": "Parabola", "parabolaParams": [3], {0}}},
           {{"id": 7, "movespeed": 10, "funcType": "Trace", "traceParams": [0, 2, 12, 180, 0.2], {0}}})",
        R"("lifetime": 1, "template": "Shot", "templateBundle": "builtin", "hitEffectsID": [1])"));
    emitters = game->manager.EmitterManager;
  }

  static SkillEffectExpansionStruct aimedAlong(engine::Vec3 direction) {
    return {.ActionExtendStruct = ActorAction::GetActionExtendStruct(ResEmitDecisionType::Direct, direction, {})};
  }

  static void emit(BaseEntity& source, int id, const SkillEffectExpansionStruct& ext = aimedAlong({1, 0, 0})) {
    const ResSkillEffect row{.type = ResEffectType::CreateEmitter, .args = {std::to_string(id)}};
    SkillEffect::Event(&source, nullptr, row, ext);
  }

  // Runs a frame and returns the shots that were fired in it.
  std::vector<const FlyingObject*> nextShots() {
    frame();
    std::vector<const FlyingObject*> fired;
    for (const auto& shot : shots->FOs())
      if (shot->data.Uid > newestShot_) fired.push_back(shot.get());
    if (!fired.empty()) newestShot_ = fired.back()->data.Uid;
    return fired;
  }

  EmitterManager* emitters = nullptr;

 private:
  int newestShot_ = 0;
};

}  // namespace game
