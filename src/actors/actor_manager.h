// Owns all actors of the run. It creates them from their rows or reuses them from the pool, gives each a new uid,
// updates them once per frame, and answers spatial queries. Belongs to the running game.
//
// The Game state calls PreUpdate(), Update() and, after hits are resolved, lateUpdate(). During these calls,
// actors are only removed at the end of Update().
#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/core/math.h"
#include "engine/scene/ref.h"
#include "entities/entity_types.h"
#include "entities/fight_hud.h"
#include "framework/util/pool.h"

namespace engine {
class Object;
class Scene;
class Templates;
}  // namespace engine

namespace game {

class BaseActor;
struct ResActor;

// A search area on the ground. It contains the actors that are closer to `center` than `half` along both axes.
struct ActorArea {
  engine::Vec3 center{0, 0, 0};
  engine::Vec2 half{0, 0};
  EntityCamp camp = EntityCamp::None;
  bool isNeedRunning = false;  // always required of bosses

  // Converts a range from a table row. Type 0 is a radius and gives the enclosing square; others have two extents.
  static engine::Vec2 sizeOf(int rangeType, engine::Vec2 size) {
    return rangeType == 0 ? engine::Vec2(size.x) : size;
  }
};

class ActorManager {
 public:
  ActorManager(engine::Scene& scene, engine::Templates& templates);
  ~ActorManager();

  void Init();

  // Hooks for higher layers. An unset hook does nothing.
  struct Hooks {
    engine::Callbacks<BaseActor&> becamePlayer;                // applies the run's cards to the hero
    engine::Callbacks<BaseActor&> revived;                     // applies those that he got while he was dead
    engine::Callbacks<> heroFalls;                             // has the pictures of a defeat loaded
    engine::Callbacks<> bossFalls;                             // ends all that flies, burns or rains in the fight
    engine::Callbacks<const engine::ObjectRef&> lightFollows;  // an empty reference turns the light off
  };
  Hooks hooks;
  void setHUD(FightHUD* hud) { hud_ = hud ? hud : &noHUD_; }
  FightHUD& hud() { return *hud_; }

  // --- creation, which fails if the row is missing ---
  BaseActor* CreatePlayer();
  struct EnemyDef {
    int enemyID = 0;
    engine::Vec2 pos{0, 0};  // x and z
    float angle = 0;         // initial facing, in degrees from screen right
    int chapterID = 0;       // chapter, level and room scale the attributes
    int levelID = 1, levelCfgId = 0;
    int roomID = 1;
  };
  int CreateEnemyActor(const EnemyDef& def);  // Returns the uid, or -1.
  void PrewarmActor(int id, int number);      // Fills the pool ahead of the fight.

  void SetActorCamp(BaseActor& actor, EntityCamp camp);

  void PreUpdate();
  void Update();
  void lateUpdate();

  void ClearExceptPlayer();  // Called when a new level starts, after EffectManager::Reset().
  void Reset();              // Called when the run ends.
  void ClearPool();

  // --- queries; the pointers are valid until the next Update() ---
  BaseActor* PlayerActor() const { return playerActor_; }
  std::span<const std::unique_ptr<BaseActor>> Actors() const { return actors_; }  // in creation order
  BaseActor* GetActorByUid(int uid) const;
  std::span<BaseActor* const> GetCampActors(EntityCamp camp) const;  // empty for an unused camp
  BaseActor* FindBoss() const;

  // Replaces the contents of `into` with the living actors in the area, in creation order.
  void FindActorsInRange(const ActorArea& area, std::vector<BaseActor*>& into) const;
  // The same for a list of the caller's, whatever the camps of its actors.
  static void FindActorsInRange(const ActorArea& area, std::span<BaseActor* const> targetList,
                                std::vector<BaseActor*>& into);
  BaseActor* FindMinDistanceActor(const ActorArea& area) const;  // The first actor wins a tie.
  static bool isIn(const ActorArea& area, const BaseActor& actor);

 private:
  friend class BaseActor;  // It sets and clears playerActor_.
  engine::Object& makeBody(const ResActor& res, engine::Object& parent);

  BaseActor* CreateActor(int id, engine::Vec3 pos, float angle, EntityCamp camp);
  void each(void (BaseActor::*work)());
  std::unique_ptr<BaseActor> instantiateActor(int id);
  template <class IsGone>
  void recycle(IsGone isGone);
  std::vector<BaseActor*>& campActors(EntityCamp camp) { return campActors_[static_cast<std::size_t>(camp)]; }

  engine::Scene& scene_;
  engine::Templates& templates_;
  engine::ObjectRef root_;  // "Actors"
  BasePool<BaseActor> pool_;
  std::vector<std::unique_ptr<BaseActor>> actors_;
  std::array<std::vector<BaseActor*>, 5> campActors_;
  BaseActor* playerActor_ = nullptr;
  int uid_;
  bool isIterating_ = false;
  FightHUD noHUD_;
  FightHUD* hud_ = &noHUD_;
};

}  // namespace game
