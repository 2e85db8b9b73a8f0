// Shows the damage and healing numbers above actors, and the weak point and repeat marks. Each actor's numbers are
// queued and shown one after another, so that a burst of hits stays readable. If the queue overflows, the oldest
// number is shown immediately. SceneHUD owns this.
#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/scene/ref.h"
#include "entities/fight_hud.h"

namespace engine {
class Object;
}

namespace game {

class BaseUI;
class HPBars;
class PopHurtText;

class DamageNumbers {
 public:
  explicit DamageNumbers(const HPBars& bars) : bars_(bars) {}

  void PushDamage(const PushDamageStruct& number);
  void PushHurtBox(HurtBoxType type, const engine::Object& source, bool reverse,
                   std::span<const std::string> args);
  void Update();   // call once per frame; runs on game time
  void fadeAll();  // drops those that wait, too

  // Draws a number above its actor's bar, above danger signs, and above any other number that it would seem to be
  // part of. It disappears while it would lie on the hero, and for good when it is pushed into the bars at the top
  // of the screen. The more there are, the smaller, fainter and shorter they are, except for the hero's wounds.
  // Call it after the numbers have been projected and the bars presented.
  void present();

 private:
  // The queue of one actor. It exists as long as the actor's object, even while it is empty.
  struct Queue {
    static constexpr std::size_t maxNum = 6;
    engine::ObjectRef master;
    std::array<PushDamageStruct, maxNum + 1> damageList{};  // oldest first; their own `master` is null
    std::size_t size = 0;
    float nowTime = 0;  // seconds since the last number
    bool Over = true;   // the next number may be shown
  };

  struct Shown {
    engine::Ref<PopHurtText> text;
    engine::ObjectRef master;
    bool isNew = true;
    engine::Vec2 shift{0, 0};  // the offset from its animated position; y shrinks only below the ceiling
    engine::Rect box{};        // on the canvas, with the shift
    float crowding = 0;  // how many others there were when it appeared: 0 for a few, 1 for a fight full of them
    float age = 0;       // seconds
    float alpha = 1;
  };

  engine::Vec2 shiftOffBars(const Shown& number) const;
  Queue& queueOf(const engine::Object& master);
  void Update(Queue& queue);
  void showOldest(Queue& queue);
  void show(const PushDamageStruct& number, const engine::Object& master);
  void popOut(BaseUI& effect, const engine::Object& master, bool reverse, bool isImportant = false);
  float crowding() const;

  const HPBars& bars_;  // some numbers start at the actor's bar
  std::vector<Queue> damageDict_;
  std::vector<Shown> shown_;
  std::vector<engine::Rect> taken_;
};

}  // namespace game
