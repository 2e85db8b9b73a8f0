// Has the pictures of the panels that follow a fight loaded before they open, because that takes many frames:
// those of victory and defeat as soon as the last boss or the hero has fallen, and then those of the start screen.
#pragma once

#include "engine/core/callbacks.h"
#include "ui/panels/panel_type.h"

namespace game {

class ActorManager;
class EventSystem;
class UIManager;

class EndingPictures {
 public:
  EndingPictures(EventSystem& events, ActorManager& actors, UIManager& ui);

 private:
  void preload(PanelType panel) const;
  void preloadHome() const;

  UIManager& ui_;
  engine::Registration won_, heroFell_, runEnded_;
};

}  // namespace game
