#include "hud/damage_numbers.h"

namespace game {

void DamageNumbers::PushDamage(const PushDamageStruct&) {}
void DamageNumbers::PushHurtBox(HurtBoxType, const engine::Object&, bool, std::span<const std::string>) {}
void DamageNumbers::Update() {}

}  // namespace game
