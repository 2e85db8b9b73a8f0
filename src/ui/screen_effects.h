// Manages full-screen overlays. Each kind is shown at most once and at most three are shown together; a new one
// replaces the one with the lowest priority in the table ResUIScreenEffect. An overlay counts as shown while its
// panel is open, so a panel may also close itself. UIManager owns this.
#pragma once

#include "presentation/camera/screen_fx.h"

namespace game {

class UIManager;

class ScreenEffects {
 public:
  explicit ScreenEffects(UIManager& ui) : ui_(ui) {}

  int MaxSceneUINum = 3;

  // Does nothing if the overlay is already shown, or if there is no room and no shown overlay has a lower
  // priority.
  void PushScreenFX(ScreenFX kind);
  void CloseScreenFX(ScreenFX kind);

 private:
  bool isShown(ScreenFX kind) const;
  int shownCount() const;
  ScreenFX GetLowIndexScreenFXID() const;

  UIManager& ui_;
};

}  // namespace game
