// A hero as screens show him: alive, and ready to show what he can do. His actions are those of the tables: first
// the roll, then the attacks by their ids. It goes on while game time stands still. Owned by UIRigRendersManager.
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
  // `renderGO`: a copy of his template, with an "Armature" on it or below.
  UIRigRender(const ResActor& row, engine::Object& renderGO);

  // Screens put it where they show it.
  const engine::ObjectRef& RenderGO() const { return renderGO_; }

  void PlayIdle();
  void PlayContinueAnimations();          // all actions in a row, each cut short by the next, then idle again
  void PlaySingleAnimation(int index);    // one of them, then idle again; -1: any
  void ChangeColor(engine::Color color);  // white: as he is
  void Update();

 private:
  struct Action {
    std::string_view node;
    float next = 0, end = 0;  // seconds until the following one may begin, and until it is over
    std::string_view sound;
    float soundDelay = 0;
  };
  void InitResConfig(const ResActor& row);
  void play(int action);

  engine::ObjectRef renderGO_;
  engine::Ref<RigAnimationController> armature_;
  std::vector<Action> actions_;
  int action_ = -1;  // none: idle
  bool isDemonstration_ = false;
  float tick_ = 0;  // seconds in the action
  bool isSoundDue_ = false;
};

}  // namespace game
