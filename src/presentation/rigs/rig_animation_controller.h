// The component "Armature": a puppet on an object, and all that the game asks of it. A template names the puppet:
// {"type": "Armature", "rig": "acorn"}. It lives by game time and is drawn where its object stands in the world.
// With an ArmatureGraphic beside it, it stands on the canvas instead and lives by frame time.
//
// What is played are the nodes of its rig (see rig.h), on all layers that have one of that name; a name that no
// layer has does nothing. The puppet moves late in the frame, also without a display.
#pragma once

#include <optional>
#include <string>

#include "engine/rig/armature_mesh.h"
#include "engine/scene/component.h"
#include "presentation/rigs/rig_layer_manager.h"

namespace game {

class RigAnimationController final : public engine::Component {
 public:
  explicit RigAnimationController(std::string rigName = {}) : rigName_(std::move(rigName)) {}

  // --- animations ---
  void playAnimation(std::string_view name, float startTime = 0);  // in seconds
  void setWeightByName(std::string_view name, float value);        // what a mixed node shows
  void setSpeedByName(std::string_view name, float speed);
  // Holds the node where it is, and lets the same go on. Either may be asked as often as one likes.
  void StopAnimation(std::string_view name) { setPaused(name, true); }
  void ResumeAnimation(std::string_view name) { setPaused(name, false); }
  void resetAllAnim();
  std::string_view GetPlayingAniName() const;  // the puppet's animation; empty while nothing moves

  // --- looks ---
  void replaceSlotDisplayByName(std::string_view name);
  void SetArmatureColor(engine::Color color) { armature_->base = color; }  // for good; white is none
  // Covers the puppet with the colour, as far as its alpha says. That passes within so many seconds; with none it
  // stays until ResetColor().
  void ChangeColor(engine::Color color, float duration);
  void ResetColor() { armature_->tintAmount = 0; }
  void resetLooks();  // colours and pieces as at first

  // --- bones ---
  // Where a bone is in the world, for an actor who stands at `center`. No name is the bone "root", an unknown one
  // is at the world's origin.
  engine::Vec3 GetWorldPosByRigBoneName(std::string_view boneName, engine::Vec3 center, float rotateYAngle,
                                        float rotateXAngle, float scaleRatio) const;
  engine::Vec3 GetWorldPosByRigBone(int bone, engine::Vec3 center, float rotateYAngle, float rotateXAngle,
                                    float scaleRatio) const;

  const std::string& rigName() const { return rigName_; }
  const engine::Armature& armature() const { return *armature_; }
  engine::EdgeLight edgeLight() const;
  bool isOnCanvas() const;

  void created() override;
  void shown() override;
  void hidden() override;
  void lateFrame() override;
  static const engine::Fields& fields();

 private:
  void setPaused(std::string_view name, bool isPaused);

  std::string rigName_;
  engine::Color lampLight_ = engine::EdgeLight().lamp.color;
  std::shared_ptr<const Rig> rig_;
  std::optional<engine::Armature> armature_;  // from created() on
  std::vector<RigLayerManager> layers_;
  float tintDuration_ = 0;  // 0 or below: it stays
};

}  // namespace game
