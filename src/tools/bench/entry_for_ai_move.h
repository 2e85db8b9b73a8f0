// Searches a place to move to, as a monster's AI does, with the left Shift key.
#pragma once

#include <span>

#include "engine/data/fields_fwd.h"
#include "framework/tables/rows/ai_tables.h"
#include "tools/host/overlay_view.h"

namespace engine {
struct Operation;
}

namespace game {

// DarwAll adds the grid's nodes to the target, which draw() marks in both cases.
enum class TestDrawType { OnlyDrawTarget = 0, DarwAll = 1 };

class EntryForAIMoveFindTargetNode final : public OverlayView {
 public:
  ResAIMoveTargetType moveTargetCamp = ResAIMoveTargetType::Self;
  ResAIMovePointDecision movePointDecision = ResAIMovePointDecision::LinkLine;
  float offsetAngle = 0, randomRangeAngle = 60, randomRangeMinRadius = 2, randomRangeMaxRadius = 5;
  TestDrawType testDrawType = TestDrawType::DarwAll;
  // Written by the search and read by draw(). Until the first search they are zero, so the target
  // is marked at the origin.
  engine::Vec3 randomCenterPos{0, 0, 0}, randomForwardDirect{0, 0, 0}, moveTargetPos{0, 0, 0};

  void FindTargetNode();
  // Works on the stored randomCenterPos and randomForwardDirect, so FindTargetNode() must have set
  // them with a decision other than None.
  void FindTargetPosByRandom();

  void created() override;
  void frame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void draw(engine::Gizmos& gizmos) override;
};

}  // namespace game
