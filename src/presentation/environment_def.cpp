#include "presentation/environment_def.h"

#include <fmt/format.h>

#include "engine/assets/document_asset.h"

namespace game {
namespace {

template <class T>
T read(engine::Assets& assets, const std::string& path) {
  T record;
  engine::Findings findings(path);
  if (const auto document = assets.load<engine::Document>(engine::Assets::builtin, path))
    T::fields().read(&record, document->root(), findings);
  else
    findings.add({}, {}, "can't be read");
  findings.logAll();
  return record;
}

}  // namespace

const engine::Fields& LightDef::fields() {
  using L = LightDef;
  static const engine::Fields list = engine::Fields::of<L>({
      {"name", &L::name, "\"FollowLight\" goes with the player", {.required = true}},
      {"position", &L::position, "in the world"},
      {"color", &L::color, "what it colours; its alpha says how far"},
      {"reach", &L::reach, "where its light ends, in world units", {.min = 0.1}},
  });
  return list;
}

const engine::Fields& EnvironmentDef::fields() {
  using E = EnvironmentDef;
  static const engine::Fields list = engine::Fields::of<E>({
      {"camera", &E::camera, "its place and its lens"},
      {"virtualCamera", &E::virtualCamera, "how it follows the player"},
      {"lights", &E::lights, "lights that belong to no room"},
      {"air", &E::air, "night, dark edges and haze"},
  });
  return list;
}

EnvironmentDef EnvironmentDef::load(engine::Assets& assets, const std::string& name) {
  return read<EnvironmentDef>(assets, name + ".json");
}

const engine::Fields& RoomStyleSO::fields() {
  using S = RoomStyleSO;
  static const engine::Fields list = engine::Fields::of<S>({
      {"environmentTemplate", &S::environmentTemplate, "the environment of its rooms", {.required = true}},
      {"skyBoxMat", &S::skyBoxMat, "the picture behind its windows", {.refersTo = "picture"}},
  });
  return list;
}

RoomStyleSO RoomStyleSO::load(engine::Assets& assets, const std::string& name) {
  return read<RoomStyleSO>(assets, fmt::format("SO/MapSOs/StyleSOs/{}.json", name));
}

}  // namespace game
