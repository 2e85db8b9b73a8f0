// Loads and caches rigs, and draws all armatures in the world, each with a shadow on the ground, and a hero with
// a ring. Owned by the running game. It doesn't animate them; each RigAnimationController does that itself.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/bitmap.h"
#include "engine/rig/armature_mesh.h"
#include "framework/current.h"
#include "presentation/rigs/x_ray.h"

namespace engine {
class Armature;
class Assets;
class RenderQueue;
}  // namespace engine

namespace game {

class EffectManager;
class RigAnimationController;
struct Rig;

class ArmatureManager : public Current<ArmatureManager> {
 public:
  explicit ArmatureManager(engine::Assets& assets);

  // Loading a rig takes a few milliseconds, so preload all rigs that a fight is known to need.
  std::shared_ptr<const Rig> rig(std::string_view name);

  // Call it after the scenery, because the X-ray asks what covers a figure. `effects` says where warnings lie.
  void draw(engine::RenderQueue& queue, const EffectManager* effects = nullptr);

 private:
  friend class RigAnimationController;  // registers itself while it is shown
  void drawLiving(const RigAnimationController& controller, const EffectManager* effects,
                  engine::RenderQueue& queue);
  void drawCorpse(const RigAnimationController& controller, engine::RenderQueue& queue);
  void drawRing(const RigAnimationController& controller, const engine::RigPlane& plane,
                engine::RenderQueue& queue);
  void drawShadow(const RigAnimationController& controller, engine::RenderQueue& queue);

  engine::Assets& assets_;
  std::map<std::string, std::shared_ptr<const Rig>, std::less<>> rigs_;
  std::vector<std::shared_ptr<const Rig>> newRigs_;  // loaded since the last draw()
  std::vector<const RigAnimationController*> shown_;
  engine::ArmatureMesh mesh_;
  float edgeLight_ = 1;  // the strength of the monsters' edge light in this frame
  XRayPass xRays_;
  engine::Bitmap shadow_, ring_;
};

}  // namespace game
