// The start screen, where the player is between the runs. It has no content of its own but a backdrop: it holds
// the top bar and the bottom menu, whose tabs open the other screens between the two. The fight is paused
// meanwhile.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class StartChoosePanel final : public engine::Component {
 public:
  engine::ObjectRef top, bottom;  // the parents of the two bars while the panel is open

  void created() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  void OnEnter();
  void showBars() const;
  static void offerInterruptedRun();
};

}  // namespace game
