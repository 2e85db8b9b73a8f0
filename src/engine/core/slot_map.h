// Stores values that are referred to across frames. A handle carries the generation of its slot, so it becomes
// invalid when its value is removed, even if the slot is reused. Pointers from get() are valid until the next
// add().
#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace engine {

// `Tag` only makes handles of different maps distinct types. A default handle is invalid.
template <class Tag>
struct Handle {
  std::uint32_t index = 0;
  std::uint32_t generation = 0;
  explicit operator bool() const { return generation != 0; }
  friend bool operator==(const Handle&, const Handle&) = default;
};

template <class T, class Tag = T>
class SlotMap {
 public:
  using Id = Handle<Tag>;

  Id add(T value) {
    if (free_.empty()) {
      free_.push_back(static_cast<std::uint32_t>(slots_.size()));
      slots_.emplace_back();
    }
    const std::uint32_t index = free_.back();
    free_.pop_back();
    slots_[index].value.emplace(std::move(value));
    ++size_;
    return {index, slots_[index].generation};
  }

  bool remove(Id id) {
    if (!get(id)) return false;
    Slot& slot = slots_[id.index];
    // The value is destroyed last, when the map is consistent again, because its destructor may use this map.
    [[maybe_unused]] const T removed = std::move(*slot.value);
    slot.value.reset();
    if (++slot.generation == 0) slot.generation = 1;
    free_.push_back(id.index);
    --size_;
    return true;
  }

  T* get(Id id) {
    if (!id || id.index >= slots_.size() || slots_[id.index].generation != id.generation) return nullptr;
    return slots_[id.index].value ? &*slots_[id.index].value : nullptr;
  }
  const T* get(Id id) const { return const_cast<SlotMap*>(this)->get(id); }

  std::size_t size() const { return size_; }

  // Calls fn(id, value) for every value, in slot order. `fn` may remove values, but must not add any.
  template <class Fn>
  void each(Fn&& fn) {
    for (std::uint32_t i = 0; i < slots_.size(); ++i)
      if (slots_[i].value) fn(Id{i, slots_[i].generation}, *slots_[i].value);
  }

 private:
  struct Slot {
    std::optional<T> value;
    std::uint32_t generation = 1;
  };
  std::vector<Slot> slots_;
  std::vector<std::uint32_t> free_;
  std::size_t size_ = 0;
};

}  // namespace engine
