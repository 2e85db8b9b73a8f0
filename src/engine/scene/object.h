// A thing in the scene: a name, a place, ordered children and components. Owned by its Scene; created with
// Scene::create or by copying a template, ended with destroy(). Never keep an Object* across frames: keep an
// ObjectRef, or a Ref<T> to one of its components, and ask it each time.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/slot_map.h"
#include "engine/scene/component.h"
#include "engine/scene/transform.h"

namespace engine {

class Object;
class Scene;

// Answers nothing once the object was destroyed. It must not outlive the scene.
class ObjectRef {
 public:
  ObjectRef() = default;
  ObjectRef(const Object* object);  // implicit: refs are set from pointers everywhere
  Object* get() const;
  explicit operator bool() const { return get() != nullptr; }
  Object* operator->() const { return get(); }
  // Names the same object, which may be gone; good as a key.
  friend bool operator==(const ObjectRef&, const ObjectRef&) = default;
  std::size_t hash() const { return id_.index * 0x9E3779B97F4A7C15ull + id_.generation; }

 private:
  Scene* scene_ = nullptr;
  Handle<Object> id_;
};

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
  Object* child(std::string_view path) const;  // "Frame/Title"; none when missing
  void setParent(Object* parent, Keep keep = Keep::LocalPlace);
  int siblingIndex() const;
  void setSiblingIndex(int index);  // clamped; a large one makes it last

  // --- activity ---
  bool active() const { return active_; }                       // its own switch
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

  // hidden() and destroyed() run now, for all below as well; refs answer nothing from here on; the memory
  // goes at the end of the frame. Doing it twice is harmless.
  void destroy();
  bool isDestroyed() const { return destroyed_; }

 private:
  friend class ObjectRef;
  friend class Scene;
  friend class TemplateCopier;
  Object(Scene& scene, std::string name) : scene_(&scene), name_(std::move(name)) {}

  // Adding in two steps lets a template's copy stand whole before the first created() runs.
  void attach(std::unique_ptr<Component> component, unsigned frameWork);
  void bringToLife(Component& component);
  void refreshActivity();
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
  bool destroyed_ = false;
};

// A component that may be gone. In a template it names its target by path, from the template's root:
// "Frame/Title", or "" for the root itself.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(T* component) : object_(component ? &component->object() : nullptr), component_(component) {}
  T* get() const { return object_ ? component_ : nullptr; }
  explicit operator bool() const { return get() != nullptr; }
  T* operator->() const { return get(); }
  friend bool operator==(const Ref&, const Ref&) = default;

 private:
  ObjectRef object_;
  T* component_ = nullptr;
};

}  // namespace engine
