#include "skills/buffs/change_buffs.h"

#include "actors/base_actor.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"

namespace game {
namespace {

BaseActor& ownerOf(const BaseBuff& buff) { return static_cast<BaseActor&>(*buff.Subject); }

struct AttributeChange {
  EntityAttributeMap attribute;
  AttributeModifiedType type;
  int group;
  float value;
};
AttributeChange attributeChangeOf(const RowArguments& args) {
  return {static_cast<EntityAttributeMap>(args.integer(0)), static_cast<AttributeModifiedType>(args.integer(1)),
          args.integer(2), args.number(3)};
}

template <class Change>
void forEachPair(const RowArguments& args, Change change) {
  for (std::size_t i = 0; i < args.size(); i += 2) change(args.integer(i), args.number(i + 1));
}

BaseMisc& blockOf(MiscType type) { return *GameManager::Instance().Misc->block(type); }

}  // namespace

// --- AttributeChangeBuff ---

void AttributeChangeBuff::OnApply() {
  BaseBuff::OnApply();
  const auto [attribute, type, group, value] = attributeChangeOf(res->args);
  const float amount = res->effectByStacks ? value * static_cast<float>(Stack) : value;
  ownerOf(*this).data.SetAttrModified(Uid, attribute, type, group, amount);
  EventSystem::Instance().PostEvent(EventType::MAXHP_CHANGE);
}

void AttributeChangeBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  const auto [attribute, type, group, value] = attributeChangeOf(res->args);
  ownerOf(*this).data.RemoveAttrModified(Uid, attribute, type, group);
  if (attribute == EntityAttributeMap::MaxHP) EventSystem::Instance().PostEvent(EventType::MAXHP_CHANGE);
}

// --- ActionChangeBuff ---

void ActionChangeBuff::OnApply() {
  BaseBuff::OnApply();
  ownerOf(*this).ActionManager.ApplyActionChange(
      Uid, res->args.integer(0), static_cast<ActionChangeType>(res->args.integer(1)), res->args.integer(2));
}

void ActionChangeBuff::OnDestroy() {
  BaseBuff::OnDestroy();
  ownerOf(*this).ActionManager.UnapplyActionChange(Uid, res->args.integer(0),
                                                   static_cast<ActionChangeType>(res->args.integer(1)));
}

// --- CoreBuffChangingBuff ---

void CoreBuffChangingBuff::OnApply() {
  forEachPair(res->args, [this](int index, float value) {
    manager->ApplyCoreBuffChange(TargetCoreBuffType, Uid, index, value);
  });
}

void CoreBuffChangingBuff::OnDestroy() {
  forEachPair(res->args,
              [this](int index, float) { manager->UnapplyCoreBuffChange(TargetCoreBuffType, Uid, index); });
}

// --- MiscChangeBuff ---

void MiscChangeBuff::OnApply() {
  forEachPair(res->args,
              [this](int index, float value) { blockOf(TargetMiscType).ApplyArgumentsChange(Uid, index, value); });
}

void MiscChangeBuff::OnDestroy() {
  forEachPair(res->args, [this](int index, float) { blockOf(TargetMiscType).RemoveArgumentsChange(Uid, index); });
}

}  // namespace game
