// Applies the environment of the current rooms: camera, lights, atmosphere and sky. While no rooms are loaded, the
// default environment is used. Owned by the running game: loading calls Init(), and a stage calls
// LoadEnvironment() when it is loaded and ResetEnvironment() when it is cleared.
#pragma once

#include <memory>
#include <optional>

#include "framework/current.h"
#include "presentation/environment/environment_def.h"

namespace engine {
class Assets;
struct Bitmap;
}  // namespace engine

namespace game {

class EnvironmentManager : public Current<EnvironmentManager> {
 public:
  explicit EnvironmentManager(engine::Assets& assets) : assets_(assets) {}

  void Init();
  void LoadEnvironment(const EnvironmentStyle& styleSO);
  void ResetEnvironment();

  const engine::Atmosphere& atmosphere() const { return env_ ? env_->air : default_.air; }
  const engine::Bitmap* sky() const { return sky_.get(); }  // null if there is no sky

 private:
  engine::Assets& assets_;
  EnvironmentDef default_;
  std::optional<EnvironmentDef> env_;
  std::shared_ptr<const engine::Bitmap> sky_;
};

}  // namespace game
