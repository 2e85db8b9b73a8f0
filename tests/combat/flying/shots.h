// A Fight for tests of flying objects. The hero is at the origin. Monsters stay where the test puts them and have
// a hurt box with a radius of 0.5. Each hit is recorded:
//
//   begin(R"({"id": 5, "movespeed": 10, "lifetime": 0.5})");
//   FlyingObject& shot = shoot(5, {8, 0});
//   pass(1);
//   EXPECT_THAT(hits, ElementsAre(...));
#pragma once

#include <gmock/gmock.h>

#include <string>
#include <string_view>
#include <vector>

#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "engine/core/log.h"
#include "engine/scene/event.h"
#include "framework/tables/rows/effect_type.h"
#include "support/fight.h"

namespace game {

struct Hit {
  int target = 0;  // uids
  int source = 0;  // 0 if there is none
  int number = 0;  // the number of the object's earlier hits
  friend bool operator==(const Hit&, const Hit&) = default;
  friend void PrintTo(const Hit& hit, std::ostream* to) {
    *to << hit.source << " -> " << hit.target << " #" << hit.number;
  }
};

class ShotsFight : public testing::Test, protected Fight {
 protected:
  static constexpr int mob = 7;
  static constexpr int hurts = 1;  // the effect of all hits

  ShotsFight() {
    content.write("ResActor", R"([
      {"id": 1, "name": "hero", "actorType": "Hero", "cmdMapperID": 1, "template": "body"},
      {"id": 7, "name": "mob", "actorType": "Mob", "hp": 1000, "atk": 70, "template": "body"}])");
    content.write("ResSkillEffect", R"([{"id": 1, "type": "Hurt"}])");
    content.writeFile("builtin/SO/CollidersSOs/body/hurt_SO.json",
                      R"({"customizedColliders": [{"shape": "Arc", "circleSize": [0.5, 360, 0]}]})");
    writeBox("Shot", "");
    writeBox("Scanner", R"(, "isScanner": true)");
  }

  // Starts the game with these rows of ResFlyingObject.
  void begin(std::string_view rows, double step = 1.0 / 60) {
    content.write("ResFlyingObject", "[" + std::string(rows) + "]");
    start(step);
    replaceEffect(ResEffectType::Hurt).event = [this](const EffectCall& call) { note(call); };
    shots = &FlyingObjectManager::Instance();
    hero();
  }

  // Launches an object at a position on the ground, through an effect of `source`.
  FlyingObject* shoot(BaseActor& source, int id, engine::Vec2 at, SkillEffectExpansionStruct ext = {}) {
    ext.SkillTargetPos = {at.x, 0, at.y};
    const std::size_t before = shots->FOs().size();
    const ResSkillEffect row{.type = ResEffectType::ProjectFlyingObject, .args = {std::to_string(id), "1", "0"}};
    SkillEffect::Event(&source, nullptr, row, ext);
    return shots->FOs().size() > before ? shots->FOs().back().get() : nullptr;
  }
  FlyingObject& shoot(int id, engine::Vec2 at, const SkillEffectExpansionStruct& ext = {}) {
    return *shoot(hero(), id, at, ext);
  }
  int monster(engine::Vec2 position) {
    const int uid = enemy(mob, position).data.Uid;
    frame();  // It can't be hit before its first frame.
    return uid;
  }

  // Returns the seconds until no flying object is left, or -1 on a timeout.
  double flightTime() {
    const double begun = now();
    for (int i = 0; i < 1000; ++i) {
      if (shots->FOs().empty()) return now() - begun;
      frame();
    }
    return -1;
  }

  FlyingObjectManager* shots = nullptr;
  std::vector<Hit> hits;
  std::function<void(const EffectCall&)> onHit;
  engine::LogRecorder log{engine::LogLevel::Warning};

 private:
  void writeBox(const std::string& name, const std::string& more) {
    content.writeFile("builtin/" + name + ".json",
                      R"({"components": [{"type": "EditSceneObjectCollider", "colliderUnit":
                          {"shape": "Arc", "circleSize": [0.2, 360, 0], "heightFilter": "Flying")" +
                          more + "}}]}");
  }
  void note(const EffectCall& call) {
    hits.push_back(
        {call.target->Data->Uid, call.source ? call.source->Data->Uid : 0, call.ext.SingleActionHitNum});
    if (onHit) onHit(call);
  }
};

}  // namespace game
