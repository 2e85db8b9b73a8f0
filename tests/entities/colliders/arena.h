// A TestGame with minimal entities that have only colliders. Each entity records the callbacks of its hub.
//
//   Arena arena(content);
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
#include "entities/entity_data.h"
#include "entities/skill_effect.h"
#include "framework/tables/content.h"
#include "presentation/camera/camera_manager.h"
#include "support/test_game.h"

namespace game {

struct Thing final : BaseEntity {
  // The base is constructed before data, so it may keep the reference it gets here but must not
  // read through it yet.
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
      thing.hurtBoxes.push_back(&contact.hurt.colliderUnit());
      if (thing.onHit) thing.onHit(contact);
    }
    // A null target is stored as -1, which cannot be mistaken for an entity of the arena because
    // uids start at 1.
    void OnTriggeredEnd(BaseEntity* target) override { thing.lost.push_back(target ? target->Data->Uid : -1); }
    void ReplaceSlotDisplay(std::string_view name) override { thing.replaced = name; }
    Thing& thing;
  };

  EntityData data;
  float angle = 90;  // the direction of its attacks: to the right
  bool isStoic = false;
  std::vector<int> hits, lost;  // uids
  std::vector<const BaseColliderUnit*> hurtBoxes;
  std::string replaced;
  std::function<void(const Contact&)> onHit;
  // Declared last, so it is destroyed first, while the lists and flags it uses through its Thing
  // still exist.
  Hub hub{*this};
};

class Arena : public TestGame {
 public:
  // The rules are written while the argument for TestGame is evaluated, so the file is in the
  // content before the game sees it. A frame lasts 0.1 seconds.
  explicit Arena(Content& content) : TestGame(withCollisionRules(content), {.step = 0.1}) {
    camera.SetMainCamera({});
    // The hubs are updated in the order of creation. The loop walks the live vector, so nothing
    // may call add() while it runs.
    afterInput([this] {
      for (const auto& thing : things) thing->hub.Update();
    });
  }

  Thing& add(EntityType type, EntityCamp camp, engine::Vec2 position) {
    Thing& thing = *things.emplace_back(std::make_unique<Thing>(engine.scene, type));
    thing.data.Camp = camp;
    // The size is read after the insertion, so the first uid is 1.
    thing.data.Uid = static_cast<int>(things.size());
    // The plane of the colliders is the ground: the y of a Vec2 becomes z in the world.
    thing.RePos({position.x, 0, position.y});
    return thing;
  }

  // Held by pointer, so the references that add() returned stay valid when the vector grows.
  std::vector<std::unique_ptr<Thing>> things;

 private:
  static Content& withCollisionRules(Content& content) {
    content.writeFile("builtin/SO/CollisionMapSOs/CollisionConfigSO.json",
                      R"({"Grounding": ["Normal"], "Flying": ["Normal", "HighWall"]})");
    return content;
  }
};

}  // namespace game
