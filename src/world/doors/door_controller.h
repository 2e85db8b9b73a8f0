// A component on a door's root that owns its Door. An EditSceneObjectCollider beside it gives the door a hit box.
#pragma once

#include <memory>

#include "engine/scene/component.h"

namespace game {

class Door;

class DoorController final : public engine::Component {
 public:
  DoorController();
  ~DoorController() override;

  Door& door() const { return *door_; }

  void created() override;
  void shown() override;
  void frame() override;
  void hidden() override;  // Objects outlive the CollidersManager, but they are hidden before it ends.

 private:
  std::unique_ptr<Door> door_;
};

}  // namespace game
