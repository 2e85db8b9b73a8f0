// The component "Armature": the game's interface to an animated rig on an object. A template names the rig:
// {"type": "Armature", "rig": "acorn"}. It runs on game time and is drawn at its object's position in the world.
// If the object also has an ArmatureGraphic, it is drawn on the canvas instead and runs on frame time.
//
// Animations are played by the name of a node (see rig.h), on every layer that has such a node; an unknown name
// does nothing. The armature is advanced in lateFrame(), also in a headless run.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/core/callbacks.h"
#include "engine/rig/armature_mesh.h"
#include "engine/scene/component.h"
#include "presentation/rigs/rig_layer_manager.h"
#include "presentation/rigs/x_ray.h"

namespace game {

struct Rig;

class RigAnimationController final : public engine::Component {
 public:
  explicit RigAnimationController(std::string rigName = {}) : rigName_(std::move(rigName)) {}

  // --- animations ---
  // `startTime` is in seconds. With `isBoss` the animation fades in from its start.
  void playAnimation(std::string_view name, float startTime = 0, bool isBoss = false);
  // Start a single node at a time in seconds, a frame of 1/60 s, or a part of its length from 0 to 1.
  void gotoPlayByTime(std::string_view name, float seconds);
  void gotoPlayByFrame(std::string_view name, unsigned frame);
  void gotoPlayByProgress(std::string_view name, float progress);
  void setWeightByName(std::string_view name, float value);  // sets the value of a blend node
  void setSpeedByName(std::string_view name, float speed);
  // Pause and resume a node. Repeated calls are harmless.
  void StopAnimation(std::string_view name) { setPaused(name, true); }
  void ResumeAnimation(std::string_view name) { setPaused(name, false); }
  // Pause and resume the armature's animation, whatever its node.
  void StopAnimations();
  void ResumeAnimations();
  void setLayerWeightByIndex(int layer, float weight);  // the layer's part in the pose, at most 1
  void resetAllAnim();
  std::string_view GetPlayingAniName() const;  // the armature's animation; empty if none is advancing

  // Fired after the armature has moved: a named moment of an animation, and the end of one that doesn't loop. The
  // last argument is the animation's name.
  engine::Callbacks<std::string_view, std::string_view> frameEvent;
  engine::Callbacks<std::string_view> complete;

  // --- appearance ---
  void replaceSlotDisplayByName(std::string_view name);
  void setBoneVisible(int bone, bool isVisible) { armature_->setBoneVisible(bone, isVisible); }
  void SetArmatureColor(engine::Color color) { armature_->base = color; }  // lasts until changed; white is neutral
  // Tints the rig with the colour, weighted by its alpha. The tint fades out over `duration` seconds. If that is 0
  // or less, it stays until ResetColor(). A tint that fades is a flash, and takes on the warmth of the lamps.
  void ChangeColor(engine::Color color, float duration);
  void ResetColor() { armature_->tintAmount = 0; }
  // A corpse is dark and dull, lies behind the living, and fades away.
  enum class Life : std::uint8_t { Alive, Corpse };
  void setLife(Life life);
  // Lets it glide to this many world units right of its object on the screen. Only its picture moves.
  void stepAside(float distance) { wantedAside_ = distance; }
  void resetAppearance();  // restores the initial colours and displays, its life and its place

  // --- bones ---
  // Returns a bone's world position for an actor at `center`. An empty name means the bone "root"; an unknown name
  // gives the world's origin.
  engine::Vec3 GetWorldPosByRigBoneName(std::string_view boneName, engine::Vec3 center, float rotateYAngle,
                                        float rotateXAngle, float scaleRatio) const;
  engine::Vec3 GetWorldPosByRigBone(int bone, engine::Vec3 center, float rotateYAngle, float rotateXAngle,
                                    float scaleRatio) const;

  // Returns the position of a slot's bone, at the rig's own size.
  engine::Vec3 GetWorldPosByRigSlot(int slot, engine::Vec3 center, float rotateYAngle, float rotateXAngle) const;

  void InitFromExternalData(std::shared_ptr<const Rig> rig);  // replaces the rig, and forgets all that it played
  const std::string& rigName() const { return rigName_; }
  const engine::Armature& armature() const { return *armature_; }
  engine::EdgeLight edgeLight() const;
  const XRay& xRay() const { return xRay_; }
  bool isCorpse() const { return life_ != Life::Alive; }
  float opacity() const;  // falls to 0 as a corpse fades
  float aside() const { return aside_; }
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
  XRay xRay_;
  float aside_ = 0, wantedAside_ = 0;
  Life life_ = Life::Alive;
  float corpseAge_ = 0;  // in seconds
  std::shared_ptr<const Rig> rig_;
  std::optional<engine::Armature> armature_;  // set by created()
  std::vector<RigLayerManager> layers_;
  engine::PlayId stopped_{};  // by StopAnimations()
  float tintDuration_ = 0;    // 0 or less: the tint doesn't fade
};

}  // namespace game
