// Ends a run that is lost, and pays a share of the reward for how far it came. Its continue button acts once the
// opening clip has called LoadingOver(). It stays open until the start screen or the next run resets the UI.
#pragma once

#include <span>

#include "engine/scene/component_type.h"
#include "screens/ending/run_end_panel.h"

namespace game {

class DefeatPanel final : public RunEndPanel {
 public:
  void Restart() override;

  void created() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void OnEnter() override;

  engine::ObjectRef noneRewardsTip_;
};

}  // namespace game
