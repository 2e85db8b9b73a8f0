// One UI layer, on the same object as its CanvasLayer. It tracks the panels in the layer and their order.
// UIManager creates five of them.
#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/object.h"
#include "engine/scene/ref.h"

namespace game {

class BaseUI;

enum class LayoutEnum {
  SceneTip = 0,  // bars and numbers above objects in the room
  PlayerControllerUI = 1,
  Normal = 2,
  Pop = 3,
  Top = 4,
  Total = 5
};

class UILayout final : public engine::Component {
 public:
  explicit UILayout(int itsIndex) : index(itsIndex) {}

  const int index;
  std::vector<engine::Ref<BaseUI>> UIList;  // in the order of their first push

  void PushUI(BaseUI& panel);  // moves the panel to this layer and opens it
  bool ContainsUI(int id) const { return GetUI(id) != nullptr; }
  BaseUI* GetUI(int id) const;
  BaseUI* GetPeekUI() const;  // returns the last panel in UIList
  void RemoveUI(const BaseUI& panel);

  void OnEnter() { object().setActive(true); }
  void OnExit() { object().setActive(false); }
};

// Returns the sibling index for `part`: after every visible panel or ExtraUI with the same or a lower index.
int siblingIndexFor(const engine::Object& part, int index);

}  // namespace game
