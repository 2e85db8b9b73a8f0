// Marks children that are made from data, such as the entries of a list, as targets of the tutorial. It does so
// once, a moment after it is first shown.
#pragma once

#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

struct InjectorConfig {
  std::vector<int> ChapterIDs, StepIDs;
  bool IsSetChildTargetButton = false;  // the target is a part of the child, not the child itself
  std::string TargetBttonName;          // the path of that part
  static const engine::Fields& fields();
};

struct ListInjectorConfigs {
  int ChildIndex = 0;
  game::InjectorConfig InjectorConfig;
  static const engine::Fields& fields();
};

class GuideClickTargetCompInjector final : public engine::Component {
 public:
  std::vector<ListInjectorConfigs> ParentListInjectorConfigs;

  void frame() override;
  static const engine::Fields& fields();

 private:
  void InjectComps();

  float waitTick_ = 0;
  bool isFinishWait_ = false;
};

}  // namespace game
