// Gives access to the managers of the running game and to its state. The game (GameCore in app/) owns the managers
// and sets these pointers while it is constructed, so none is null while a game runs. When the game ends, every
// object is hidden and the panels are destroyed first, while all of this still works. Then the managers are
// destroyed in reverse order, and each pointer becomes null with its manager. So a manager's destructor may use
// only the managers that were constructed before its own, and none of the virtual functions below.
//
// This header only declares the managers, so that every layer may include it.
#pragma once

#include "framework/current.h"

namespace game {

class ActorManager;
class BattleMisc;
class EffectManager;
class EmitterManager;
class GameTriggerManager;
class GameTriggerTimerManager;
class InteractableManager;
class LineEffectManager;
class NavMap;
class PathFindUnitManager;
class Player;
class PlayerAIEventManager;
class RogueManager;
class RoomsManager;
class RoomToLogicMap;
class Simulator;
class StageManager;
class SummonManager;
class TriggerAreaManager;
class TriggerPathFindingNodeManager;
class UnlockManager;

enum class GameStateID { Loading = 0, Preparing = 1, Game = 2, Total = 3 };

class GameManager : public Current<GameManager> {
 public:
  virtual ~GameManager() = default;

  game::Player* Player = nullptr;
  game::EffectManager* EffectManager = nullptr;
  game::LineEffectManager* LineEffectManager = nullptr;
  game::NavMap* navMap = nullptr;
  game::Simulator* Simulator = nullptr;
  game::RoomToLogicMap* RoomToLogicMap = nullptr;
  game::BattleMisc* Misc = nullptr;
  game::ActorManager* ActorManager = nullptr;
  game::PlayerAIEventManager* PlayerAIEventManager = nullptr;
  game::PathFindUnitManager* PathFindUnitManager = nullptr;
  game::InteractableManager* InteractableManager = nullptr;
  game::SummonManager* SummonManager = nullptr;
  game::EmitterManager* EmitterManager = nullptr;
  game::RogueManager* RogueManager = nullptr;
  game::UnlockManager* UnlockManager = nullptr;
  game::StageManager* StageManager = nullptr;
  game::RoomsManager* RoomManager = nullptr;
  TriggerAreaManager* areaMgr = nullptr;
  TriggerPathFindingNodeManager* pathFindingNodeMgr = nullptr;
  GameTriggerTimerManager* triggerTimerMgr = nullptr;
  GameTriggerManager* triggerMgr = nullptr;

  // Set once when a run has ended, cleared when the next one begins.
  bool IsGameOver = false;

  // The run's last monsters have fallen. It can't be lost any more, and the victory follows in a few seconds.
  bool isWon = false;

  // The fight is paused while the start screen is open.
  bool GamePause = false;

  virtual bool IsInState(GameStateID id) const = 0;
  virtual void ResetStage() = 0;  // starts or restarts a run of the profile's chapter
  virtual bool HasQuickSave() const = 0;
  virtual void UseQuickSave() = 0;
  virtual void GiveupQuickSave() = 0;
};

}  // namespace game
