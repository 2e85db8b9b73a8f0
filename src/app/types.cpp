#include "app/types.h"

#include "presentation/types.h"
#include "ui/types.h"

namespace game {

void addGameTypes(engine::ComponentTypes& types) {
  addPresentationTypes(types);
  addUiTypes(types);
}

}  // namespace game
