// The cheats of a developer. Its opening button is shown only with the switch GameConfig::DebugUI, which is off
// for players: ./play --set DebugUI=true
#pragma once

#include <span>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
struct Operation;
}

namespace game {

class TextField;
class Toggle;

class DebugPanel final : public engine::Component {
 public:
  engine::Ref<Toggle> PlayerAIToggle, PlayerAIRollToggle;
  engine::ObjectRef debugBtn, controls;
  engine::Ref<TextField> chapter;

  void showControls();     // or hides them
  void KillAll();          // all but the hero
  void ResetGame();        // a new run of the same chapter
  void ResetGameRandom();  // the same level from a new seed
  void PlayerAIChange() {}
  void PlayerAIRollChange();
  void JumpChapter();  // ignores a number that is no chapter
  void JumpLevel();    // to the next one

  void created() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();
};

}  // namespace game
