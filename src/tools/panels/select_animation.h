// The list from which an animation of one armature of the test boss is picked. The main armature always has one.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "ui/widgets/base_button.h"

namespace engine {
class Template;
}

namespace game {

class SelectAnimationScrollview;
class TestMultiArmaturesForBoss;

class SelectAnimationButton final : public BaseButton {
 public:
  int index = -1;
  std::string aniName;
  bool isSelected = false, isCanClick = true;

  void Init(int itsIndex, const std::string& name, SelectAnimationScrollview& view);
  void OnClickDown();
  void SetIsCanClick(std::span<const std::string> statuses);
  void ChangeIsSelected(bool selected);
  void UpdateColor();

 private:
  engine::Ref<SelectAnimationScrollview> parentView_;
};

class SelectAnimationScrollview final : public engine::Component {
 public:
  int viewIndex = -1;  // of the armature
  int selectedIndex = -1;

  void Init(const std::vector<std::string>& names, const engine::Template& button, int itsIndex,
            TestMultiArmaturesForBoss& test);
  void PreSet();  // picks the idle animation
  void SetIsCanClick(std::span<const std::string> statuses);
  void ChangeSelectedBtn(int index, bool wasSelected);
  const std::vector<engine::Ref<SelectAnimationButton>>& selectBtns() const { return buttons_; }

  void frame() override;

 private:
  engine::Ref<TestMultiArmaturesForBoss> test_;
  std::vector<engine::Ref<SelectAnimationButton>> buttons_;
  std::string startText_;
};

}  // namespace game
