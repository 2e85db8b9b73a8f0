// The collider tool: plays the animation of an action and shows the boxes that are live at that moment. The times
// are those of the action at its normal speed.
//
//   ./play --scene collider-tool --set actor=520 --set action=520002 --set folder=content/builtin
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/ref.h"
#include "entities/colliders/collider_unit.h"
#include "tools/host/overlay_view.h"

namespace engine {
struct Operation;
}

namespace game {

class BaseActor;
struct ResAction;

// A box that is edited, and whether it was drawn since the animation began.
struct EditedCollider {
  BaseColliderUnit unit;
  CollisionLayer layer = CollisionLayer::HitLayer;
  bool isDrawed = false;
};

class EditArmatureCollider final : public OverlayView {
 public:
  int actor = 0;       // a row of ResActor; 0 is the hero
  int action = 0;      // a row of ResAction; 0 is the actor's first that hits
  std::string folder;  // from which the boxes are read again, as in content/builtin
  std::string selectedBoneName;

  int repaintCount = 0;  // counts the frames from 0 to 9, again and again
  std::vector<EditedCollider> RigColliderUnits;
  float curAniStatePlayTimeMS = 0, curAniAllTimeMS = 0;
  bool isPlaying = true;

  const BaseActor* baseActor() const;
  std::vector<std::size_t> drawnUnits();  // the boxes that are live now; it also keeps their marks

  void nextAction();
  void readBoxes();  // also those that have changed in `folder`; changes nothing if a file is malformed
  void nextBone();

  void firstFrame() override;
  void frame() override;
  void draw(engine::Gizmos& gizmos) override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

  static void CopyColliders(std::vector<BaseColliderUnit>& copier, const std::vector<BaseColliderUnit>& beCopier);

 private:
  void begin();  // once the actor stands
  const ResAction* currentAction() const;
  void choose(int step);
  bool addBoxes(const std::string& name, CollisionLayer layer, std::vector<EditedCollider>& to) const;
  void pose();

  int uid_ = -1;
  int framesStanding_ = 0;
  bool hasBegun_ = false, hasChosen_ = false;
};

}  // namespace game
