// Owns all objects of a game. Each frame calls frame(), animate(), lateFrame() and free(), in that order. Objects
// may be created, moved, hidden or destroyed at any time, even by the components being updated. A component
// created during an update pass joins the next pass.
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
  ~Scene();  // destroys all objects and runs their lifecycle callbacks
  Scene(const Scene&) = delete;
  Scene& operator=(const Scene&) = delete;

  // Creates an active object as the last child of `parent`, or as a root.
  Object& create(std::string name, Object* parent = nullptr);

  // Returns the first active object with exactly that name, searching parents first, or null.
  Object* find(std::string_view name) const;
  std::span<Object* const> roots() const { return roots_; }
  std::size_t size() const { return objects_.size(); }

  void frame(float frameTime);  // calls firstFrame() where it is due, then frame()
  void animate();
  void lateFrame();
  void free();  // frees the memory of destroyed objects

  float frameTime() const { return frameTime_; }  // of the current frame, unscaled seconds
  const ComponentTypes* types() const { return types_; }

 private:
  friend class Object;
  friend class ObjectRef;
  friend class PendingCallbacks;

  // The components that override one per-frame callback, in order of creation. Hidden components stay in the list,
  // and destroyed ones stay until free() drops them all at once, so the list is never searched.
  using UpdateList = std::vector<Component*>;
  void run(const UpdateList& list, void (Component::*callback)());

  const ComponentTypes* types_;
  SlotMap<std::unique_ptr<Object>, Object> objects_;
  std::vector<Object*> roots_;
  std::vector<std::unique_ptr<Object>> pendingFree_;
  std::vector<std::unique_ptr<Object>> freed_;
  std::vector<Component*> pending_;  // the stack of PendingCallbacks
  UpdateList frames_;
  UpdateList animates_;
  UpdateList lateFrames_;
  float frameTime_ = 0;
  int passes_ = 0;        // update passes in progress
  bool closing_ = false;  // in the destructor: new objects start out destroyed
};

}  // namespace engine
