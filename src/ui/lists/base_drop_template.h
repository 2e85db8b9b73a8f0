// The open list of a BaseDropdown. Its rows are copies of a template whose BaseSlot has the row's text as text 0,
// and its BaseButton as scene object 0. The chosen row has its own colour and is Pressed.
#pragma once

#include <string>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseDropdown;
class BaseScrollRect;

class BaseDropTemplate final : public engine::Component {
 public:
  engine::Ref<BaseDropdown> dropDown;
  engine::Color pressColor, normalColor;

  void open(BaseDropdown& its, engine::Vec2 canvas);  // adds the rows and places the list beside its dropdown
  void OnSelectChange();                              // marks the chosen row

  void hidden() override;
  static const engine::Fields& fields();

 private:
  engine::Object& content() const;
  void addRows();
  void place(engine::Vec2 canvas);

  engine::Ref<BaseScrollRect> view_;
  std::string rowTemplate_ = "Widgets/DropdownRow";
};

}  // namespace game
