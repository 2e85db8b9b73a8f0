#include "actors/effect_arguments.h"

#include "engine/data/fields.h"

namespace engine {
template <>
struct EnumNames<game::DisplaceType> {
  static constexpr std::string_view names[] = {"IgnoreObstacle", "Obstacle", "DigestVector"};
};
template <>
struct EnumNames<game::LaunchDirection> {
  static constexpr std::string_view names[] = {"Attack", "TargetPoint", "Facing"};
};
}  // namespace engine

namespace game {

const engine::Fields& BackoffArguments::fields() {
  using A = BackoffArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"milliseconds", &A::milliseconds, "how long the target is pushed", requiredArgument},
      {"curve", &A::curve, "its speed over that time", {.required = true, .refersTo = "speed curve"}},
      {"strength", &A::strength, "percent of that speed; an actor's backoffResist must be lower",
       requiredArgument},
      {"displaceType", &A::displaceType, "what happens at an obstacle", requiredArgument},
      {"isFromHitBox", &A::isFromHitBox, "1: towards the centre of the hit box; 0: away from the source",
       requiredArgument},
  });
  return list;
}

const engine::Fields& BackPushArguments::fields() {
  using A = BackPushArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"seconds", &A::seconds, "how long the attacker recoils", requiredArgument},
      {"speed", &A::speed, "how fast, in units per second", requiredArgument},
  });
  return list;
}

const engine::Fields& BumpWallArguments::fields() {
  using A = BumpWallArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"rebounds", &A::rebounds, "how often a charge rebounds from a wall before it ends", requiredArgument},
  });
  return list;
}

const engine::Fields& StoicArguments::fields() {
  using A = StoicArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"milliseconds", &A::milliseconds, "how long the target is invulnerable", requiredArgument},
  });
  return list;
}

const engine::Fields& HideBodyArguments::fields() {
  using A = HideBodyArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"seconds", &A::seconds, "how long the target is invisible", requiredArgument},
  });
  return list;
}

const engine::Fields& ProjectFlyingObjectArguments::fields() {
  using A = ProjectFlyingObjectArguments;
  static const engine::Fields list = engine::Fields::of<A>({
      {"flyingObject", &A::flyingObject, "what is fired", {.required = true, .refersTo = "ResFlyingObject"}},
      {"direction", &A::direction, "where it flies; only Attack spreads the shots of a fan", requiredArgument},
      {"distance", &A::distance, "from the source to where it starts", requiredArgument},
  });
  return list;
}

}  // namespace game
