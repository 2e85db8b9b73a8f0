// A thing in the scene: a name, a place, ordered children and components. Owned by its Scene; created with
// Scene::create or by copying a template, ended with destroy(). Never keep an Object* across frames: keep an
// ObjectRef, or a Ref<T> to one of its components, and ask it each time.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "engine/scene/transform.h"

namespace engine {

enum class Keep { LocalPlace, WorldPlace };

class Object {
 public:
  Scene& scene() const { return *scene_; }
  const std::string& name() const { return name_; }
  void setName(std::string name) { name_ = std::move(name); }

  Transform transform;

  // --- the tree; destroyed objects are gone from it at once ---
  Object* parent() const { return parent_; }  // none at the top
  std::span<Object* const> children() const { return children_; }
  Object* child(std::string_view path) const;                    // "Frame/Title"; none when missing
  void setParent(Object* parent, Keep keep = Keep::LocalPlace);  // becomes its last child
  int siblingIndex() const;
  void setSiblingIndex(int index);  // clamped; a large one makes it last

  // --- activity ---
  bool active() const { return active_; }                        // its own switch
  bool activeInHierarchy() const { return activeInHierarchy_; }  // and that of all above
  void setActive(bool active);

  // Counts up whenever something at or below this object comes, goes, moves in the tree or changes its
  // activity: whoever keeps a list of what is there compares it with the count he remembered.
  std::uint64_t treeVersion() const { return treeVersion_; }

  // --- components ---
  // Runs created() before it returns, and shown() when the object is active.
  template <class T, class... Args>
  T& add(Args&&... args) {
    auto component = std::make_unique<T>(std::forward<Args>(args)...);
    T& result = *component;
    attach(std::move(component), frameWorkOf<T>());
    bringToLife(result);
    return result;
  }

  // The first one of that type or derived from it; none when missing.
  template <class T>
  T* get() const {
    for (const auto& component : components_)
      if (auto* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
  }
  template <class T>
  T* getInParents() const {  // this object first
    for (const Object* at = this; at; at = at->parent_)
      if (T* found = at->get<T>()) return found;
    return nullptr;
  }
  // Of this object and all below, parents first.
  template <class T>
  void collect(std::vector<T*>& into, bool onlyActive = false) const {
    if (onlyActive && !activeInHierarchy_) return;
    for (const auto& component : components_)
      if (auto* found = dynamic_cast<T*>(component.get())) into.push_back(found);
    for (const Object* child : children_) child->collect(into, onlyActive);
  }
  std::span<const std::unique_ptr<Component>> components() const { return components_; }

  // First hidden() runs for all below, as for any hiding: what moves itself to another parent there lives on.
  // Then the rest is gone for everybody: references answer nothing, and destroyed() runs. The memory goes at the
  // end of the frame. Doing it twice is harmless, and what is put under a destroyed object is gone as well.
  void destroy();
  bool isDestroyed() const { return destroyed_; }

 private:
  friend class ObjectRef;
  friend class PendingCallbacks;
  friend class Scene;
  friend class Template;
  Object(Scene& scene, std::string name) : scene_(&scene), name_(std::move(name)) {}

  // Adding in two steps lets a template's copy stand whole before the first created() runs.
  void attach(std::unique_ptr<Component> component, unsigned frameWork);
  void bringToLife(Component& component);

  std::vector<Object*>& siblings() const;
  void enter(Object* parent);  // at the end of its children
  void leave();
  bool updateFlags();  // the activity from here down; false when nothing changed
  void settle();       // tells all components from here down what they don't know yet
  void markGone();
  void countChange();  // here and at all above

  Scene* scene_;
  std::string name_;
  Handle<Object> id_;
  std::uint64_t treeVersion_ = 0;
  Object* parent_ = nullptr;
  std::vector<Object*> children_;
  std::vector<std::unique_ptr<Component>> components_;
  bool active_ = true;
  bool activeInHierarchy_ = false;
  bool ending_ = false;  // in destroy(): stays hidden, whatever its last moments do
  bool destroyed_ = false;
};

}  // namespace engine
