// The stamina in the top bar, with the time until its next point and a box that explains it.
#pragma once

#include <cstdint>
#include <span>

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "engine/scene/component_type.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class MainTopPower final : public engine::Component {
 public:
  engine::Ref<engine::Label> NowPower, MaxPower, Time1;
  engine::ObjectRef PowerInfoBox;

  void RefreshPower();
  void ShowPowerInfoBox();  // hides the box if it is shown
  void HidePowerInfoBox();
  void GetPowerAD();

  void created() override;
  void frame() override { UpdateTime(); }
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void UpdateTime();

  std::int64_t shownSeconds_ = -1;  // -1 while Time1 is empty
  engine::Registration refreshed_;
};

}  // namespace game
