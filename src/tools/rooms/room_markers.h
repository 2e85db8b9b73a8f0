// What a designer places in a room: one kind of marker for each kind of content. The room tool turns the records
// of a room into markers and back. Positions and rotations are those of the marker's object.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "world/data/room_common.h"
#include "world/triggers/trigger_types.h"

namespace engine {
class Gizmos;
}

namespace game {

class RoomMarker : public engine::Component {
 public:
  virtual void draw(engine::Gizmos& gizmos) const = 0;

 protected:
  engine::Vec3 place() const;
};

// A marker of an area on the ground.
class OutlinedElement : public RoomMarker {
 public:
  float heightOffset = 0;
  bool isDrawShape = true;
  engine::Color shapeColor;
  static const engine::Fields& fields();

 protected:
  explicit OutlinedElement(engine::Color color) : shapeColor(color) {}
  void drawOutline(engine::Gizmos& gizmos, engine::Vec2 size) const;
};

// A piece of the room, with the outline of its footprint.
class SingleElement : public OutlinedElement {
 public:
  engine::Vec2 cellSize{1, 1};
  engine::Vec2 size{1, 1};
  static const engine::Fields& fields();

 protected:
  SingleElement() : OutlinedElement({1, 0, 0, 1}) {}
  void drawPiece(engine::Gizmos& gizmos, engine::Color color) const;
};

class FloorDecorationElement final : public SingleElement {
 public:
  RoomCommon::FloorDecoration type{};
  static const engine::Fields& fields();
  void draw(engine::Gizmos& gizmos) const override;
};

class HighWallElement final : public SingleElement {
 public:
  RoomCommon::HighWall type{};
  static const engine::Fields& fields();
  void draw(engine::Gizmos& gizmos) const override;
};

class MonsterRefreshElement final : public RoomMarker {
 public:
  RoomCommon::Monster mType{};
  int mNum = 1;
  float dirLength = 0.9f, arrowLength = 0.3f;
  static const engine::Fields& fields();
  void draw(engine::Gizmos& gizmos) const override;
};

class PlayerBornPosElement final : public RoomMarker {
 public:
  void draw(engine::Gizmos& gizmos) const override;
};

class TriggerAreaElement final : public OutlinedElement {
 public:
  TriggerAreaElement();
  TriggerAreaType aType = TriggerAreaType::Rect;
  engine::Vec2 size{1, 1};
  static const engine::Fields& fields();
  void draw(engine::Gizmos& gizmos) const override;
};

class PathFindingNodeElement final : public OutlinedElement {
 public:
  PathFindingNodeElement();
  engine::Vec2 size{1, 1};
  static const engine::Fields& fields();
  void draw(engine::Gizmos& gizmos) const override;
};

class PathFindingNodeLayoutElement final : public OutlinedElement {
 public:
  PathFindingNodeLayoutElement();
  engine::Vec2 size{1, 1};
  static const engine::Fields& fields();
  void draw(engine::Gizmos& gizmos) const override;
};

}  // namespace game
