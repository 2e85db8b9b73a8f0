// A door object of a room, which the room opens and closes. Its template has BaseCompositElements for the frame, a
// ChangeableElement for the passage, and on its root a ClipPlayer with the clips "open" and "close". It is
// authored open, because the hero passes a room's entrance before that room becomes current.
#pragma once

#include "engine/scene/ref.h"

namespace game {

class PlacedDoor {
 public:
  explicit PlacedDoor(engine::ObjectRef object) : object_(object) {}

  // Marks the door on the current grid, which may be a hallway's, and plays its clip if its state changes.
  void setOpen(bool isOpen);

  // These only mark the grid.
  void openDoorForLogic() const { mark(true); }
  void closeDoorForLogic() const { mark(false); }

  engine::Object* object() const { return object_.get(); }

 private:
  void mark(bool isOpen) const;
  void animate(bool isOpen) const;

  engine::ObjectRef object_;
  bool isOpen_ = true;
};

}  // namespace game
