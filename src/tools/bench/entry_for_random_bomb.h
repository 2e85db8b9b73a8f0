// Picks random places in a sector before the middle of the room, with the left Shift key. The sector's centre line
// points along the world's z before it is turned.
#pragma once

#include <span>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "tools/host/overlay_view.h"

namespace engine {
struct Operation;
}

namespace game {

class EntryForRandomBomb final : public OverlayView {
 public:
  float OffsetAngle = 0;
  float RandomRangeAngle = 60;  // clamped to 0..359 by each run
  float RandomRangeMinRadius = 0, RandomRangeMaxRadius = 10;
  float RandomLimitDist = 0.5f;  // between the candidates
  int RandomResultCount = 10;
  bool DrawRandomPos = false;  // also draws the candidates

  std::vector<engine::Vec3> rangePosList, rangePosResultList, topBorderVecList, downBorderVecList;
  engine::Vec3 pointA{0, 0, 0}, pointTop{0, 0, 0}, pointLeft{0, 0, 0}, pointRight{0, 0, 0};

  void RandomLogic();

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void draw(engine::Gizmos& gizmos) override;
  void collectCandidates(float rangeAngle);
  std::vector<int> indices_;
};

}  // namespace game
