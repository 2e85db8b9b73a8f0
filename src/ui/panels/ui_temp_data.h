// A key-value store per panel, through which panels and controls pass data under agreed keys, such as the kind of
// interactable next to the hero or the cards of a pack. UIManager owns the stores.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/scene/ref.h"

namespace game {

// The base of any data that a panel displays. The panel and the code that stores the data agree on the real type.
struct IDisplayData {
  virtual ~IDisplayData() = default;
};

template <class T>
class UIValues {
 public:
  const T* find(int key) const {  // returns null if the key is not set
    const auto found = values_.find(key);
    return found == values_.end() ? nullptr : &found->second;
  }
  T get(int key, T otherwise = {}) const {
    const T* found = find(key);
    return found ? *found : otherwise;
  }
  void set(int key, T value) { values_.insert_or_assign(key, std::move(value)); }  // notifies no listeners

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
