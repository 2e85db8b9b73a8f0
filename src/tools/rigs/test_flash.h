// A lightning line between two points, which is drawn anew with other jags now and then.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "tools/host/overlay_view.h"

namespace game {

class FlashCpy {
 public:
  engine::Vec3 startPos{1, 0, 0}, endPos{-1, 0, 0};
  int pointNumber = 5;  // between the ends
  float offset = 1;     // how high the jags are
  float delay = 1;      // seconds between two lines

  void Update(float frameTime);
  const std::vector<engine::Vec3>& points() const { return points_; }

 private:
  std::vector<engine::Vec3> points_;
  float timer_ = 0;
};

class TestFlash final : public OverlayView {
 public:
  engine::Vec3 sourcePos{0, 0, 0}, targetPos{0, 0, 0};
  bool awaken = false;
  int pointNumber = 5;
  float offset = 1, delay = 1;

  void SetPos(engine::Vec3 startpos, engine::Vec3 endpos);
  const FlashCpy& flash() const { return flash_; }

  void frame() override;
  static const engine::Fields& fields();

 private:
  void draw(engine::Gizmos& gizmos) override;
  FlashCpy flash_;
};

}  // namespace game
