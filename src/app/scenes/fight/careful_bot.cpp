/*
 * Steers the hero with the left stick and with commands, and otherwise lets auto battle act. Each
 * Update measures how long he has stood in a warning: beyond the reaction time dodge takes him
 * out, else keepAway holds him off the remembered danger or lets him strike. Both set committed_,
 * which suspends new decisions for a moment. While the stick is let go, auto battle has the hero.
 */
#include "app/scenes/fight/careful_bot.h"

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "app/scenes/skills/skill_performer.h"
#include "engine/input/input.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/timer.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/effects/effect_manager.h"

namespace game {
namespace {

using engine::Vec3;

constexpr float reactionTime = 0.3f;
constexpr float longestWait = 3;     // for a blow to fall
constexpr float walkableWay = 1.3f;  // in the time that a warning leaves
constexpr float rollLength = 5;

// Whoever touches a warning is hit.
bool isMarked(Vec3 place) {
  // Tests the middle and eight points around it at the body's radius, so a place just outside a
  // warning still counts as marked.
  constexpr float body = 0.6f, angle = 45;
  const EffectManager& effects = *GameManager::Instance().EffectManager;
  if (effects.hasAreaAt(place, true)) return true;
  for (float turn = 0; turn < 360; turn += angle)
    if (effects.hasAreaAt(place + engine::rotateAboutUp(engine::forward, turn) * body, true)) return true;
  return false;
}

// Only the end is tested for warnings, since a way out has to start inside one. Obstacles are
// tested along the whole way.
bool isSafe(Vec3 from, Vec3 to) {
  return !isMarked(to) && GameManager::Instance().navMap->IsTwoPointWithoutObstacle(from, to);
}

// Returns the shortest way out of the warnings, or zero if there is none within a roll. A roll must also end in
// safety.
Vec3 wayOut(Vec3 from, bool byRoll) {
  constexpr float step = 0.4f, angle = 22.5f;
  // Tries 16 directions at 0.4, then at 0.8 and so on up to 4.8, so the first hit is the shortest.
  // For a roll the full 5 must be safe too, as it can't stop early, but the result still has the
  // shorter length and serves as a direction.
  for (float length = step; length <= rollLength; length += step)
    for (float turn = 0; turn < 360; turn += angle) {
      const Vec3 way = engine::rotateAboutUp(engine::forward, turn);
      if (isSafe(from, from + way * length) && (!byRoll || isSafe(from, from + way * rollLength)))
        return way * length;
    }
  return {0, 0, 0};
}

}  // namespace

void CarefulBot::Update(const ActorManager& actors) {
  BaseActor* hero = actors.PlayerActor();
  const float time = Timer::Instance().DeltaTime();
  if (time <= 0) return;
  if (!hero || !hero->IsAlive() || hero->entrance.IsInGuideStudying() || hero->forcedMove.GetIsParking())
    return walk({0, 0, 0});
  // Comes before the check of committed_, so skills are cast even during a step or a roll.
  if (casts_ && !actors.GetCampActors(EntityCamp::Enemy).empty()) castReadySkills(*hero);

  const bool knowsDanger = away_ > 0 && isMarked(danger_);
  // A new warning has to be seen for the full reaction time. While the old danger lasts, the count
  // rests at 0.3, so if he slips back in, the next frame exceeds it and he dodges at once.
  seen_ = isMarked(hero->position()) ? seen_ + time : knowsDanger ? reactionTime : 0;
  away_ -= time;
  committed_ -= time;
  if (committed_ > 0) return;
  if (seen_ > reactionTime)
    dodge(*hero);
  else
    keepAway(*hero);
}

// A hand stays with what it has begun for a moment.
void CarefulBot::dodge(const BaseActor& hero) {
  constexpr float stepTime = 0.1f, rollTime = 0.35f;
  const Vec3 from = hero.position();
  // Remembers the place only for a new danger. While the old one is still marked, neither it nor
  // its time limit is renewed.
  if (away_ <= 0 || !isMarked(danger_)) danger_ = from, away_ = longestWait;
  const Vec3 steps = wayOut(from, false);
  // Ways of 0.4, 0.8 and 1.2 are walked. From 1.6 on he rolls if he can, and if he has no roll
  // left, he walks all the same.
  const bool mayWalk = steps != Vec3(0) && glm::length(steps) <= walkableWay;
  if (!mayWalk && hero.autoCommands.GetRollRemainCount() > 0) {
    if (const Vec3 roll = wayOut(from, true); roll != Vec3(0)) {
      way_ = roll;
      committed_ = rollTime;
      walk({0, 0, 0});
      return InputManager::Instance().SendEventToActor(CommandID::Roll, UseCmdDataType::UseStickData,
                                                       CameraManager::Instance().InverseResultProjectVec3(roll));
    }
  }
  // Without any way out he keeps to the last direction instead of stopping.
  if (steps != Vec3(0)) way_ = steps;
  committed_ = stepTime;
  walk(way_);
}

// Auto battle would lead him back at once. So he goes round the warning, as near to the enemy as he may.
void CarefulBot::keepAway(const BaseActor& hero) {
  if (away_ > 0 && !isMarked(danger_)) away_ = 0;
  const BaseActor* enemy = hero.targeting.GetMinDistOppo();
  if (!enemy || away_ <= 0) {
    walk({0, 0, 0});
    if (enemy) strike(hero, *enemy);
    return;
  }
  constexpr float angle = 22.5f;
  const Vec3 towards = engine::normalized(enemy->position() - hero.position());
  // Turns away from the enemy's direction by 22.5 degrees at a time, to both sides, and takes the
  // first way that is free close by and one unit ahead. If that is straight ahead, the stick is
  // let go, as auto battle goes there anyway. If none is free, the stick stays as it was.
  for (float turn = 0; turn <= 180; turn += angle)
    for (const float side : {turn, -turn})
      if (const Vec3 way = engine::rotateAboutUp(towards, side);
          isSafe(hero.position(), hero.position() + way) && !isMarked(hero.position() + way * 0.4f))
        return walk(turn == 0 ? Vec3(0) : way);
}

// Auto battle leaves these two to the player. A boss may need the roll at any moment.
void CarefulBot::strike(const BaseActor& hero, const BaseActor& enemy) {
  constexpr float reach = 2, strikeTime = 0.4f;
  const Vec3 way = enemy.position() - hero.position();
  const int specialAttack = hero.data.ResId * 1000 + 5;
  const bool isReady = casts_ && hero.ActionManager.cdManager().IsActionReady(specialAttack);
  const Vec3 end = hero.position() + engine::normalized(way) * rollLength;
  // The roll goes before the special attack, and is spent only if no boss is there and its full
  // length doesn't end in a warning. The attack needs the enemy within 2 units.
  const bool rolls = !hero.manager.FindBoss() && hero.autoCommands.GetRollRemainCount() > 0 && !isMarked(end);
  if (!rolls && (!isReady || glm::length(way) > reach)) return;
  committed_ = strikeTime;
  InputManager::Instance().SendEventToActor(rolls ? CommandID::Roll : CommandID::SpecialAttack,
                                            UseCmdDataType::UseStickData,
                                            CameraManager::Instance().InverseResultProjectVec3(way));
}

void CarefulBot::walk(Vec3 way) {
  // Letting go is posted only once, so an idle bot sends no stick events. A direction is posted on
  // every call, at full tilt because it is normalized.
  if (way == Vec3(0) && !isWalking_) return;
  isWalking_ = way != Vec3(0);
  const Vec3 stick =
      isWalking_ ? engine::normalized(CameraManager::Instance().InverseResultProjectVec3(way)) : way;
  input_.post(
      {.kind = engine::InputEvent::Kind::Stick, .position = {stick.x, stick.z}, .stick = engine::Stick::Left});
}

}  // namespace game
