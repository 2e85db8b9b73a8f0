// The base class of the cores that belong to a weapon. They have no button and no cooldown: the owner's attacks
// and rolls set them off. A core that has ended is still notified of those, so each hook checks hasEnded().
#pragma once

#include <string_view>

#include "skills/cores/skill_core.h"

namespace game {

class WeaponCore : public SkillCore {
 public:
  void UpdateBuff() override;

 protected:
  using SkillCore::SkillCore;

  // The factor of the owner's attack. The run's `bonus` is added to the cards', unlike in an ElementCore.
  float damageFactor(Slot slot, int bonus) const;

  void run(int effectID, BaseEntity* target, const SkillEffectExpansionStruct& ext = SkillEffect::NoneExt) const;
  void showCount(int iconUid, std::string_view icon, int count) const;  // 0 closes the icon

  // The owner's core that an appended core extends, or null if that is missing or has ended.
  template <class Core>
  Core* findCore(CoreBuffType type) const {
    auto* core = dynamic_cast<Core*>(manager->GetCoreBuff(type));
    return core && !core->hasEnded() ? core : nullptr;
  }
};

}  // namespace game
