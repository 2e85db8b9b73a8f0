// Stands beside a panel's BaseUI and holds game time while the panel can be seen, from its opening on. However it
// is hidden, time flows again.
#pragma once

#include <string>

#include "engine/data/fields.h"
#include "engine/scene/component.h"

namespace game {

class StopsTime final : public engine::Component {
 public:
  std::string source;  // under which name it holds time

  void created() override;
  void shown() override { hold(); }
  void hidden() override;
  static const engine::Fields& fields();

 private:
  void hold();
  bool holds_ = false;
};

}  // namespace game
