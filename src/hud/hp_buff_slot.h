// One buff icon above an HP bar, with its stack count. Each icon slot of a bar has one, next to a BaseAnimation
// and a BaseSlot (image 0 is the icon, text 0 the count). Its clip "CoreBuffExit" ends by calling CloseBuffSlot().
#pragma once

#include <span>
#include <string_view>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
struct Operation;
}

namespace game {

class BaseSlot;

class HPBuffSlot final : public engine::Component {
 public:
  void ShowBuff(std::string_view sprite, int stacks);     // also cancels a closing in progress
  void CloseBuff(int itsBuffID, BaseSlot& itsMasterBar);  // plays the exit clip if the icon is visible
  void CloseBuffSlot();  // immediately removes the buff from the bar; later icons move up

  void hidden() override { CloseBuffSlot(); }  // the clip of a hidden icon would never finish
  static std::span<const engine::Operation> operations();

 private:
  int buffID_ = 0;
  engine::Ref<BaseSlot> masterBar_;  // null unless the icon is closing
};

}  // namespace game
