#include "app/title.h"

#include "engine/canvas/image.h"
#include "engine/scene/object.h"

namespace game {

void showTitle(const engine::Object& screen, LanguageType language) {
  const engine::Object* name = screen.child("Name");
  if (name && language == LanguageType::English) name->get<engine::Image>()->setSprite("Loading/name_en");
}

}  // namespace game
