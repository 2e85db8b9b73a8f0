// Marks what a step of the tutorial waits for: a button, or any other object of a panel. It names the steps by
// pairs of chapter and step. A target of the chapters between the runs starts its step when it is shown, after a
// short wait behind the BreakGuidePanel, and its button completes the step. A target of the first battle only says
// where the cover has its hole.
#pragma once

#include <vector>

#include "engine/canvas/canvas_layer.h"
#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseButton;

class GuideClickTargetComp final : public engine::Component {
 public:
  std::vector<int> ChapterIDs, StepIDs;  // read as pairs

  // With this, the hole reaches to these four markers. Otherwise the step's row says how large it is.
  bool IsUseFixConfigToGuide = false;
  engine::Ref<engine::Element> FixLT, FixRT, FixRD, FixLD;

  void Init(std::vector<int> chapterIDs, std::vector<int> stepIDs);
  void AddParentButtonUpEvent();     // call when Init() has changed the pairs
  void StartGuide();                 // does nothing unless the current step waits for it and it is visible
  bool isUsable() const;             // a touch on it would do something
  void InvokeTargetBtnOldUpEvent();  // does what the button does, without completing the step

  void created() override;
  void shown() override;
  void frame() override;
  void hidden() override;
  void destroyed() override;
  static const engine::Fields& fields();

 private:
  bool CheckGuide() const;
  bool startsOnEvent() const;
  void listen();
  void scrollIntoView() const;
  bool isCovered();
  void ParentButtonUpEvent();

  engine::Ref<BaseButton> targetButton_;  // only between the runs
  bool isOutBattleGuide_ = false;
  bool isStartGuide_ = false;  // waits until its step is shown
  bool isShowGuide_ = false;   // its step is on the screen
  float updateTick_ = 0;       // seconds of that wait
  std::vector<engine::CanvasHit> hits_;
  engine::Registration released_, showsGlobalBuffs_;
};

}  // namespace game
