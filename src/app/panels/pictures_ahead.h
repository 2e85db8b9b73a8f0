// Has the pictures of the panels that follow a fight loaded before they open, because that takes many frames:
// those of the cards once the hero has a draw, those of victory and defeat once the last boss or the hero has
// fallen, and then those of the start screen.
#pragma once

#include "engine/core/callbacks.h"
#include "ui/panels/panel_type.h"

namespace game {

class ActorManager;
class EventSystem;
class UIManager;

class PicturesAhead {
 public:
  PicturesAhead(EventSystem& events, ActorManager& actors, UIManager& ui);

 private:
  void preload(PanelType panel) const;
  void preloadHome() const;

  UIManager& ui_;
  engine::Registration cardDropped_, won_, heroFell_, panelShown_;
};

}  // namespace game
