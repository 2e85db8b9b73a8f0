// Panels that cover the whole screen for a while, each kind once and three at most: a new one takes the place of
// the least important. Owned by UIManager.
#pragma once

#include <map>

#include "engine/scene/ref.h"
#include "presentation/screen_fx.h"

namespace game {

class BaseUI;
class UIManager;

class ScreenEffects {
 public:
  explicit ScreenEffects(UIManager& ui) : ui_(ui) {}

  void PushScreenFX(ScreenFX kind);  // nothing when it shows, or when all that shows matters as much
  void CloseScreenFX(ScreenFX kind);
  void CloseScreenFX(const BaseUI& effect);
  void Reset();  // closes them all

 private:
  ScreenFX GetLowIndexScreenFXID() const;

  UIManager& ui_;
  std::map<ScreenFX, engine::Ref<BaseUI>> ScreenFXDict_;
};

}  // namespace game
