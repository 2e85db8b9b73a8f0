// Runs all UI tweens and delayed calls, such as a counting number, typewriter text or a filling bar. It is updated
// once per frame in every game state. Starting a tween on a target that already has one of that kind restarts it.
// It is owned by the running game.
#pragma once

#include <functional>

#include "framework/current.h"
#include "ui/tweens/appearance_tweens.h"
#include "ui/tweens/move_tweens.h"
#include "ui/tweens/text_tweens.h"

namespace engine {
class Graphic;
class Label;
class Object;
}  // namespace engine

namespace game {

struct ActionUpdateInputStruct {
  std::function<void()> OverAction{};
  float CostTime = 0;
  bool UseTimeScale = false;  // uses game time, so it waits while the game is paused
};

class SceneUIManager : public Current<SceneUIManager> {
 public:
  void Update();
  void Reset();  // cancels all delayed calls; running tweens continue

  void UpdateText(const UpdateTextStruct& from);
  void UpdateMovingVec2(const MovingVec2Struct& from);
  void ClearUpdateMovingVec2(const engine::Object& object);  // stops the tween at its current position
  void UpdateMovingVec3(const MovingVec3Struct& from);
  void UpdateScale(const ScaleUpdateStruct& from);
  void UpdateAlpha(engine::Graphic& graphic, const engine::Curve& curve, float costTime);
  void UpdateTypeString(const TypeStringStruct& from);
  TypeStringUpdateInput* GetDialog(const engine::Label& label);  // null if the label never had this tween
  void ImageFill(const ImageFillUpdateStruct& from);
  void UpdateAction(ActionUpdateInputStruct from);

  ScreenProjection projection;       // set by the camera's owner
  std::function<void()> updateBars;  // updates HP bars and damage numbers, before all tweens

  std::size_t size() const;  // the number of tweens in all lists

 private:
  TweenList<UpdateTextInput> textUpdateDict_;
  TweenList<MovingVec2Input> movingVec2Dict_;
  TweenList<MovingVec3Input> movingVec3Dict_;
  TweenList<ScaleUpdateInput> ScaleDict_;
  TweenList<AlphaUpdateInput> alphaDict_;
  TweenList<TypeStringUpdateInput> typeStringDict_;
  TweenList<ImageFillUpdateInput> imageFillDict_;
};

}  // namespace game
