/*
 * Applies and withdraws modifiers that are stored elsewhere: in the owner's attributes, its action
 * manager, its cores or the run's parameter blocks. OnApply() reads the arguments from the buff's
 * record and registers the change under the buff's uid. OnDestroy() reads the same record again to
 * find the keys to remove, so the buffs keep no copy of what they changed. The record must
 * therefore stay the same while a buff lasts.
 */
#include "skills/buffs/change_buffs.h"

#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/base_core_buff.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "skills/buffs/slot_changes.h"

namespace engine {
template <>
struct EnumNames<game::AttributeModifiedType> {
  static constexpr std::string_view names[] = {"Flat", "Ratio"};
};
template <>
struct EnumNames<game::ActionChangeType> {
  static constexpr std::string_view names[] = {"CD", "MaxStack", "CDRatio"};
};
}  // namespace engine

namespace game {
namespace {

// The cast is unchecked: Subject must be set and must be a BaseActor.
BaseActor& ownerOf(const BaseBuff& buff) { return static_cast<BaseActor&>(*buff.Subject); }

// Whatever the record, its changes are read alike.
Repeated<SlotChange<CoreArguments>> changesOf(const ResBuff& res) {
  // Only a slot's number and amount are used by the callers. Which core or block the number
  // belongs to follows from the buff's target, so one argument type serves for reading them all.
  return readArguments<SlotChanges<CoreArguments>>(res.args).changes;
}

// The result of block() is dereferenced at once, so `type` must be one that has a block.
BaseMisc& blockOf(MiscType type) { return *GameManager::Instance().Misc->block(type); }

}  // namespace

// --- arguments ---

const engine::Fields& AttributeChangeArguments::fields() {
  using A = AttributeChangeArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"attribute", &A::attribute, "what changes", requiredArgument},
      {"type", &A::type, "whether the value is added, or is a percentage", requiredArgument},
      {"group", &A::group, "percentages add up within a group and multiply across groups", requiredArgument},
      {"value", &A::value, "how much", requiredArgument},
  });
  return list;
}

const engine::Fields& ActionChangeArguments::fields() {
  using A = ActionChangeArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"action", &A::action, "whose cooldown or charges change", {.required = true, .refersTo = "ResAction"}},
      {"type", &A::type, "the cooldown in milliseconds, the charges, or the cooldown in percent",
       requiredArgument},
      {"value", &A::value,
       "a new cooldown counts if it is shorter, a new number of charges if it is larger; percent are added to the "
       "cooldown",
       requiredArgument},
  });
  return list;
}

// --- AttributeChangeBuff ---

void AttributeChangeBuff::OnApply() {
  BaseBuff::OnApply();
  const auto [attribute, type, group, value] = readArguments<Arguments>(res->args);
  // The modifier under this uid is replaced, not added to, so the total is computed here. With a
  // value of 5 and 3 stacks it is 15 if effectByStacks is set, and 5 otherwise.
  const float amount = res->effectByStacks ? value * static_cast<float>(Stack) : value;
  ownerOf(*this).data.SetAttrModified(Uid, attribute, type, group, amount);
  EventSystem::Instance().PostEvent(EventType::MAXHP_CHANGE);
}

void AttributeChangeBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  const auto [attribute, type, group, value] = readArguments<Arguments>(res->args);
  // Uid, attribute, type and group must equal those given in OnApply(), or the modifier would stay
  // on the actor. The amount isn't part of the key.
  ownerOf(*this).data.RemoveAttrModified(Uid, attribute, type, group);
  if (attribute == EntityAttributeMap::MaxHP) EventSystem::Instance().PostEvent(EventType::MAXHP_CHANGE);
}

// --- ActionChangeBuff ---

void ActionChangeBuff::OnApply() {
  BaseBuff::OnApply();
  const auto [action, type, value] = readArguments<Arguments>(res->args);
  ownerOf(*this).ActionManager.ApplyActionChange(Uid, action, type, value);
}

void ActionChangeBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  const auto [action, type, value] = readArguments<Arguments>(res->args);
  ownerOf(*this).ActionManager.UnapplyActionChange(Uid, action, type);
}

// --- CoreBuffChangingBuff ---

void CoreBuffChangingBuff::OnApply() {
  // Doesn't call BaseBuff::OnApply(), unlike the attribute and action buffs above. A record
  // without changes does nothing.
  for (const auto& [slot, amount] : changesOf(*res))
    manager->ApplyCoreBuffChange(TargetCoreBuffType, Uid, slot.number, amount);
}

void CoreBuffChangingBuff::OnDestroy() {
  for (const auto& change : changesOf(*res))
    manager->UnapplyCoreBuffChange(TargetCoreBuffType, Uid, change.slot.number);
}

// --- MiscChangeBuff ---

void MiscChangeBuff::OnApply() {
  for (const auto& [slot, amount] : changesOf(*res))
    blockOf(TargetMiscType).ApplyArgumentsChange(Uid, slot.number, amount);
}

void MiscChangeBuff::OnDestroy() {
  for (const auto& change : changesOf(*res))
    blockOf(TargetMiscType).RemoveArgumentsChange(Uid, change.slot.number);
}

}  // namespace game
