// The base class of components that draw in the world for a developer, while they are shown.
#pragma once

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "engine/world/gizmos.h"
#include "presentation/overlay.h"

namespace game {

class OverlayView : public engine::Component {
 public:
  void created() override {
    drawn_ = Overlay::Instance().drawn.add([this](engine::Gizmos& gizmos) {
      if (isShown()) draw(gizmos);
    });
  }

 protected:
  virtual void draw(engine::Gizmos& gizmos) = 0;

 private:
  engine::Registration drawn_;
};

}  // namespace game
