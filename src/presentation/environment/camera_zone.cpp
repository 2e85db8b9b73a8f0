#include "presentation/environment/camera_zone.h"

#include <algorithm>

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "presentation/camera/camera_manager.h"

namespace game {

void CameraZone::frame() {
  using engine::Vec2;
  CameraManager& camera = CameraManager::Instance();
  if (!camera.home()) return;
  const engine::Vec3 floor = object().transform.worldPosition(), hero = camera.home()->transform.worldPosition();
  const Vec2 center{floor.x, floor.z}, offset = Vec2{hero.x, hero.z} - center;
  const Vec2 distance = glm::abs(offset), edge = room_ / 2.0f, border = cell_ / 2.0f;
  if (distance.x > border.x || distance.y > border.y) return;

  const Vec2 outside = glm::max(distance - edge, 0.0f) / glm::max(border - edge, 0.01f);  // from 0 to 1
  const Vec2 middle = center + glm::sign(offset) * outside * border;
  const Vec2 reach = (camera.isLooking() ? lookReach_ : reach_) * (1.0f - outside);
  engine::GroundArea area{.low = middle - reach, .high = middle + reach};

  // The view is wider at the room's far end, and on a taller screen the buttons are farther from the centre.
  const engine::View& view = camera.view();
  const float beside = leeway_.x * std::max(1.0f, view.distanceOf(hero) / std::max(1.0f, view.distanceOf(floor)));
  constexpr float halfViewWidth = 6;  // in world units
  const float extraBelow = halfViewWidth * (view.screen.y / view.screen.x - 16.0f / 9);
  area.low = glm::min(area.low, Vec2{hero.x + beside, hero.z + leeway_.y + extraBelow});
  area.high.x = std::max(area.high.x, hero.x - beside);
  camera.confineTo(area);
}

const engine::Fields& CameraZone::fields() {
  using Z = CameraZone;
  static const engine::Fields list = engine::Fields::of<Z>({
      {"room", &Z::room_, "the room's size along x and z", {.min = 0}},
      {"cell", &Z::cell_, "the size of a cell of the route", {.min = 0}},
      {"reach", &Z::reach_, "how far the view's centre may move from the room's centre", {.min = 0}},
      {"lookReach", &Z::lookReach_, "the same during a close-up look", {.min = 0}},
      {"leeway", &Z::leeway_, "how far beside and below the view's centre the hero may be", {.min = 0}},
  });
  return list;
}

}  // namespace game
