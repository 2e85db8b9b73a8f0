/*
 * Sends a burst of spirits from the buff's owner at enemies, and weakens a foe with a second buff.
 * SetValue stores the strength before it starts the burst, because release multiplies the damage
 * by it. ExecuteEffects picks a target and an angle for each spirit, and release packs them into
 * the context of one bullet. PSReduceBuff stands apart: it lowers the damage of its foe until it
 * is destroyed, and adds toxic stacks when it is applied.
 */
#include "skills/elements/poison_spirit_buffs.h"

#include <array>
#include <cstddef>
#include <memory_resource>
#include <vector>

#include "actors/actions/actor_action.h"
#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/buffs/element_const.h"
#include "framework/game_manager.h"
#include "framework/util/random_utils.h"

namespace game {

// --- the burst ---

void PoisonSpiritBuff::SetValue(float value, float) {
  value_ = value;
  ExecuteEffects();
}

// The spirits return to a foe that is alone. They all have different targets if there are more others than
// spirits.
void PoisonSpiritBuff::ExecuteEffects() {
  BaseBuff::ExecuteEffects();
  const auto enemies = GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy);
  if (!hero() || enemies.empty()) return;

  std::array<std::byte, 512> buffer;  // avoids an allocation for a room of usual size
  std::pmr::monotonic_buffer_resource memory(buffer.data(), buffer.size());
  std::pmr::vector<BaseActor*> candidates(enemies.begin(), enemies.end(), &memory);
  // The owner takes the single place, as erasing it would leave nothing to draw from.
  if (candidates.size() == 1)
    candidates.front() = &owner();
  else
    std::erase(candidates, &owner());

  const float number = misc().Toxic.ExNumber();
  // With 3 spirits and 4 candidates, the list shrinks from 4 to 3 to 2 before each draw. With 4
  // spirits and 4 candidates nothing is erased, so a target may be drawn twice.
  const bool areTargetsDistinct = number < static_cast<float>(candidates.size());
  for (int i = 0; static_cast<float>(i) < number; ++i) {
    const auto target = candidates.begin() + RandomUtils::GetRandom(0, static_cast<int>(candidates.size()));
    // The angles share out a full turn: 4 spirits leave at 0, 90, 180 and 270 degrees.
    release(360 / number * static_cast<float>(i), **target);
    // This must follow the release, which still reads through the iterator that the erasure makes
    // invalid.
    if (areTargetsDistinct) candidates.erase(target);
  }
}

void PoisonSpiritBuff::release(float angle, const BaseActor& target) const {
  SkillEffectExpansionStruct ext = reactionHit(ResElementType::Poison, misc().Toxic.ExDamage() * value_);
  ext.ActionExtendStruct = ActorAction::GetActionExtendStruct(
      ResEmitDecisionType::Direct, engine::rotateAboutUp(owner().facing.GetActorHitDirect(), angle), {0, 0, 0});
  ext.SkillTargetActorUid = target.data.Uid;
  ext.SkillFiltActorUid = ext.SkillFollowEntityUid = owner().data.Uid;
  runAsHero(ElementConst::PoisonSpiritBullet, Subject, ext);
}

// --- the weakness ---

void PSReduceBuff::OnApply() {
  BaseBuff::OnApply();
  const Toxic& block = misc().Toxic;
  lifetime = block.ExDRDuration();
  setModifier(EntityAttributeMap::DamageEnhance, AttributeModifiedType::Flat, -block.ExDRValue());
  BaseActor* source = GameManager::Instance().ActorManager->GetActorByUid(SourceUid);
  SkillEffect::MultiEvent(source, Subject, ElementConst::ToxicBuffID, SkillEffect::NoneExt, block.ExToxicStack());
}

void PSReduceBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  // The attribute and the type must match those in OnApply, or the foe would stay weakened.
  removeModifier(EntityAttributeMap::DamageEnhance, AttributeModifiedType::Flat);
}

}  // namespace game
