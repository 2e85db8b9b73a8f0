#include "tools/views/footprints.h"

#include <vector>

#include "engine/scene/object.h"
#include "engine/scene/scene.h"
#include "entities/navigation/base_composit_element.h"

namespace game {

void Footprints::draw(engine::Gizmos& gizmos) {
  std::vector<BaseCompositElement*> elements;
  for (const engine::Object* root : scene().roots()) root->collect(elements, true);
  for (const BaseCompositElement* element : elements)
    for (const SingleBox& box : element->allBoxes) {
      const engine::Transform& place = element->object().transform;
      const engine::Vec2 half = box.sbSize * element->cellSize / 2.0f;
      engine::Vec3 corners[] = {
          {-half.x, 0, -half.y}, {half.x, 0, -half.y}, {half.x, 0, half.y}, {-half.x, 0, half.y}};
      for (engine::Vec3& corner : corners)
        corner =
            place.worldPosition() + place.worldRotation() * (corner + engine::Vec3(box.center.x, 0, box.center.y));
      gizmos.color = box.shapeColor;
      gizmos.outline(corners);
    }
}

}  // namespace game
