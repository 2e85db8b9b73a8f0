// Test scenes for panels: a snapping row of buttons, and any set of the game's panels.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/event.h"
#include "engine/scene/ref.h"
#include "ui/panels/panel_type.h"

namespace game {

class ScrollRectSelect;

class ScrollTestPanel final : public engine::Component {
 public:
  int SpawnNum = 5;
  engine::Ref<ScrollRectSelect> srs;
  void created() override;
  static const engine::Fields& fields();
};

// Opens the panels when the scene starts, and is gone then.
class EditUIManager final : public engine::Component {
 public:
  std::vector<PanelType> showUIList;
  std::vector<int> showLayoutList;  // the layer of each
  engine::Event onInit;

  void PushUIAction();

  void firstFrame() override;
  static const engine::Fields& fields();
};

}  // namespace game
