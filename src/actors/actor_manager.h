// All actors of the run. It makes them from their rows, or takes them out of the pool again, gives each a uid that
// nobody had before him, advances them once a frame, and answers who stands where. Belongs to the running game.
//
// The Game state calls PreUpdate(), Update() and, when all blows have fallen, lateUpdate(). In none of them an
// actor is made or taken away but at the end of Update().
#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/core/math.h"
#include "engine/scene/object.h"
#include "entities/entity_types.h"
#include "entities/fight_hud.h"
#include "framework/util/pool.h"

namespace engine {
class Scene;
class Templates;
}  // namespace engine

namespace game {

class BaseActor;
struct ResActor;

// Where actors are looked for: on the ground, all that is nearer than `half` along both axes.
struct ActorArea {
  engine::Vec3 center{0, 0, 0};
  engine::Vec2 half{0, 0};
  EntityCamp camp = EntityCamp::None;
  bool isNeedRunning = false;  // masters must always be awake

  // As rows describe it: kind 0 has a radius, of which this is the square around it; others have two sides.
  static engine::Vec2 sizeOf(int rangeType, engine::Vec2 size) {
    return rangeType == 0 ? engine::Vec2(size.x) : size;
  }
};

class ActorManager {
 public:
  ActorManager(engine::Scene& scene, engine::Templates& templates);
  ~ActorManager();

  void Init();

  // What the floors above do. One that nobody has set changes nothing.
  struct Hooks {
    engine::Callbacks<BaseActor&> becamePlayer;                // the run's cards work on him
    engine::Callbacks<const engine::ObjectRef&> lightFollows;  // or goes out
  };
  Hooks hooks;
  void setHUD(FightHUD* hud) { hud_ = hud ? hud : &noHUD_; }
  FightHUD& hud() { return *hud_; }

  // --- making them; none when there is no such row ---
  BaseActor* CreatePlayer();
  struct EnemyDef {
    int enemyID = 0;
    engine::Vec2 pos{0, 0};  // x and z
    float angle = 0;         // of his first look, from the screen's right
    int chapterID = 0;       // by these his strength is scaled
    int levelID = 1, levelCfgId = 0;
    int roomID = 1;
  };
  int CreateEnemyActor(const EnemyDef& def);  // its uid, or -1
  void PrewarmActor(int id, int number);      // into the pool, so that the fight need not wait

  void PreUpdate();
  void Update();
  void lateUpdate();

  void ClearExceptPlayer();  // another level begins
  void Reset();              // the run is over
  void ClearPool();

  // --- who there is; good until the next Update() ---
  BaseActor* PlayerActor() const { return playerActor_; }
  std::span<const std::unique_ptr<BaseActor>> Actors() const { return actors_; }  // as they were made
  BaseActor* GetActorByUid(int uid) const;
  std::span<BaseActor* const> GetCampActors(EntityCamp camp) const;  // empty when nobody can be of it
  BaseActor* FindBoss() const;

  // The living ones in an area, as they were made, into a list that the caller keeps.
  void FindActorsInRange(const ActorArea& area, std::vector<BaseActor*>& into) const;
  BaseActor* FindMinDistanceActor(const ActorArea& area) const;  // of two at one distance the first
  static bool isIn(const ActorArea& area, const BaseActor& actor);

 private:
  friend class BaseActor;  // says that he is the player, or no longer
  engine::Object& makeBody(const ResActor& res, engine::Object& parent);

  BaseActor* CreateActor(int id, engine::Vec3 pos, float angle, EntityCamp camp);
  void each(void (BaseActor::*work)());
  std::unique_ptr<BaseActor> makeActor(int id);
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
  bool isWalking_ = false;
  FightHUD noHUD_;
  FightHUD* hud_ = &noHUD_;
};

}  // namespace game
