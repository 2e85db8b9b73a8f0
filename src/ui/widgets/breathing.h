// A light that breathes: the image beside it fades and comes back, for ever, in real time. Only how strongly it is
// drawn changes, so that a screen at rest is never laid out anew for it.
#pragma once

#include "engine/data/fields.h"
#include "engine/scene/component.h"

namespace game {

class Breathing final : public engine::Component {
 public:
  float from = 0;  // shares of the image's own strength
  float to = 1;
  float seconds = 2;  // from one breath to the next

  void lateFrame() override;
  static const engine::Fields& fields();

 private:
  float time_ = 0;
};

}  // namespace game
