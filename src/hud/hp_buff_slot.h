// One icon above a bar: a buff and how often it is stacked. It stands on each of the bar's icon slots, beside
// their BaseSlot (image 0 the icon, text 0 the number) and BaseAnimation. Its clip "CoreBuffExit" ends in
// CloseBuffSlot.
#pragma once

#include <span>
#include <string_view>

#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace game {

class BaseSlot;

class HPBuffSlot final : public engine::Component {
 public:
  void ShowBuff(std::string_view sprite, int stacks);     // also while it is closing
  void CloseBuff(int itsBuffID, BaseSlot& itsMasterBar);  // with its clip, when anybody sees it
  void CloseBuffSlot();  // at once: the bar forgets the buff, and later icons move up

  void hidden() override { CloseBuffSlot(); }  // nothing ends a clip that nobody sees
  static std::span<const engine::Operation> operations();

 private:
  int buffID_ = 0;
  engine::Ref<BaseSlot> masterBar_;  // none: it isn't closing
};

}  // namespace game
