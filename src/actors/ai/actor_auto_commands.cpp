#include "actors/ai/actor_auto_commands.h"

#include "actors/base_actor.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/util/math_utils.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

engine::Vec3 stickTowards(const BaseActor& actor, engine::Vec3 pos) {
  return CameraManager::Instance().InverseResultProjectVec3(
      VectorUtils::GetXZPlatVectorAtoB(actor.position(), pos));
}

void sendAuto(BaseActor& actor, CommandID command, engine::Vec3 stick) {
  actor.ActorInputModule.SendActionCmdEvent(
      command, {.type = UseCmdDataType::UseStickData, .stick = stick, .isAuto = true});
}

}  // namespace

// An obstacle may lie on the straight line to the goal.
bool ActorAutoCommands::AutoRoll(const BaseActor* target) {
  if (target) return AutoRoll(target->position());
  const int next = subject_.targeting.nextPathCell();
  if (next == NavMap::none) return false;
  const NavMap& map = *GameManager::Instance().navMap;
  engine::Vec3 aim = map.centerOf(next);
  for (std::size_t i = 1; i < subject_.NavPath.nodes.size(); ++i) {
    aim = map.centerOf(subject_.NavPath.nodes[i]);
    if (glm::length(aim - subject_.position()) > 2) break;
  }
  return AutoRollUseDirect(stickTowards(subject_, aim));
}

bool ActorAutoCommands::AutoRoll(engine::Vec3 targetPos) {
  return AutoRollUseDirect(engine::rotateAboutUp(stickTowards(subject_, targetPos), PlayerAI::AutoRollAngle));
}

bool ActorAutoCommands::AutoRollUseDirect(engine::Vec3 stick) {
  if (!subject_.IsInRFree() && !subject_.ActionManager.IsCanComoRoll()) return false;
  if (JVMathUtils::IsApproximateEqual(stick, engine::Vec3(0))) return false;
  sendAuto(subject_, CommandID::Roll, stick);
  return true;
}

bool ActorAutoCommands::AutoAttack(const BaseActor* target) {
  if (!target) return false;
  if (!subject_.IsInRFree() && !subject_.ActionManager.IsCanComboAtk()) return false;
  sendAuto(subject_, CommandID::NormalAttack, stickTowards(subject_, target->position()));
  return true;
}

int ActorAutoCommands::GetRollRemainCount() const {
  return subject_.ActionManager.cdManager().GetCurrentStack(subject_.rollActionID());
}

int ActorAutoCommands::GetRollMaxCount() const {
  return subject_.ActionManager.cdManager().GetMaxStacks(subject_.rollActionID());
}

}  // namespace game
