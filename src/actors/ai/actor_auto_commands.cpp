#include "actors/ai/actor_auto_commands.h"

#include <ranges>

#include "actors/base_actor.h"
#include "entities/navigation/nav_map.h"
#include "framework/game_manager.h"
#include "framework/util/math_utils.h"
#include "framework/util/vector_utils.h"
#include "presentation/camera/camera_manager.h"

namespace game {
namespace {

// How far ahead on the path a roll aims, in units. That is half its own length, so it cuts a near corner
// instead of ending far beyond it.
constexpr float aimAlongPath = 2.5f;

engine::Vec3 stickTowards(const BaseActor& actor, engine::Vec3 pos) {
  return CameraManager::Instance().InverseResultProjectVec3(
      VectorUtils::GetXZPlatVectorAtoB(actor.position(), pos));
}

void sendAuto(BaseActor& actor, CommandID command, engine::Vec3 stick) {
  actor.ActorInputModule.SendActionCmdEvent(
      command, {.type = UseCmdDataType::UseStickData, .stick = stick, .isAuto = true});
}

}  // namespace

// An obstacle may lie on the straight line to the goal, so the roll aims at a point of the path.
bool ActorAutoCommands::AutoRoll(const BaseActor* target) {
  if (target) return AutoRoll(target->position());
  if (subject_.targeting.nextPathCell() == NavMap::none) return false;
  engine::Vec3 aim = subject_.position();
  float rest = aimAlongPath;
  for (const int cell : subject_.NavPath.nodes | std::views::drop(1)) {
    const engine::Vec3 next = GameManager::Instance().navMap->centerOf(cell);
    const float distance = glm::distance(aim, next);
    if (distance > rest) {
      aim += (next - aim) * (rest / distance);
      break;
    }
    aim = next;
    rest -= distance;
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
