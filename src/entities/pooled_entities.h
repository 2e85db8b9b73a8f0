// All entities of one kind that live in a run: what flies, what was summoned, what can be opened. It gives each
// its uid, updates them once a frame, and parks those that have ended for the next one of the same row. Owned by
// the manager of that kind, who makes them and tells others of them.
//
// What is made during Update() has its first turn in the next frame.
#pragma once

#include <algorithm>
#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "framework/game_config.h"
#include "framework/util/pool.h"

namespace game {

template <class T>
class PooledEntities {
 public:
  explicit PooledEntities(EntityType type) : firstUid_(GameConfig::GetEntityUid(type)) {}

  // One that waits, or else what `make()` answers: a std::unique_ptr<T>, which may be none.
  template <class Make>
  T* Create(int id, Make make) {
    std::unique_ptr<T> entity = pool_.FetchFromPool(id);
    if (!entity) entity = make();
    if (!entity) return nullptr;
    entity->Data->Uid = uid_++;
    return all_.emplace_back(std::move(entity)).get();
  }

  void Update() {
    for (std::size_t i = 0, count = all_.size(); i < count; ++i) all_[i]->Update();
    park([](const T& entity) { return entity.NeedDestroy(); });
  }

  // The stage is cleared: nobody is left, and uids begin anew.
  void Reset() {
    park([](const T&) { return true; });
    uid_ = firstUid_;
  }

  std::span<const std::unique_ptr<T>> all() const { return all_; }  // as they were made

  // Uids only grow, so the list is in their order.
  T* GetByUid(int uid) const {
    const auto uidOf = [](const auto& entity) { return entity->Data->Uid; };
    const auto found = std::ranges::lower_bound(all_, uid, {}, uidOf);
    return found != all_.end() && uidOf(*found) == uid ? found->get() : nullptr;
  }

 private:
  // From the back, so that what goes moves nobody who was not asked yet.
  template <class IsOver>
  void park(IsOver isOver) {
    for (std::size_t i = all_.size(); i-- > 0;) {
      if (!isOver(*all_[i])) continue;
      std::unique_ptr<T> entity = std::move(all_[i]);
      all_.erase(all_.begin() + static_cast<std::ptrdiff_t>(i));
      pool_.InsertToPool(std::move(entity));
    }
  }

  const int firstUid_;
  int uid_ = firstUid_;
  BasePool<T> pool_;
  std::vector<std::unique_ptr<T>> all_;
};

}  // namespace game
