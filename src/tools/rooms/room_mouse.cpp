#include "tools/rooms/room_mouse.h"

#include <cmath>
#include <vector>

#include "engine/engine.h"
#include "engine/world/gizmos.h"
#include "presentation/overlay.h"
#include "tools/host/workshop.h"
#include "tools/rooms/room_map_config.h"

namespace game {
namespace {

engine::Vec3 onGrid(engine::Vec3 at) {
  constexpr float grid = 0.25f;
  return glm::round(at / grid) * grid;
}

}  // namespace

void RoomMouse::created() {
  drawn_ = Overlay::Instance().drawn.add([this](engine::Gizmos& gizmos) {
    std::vector<RoomMarker*> markers;
    object().collect(markers, true);
    for (const RoomMarker* marker : markers) marker->draw(gizmos);
  });
}

void RoomMouse::frame() {
  using engine::Key;
  const Workshop& workshop = Workshop::Instance();
  const engine::Input& input = workshop.input();
  const auto point = workshop.groundUnderMouse();
  if (!point) return;
  if (workshop.isWorldClicked()) {
    held_ = markerUnder(*point);
    if (held_) grip_ = held_->object().transform.worldPosition() - *point;
  }
  if (held_ && input.mouseHeld()) {
    const engine::Vec3 to = onGrid(*point + grip_);
    engine::Transform& marker = held_->object().transform;
    marker.setWorldPosition({to.x, marker.worldPosition().y, to.z});
  } else {
    held_ = {};
  }
  if (input.pressed(Key::N)) addMonster(*point);
  RoomMarker* under = markerUnder(*point);
  if (!under) return;
  if (input.pressed(Key::Delete)) return under->object().destroy();
  if (input.pressed(Key::R)) under->object().transform.rotation *= engine::rotationFromEuler({0, 45, 0});
  auto* monster = dynamic_cast<MonsterRefreshElement*>(under);
  if (!monster || !input.pressed(Key::T)) return;
  constexpr int kinds = static_cast<int>(std::size(engine::EnumNames<RoomCommon::Monster>::names));
  monster->mType = static_cast<RoomCommon::Monster>((static_cast<int>(monster->mType) + 1) % kinds);
}

RoomMarker* RoomMouse::markerUnder(engine::Vec3 point) const {
  std::vector<RoomMarker*> markers;
  object().collect(markers, true);
  RoomMarker* nearest = nullptr;
  float best = 0.6f;  // the farthest that a marker is taken from
  for (RoomMarker* marker : markers) {
    const engine::Vec3 way = marker->object().transform.worldPosition() - point;
    const float distance = std::hypot(way.x, way.z);
    if (distance < best) best = distance, nearest = marker;
  }
  return nearest;
}

void RoomMouse::addMonster(engine::Vec3 at) const {
  auto* room = object().get<RoomMapConfig1>();
  if (!room) return;
  if (room->Batches == 0) room->addMonsterBatches();
  const std::vector<engine::Object*> batches = room->findAllBatchesObj();
  if (batches.empty()) return;
  engine::Object& marker = scene().create("Marker", batches.back());
  marker.transform.setWorldPosition(onGrid({at.x, 0, at.z}));
  marker.add<MonsterRefreshElement>();
}

}  // namespace game
