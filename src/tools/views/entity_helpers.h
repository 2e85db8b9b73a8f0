// Views of single entities. Each lies on its entity's object, so it ends with it. EntityViews adds them.
#pragma once

#include <span>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "entities/colliders/collider_id.h"
#include "entities/navigation/nav_path.h"
#include "tools/host/overlay_view.h"

namespace game {

class ActorData;
class BaseActor;
class BaseInteractable;
class BaseSummon;
class FlyingObject;

// The hurt boxes are red and the hit boxes green. From the first that touches something on, a list is yellow.
class ActorColliderHelper final : public OverlayView {
 public:
  const BaseActor* Subject = nullptr;
  void draw(engine::Gizmos& gizmos) override;
};

class FOCollisionHelper final : public OverlayView {
 public:
  const FlyingObject* Subject = nullptr;
  void draw(engine::Gizmos& gizmos) override;
};

class InteractableCollisionHelper final : public OverlayView {
 public:
  const BaseInteractable* Subject = nullptr;
  void draw(engine::Gizmos& gizmos) override;
};

// The actor's goal, its size, and for the hero its direction and the range of dashes.
class ActorDebugHelper final : public OverlayView {
 public:
  float RotateAngle = 0;  // of the line that shows the camera's right; 0 for none
  void Init(const BaseActor& subject) { subject_ = &subject; }
  void draw(engine::Gizmos& gizmos) override;

 private:
  void DrawCircle(engine::Gizmos& gizmos, float radius, engine::Color color) const;
  void DrawTestCameraProject(engine::Gizmos& gizmos) const;
  const BaseActor* subject_ = nullptr;
};

class SummonDebugHelper final : public OverlayView {
 public:
  void Init(const BaseSummon& subject) { subject_ = &subject; }
  void draw(engine::Gizmos& gizmos) override;

 private:
  const BaseSummon* subject_ = nullptr;
};

// An actor's path, and for the hero the way that he went. The key Delete forgets that way.
class NavPathHelper final : public OverlayView {
 public:
  static constexpr std::size_t longestTrack = 3600;  // the last minute
  void Init(const NavPath& path, const ActorData& data) { navPath_ = &path, data_ = &data; }
  const std::vector<engine::Vec3>& playerTrackList() const { return track_; }
  void frame() override;
  void draw(engine::Gizmos& gizmos) override;

 private:
  const NavPath* navPath_ = nullptr;
  const ActorData* data_ = nullptr;
  std::vector<engine::Vec3> track_;
};

// Draws the boxes of one list.
void DrawCollidersForeach(engine::Gizmos& gizmos, std::span<const ColliderId> list, engine::Color color,
                          bool isDrawDirect);

}  // namespace game
