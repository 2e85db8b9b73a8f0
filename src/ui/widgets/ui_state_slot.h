// A widget that displays states like a button but takes no input (see state_slots.h).
#pragma once

#include <string_view>

#include "engine/clips/clip_player.h"
#include "engine/scene/object.h"
#include "ui/widgets/state_slots.h"

namespace game {

class UIStateSlot final : public engine::Component, public StateSlots {
 public:
  UIStateSlot() : StateSlots(static_cast<engine::Component&>(*this)) {}

  void PlayAnimation(std::string_view name) {
    if (auto* player = object().get<engine::ClipPlayer>()) player->play(name);
  }
};

}  // namespace game
