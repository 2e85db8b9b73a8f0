// One layer of the user interface, on the object of its CanvasLayer: the panels that belong to it, and where in it
// a panel lies. UIManager makes five of them.
#pragma once

#include <vector>

#include "engine/scene/object.h"

namespace game {

class BaseUI;

enum class LayoutEnum {
  SceneTip = 0,  // bars and numbers above what is in the room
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

  void PushUI(BaseUI& panel);  // takes it over and opens it
  bool ContainsUI(int id) const { return GetUI(id) != nullptr; }
  BaseUI* GetUI(int id) const;
  BaseUI* GetPeekUI() const;  // the last one
  void RemoveUI(const BaseUI& panel);

  void OnEnter() { object().setActive(true); }
  void OnExit() { object().setActive(false); }
};

// Where `part` belongs among its siblings: after every shown panel or extra part with the same or a lower index.
int siblingIndexFor(const engine::Object& part, int index);

}  // namespace game
