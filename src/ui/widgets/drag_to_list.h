// A finger that goes down on a widget inside a list and then moves means the list: each widget that can be touched
// has one of these and passes on the drags that it has no use for.
#pragma once

#include "engine/canvas/pointer_target.h"
#include "engine/scene/ref.h"

namespace engine {
class ScrollView;
}

namespace game {

class DragToList {
 public:
  // Takes the nearest list around the widget that has room to move, if there is one.
  void begin(const engine::Object& widget, const engine::Pointer& pointer);
  void drag(const engine::Pointer& pointer);
  void end(const engine::Pointer& pointer = {});  // also when nothing was begun
  bool isActive() const { return static_cast<bool>(list_); }

 private:
  engine::Ref<engine::ScrollView> list_;
};

}  // namespace game
