#include "tools/rigs/rig_figures.h"

#include "engine/core/log.h"
#include "engine/scene/object.h"
#include "presentation/camera/camera_manager.h"
#include "presentation/rigs/armature_manager.h"
#include "presentation/rigs/rig.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {

void RigFigures::faceCamera(engine::Object& figure) {
  figure.transform.setEuler({CameraManager::Instance().GetRotateXAngle(), 0, 0});
}

std::size_t RigFigures::layerCount(const RigAnimationController& figure) {
  return ArmatureManager::Instance().rig(figure.rigName())->layers.size();
}

void RigFigures::play(RigAnimationController& figure, std::string_view node) {
  if (ArmatureManager::Instance().rig(figure.rigName())->hasNode(node)) return figure.playAnimation(node);
  engine::logError("The rig {} has no node {}.", figure.rigName(), node);
}

}  // namespace game
