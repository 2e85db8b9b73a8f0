// Holds all entities of one type in a run, such as flying objects, summons or interactables. It assigns uids,
// updates the entities once per frame, and pools finished ones by row id for reuse. It is owned by that type's
// manager, which creates the entities and announces them.
//
// An entity that is created during Update() gets its first update in the next frame.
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

  // Reuses a pooled entity or else calls `make()`, which returns a std::unique_ptr<T> that may be null.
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
    recycle([](const T& entity) { return entity.NeedDestroy(); });
  }

  void updateNewestFirst() {
    for (std::size_t i = all_.size(); i-- > 0;) all_[i]->Update();
    recycle([](const T& entity) { return entity.NeedDestroy(); });
  }

  // Recycles all entities and restarts the uids. Call it when a stage is cleared, or a boss has fallen.
  void Reset() {
    recycle([](const T&) { return true; });
    uid_ = firstUid_;
  }

  std::span<const std::unique_ptr<T>> all() const { return all_; }  // in creation order

  // Uids only increase, so the list is sorted by uid.
  T* GetByUid(int uid) const {
    const auto uidOf = [](const auto& entity) { return entity->Data->Uid; };
    const auto found = std::ranges::lower_bound(all_, uid, {}, uidOf);
    return found != all_.end() && uidOf(*found) == uid ? found->get() : nullptr;
  }

 private:
  // Iterates backwards, so that erasing doesn't shift the entities that are still to be checked.
  template <class IsOver>
  void recycle(IsOver isOver) {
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
