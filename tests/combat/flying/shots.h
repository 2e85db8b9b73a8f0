// A fight in which something flies. The hero stands at the origin; monsters stand where a test puts them, and can
// be struck within half a unit. Each hit is written down:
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

#include "actors/fight.h"
#include "combat/flying/flying_object.h"
#include "combat/flying/flying_object_manager.h"
#include "combat/flying/launch_effects.h"
#include "engine/core/log.h"
#include "entities/types.h"

namespace game {

struct Hit {
  int target = 0;  // uids
  int source = 0;  // 0: none
  int number = 0;  // of the object's hits before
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

  // Rows of ResFlyingObject; each is round and strikes as all others do, unless it says otherwise.
  void begin(std::string_view rows, double step = 1.0 / 60) {
    content.write("ResFlyingObject", "[" + std::string(rows) + "]");
    start(step);
    addEntityTypes(game->engine.types);
    addFlyingObjectEffects(game->skillEffects);
    game->skillEffects.add({{ResEffectType::Hurt, {.event = [this](const EffectCall& call) { note(call); }}}});
    shots.emplace(game->engine.scene, game->engine.templates);
    shots->Init();
    beforeHits = [this] { shots->Update(); };
    afterHits = [this] {
      shots->lateUpdate();
      game->effects.present();
    };
    hero();
  }

  // By an effect of `source`, at a place on the ground.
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
  int monster(engine::Vec2 place) {
    const int uid = enemy(mob, place).data.Uid;
    frame();  // before that he can't be struck
    return uid;
  }

  // Seconds until nothing flies any more, or -1.
  double flightTime() {
    const double begun = now();
    for (int i = 0; i < 1000; ++i) {
      if (shots->FOs().empty()) return now() - begun;
      frame();
    }
    return -1;
  }

  std::optional<FlyingObjectManager> shots;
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
