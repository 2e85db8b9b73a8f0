// A sibling of a panel's BaseUI that stops game time from the panel's opening for as long as it is visible. Time
// resumes no matter how the panel is hidden.
#pragma once

#include <string>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"

namespace game {

class StopsTime final : public engine::Component {
 public:
  std::string source;  // the name that it passes to Timer::TimeStop()

  void created() override;
  void shown() override { hold(); }
  void hidden() override;
  static const engine::Fields& fields();

 private:
  void hold();
  bool holds_ = false;
};

}  // namespace game
