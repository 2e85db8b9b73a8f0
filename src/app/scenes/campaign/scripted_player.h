// A player who has only one finger, and has never seen the game. He does what the tutorial asks for, lets the hero
// fight by himself, answers every panel, and between the runs he spends what he has won (see home_plan.h). He
// reads the game's state, but changes it only by touching the screen.
#pragma once

#include <string_view>

#include "app/scenes/campaign/finger.h"
#include "app/scenes/campaign/home_plan.h"
#include "ui/panels/panel_type.h"

namespace game {

class ScriptedPlayer {
 public:
  struct Habits {
    bool usesAutoFight = true;
    HomePlan::Habits atHome{};
  };
  explicit ScriptedPlayer(engine::Engine& engine) : ScriptedPlayer(engine, {}) {}
  ScriptedPlayer(engine::Engine& engine, Habits habits)
      : engine_(engine), finger_(engine), usesAutoFight_(habits.usesAutoFight), plan_(habits.atHome) {}

  void Update();  // call once per frame

  float waited() const { return waited_; }  // seconds at home without enough stamina for a run

 private:
  void touch();
  void followTutorial();
  void takeCard();
  void playRun();
  void stayAtHome();
  bool tap(PanelType panel, std::string_view part);  // false if it can't be touched now

  engine::Engine& engine_;
  Finger finger_;
  bool usesAutoFight_;
  HomePlan plan_;
  int rest_ = 0;  // frames until the next touch
  float waited_ = 0;
};

}  // namespace game
