#include "presentation/environment/environment_def.h"

#include "engine/data/fields.h"
#include "framework/builtin_record.h"

namespace game {

const engine::Fields& LightDef::fields() {
  using L = LightDef;
  static const engine::Fields list = engine::Fields::of<L>({
      {"name", &L::name, "\"FollowLight\" follows the hero", {.required = true}},
      {"position", &L::position, "in the world"},
      {"color", &L::color, "the tint; its alpha is the strength"},
      {"reach", &L::reach, "the light's radius, in world units", {.min = 0.1}},
  });
  return list;
}

const engine::Fields& EnvironmentDef::fields() {
  using E = EnvironmentDef;
  static const engine::Fields list = engine::Fields::of<E>({
      {"camera", &E::camera, "the camera's pose and projection"},
      {"virtualCamera", &E::virtualCamera, "how the camera follows the hero"},
      {"lights", &E::lights, "lights that belong to no room"},
      {"air", &E::air, "the atmosphere: darkness, vignette and fog"},
  });
  return list;
}

EnvironmentDef EnvironmentDef::load(engine::Assets& assets, const std::string& name) {
  return readBuiltin<EnvironmentDef>(assets, name + ".json");
}

const engine::Fields& EnvironmentStyle::fields() {
  using S = EnvironmentStyle;
  static const engine::Fields list = engine::Fields::of<S>({
      {"environmentTemplate", &S::environmentTemplate, "the environment of its rooms", {.required = true}},
      {"skyBoxMat", &S::skyBoxMat, "the sky texture behind the windows", {.refersTo = "sprite"}},
  });
  return list;
}

engine::Findings checkEnvironment(engine::Assets& assets, const std::string& name) {
  engine::Findings findings(name + ".json");
  readBuiltin<EnvironmentDef>(assets, name + ".json", findings);
  return findings;
}

}  // namespace game
