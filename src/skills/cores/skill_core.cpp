/*
 * Computes a core's values from its arguments, the cards and the run's bonuses, and manages its
 * repeats. TryToDuplicate() adds to duplicateNum after a cast, and castDueRepeat() works that
 * number off, one repeat per update at most.
 */
#include "skills/cores/skill_core.h"

#include <algorithm>

#include "actors/base_actor.h"
#include "engine/core/number_text.h"
#include "entities/buffs/battle_misc.h"
#include "entities/buffs/element_const.h"
#include "entities/to_int.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"

namespace game {

float shortened(float seconds, float percent) { return seconds * 100 / std::max(percent, 1.0f); }

BaseActor& SkillCore::owner() const { return static_cast<BaseActor&>(*Subject); }

const CommonMisc& SkillCore::common() { return GameManager::Instance().Misc->Common; }

// 1.6 and 1.6 give 2, not 3.
int SkillCore::counted(Slot slot) const { return truncated(argument(slot)) + truncated(GetAdditionalValue(slot)); }

float SkillCore::raised(Slot slot, int bonus) const {
  // The two percentages add up before they multiply: 10 with 50 from cards and 20 from the run
  // gives 17.
  return argument(slot) * (1 + GetAdditionalValue(slot) / 100 + static_cast<float>(bonus) / 100);
}

SkillEffectExpansionStruct SkillCore::hitRecord(float attackEnhance) const {
  return {.AttackEnhance = attackEnhance, .ElementType = ElementType};
}

float SkillCore::shortenedCD() const {
  // The attack speed takes the place of the normal 100 percent: at 1.5, with 30 from cards and 20
  // from the run, 10 s become 10 * 100 / 200 = 5 s.
  return shortened(argument(&CoreArguments::CoolDown), GetAdditionalValue(&CoreArguments::CoolDown) +
                                                           static_cast<float>(common().CoolDown()) +
                                                           owner().data.AttackSpeed() * 100);
}

// Each full 100 percent gives one guaranteed repeat. The remainder is the chance of one more.
void SkillCore::TryToDuplicate() {
  // The clock starts only when no repeats are waiting, so a cast during a series extends it
  // without delaying it.
  if (duplicateNum == 0) duplicateTick = Timer::Instance().elapsedTime();
  const int percent = common().Duplicate();
  const int isLucky = RandomUtils::GetRandom(1, 101) < percent % 100 ? 1 : 0;
  const int gained = percent / 100 + isLucky;
  if (gained <= 0) return;
  const std::string text = engine::toText(gained);
  owner().feedback.PushEffectText(HurtBoxType::Repeat, {&text, 1});
  AudioManager::Instance().PlaySound(ElementVFXConst::DuplicateSFX);
  duplicateNum += gained;
}

// A hit earlier in the same update may have ended the core.
void SkillCore::castDueRepeat() {
  if (hasEnded() || duplicateNum <= 0) return;
  if (!isRepeatDue(Timer::Instance().elapsedTime(), duplicateTick + DuplicateInterval())) return;
  repeat();
  --duplicateNum;
  // Moving on by the interval, not to the current time, keeps the spacing even after a late frame.
  duplicateTick += DuplicateInterval();
}

}  // namespace game
