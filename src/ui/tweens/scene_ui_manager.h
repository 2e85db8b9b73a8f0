// The one loop that runs every small movement of the user interface and all that is due later: a number that
// counts up, a text that writes itself, a bar that fills. It advances once a frame, in every state of the game.
// Starting one for a thing that has one of that kind already restarts it. Belongs to the running game.
#pragma once

#include <functional>

#include "framework/current.h"
#include "ui/tweens/look_tweens.h"
#include "ui/tweens/move_tweens.h"
#include "ui/tweens/text_tweens.h"

namespace game {

struct ActionUpdateInputStruct {
  std::function<void()> OverAction{};
  float CostTime = 0;
  bool UseTimeScale = false;  // game time: it waits while the game stands still
};

class SceneUIManager : public Current<SceneUIManager> {
 public:
  void Update();
  void Reset();  // nothing of what is due later will come; what moves goes on

  void UpdateText(const UpdateTextStruct& from);
  void UpdateMovingVec2(const MovingVec2Struct& from);
  void ClearUpdateMovingVec2(const engine::Object& object);  // it stays where it is
  void UpdateMovingVec3(const MovingVec3Struct& from);
  void UpdateScale(const ScaleUpdateStruct& from);
  void UpdateAlpha(engine::Graphic& graphic, const engine::Curve& curve, float costTime);
  void UpdateTypeString(const TypeStringStruct& from);
  TypeStringUpdateInput* GetDialog(const engine::Label& label);  // none: it never wrote itself
  void ImageFill(const ImageFillUpdateStruct& from);
  void UpdateAction(ActionUpdateInputStruct from);

  ScreenPlaces places;               // filled in by who has the camera
  std::function<void()> updateBars;  // bars and numbers above what fights, before all else

  std::size_t size() const;  // of all lists together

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
