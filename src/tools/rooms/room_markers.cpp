#include "tools/rooms/room_markers.h"

#include <fmt/format.h>

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/world/gizmos.h"

namespace game {
namespace {

using engine::Color;
using engine::Vec3;

// Batches have colours of their own, in turn.
constexpr Color batchColors[] = {
    {1, 0.35f, 0.3f, 1}, {1, 0.7f, 0.2f, 1}, {0.7f, 0.9f, 0.3f, 1}, {0.3f, 0.8f, 1, 1}};
constexpr Color bornColor{1, 0.95f, 0.8f, 1}, areaColor{0.4f, 0.7f, 1, 1}, waypointColor{0.9f, 0.4f, 1, 1};

}  // namespace

Vec3 RoomMarker::place() const { return object().transform.worldPosition(); }

// Sets the colour even if the outline is hidden.
void OutlinedElement::drawOutline(engine::Gizmos& gizmos, engine::Vec2 size) const {
  gizmos.color = shapeColor;
  if (!isDrawShape) return;
  const Vec3 x{size.x / 2, 0, 0}, z{0, 0, size.y / 2}, center = place() + Vec3(0, heightOffset, 0);
  const Vec3 corners[] = {center - x - z, center + x - z, center + x + z, center - x + z};
  gizmos.outline(corners);
}

// The piece itself is visible; its centre is what can be moved.
void SingleElement::drawPiece(engine::Gizmos& gizmos, Color color) const {
  drawOutline(gizmos, size * cellSize);
  gizmos.color = color;
  gizmos.sphere(place(), 0.12f);
}

void FloorDecorationElement::draw(engine::Gizmos& gizmos) const { drawPiece(gizmos, {0, 1, 1, 1}); }
void HighWallElement::draw(engine::Gizmos& gizmos) const { drawPiece(gizmos, {0.75f, 0.75f, 0.75f, 1}); }

void MonsterRefreshElement::draw(engine::Gizmos& gizmos) const {
  const int batch = object().parent() ? object().parent()->siblingIndex() : 0;
  gizmos.color = batchColors[static_cast<std::size_t>(batch) % std::size(batchColors)];
  gizmos.sphere(place(), 0.28f);
  const Vec3 ahead = object().transform.right(), tip = place() + dirLength * ahead;
  gizmos.line(place(), tip);
  for (const float side : {-30.0f, 30.0f})
    gizmos.line(tip, tip - arrowLength * engine::rotateAboutUp(ahead, side));
  gizmos.color = {1, 1, 1, 1};
  std::string_view kind = engine::EnumNames<RoomCommon::Monster>::names[static_cast<std::size_t>(mType)];
  constexpr std::string_view usual = "MonsterType";
  if (kind.starts_with(usual)) kind.remove_prefix(usual.size());
  gizmos.text(place() + Vec3(0, 0.9f, 0), kind);
}

void PlayerBornPosElement::draw(engine::Gizmos& gizmos) const {
  gizmos.color = bornColor;
  gizmos.box(place(), {0.4f, 0.4f, 0.4f});
  gizmos.text(place() + Vec3(0, 0.9f, 0), "hero");
}

TriggerAreaElement::TriggerAreaElement() : OutlinedElement(areaColor) {}
void TriggerAreaElement::draw(engine::Gizmos& gizmos) const {
  drawOutline(gizmos, aType == TriggerAreaType::Circle ? engine::Vec2(2 * size.x) : size);
  gizmos.text(place(), "area");
}

PathFindingNodeElement::PathFindingNodeElement() : OutlinedElement(waypointColor) {}
void PathFindingNodeElement::draw(engine::Gizmos& gizmos) const {
  drawOutline(gizmos, size);
  gizmos.text(place(), "waypoint");
}

PathFindingNodeLayoutElement::PathFindingNodeLayoutElement() : OutlinedElement(waypointColor) {}
void PathFindingNodeLayoutElement::draw(engine::Gizmos& gizmos) const { drawOutline(gizmos, size); }

// --- settings

const engine::Fields& OutlinedElement::fields() {
  using T = OutlinedElement;
  static const engine::Fields list = engine::Fields::of<T>({
      {"heightOffset", &T::heightOffset, "how high the outline is drawn"},
      {"isDrawShape", &T::isDrawShape, "draws the outline"},
      {"shapeColor", &T::shapeColor, "the colour of the outline"},
  });
  return list;
}

const engine::Fields& SingleElement::fields() {
  static const engine::Fields list = engine::Fields::of<SingleElement>(
      OutlinedElement::fields(), {{"cellSize", &SingleElement::cellSize, "scales the outline"},
                                  {"size", &SingleElement::size, "the footprint, along x and z"}});
  return list;
}

const engine::Fields& FloorDecorationElement::fields() {
  static const engine::Fields list = engine::Fields::of<FloorDecorationElement>(
      SingleElement::fields(), {{"type", &FloorDecorationElement::type, "the kind of decoration"}});
  return list;
}

const engine::Fields& HighWallElement::fields() {
  static const engine::Fields list = engine::Fields::of<HighWallElement>(
      SingleElement::fields(), {{"type", &HighWallElement::type, "the kind of high wall"}});
  return list;
}

const engine::Fields& MonsterRefreshElement::fields() {
  static const engine::Fields list = engine::Fields::of<MonsterRefreshElement>({
      {"mType", &MonsterRefreshElement::mType, "the slot of ResMonsterConfig"},
      {"mNum", &MonsterRefreshElement::mNum, "the author's count; each marker creates exactly one monster"},
      {"dirLength", &MonsterRefreshElement::dirLength, "the length of the arrow that shows its facing"},
      {"arrowLength", &MonsterRefreshElement::arrowLength, "the length of the strokes of the arrow's head"},
  });
  return list;
}

const engine::Fields& TriggerAreaElement::fields() {
  static const engine::Fields list = engine::Fields::of<TriggerAreaElement>(
      OutlinedElement::fields(),
      {{"aType", &TriggerAreaElement::aType, "the shape"},
       {"size", &TriggerAreaElement::size, "along x and z; for a circle, first the radius"}});
  return list;
}

const engine::Fields& PathFindingNodeElement::fields() {
  static const engine::Fields list = engine::Fields::of<PathFindingNodeElement>(
      OutlinedElement::fields(), {{"size", &PathFindingNodeElement::size, "along x and z"}});
  return list;
}

const engine::Fields& PathFindingNodeLayoutElement::fields() {
  static const engine::Fields list = engine::Fields::of<PathFindingNodeLayoutElement>(
      OutlinedElement::fields(), {{"size", &PathFindingNodeLayoutElement::size, "along x and z"}});
  return list;
}

}  // namespace game
