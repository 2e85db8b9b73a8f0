// Types the lines of a dialogue, each with the name and the portrait of its speaker. A tap completes the line, or
// goes on to the next. Its template stops game time under "Default" for as long as it is shown.
#pragma once

#include <functional>
#include <span>
#include <vector>

#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"
#include "framework/tables/rows/text_tables.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class DialogPanel final : public engine::Component {
 public:
  using Lines = std::span<const ResDialogue* const>;

  // Opens the panel with these lines, unless there are none. `overAction` runs after the last one, but not if the
  // panel is closed before.
  static void show(Lines lines, std::function<void()> overAction);

  engine::Ref<engine::Label> DialogText;
  engine::Ref<engine::Label> TextName;
  engine::Ref<engine::Image> HeadIcon;
  float Costime = 0.1f;  // seconds per character

  void UpdateData(Lines lines, std::function<void()> overAction);
  void ContinueDialog();

  void hidden() override { OverAction_ = {}; }
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void showLine();
  void RefreshUI() const;
  void finish();

  std::vector<ResDialogue> StrTest_;  // copies, because a change of language replaces the table
  std::size_t index_ = 0;
  std::function<void()> OverAction_;
};

}  // namespace game
