/*
 * Takes actors from the pool or builds them, runs their frame passes and puts them back when they
 * are done. An actor in play is owned by actors_ and also listed by raw pointer under its camp, so
 * both lists must change together; CreateActor(), SetActorCamp() and recycle() see to that.
 * Creation ends with Awake(), which the callers of CreateActor() run after they have finished the
 * actor's data. Init() must come before the first creation, since new actors are placed under the
 * root object.
 */
#include "actors/actor_manager.h"

#include <algorithm>
#include <cassert>

#include "actors/base_actor.h"
#include "engine/scene/scene.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "entities/navigation/simulator.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/rigs/rig_animation_controller.h"
#include "profile/player.h"

namespace game {

ActorManager::ActorManager(engine::Scene& scene, engine::Templates& templates)
    : scene_(scene), templates_(templates), uid_(GameConfig::GetEntityUid(EntityType::Actor)) {}

// Defined here because the header only declares BaseActor, and destroying the owning pointers
// needs the complete type.
ActorManager::~ActorManager() = default;

void ActorManager::Init() { root_ = &scene_.create("Actors"); }

// --- frame ---

// Actors that are created during the loop are visited too.
void ActorManager::each(void (BaseActor::*work)()) {
  isIterating_ = true;
  // Uses an index because a creation during the call may reallocate actors_, which would
  // invalidate iterators. The actors themselves don't move.
  for (std::size_t i = 0; i < actors_.size(); ++i) (actors_[i].get()->*work)();
  isIterating_ = false;
}

void ActorManager::PreUpdate() { each(&BaseActor::PreUpdate); }

void ActorManager::Update() {
  each(&BaseActor::Update);
  // Has to wait until the pass is over, as recycle() asserts.
  recycle([](const BaseActor& actor) { return actor.NeedDestroy(); });
  GameManager::Instance().Simulator->doStep(Timer::Instance().DeltaTime());
}

void ActorManager::lateUpdate() { each(&BaseActor::lateUpdate); }

// --- creation ---

BaseActor* ActorManager::CreatePlayer() {
  BaseActor* hero =
      CreateActor(GameManager::Instance().Player->Weapon.GetActorID(), {0, 0, 0}, 0, EntityCamp::Player);
  if (!hero) return nullptr;
  // Comes before Awake(), so that the actor already wakes as the player.
  hero->SetPlayer(true);
  hero->Awake();
  return hero;
}

int ActorManager::CreateEnemyActor(const EnemyDef& def) {
  const GameConfig& config = GameConfig::Instance();
  // Both settings are needed to replace the enemy. The position and the scaling still come from
  // `def`.
  const bool isTest = config.IsUswBossChapterConfig && config.TestBossID != 0;
  BaseActor* enemy = CreateActor(isTest ? config.TestBossID : def.enemyID, {def.pos.x, 0, def.pos.y}, def.angle,
                                 EntityCamp::Enemy);
  if (!enemy) return -1;
  const ResourcesManager& tables = ResourcesManager::Instance();
  // Scaling precedes Awake(), so that the actor wakes with its final attributes and HP.
  enemy->data.scale(tables.GetResChapterMonsterAdj(def.chapterID),
                    tables.ResLevelMonsterAdj(def.levelID, def.levelCfgId), tables.ResRoomMonsterAdj(def.roomID));
  enemy->Awake();
  return enemy->data.Uid;
}

BaseActor* ActorManager::CreateActor(int id, engine::Vec3 pos, float angle, EntityCamp camp) {
  // If the pool has none and the row is missing, creation stops before a uid is used or a list is
  // changed.
  std::unique_ptr<BaseActor> actor = pool_.FetchFromPool(id);
  if (actor) {
    actor->ReSize();
    actor->PlayPermanentVfx();
  } else if (actor = instantiateActor(id); !actor) {
    return nullptr;
  }
  actor->RePos(pos);
  const engine::Vec3 right = CameraManager::Instance().RightProjectVec3();
  actor->facing.turnTowards(VectorUtils::RotateVector3(right, angle, engine::up));

  ActorData& data = actor->data;
  // A reused actor gets a new uid too, so a uid kept from its earlier life no longer finds it.
  // Since the actor is appended below, actors_ stays sorted by uid.
  data.Uid = data.ParentActorID = uid_++;
  data.TargetPos = pos;  // It stays there until it is given a goal.
  SetActorCamp(*actor, camp);
  return actors_.emplace_back(std::move(actor)).get();
}

void ActorManager::SetActorCamp(BaseActor& actor, EntityCamp camp) {
  // A newly created actor isn't in any list yet, and then this erases nothing. If the camp stays
  // the same, the actor moves to the end of its list instead of appearing twice.
  std::erase(campActors(actor.data.Camp), &actor);
  actor.data.Camp = camp;
  actor.data.InitDisplayFilter(DisplayFilter::NormalWalkFilter);
  campActors(camp).push_back(&actor);
}

std::unique_ptr<BaseActor> ActorManager::instantiateActor(int id) {
  const ResActor* res = ResourcesManager::Instance().GetResActor(id);
  if (!res) return nullptr;
  return std::make_unique<BaseActor>(*this, *res, scene_.create(res->name, root_.get()));
}

// These actors go straight to the pool, without a uid, a camp or a place in actors_. A missing row
// adds nothing.
void ActorManager::PrewarmActor(int id, int number) {
  for (; number > 0; --number)
    if (auto actor = instantiateActor(id)) pool_.InsertToPool(std::move(actor));
}

// The row names a template. A body that is only a rig needs none: the name is then taken as the rig's name.
engine::Object& ActorManager::makeBody(const ResActor& res, engine::Object& parent) {
  engine::Object* body = nullptr;
  if (const auto found = templates_.GetTemplate(res.templateName, res.templateBundle, res.resBundle))
    body = &found->copy(scene_, &parent);
  else
    body = &scene_.create(res.templateName, &parent);
  // A template that brings its own rig controller keeps it, and a body without a template name
  // gets none.
  if (!res.templateName.empty() && !body->get<RigAnimationController>())
    body->add<RigAnimationController>(res.templateName);
  return *body;
}

// --- recycling ---

// Iterates backwards, so that an erase doesn't shift unvisited actors. An actor is removed from all lists before
// the pool resets it.
template <class IsGone>
void ActorManager::recycle(IsGone isGone) {
  assert(!isIterating_ && "actors must not be recycled during an update pass");
  // The test comes before the decrement: three actors are visited as 2, 1, 0, and the unsigned
  // index never wraps inside the loop.
  for (std::size_t i = actors_.size(); i-- > 0;) {
    if (!isGone(*actors_[i])) continue;
    // Leaves a null pointer in actors_ until the erase on the next line, so nothing may walk the
    // list in between.
    std::unique_ptr<BaseActor> actor = std::move(actors_[i]);
    actors_.erase(actors_.begin() + static_cast<std::ptrdiff_t>(i));
    std::erase(campActors(actor->data.Camp), actor.get());
    pool_.InsertToPool(std::move(actor));
  }
}

void ActorManager::ClearExceptPlayer() {
  // Without a hero, playerActor_ is null and matches no actor, so all of them are recycled.
  recycle([this](const BaseActor& actor) { return &actor != playerActor_; });
  if (playerActor_) playerActor_->Again();
  GameManager::Instance().Simulator->Clear();
}

void ActorManager::Reset() {
  recycle([](const BaseActor&) { return true; });
  GameManager::Instance().Simulator->Clear();
}

// Drops only the spare actors; those in play belong to actors_.
void ActorManager::ClearPool() { pool_ = {}; }

// --- queries ---

// Uids only increase, so the list is sorted by uid.
BaseActor* ActorManager::GetActorByUid(int uid) const {
  const auto uidOf = [](const auto& actor) { return actor->data.Uid; };
  // Finds the first uid that isn't smaller, which may be a different one: among 3, 5 and 9, a
  // search for 6 stops at 9. Hence the comparison below.
  const auto found = std::ranges::lower_bound(actors_, uid, {}, uidOf);
  return found != actors_.end() && uidOf(*found) == uid ? found->get() : nullptr;
}

std::span<BaseActor* const> ActorManager::GetCampActors(EntityCamp camp) const {
  return campActors_[static_cast<std::size_t>(camp)];
}

BaseActor* ActorManager::FindBoss() const {
  const auto enemies = GetCampActors(EntityCamp::Enemy);
  const auto found = std::ranges::find_if(enemies, &BaseActor::IsBoss);
  return found == enemies.end() ? nullptr : *found;
}

bool ActorManager::isIn(const ActorArea& area, const BaseActor& actor) {
  if ((area.isNeedRunning || actor.IsBoss()) && !actor.IsRunning()) return false;
  const engine::Vec3 offset = actor.position() - area.center;
  // Height is ignored, and half.y limits z. With a half of (2, 3), an offset of (1.5, 5, -2.9) is
  // inside, while one of exactly 2 along x is outside.
  return std::abs(offset.x) < area.half.x && std::abs(offset.z) < area.half.y && !actor.IsDead();
}

void ActorManager::FindActorsInRange(const ActorArea& area, std::vector<BaseActor*>& into) const {
  FindActorsInRange(area, GetCampActors(area.camp), into);
}

void ActorManager::FindActorsInRange(const ActorArea& area, std::span<BaseActor* const> targetList,
                                     std::vector<BaseActor*>& into) {
  // `targetList` must not be a view of `into`, which is emptied before the list is read.
  into.clear();
  for (BaseActor* actor : targetList)
    if (isIn(area, *actor)) into.push_back(actor);
}

BaseActor* ActorManager::FindMinDistanceActor(const ActorArea& area) const {
  BaseActor* nearest = nullptr;
  float nearestDistance = 0;
  for (BaseActor* actor : GetCampActors(area.camp)) {
    if (!isIn(area, *actor)) continue;
    const engine::Vec3 offset = actor->position() - area.center;
    // The squared distance is enough for comparing and saves a root. Unlike isIn(), it counts
    // height.
    const float distance = glm::dot(offset, offset);
    // The first candidate skips the comparison, so the initial distance of 0 is never used.
    if (nearest && distance >= nearestDistance) continue;
    nearest = actor;
    nearestDistance = distance;
  }
  return nearest;
}

}  // namespace game
