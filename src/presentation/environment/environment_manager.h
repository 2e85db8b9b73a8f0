// Shows the environment of the rooms that the player is in: its camera, its lights, its air and its sky. While no
// rooms are loaded, the default one shows. Belongs to the running game: loading calls Init(), a stage
// LoadEnvironment() when it is loaded and ResetEnvironment() when it is cleared.
#pragma once

#include <memory>
#include <optional>

#include "engine/draw/bitmap.h"
#include "framework/current.h"
#include "presentation/environment/environment_def.h"

namespace game {

class EnvironmentManager : public Current<EnvironmentManager> {
 public:
  explicit EnvironmentManager(engine::Assets& assets) : assets_(assets) {}

  void Init();
  void LoadEnvironment(const RoomStyleSO& styleSO);
  void ResetEnvironment();

  const engine::Atmosphere& air() const { return env_ ? env_->air : default_.air; }
  const engine::Bitmap* sky() const { return sky_.get(); }  // none: dark

 private:
  engine::Assets& assets_;
  EnvironmentDef default_;
  std::optional<EnvironmentDef> env_;
  std::shared_ptr<const engine::Bitmap> sky_;
};

}  // namespace game
