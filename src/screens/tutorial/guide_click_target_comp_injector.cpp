/*
 * Adds a GuideClickTargetComp to chosen children of its object while the game runs. frame() adds
 * up the time until the short wait is over, then calls InjectComps() a single time. That walks
 * through the configured entries, finds each target by its index and, if asked, by a path below
 * it, and sets it up.
 */
#include "screens/tutorial/guide_click_target_comp_injector.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/scene.h"
#include "screens/tutorial/guide_click_target_comp.h"

namespace game {

void GuideClickTargetCompInjector::frame() {
  constexpr float waitDuration = 0.1f;
  if (isFinishWait_) return;
  waitTick_ += scene().frameTime();
  // The children need time to be made. With frames of 0.04 seconds the count reaches 0.12 in the
  // third, and the work is done there.
  if (waitTick_ <= waitDuration) return;
  isFinishWait_ = true;
  InjectComps();
}

void GuideClickTargetCompInjector::InjectComps() {
  for (const auto& [index, config] : ParentListInjectorConfigs) {
    // A list may have fewer children than there are entries here: with three children, index 3 is
    // skipped and the other entries still apply.
    if (index < 0 || index >= std::ssize(object().children())) continue;
    engine::Object* target = object().children()[static_cast<std::size_t>(index)];
    if (config.IsSetChildTargetButton) target = target->child(config.TargetBttonName);
    if (!target) continue;
    auto& comp = target->add<GuideClickTargetComp>();
    // The order matters: AddParentButtonUpEvent() reads the pairs that Init() stores, and
    // StartGuide() does nothing until that call has found the chapters to lie between the runs.
    comp.Init(config.ChapterIDs, config.StepIDs);
    comp.AddParentButtonUpEvent();
    comp.StartGuide();
  }
}

const engine::Fields& InjectorConfig::fields() {
  using I = InjectorConfig;
  static const engine::Fields list = engine::Fields::of<I>({
      {"ChapterIDs", &I::ChapterIDs, "the chapters of the steps that wait for the target"},
      {"StepIDs", &I::StepIDs, "their step for each of those chapters"},
      {"IsSetChildTargetButton", &I::IsSetChildTargetButton, "the target is a part of the child"},
      {"TargetBttonName", &I::TargetBttonName, "the path of that part"},
  });
  return list;
}

const engine::Fields& ListInjectorConfigs::fields() {
  // The index has a lower limit but no upper one, as the number of children is known only in
  // InjectComps().
  static const engine::Fields list = engine::Fields::of<ListInjectorConfigs>({
      {"ChildIndex", &ListInjectorConfigs::ChildIndex, "the child, from 0", {.min = 0}},
      {"InjectorConfig", &ListInjectorConfigs::InjectorConfig, "what it is marked with"},
  });
  return list;
}

const engine::Fields& GuideClickTargetCompInjector::fields() {
  static const engine::Fields list = engine::Fields::of<GuideClickTargetCompInjector>({
      {"ParentListInjectorConfigs", &GuideClickTargetCompInjector::ParentListInjectorConfigs,
       "the children that become targets"},
  });
  return list;
}

}  // namespace game
