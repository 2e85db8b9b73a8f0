// The panel of a tutorial step: a dark cover with a lit hole, a label with the words, and a hand that shows what
// to do. Keys and the controller can do it too. Its template stops game time under "Guide" for as long as it is
// shown.
#pragma once

#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "framework/tables/rows/guide_tables.h"

namespace game {

class GuideClickTargetComp;
class GuideFinger;
class GuideMask;
class GuideText;

class GuidePanel final : public engine::Component {
 public:
  engine::Ref<game::GuideMask> GuideMask;
  engine::Ref<game::GuideText> GuideText;
  engine::Ref<game::GuideFinger> GuideFinger;

  void SetCurGuideInfo(const ResGuide& info);
  void SetGuideTarget(GuideClickTargetComp* target);  // may be null
  void SetGuideDragDiffPos(engine::Vec2 drag);        // in canvas units
  void ShowGuideFinger();

  void created() override;
  void lateFrame() override;
  static const engine::Fields& fields();

 private:
  void place();
  bool isAnswered() const;

  ResGuide info_;
  bool wasTyping_ = false;  // in the last frame
};

}  // namespace game
