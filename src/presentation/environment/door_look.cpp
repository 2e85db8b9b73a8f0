#include "presentation/environment/door_look.h"

#include <algorithm>

#include "engine/clips/clip_player.h"
#include "engine/data/fields.h"
#include "engine/scene/scene.h"

namespace game {

void DoorLook::lateFrame() {
  if (isPosed_ && openness_ == goal_) return;
  if (!isPosed_) startClips();
  const float step = isPosed_ ? scene().frameTime() / seconds_ : 1;
  openness_ = std::clamp(goal_, openness_ - step, openness_ + step);
  isPosed_ = true;
  for (const auto& player : players_)
    if (player) player->seek(openness_);
}

void DoorLook::startClips() {
  std::vector<engine::ClipPlayer*> below;
  for (const engine::Object* child : object().children()) child->collect(below, true);
  for (engine::ClipPlayer* player : below) {
    player->play("Swing");
    if (object().name() == wayOn) player->play("Signal");
    player->speed = 0;
    players_.emplace_back(player);
  }
}

const engine::Fields& DoorLook::fields() {
  static const engine::Fields list = engine::Fields::of<DoorLook>({
      {"goal", &DoorLook::goal_, "0 is shut and 1 is open", {.min = 0, .max = 1}},
      {"seconds", &DoorLook::seconds_, "how long it takes to open or to close", {.min = 0.01}},
  });
  return list;
}

}  // namespace game
