// The board on which the managers of the running game stand: whoever needs one finds it here, by name. The game's
// context (app/) builds them in a fixed order, sets the pointers and clears them again. It knows the names only,
// so that everybody may include it.
#pragma once

#include "framework/current.h"

namespace game {

class ActorManager;
class BattleMisc;
class CollidersManager;
class EffectManager;
class EmitterManager;
class EnvironmentManager;
class FlyingObjectManager;
class GameTriggerManager;
class GameTriggerTimerManager;
class InteractableManager;
class LightManager;
class LineEffectManager;
class NavMap;
class PathFindUnitManager;
class Player;
class PlayerAIEventManager;
class RogueManager;
class RoomsManager;
class SceneUIManager;
class Simulator;
class StageManager;
class SummonManager;
class TriggerAreaManager;
class TriggerPathFindingNodeManager;
class UIContentManager;
class UnlockManager;

enum class GameStateID { Loading = 0, Preparing = 1, Game = 2, Total = 3 };

class GameManager : public Current<GameManager> {
 public:
  virtual ~GameManager() = default;

  game::Player* Player = nullptr;
  game::EffectManager* EffectManager = nullptr;
  game::NavMap* navMap = nullptr;
  game::Simulator* Simulator = nullptr;
  game::BattleMisc* Misc = nullptr;
  game::ActorManager* ActorManager = nullptr;
  game::PlayerAIEventManager* PlayerAIEventManager = nullptr;
  game::PathFindUnitManager* PathFindUnitManager = nullptr;

  // Set once when a run has ended, cleared when the next one begins.
  bool IsGameOver = false;

  // The fight stands still while the start screen is open.
  bool GamePause = false;

  virtual bool IsInState(GameStateID id) const = 0;
  virtual void ResetStage() = 0;  // starts, or starts anew, a run of the profile's chapter
  virtual bool HasQuickSave() const = 0;
  virtual void UseQuickSave() = 0;
  virtual void GiveupQuickSave() = 0;
};

}  // namespace game
