// An animated hero preview for UI screens, which can demonstrate the hero's actions from the tables: first the
// roll, then the attacks in id order. It keeps running while game time is stopped, and returns to idle when it is
// hidden. Owned by UIRigRendersManager.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/scene/ref.h"

namespace game {

class RigAnimationController;
struct ResActor;

class UIRigRender {
 public:
  // `renderGO` is a copy of the hero's template, with an "Armature" on it or on a descendant.
  UIRigRender(const ResActor& row, engine::Object& renderGO);

  // A screen moves this object to where it shows the hero.
  const engine::ObjectRef& RenderGO() const { return renderGO_; }

  // Plays a node: a blend node at the value `weight`, or a single node from `startTime` on, in seconds.
  void PlayAnimation(std::string_view name, float weight = 0, float aniSpeed = 1, float startTime = 0);

  void PlayIdle();
  void PlayContinueAnimations();              // plays all actions as a combo, then returns to idle
  void PlayContinueRollAnimation();           // plays the roll again, and then goes on with the combo
  float GetContinueAnimationAllTime() const;  // in seconds, without the overlaps of a combo
  void PlaySingleAnimation(int index);        // plays one action, then returns to idle; -1 picks at random
  void ChangeColor(engine::Color color);      // white is neutral
  void Update();

 private:
  struct Action {
    std::string_view node;
    float next = 0, end = 0;  // seconds until the next action may start, and until this one ends
    std::string_view sound;
    float soundDelay = 0;
  };
  void InitResConfig(const ResActor& row);
  void play(int action);

  engine::ObjectRef renderGO_;
  engine::Ref<RigAnimationController> armature_;
  std::vector<Action> actions_;
  int action_ = -1;  // -1 while idle
  bool isDemonstration_ = false;
  float tick_ = 0;  // seconds since the action started
  bool isSoundDue_ = false;
};

}  // namespace game
