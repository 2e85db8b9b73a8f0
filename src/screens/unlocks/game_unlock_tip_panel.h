// Announces the features that a victory has opened, one after the other. On a tap, the feature's icon flies to its
// button. After the last one comes the tutorial that belongs to them, if there is one, or else the start screen.
#pragma once

#include <span>

#include "engine/core/curve.h"
#include "engine/core/math.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Image;
class Label;
}  // namespace engine

namespace game {

class GameUnlockTipPanel final : public engine::Component {
 public:
  engine::Ref<engine::Image> TipIcon;
  engine::Ref<engine::Label> NameText, TipText;
  engine::ObjectRef UnlockIconT;  // what flies; its anchors are at its parent's pivot
  float MoveTime = 1;             // of the flight, in seconds
  engine::Curve MoveCurve = engine::Curve::linear();

  // Opens the first announcement after a victory that the player hasn't seen yet, or else the start screen.
  static void announce();
  void ClickBg();

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void OnEnter();
  static void showPage();
  void StartExcuteMoveUnlockIconT();
  void EndExcuteMoveUnlockIconT();
  static void leaveForGame();
  engine::Element& icon() const;

  bool isExcuteMove_ = false;
  float moveTick_ = 0;
  engine::Vec2 target_{0, 0};  // the icon's position at the end of its flight, which starts at (0, 0)
};

}  // namespace game
