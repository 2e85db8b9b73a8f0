// Shows the markers of the room tool, and lets the mouse move them. Added monsters go to the last batch.
#pragma once

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "tools/rooms/room_markers.h"

namespace game {

class RoomMouse final : public engine::Component {
 public:
  void created() override;
  void frame() override;

 private:
  RoomMarker* markerUnder(engine::Vec3 point) const;
  void addMonster(engine::Vec3 at) const;

  engine::Ref<RoomMarker> held_;
  engine::Vec3 grip_{0, 0, 0};  // from the mouse to the marker
  engine::Registration drawn_;
};

}  // namespace game
