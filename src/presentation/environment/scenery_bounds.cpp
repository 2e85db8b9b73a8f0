#include "presentation/environment/scenery_bounds.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/world/view.h"
#include "presentation/environment/scenery.h"

namespace game {

void SceneryBounds::cull(const engine::View& view, float farthestZ) {
  const engine::Vec3 at = object().transform.worldPosition(), a = at + low_, b = at + high_;
  const engine::Vec3 corners[] = {{a.x, a.y, a.z}, {b.x, a.y, a.z}, {a.x, b.y, a.z}, {b.x, b.y, a.z},
                                  {a.x, a.y, b.z}, {b.x, a.y, b.z}, {a.x, b.y, b.z}, {b.x, b.y, b.z}};
  isInView_ = a.z <= farthestZ && view.maySee(corners);
}

void SceneryBounds::shown() { Scenery::Instance().bounds_.push_back(this); }

void SceneryBounds::hidden() {
  if (Scenery::exists()) std::erase(Scenery::Instance().bounds_, this);
}

const engine::Fields& SceneryBounds::fields() {
  static const engine::Fields list = engine::Fields::of<SceneryBounds>({
      {"low", &SceneryBounds::low_, "the box's least corner, from the object along the world's axes"},
      {"high", &SceneryBounds::high_, "its greatest corner"},
  });
  return list;
}

}  // namespace game
