#include "actors/player_controls.h"

#include "actors/base_actor.h"
#include "framework/input/input_manager.h"
#include "presentation/camera/camera_manager.h"

namespace game {

PlayerControls::PlayerControls(BaseActor& subject) : subject_(subject) {
  InputManager::Instance().PlayerActor = this;
}

PlayerControls::~PlayerControls() {
  if (InputManager::exists() && InputManager::Instance().PlayerActor == this)
    InputManager::Instance().PlayerActor = nullptr;
}

void PlayerControls::SendActionCmdEvent(CommandID command, UseCmdDataType type, engine::Vec3 stick) {
  subject_.ActorInputModule.SendActionCmdEvent(command, {.type = type, .stick = stick});
}

engine::Vec3 PlayerControls::stickToNearestOpponent() const {
  return CameraManager::Instance().InverseResultProjectVec3(subject_.targeting.GetRealAcionDirect());
}

void PlayerControls::EnableMoveStick() { subject_.PlayerAI->EnableMoveStick(); }

void PlayerControls::DisEnableMoveStick() { subject_.PlayerAI->DisEnableMoveStick(); }

}  // namespace game
