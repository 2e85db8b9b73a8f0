// All objects of a game. The frame calls frame(), animate(), lateFrame() and free(), in that order; anything may
// be created, moved, hidden or destroyed at any time, also by the components that are being called. What is
// created during a walk joins the next one.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/slot_map.h"
#include "engine/scene/object.h"

namespace engine {

class Scene {
 public:
  Scene();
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
  void free();                  // gives back the memory of what was destroyed

  float frameTime() const { return frameTime_; }  // of the current frame, unscaled seconds

 private:
  friend class Object;
  friend class ObjectRef;
  friend class TemplateCopier;

  // Components with work in one moment of the frame, in order of creation. The place of one that ended is
  // emptied, and closed when nobody walks: the order stays, and a walk may go on while objects end.
  using Walk = std::vector<Component*>;

  SlotMap<std::unique_ptr<Object>, Object> objects_;
  std::vector<Object*> roots_;
  std::vector<std::unique_ptr<Object>> leaving_;
  Walk frames_;
  Walk animates_;
  Walk lateFrames_;
  float frameTime_ = 0;
};

}  // namespace engine
