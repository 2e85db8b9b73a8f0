// Keeps the button on its object Disabled until the button's feature is unlocked, and explains the lock when the
// button is tapped. So the button must report releases while it is Disabled.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseButton;
class UnlockUnit;

class GameUnlockButtonComp final : public engine::Component {
 public:
  int GameUnlockUnitID = 0;
  bool IsUnlock = false;

  void CheckIsUnlock();
  engine::Vec2 SetUIPosToScreenPos();  // returns the button's place in pixels, and tells it to the feature

  void created() override;
  void shown() override { CheckIsUnlock(); }
  void frame() override { CheckIsUnlock(); }
  static const engine::Fields& fields();

 private:
  UnlockUnit* unlockUnit() const;  // null until the profile is loaded
  void ClickEvent() const;

  engine::Ref<BaseButton> baseButton_;
};

}  // namespace game
