// What panels and controls leave for each other under agreed keys, one bag for each panel: the kind of the thing
// that the hero stands at, the cards of a pack. UIManager owns the bags.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/scene/ref.h"

namespace game {

// Whatever a panel is told to show; the panel and who fills the bag know what it is.
struct IDisplayData {
  virtual ~IDisplayData() = default;
};

template <class T>
class UIValues {
 public:
  const T* find(int key) const {  // none: nobody has set it
    const auto found = values_.find(key);
    return found == values_.end() ? nullptr : &found->second;
  }
  T get(int key, T otherwise = {}) const {
    const T* found = find(key);
    return found ? *found : otherwise;
  }
  void set(int key, T value) { values_.insert_or_assign(key, std::move(value)); }  // tells nobody

  void ChangeValue(int key, T value) {
    set(key, std::move(value));
    if (const auto listeners = events_.find(key); listeners != events_.end()) listeners->second();
  }
  [[nodiscard]] engine::Registration AddChangeEvent(int key, std::function<void()> listener) {
    return events_[key].add(std::move(listener));
  }

 private:
  std::map<int, T> values_;
  std::map<int, engine::Callbacks<>> events_;
};

struct UITempData {
  UIValues<int> ints;
  UIValues<bool> bools;
  UIValues<float> floats;
  UIValues<std::string> strs;
  UIValues<std::vector<std::string>> strLists;
  UIValues<std::shared_ptr<const IDisplayData>> datas;
  UIValues<int> enums;
  UIValues<engine::ObjectRef> sceneObjects;
};

}  // namespace game
