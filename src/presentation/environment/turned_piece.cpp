#include "presentation/environment/turned_piece.h"

#include <cmath>

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"

namespace game {

void TurnedPiece::firstFrame() {
  const engine::ObjectRef views[] = {yaw0_, yaw90_, yaw180_, yaw270_};
  const engine::ObjectRef& chosen = views[std::lround(object().transform.worldEuler().y / 90) % 4];
  for (const engine::ObjectRef& view : views)
    if (view && view != chosen) view->destroy();
  if (!chosen) return;
  chosen->transform.setWorldRotation(engine::identityRotation);
  chosen->setActive(true);
}

const engine::Fields& TurnedPiece::fields() {
  using T = TurnedPiece;
  static const engine::Fields list = engine::Fields::of<T>({
      {"yaw0", &T::yaw0_, "the child to show on the south side, or in the south-west corner"},
      {"yaw90", &T::yaw90_, "on the west side, or in the north-west corner"},
      {"yaw180", &T::yaw180_, "on the north side, or in the north-east corner"},
      {"yaw270", &T::yaw270_, "on the east side, or in the south-east corner"},
  });
  return list;
}

}  // namespace game
