// Forwards a drag that starts on a widget to the scrolling list around it. Every touchable widget has one for the
// drags that it doesn't handle itself.
#pragma once

#include "engine/canvas/pointer_target.h"
#include "engine/scene/ref.h"

namespace engine {
class ScrollView;
}

namespace game {

class DragToList {
 public:
  // Picks the nearest enclosing list that can scroll, if there is one.
  void begin(const engine::Object& widget, const engine::Pointer& pointer);
  void drag(const engine::Pointer& pointer);
  void end(const engine::Pointer& pointer = {});  // safe to call without begin()
  bool isActive() const { return static_cast<bool>(list_); }

 private:
  engine::Ref<engine::ScrollView> list_;
};

}  // namespace game
