#include "tools/rooms/room_base_edit.h"

#include <cmath>
#include <vector>

#include "engine/core/log.h"
#include "engine/scene/component_type.h"
#include "engine/scene/template.h"
#include "framework/util/random_utils.h"

namespace game {

void RoomBaseEdit::exportData() { engine::logInfo("export data base"); }

void RoomBaseEdit::importData() {
  engine::logInfo("import data base");
  const std::vector<engine::Object*> children(object().children().begin(), object().children().end());
  for (engine::Object* child : children) child->destroy();
}

engine::Object& RoomBaseEdit::createObjByData(float x, float y, float z, const engine::Template& source) {
  engine::Object& created = source.copy(scene(), &object());
  created.transform.position = {x, y, z};
  return created;
}

std::span<const engine::Operation> RoomBaseEdit::operations() {
  static constexpr engine::Operation list[] = {{"exportData", engine::call<&RoomBaseEdit::exportData>},
                                               {"importData", engine::call<&RoomBaseEdit::importData>}};
  return list;
}

// The folded sum of two draws has the density that spreads points evenly over a disc.
engine::Vec2 RoomItemsUtility::getRandomPointCircle(float radius) {
  const float angle = RandomUtils::GetRandom(0.0f, 1.0f) * 6.2831855f;
  const float first = RandomUtils::GetRandom(0.0f, 1.0f);
  float r = first + RandomUtils::GetRandom(0.0f, 1.0f);
  if (r > 1) r = 2 - r;
  return engine::Vec2(std::cos(angle), std::sin(angle)) * r * radius;
}

engine::Vec2 RoomItemsUtility::getRandomPointEllipse(float width, float height) {
  return getRandomPointCircle(1) * engine::Vec2(width, height) * 0.5f;
}

}  // namespace game
