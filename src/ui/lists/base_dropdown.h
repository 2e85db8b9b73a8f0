// A choice between options. A press on its ArrowButton opens a list, which covers the panel until the player
// chooses or touches anything else. The list is a template of its own, with a BaseDropTemplate on its root.
#pragma once

#include <string>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class BaseButton;
class BaseDropTemplate;

class BaseDropdown final : public engine::Component {
 public:
  engine::Ref<BaseButton> ArrowButton;  // it is Pressed while the list is open
  engine::Ref<engine::Label> caption;   // shows the chosen option
  engine::Callbacks<int> OnValueChanged;

  const std::vector<std::string>& options() const { return options_; }
  int value() const { return value_; }
  void setValue(int value);  // the number of an option; the nearest valid one is taken

  void Show();
  void Hide();
  bool isOpen() const { return static_cast<bool>(list_); }

  void created() override;
  void hidden() override { Hide(); }
  static const engine::Fields& fields();

 private:
  void showChoice();

  std::string listTemplate_ = "Widgets/DropdownList";
  std::vector<std::string> options_;
  int value_ = 0;
  engine::Ref<BaseDropTemplate> list_;
};

}  // namespace game
