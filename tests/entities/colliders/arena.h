// Things with boxes on an empty floor, and nothing else: enough to see who touches whom. Each writes down what its
// hub hears.
//
//   Arena arena;
//   Thing& wolf = arena.add(EntityType::Actor, EntityCamp::Enemy, {4, 0});
//   wolf.hub.CreateHitCollider(bite);
//   arena.frame();
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "entities/base_entity.h"
#include "entities/colliders/collider_hub.h"
#include "entities/colliders/colliders_manager.h"
#include "entities/skill_effect.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/content.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"

namespace game {

struct Thing final : BaseEntity {
  Thing(engine::Scene& scene, EntityType type) : BaseEntity(data), data(type) {
    EntityGO = &scene.create("thing");
    data.attributes.add(EntityAttributeMap::SizeX, 1);
    data.attributes.add(EntityAttributeMap::MaxHP, 1000);
  }

  struct Hub final : BaseColliderHub {
    explicit Hub(Thing& itsThing) : BaseColliderHub(itsThing), thing(itsThing) {}
    float GetEntityColliderRotateY() const override { return thing.angle; }
    bool canBeHit(const Contact&) const override { return !thing.isStoic; }
    void OnHit(const Contact& contact) override {
      thing.hits.push_back(contact.target.Data->Uid);
      thing.struckBoxes.push_back(&contact.hurt.colliderUnit());
      if (thing.onHit) thing.onHit(contact);
    }
    void OnTriggeredEnd(BaseEntity* target) override { thing.lost.push_back(target ? target->Data->Uid : -1); }
    void ReplaceSlotDisplay(std::string_view name) override { thing.replaced = name; }
    Thing& thing;
  };

  EntityData data;
  float angle = 90;  // where its blows go: to the right
  bool isStoic = false;
  std::vector<int> hits, lost;  // uids
  std::vector<const BaseColliderUnit*> struckBoxes;
  std::string replaced;
  std::function<void(const Contact&)> onHit;
  Hub hub{*this};
};

class Arena {
 public:
  explicit Arena(Content& content)
      : engine_(
            {.content = withSettings(content).folder(), .clock = std::make_unique<engine::SteppedClock>(0.1)}) {
    colliders.Init();
    camera.SetMainCamera({});
  }

  Thing& add(EntityType type, EntityCamp camp, engine::Vec2 place) {
    Thing& made = *things.emplace_back(std::make_unique<Thing>(engine_.scene, type));
    made.data.Camp = camp;
    made.data.Uid = static_cast<int>(things.size());
    made.RePos({place.x, 0, place.y});
    return made;
  }

  void frame() {
    engine_.clock->beginFrame();
    timer.Update();
    for (const auto& thing : things) thing->hub.Update();
    colliders.Update();
  }

 private:
  static const Content& withSettings(Content& content) {
    for (const char* file : {"Quake", "Shake", "Zoom", "Look", "Offset"})
      content.writeFile(std::string("builtin/SO/CameraSO/Camera") + file + "SO.json", "{}");
    content.writeFile("builtin/SO/CollisionMapSOs/CollisionConfigSO.json",
                      R"({"Grounding": ["Normal"], "Flying": ["Normal", "HighWall"]})");
    return content;
  }

  engine::Engine engine_;

 public:
  EventSystem events;
  Timer timer{*engine_.clock};
  ResourcesManager tables{engine_.assets, engine_.random};
  CameraManager camera{engine_.assets};
  SkillEffectHandlers skillEffects;
  CollidersManager colliders{engine_.assets};
  std::vector<std::unique_ptr<Thing>> things;
};

}  // namespace game
