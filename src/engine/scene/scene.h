// All objects of a game. The frame calls frame(), animate(), lateFrame() and free(), in that order; anything may
// be created, moved, hidden or destroyed at any time, also by the components that are being called. What is
// created during a walk joins the next one.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/slot_map.h"
#include "engine/scene/object.h"

namespace engine {

class ComponentTypes;

class Scene {
 public:
  // `types` lets animation clips find fields and operations by their names.
  explicit Scene(const ComponentTypes* types = nullptr) : types_(types) {}
  ~Scene();  // destroys everything, with all its moments
  Scene(const Scene&) = delete;
  Scene& operator=(const Scene&) = delete;

  // A new active object at the end of `parent`'s children, or at the top.
  Object& create(std::string name, Object* parent = nullptr);

  // The first active object of exactly that name, parents first; none when missing.
  Object* find(std::string_view name) const;
  std::span<Object* const> roots() const { return roots_; }
  std::size_t size() const { return objects_.size(); }

  void frame(float frameTime);  // firstFrame() where due, then frame()
  void animate();
  void lateFrame();
  void free();  // gives back the memory of what was destroyed

  float frameTime() const { return frameTime_; }  // of the current frame, unscaled seconds
  const ComponentTypes* types() const { return types_; }

 private:
  friend class Object;
  friend class ObjectRef;
  friend class PendingCallbacks;

  // Components with work in one moment of the frame, in order of creation. Hidden ones stay in their place, and
  // destroyed ones until free() drops them all in one go: nothing is ever searched for.
  using Walk = std::vector<Component*>;
  void run(const Walk& walk, void (Component::*moment)());

  const ComponentTypes* types_;
  SlotMap<std::unique_ptr<Object>, Object> objects_;
  std::vector<Object*> roots_;
  std::vector<std::unique_ptr<Object>> leaving_;
  std::vector<std::unique_ptr<Object>> freed_;
  std::vector<Component*> due_;  // see due.h
  Walk frames_;
  Walk animates_;
  Walk lateFrames_;
  float frameTime_ = 0;
  int walks_ = 0;         // under way
  bool closing_ = false;  // what is created now is gone from the start
};

}  // namespace engine
