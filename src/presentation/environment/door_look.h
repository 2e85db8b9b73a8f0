// Moves the art of a door. The clips "open" and "close" of the door's own ClipPlayer only set `goal`, and this
// component follows it at a steady pace, so a door that is closed while it opens turns back without a jump.
//
// The ClipPlayers below the door hold the poses, from shut at the time 0 to open at the time 1. The clip "Swing"
// moves any door. The clip "Signal" lights the way on, and is used only if the door's object is named "OutDoor".
#pragma once

#include <string_view>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class ClipPlayer;
}

namespace game {

class DoorLook final : public engine::Component {
 public:
  static constexpr std::string_view wayOn = "OutDoor";

  void lateFrame() override;  // after TurnedPiece has chosen the art
  static const engine::Fields& fields();

 private:
  void startClips();

  float goal_ = 1;
  float seconds_ = 0.4f;
  float openness_ = 1;
  bool isPosed_ = false;
  std::vector<engine::Ref<engine::ClipPlayer>> players_;
};

}  // namespace game
