// Panels that cover the whole screen for a while, each kind once and three at most: a new one takes the place of
// the least important, by the table ResUIScreenEffect. A kind shows as long as its panel is open, so that a panel
// may also close itself. Owned by UIManager.
#pragma once

#include "presentation/camera/screen_fx.h"

namespace game {

class UIManager;

class ScreenEffects {
 public:
  explicit ScreenEffects(UIManager& ui) : ui_(ui) {}

  int MaxSceneUINum = 3;

  void PushScreenFX(ScreenFX kind);  // nothing when it shows, or when all that shows matters as much
  void CloseScreenFX(ScreenFX kind);

 private:
  bool isShown(ScreenFX kind) const;
  int shownCount() const;
  ScreenFX GetLowIndexScreenFXID() const;

  UIManager& ui_;
};

}  // namespace game
