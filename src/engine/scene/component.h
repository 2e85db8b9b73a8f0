// The base of everything that gives an object its behaviour. A component lives exactly as long as its object.
// Override the moments that you need; the three of each frame cost nothing where they are not overridden.
//
//   created      once: when it is added, or for a copied template after the whole copy stands, active or not
//   shown        each time the object becomes active in the hierarchy, inside the call that does it
//   firstFrame   once, before the first of the following three
//   frame        every frame while shown, in order of creation
//   animate      the same, after all frame() calls: animation clips move here
//   lateFrame    the same, after that
//   hidden       each time it stops being active, for whatever reason, destruction included
//   destroyed    once, inside the destroying call; the memory goes at the end of the frame
//
// Where one call causes several, parents come first. In any of them, anything may be created, moved, hidden and
// destroyed. What is switched off and on again before its turn to hear of it hears nothing.
#pragma once

#include <cstdint>
#include <type_traits>

namespace engine {

class Object;
class Scene;

class Component {
 public:
  virtual ~Component() = default;
  Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;

  virtual void created() {}
  virtual void shown() {}
  virtual void firstFrame() {}
  virtual void frame() {}
  virtual void animate() {}
  virtual void lateFrame() {}
  virtual void hidden() {}
  virtual void destroyed() {}

  // Somebody wrote into the fields from outside: a template (before created()), an animation clip. Take note of it
  // and do the work later: the tree may still be under construction.
  virtual void fieldsChanged() {}

  Object& object() const { return *object_; }
  Scene& scene() const;
  bool isShown() const { return isShown_; }

 private:
  friend class PendingCallbacks;
  friend class Object;
  friend class Scene;
  enum class Life : std::uint8_t { Attached, InCreation, Complete };

  void settle();  // shown() or hidden(), when the object's activity is not what was last told

  Object* object_ = nullptr;
  Life life_ = Life::Attached;
  bool hasStarted_ = false;
  bool isShown_ = false;
};

// Which of the moments of each frame T or a base of it overrides: found out when T is added, so that objects
// without such work are never visited.
enum FrameWork : unsigned { NoFrameWork = 0, WorksInFrame = 1, WorksInAnimate = 2, WorksInLateFrame = 4 };

template <class T>
constexpr unsigned frameWorkOf() {
  using Moment = void (Component::*)();
  unsigned work = NoFrameWork;
  if (!std::is_same_v<decltype(&T::frame), Moment>) work |= WorksInFrame;
  if (!std::is_same_v<decltype(&T::firstFrame), Moment>) work |= WorksInFrame;
  if (!std::is_same_v<decltype(&T::animate), Moment>) work |= WorksInAnimate;
  if (!std::is_same_v<decltype(&T::lateFrame), Moment>) work |= WorksInLateFrame;
  return work;
}

}  // namespace engine
