/*
 * Ties the attack button and the skill slots to the hero's weapon and cores. created prepares the
 * slots once; after that, entering the panel and the event CORE_BUFF_ADD both lead to
 * ReadCoreBuff, which fills the views and caches the cores. frame draws the cooldowns from that
 * cache and, if the automatic settings are on, also uses the cores. SkillBtnList, views_ and
 * coreBuffCache_ run in parallel: one index means the same slot in all three.
 */
#include "screens/controls/player_attack.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "entities/buffs/base_core_buff.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/input/input_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/weapon_tables.h"
#include "framework/timer.h"
#include "profile/player.h"
#include "screens/controls/control_tools.h"
#include "screens/controls/skill_button.h"
#include "ui/panels/base_ui.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_image.h"

namespace game {

void PlayerAttack::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { OnEnter(); });
  if (attackBtn) attackBtn->OnButtonUpEvent.addForever([this] { AttackClick(); });
  PlayerConfig& config = GameManager::Instance().Player->Config;
  config.AutoSkill1Enabled = config.AutoSkill2Enabled = true;
  // Comes before the listeners, since ReadCoreBuff needs the three lists to have equal lengths.
  prepareSlots();
  buttonInput_.EnableInput();

  // Wraps an action without parameters as a listener and drops the event's arguments. The action
  // is copied into the listener, because the parameter `act` ends with this call.
  const auto on = [this](EventType type, auto act) {
    listeners_.push_back(EventSystem::Instance().AddListener(type, [act](EventArguments) { act(); }));
  };
  on(EventType::CORE_BUFF_ADD, [this] { ReadCoreBuff(); });
  on(EventType::ShowSkillSlots, [this] { showSkillSlots(true); });
  on(EventType::HideSkillSlots, [this] { showSkillSlots(false); });
}

// The hero's first core is that of his weapon, which has no slot.
void PlayerAttack::prepareSlots() {
  // Unset slots and those without a SkillButton go first, so that the code below can use each slot
  // unchecked and the indices stay aligned.
  std::erase_if(SkillBtnList,
                [](const auto& slot) { return !slot || !slot->object().template get<SkillButton>(); });
  for (const engine::Ref<BaseButton>& slot : SkillBtnList) {
    views_.emplace_back(*slot.get());
    auto* skill = slot->object().get<SkillButton>();
    // The view has just been added, so the first slot gets 1 and index 0 is left to the weapon's
    // core.
    skill->SkillIndex = static_cast<int>(views_.size());
    skill->setType(SkillButton::SkillType::Button);
  }
  coreBuffCache_.resize(views_.size());
}

void PlayerAttack::OnEnter() {
  const int weaponID = GameManager::Instance().Player->Weapon.curWeaponId();
  // For an unknown weapon the icons stay as they are, but the slots are still read.
  if (const ResWeapon* weapon = ResourcesManager::Instance().GetResWeapon(weaponID)) {
    if (AttackIcon) setSkillIcon(AttackIcon->image(), weapon->attackIcon);
    if (RollingIcon) setSkillIcon(RollingIcon->image(), weapon->rollingIcon);
  }
  ReadCoreBuff();
}

// A panel may have opened under the finger.
void PlayerAttack::AttackClick() {
  // Stopped time means the tap is dropped, not saved for later.
  if (Timer::Instance().isStopped()) return;
  InputManager& inputs = InputManager::Instance();
  inputs.SendEventToActor(inputs.inputMapConfigSO.InputID2Command(buttonInput_.k()), UseCmdDataType::None,
                          {0, 0, 0});
}

// --- the skill slots

void PlayerAttack::ReadCoreBuff() {
  using enum SkillButton::SkillType;
  for (std::size_t i = 0; i < views_.size(); ++i) {
    auto* skill = SkillBtnList[i]->object().get<SkillButton>();
    const std::shared_ptr<BaseCoreBuff> core = skill->core();
    // The cache holds the core weakly and doesn't keep it alive. UpdateCD and AutoUseSkill lock it
    // first and pass over a core that has gone since this read.
    coreBuffCache_[i] = core;
    // The slot's type is set only if showCore returns true: Roll for a draggable core, Button for
    // another. An empty slot keeps its last type.
    if (!core)
      views_[i].showEmpty();
    else if (views_[i].showCore(*core))
      skill->setType(core->IsDraggable() ? Roll : Button);
  }
}

void PlayerAttack::showSkillSlots(bool areShown) {
  for (const engine::Ref<BaseButton>& slot : SkillBtnList) setShown(slot.object(), areShown);
}

void PlayerAttack::frame() {
  UpdateCD();
  const PlayerConfig& config = GameManager::Instance().Player->Config;
  // All three settings are needed; with one of them off, no core is used automatically.
  if (config.AutoBattleEnabled && config.AutoRollEnabled && config.AutoSkill1Enabled) AutoUseSkill();
}

void PlayerAttack::UpdateCD() {
  for (std::size_t i = 0; i < views_.size(); ++i)
    if (const auto core = coreBuffCache_[i].lock()) views_[i].showCoolDown(*core);
}

void PlayerAttack::AutoUseSkill() {
  const BaseActor* hero = controlledHero();
  // A DeltaTime of zero means that game time stands still, so nothing is used during a pause.
  if (!hero || hero->IsDead() || hero->forcedMove.GetIsParking() || Timer::Instance().DeltaTime() <= 0) return;
  const auto enemies = GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy);
  // all_of is also true for an empty list, so this returns both when no enemy exists and when all
  // of them are dead.
  if (std::ranges::all_of(enemies, &BaseActor::IsDead)) return;
  constexpr std::size_t automaticSlots = 3;
  // Takes the first three slots at most: two slots give two, five give three. The locked pointer
  // keeps a core alive until its OnUse has returned, even if using it removes it from the hero.
  for (std::size_t i = 0; i < std::min(automaticSlots, coreBuffCache_.size()); ++i)
    if (const auto core = coreBuffCache_[i].lock(); core && core->IsAutoUsable()) core->OnUse();
}

const engine::Fields& PlayerAttack::fields() {
  using P = PlayerAttack;
  static const engine::Fields list = engine::Fields::of<P>({
      {"attackBtn", &P::attackBtn, "the attack button"},
      {"SkillBtnList", &P::SkillBtnList, "the skill slots, each with a SkillButton and a BaseSlot"},
      {"AttackIcon", &P::AttackIcon, "shows the weapon's attackIcon"},
      {"RollingIcon", &P::RollingIcon, "shows the weapon's rollingIcon"},
  });
  return list;
}

}  // namespace game
