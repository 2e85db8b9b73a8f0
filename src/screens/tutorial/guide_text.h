// The words of a tutorial step, typed onto a label beside the hero's portrait. A press while they are being typed
// shows them all.
#pragma once

#include <optional>
#include <span>

#include "engine/core/callbacks.h"
#include "engine/core/math.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Image;
class Label;
}  // namespace engine

namespace game {

struct ResGuide;

class GuideText final : public engine::Component {
 public:
  engine::Ref<engine::Element> box;
  engine::ObjectRef GudieTextClickBg;  // catches the press; active while typing
  engine::ObjectRef goOn;              // says that a tap anywhere goes on, once all is shown
  engine::Ref<engine::Label> TextGuide, HeadName;
  engine::Ref<engine::Image> HeadIcon;
  engine::Callbacks<> typed;  // all is shown

  void SetTextStr(const ResGuide& info);
  void OnClickGudieTextClickBg() { EndTypewriter(); }
  void ResetTypewriter();  // stops the typing where it is
  bool isTyping() const { return isTyping_; }

  // Keeps the box off what the step points at, if there is room. Its row only says where it would like to be.
  void avoid(const std::optional<engine::Rect>& spot, float screenHeight);

  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void SetHeadIcon();
  void EndTypewriter();

  float posY_ = 0;
  float writingTick_ = 0, writingDuration_ = 0;  // in seconds of frame time
  bool isTyping_ = false, goesOnByTap_ = false;
};

}  // namespace game
