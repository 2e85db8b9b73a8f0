// The base class of everything that gives an object its behaviour. A component lives exactly as long as its
// object. Override the lifecycle callbacks that you need; the per-frame ones cost nothing unless overridden.
//
//   created      once, active or not: when it is added or, for a template, after the whole copy exists
//   shown        each time the object becomes active in the hierarchy, inside the call that activates it
//   firstFrame   once, before the first of the following three
//   frame        every frame while shown, in order of creation
//   animate      likewise, after all frame() calls; animation clips advance here
//   lateFrame    likewise, after all animate() calls
//   hidden       each time it stops being active, for any reason, including destruction
//   destroyed    once, inside destroy(); the memory is freed at the end of the frame
//
// When one call triggers callbacks on several objects, parents come first. Any callback may create, move, hide or
// destroy any object. A component that is deactivated and reactivated before it was notified gets no callback.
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

  // Called after a template (before created()) or an animation clip has written to the fields. Only set a dirty
  // flag here and do the work later, because the tree may still be under construction.
  virtual void fieldsChanged() {}

  Object& object() const { return *object_; }
  Scene& scene() const;
  bool isShown() const { return isShown_; }

 private:
  friend class PendingCallbacks;
  friend class Object;
  friend class Scene;
  enum class Life : std::uint8_t { Attached, InCreation, Complete };

  void notifyActivity();  // calls shown() or hidden() if the object's activity has changed

  Object* object_ = nullptr;
  Life life_ = Life::Attached;
  bool hasStarted_ = false;
  bool isShown_ = false;
};

// Which per-frame callbacks T or one of its bases overrides. This is determined when T is added, so that
// components without per-frame work are never visited.
enum FrameWork : unsigned { NoFrameWork = 0, WorksInFrame = 1, WorksInAnimate = 2, WorksInLateFrame = 4 };

template <class T>
constexpr unsigned frameWorkOf() {
  using Callback = void (Component::*)();
  unsigned work = NoFrameWork;
  if (!std::is_same_v<decltype(&T::frame), Callback>) work |= WorksInFrame;
  if (!std::is_same_v<decltype(&T::firstFrame), Callback>) work |= WorksInFrame;
  if (!std::is_same_v<decltype(&T::animate), Callback>) work |= WorksInAnimate;
  if (!std::is_same_v<decltype(&T::lateFrame), Callback>) work |= WorksInLateFrame;
  return work;
}

}  // namespace engine
