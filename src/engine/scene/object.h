// A node of the scene graph, with a name, a transform, ordered children and components. Its Scene owns it. Create
// it with Scene::create() or by copying a template, and destroy it with destroy(). Never keep an Object* across
// frames: keep an ObjectRef, or a Ref<T> to one of its components, and check it on each use.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/slot_map.h"
#include "engine/scene/component.h"
#include "engine/scene/transform.h"

namespace engine {

enum class Keep { LocalTransform, WorldTransform };

class Object {
 public:
  Scene& scene() const { return *scene_; }
  const std::string& name() const { return name_; }
  void setName(std::string name) { name_ = std::move(name); }

  Transform transform;

  // --- the tree; destroyed objects leave it immediately ---
  Object* parent() const { return parent_; }  // null for a root
  std::span<Object* const> children() const { return children_; }
  Object* child(std::string_view path) const;                        // "Frame/Title"; null if missing
  void setParent(Object* parent, Keep keep = Keep::LocalTransform);  // becomes its last child
  int siblingIndex() const;
  void setSiblingIndex(int index);  // clamped; a large one makes it last

  // --- activity ---
  bool active() const { return active_; }                        // its own flag
  bool activeInHierarchy() const { return activeInHierarchy_; }  // its own flag and those of all ancestors
  void setActive(bool active);

  // Increases whenever this object or a descendant is added, removed, moved in the tree, activated or deactivated.
  // Code that caches a list of descendants compares it to see whether the cache is stale.
  std::uint64_t treeVersion() const { return treeVersion_; }

  // --- components ---
  // Runs created() before it returns, and shown() when the object is active.
  template <class T, class... Args>
  T& add(Args&&... args) {
    auto component = std::make_unique<T>(std::forward<Args>(args)...);
    T& result = *component;
    attach(std::move(component), frameWorkOf<T>());
    runCreated(result);
    return result;
  }

  // Returns the first component of that type or a derived type, or null.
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
  // Appends the matching components of this object and all its descendants, parents first.
  template <class T>
  void collect(std::vector<T*>& into, bool onlyActive = false) const {
    if (onlyActive && !activeInHierarchy_) return;
    for (const auto& component : components_)
      if (auto* found = dynamic_cast<T*>(component.get())) into.push_back(found);
    for (const Object* child : children_) child->collect(into, onlyActive);
  }
  std::span<const std::unique_ptr<Component>> components() const { return components_; }

  // First calls hidden() on the whole subtree, as deactivating does; an object that reparents itself there
  // survives. Then the rest is destroyed: references become null and destroyed() runs. The memory is freed at the
  // end of the frame. A second call does nothing. An object put under a destroyed one is destroyed too.
  void destroy();
  bool isDestroyed() const { return destroyed_; }

 private:
  friend class ObjectRef;
  friend class PendingCallbacks;
  friend class Scene;
  friend class Template;
  Object(Scene& scene, std::string name) : scene_(&scene), name_(std::move(name)) {}

  // Adding takes two steps, so that a template's copy is complete before the first created() runs.
  void attach(std::unique_ptr<Component> component, unsigned frameWork);
  void runCreated(Component& component);

  std::vector<Object*>& siblings() const;
  void linkTo(Object* parent);  // appends this object to the parent's children
  void unlink();
  bool updateFlags();     // recomputes activeInHierarchy_ for the subtree; false if nothing changed
  void notifyActivity();  // calls the pending shown() and hidden() in the subtree
  void markDestroyed();
  void countChange();  // increases treeVersion_ here and in all ancestors

  Scene* scene_;
  std::string name_;
  Handle<Object> id_;
  std::uint64_t treeVersion_ = 0;
  Object* parent_ = nullptr;
  std::vector<Object*> children_;
  std::vector<std::unique_ptr<Component>> components_;
  bool active_ = true;
  bool activeInHierarchy_ = false;
  bool destroying_ = false;  // set in destroy(), so that no callback can show the object again
  bool destroyed_ = false;
};

}  // namespace engine
