/*
 * Exposes the lists of a pure data holder by name, so that a template can fill them and code can
 * read them by position. Nothing here checks a list's length or whether a reference is set, so
 * code that uses an index has to do both.
 */
#include "ui/widgets/base_slot.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "ui/widgets/base_button.h"

namespace game {

const engine::Fields& BaseSlot::fields() {
  // Built once, on the first call. Each entry ties a name to a member, so a list added to the
  // class stays out of this table until it gets an entry here.
  static const engine::Fields list = engine::Fields::of<BaseSlot>({
      {"texts", &BaseSlot::texts, "labels that the code looks up by index"},
      {"images", &BaseSlot::images, "images that the code looks up by index"},
      {"buttons", &BaseSlot::buttons, "buttons that the code looks up by index"},
      {"colors", &BaseSlot::colors, "colours that the code looks up by index"},
      {"sceneObjects", &BaseSlot::sceneObjects, "objects that the code looks up by index"},
      {"vec2", &BaseSlot::vec2, "positions and sizes that the code looks up by index"},
      {"vec3", &BaseSlot::vec3, "world positions that the code looks up by index"},
      {"Curves", &BaseSlot::Curves, "curves that the code looks up by index"},
      {"events", &BaseSlot::events, "events that the code fires"},
      {"floats", &BaseSlot::floats, "numbers that the code looks up by index"},
      {"ints", &BaseSlot::ints, "integers that the code looks up by index"},
      {"clips", &BaseSlot::clips, "clips for this object"},
  });
  return list;
}

}  // namespace game
