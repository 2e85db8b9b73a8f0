#include "screens/offers/offers_types.h"

#include "engine/scene/component_type.h"

namespace game {

void addOfferTypes(engine::ComponentTypes& /*types*/) {}

}  // namespace game
