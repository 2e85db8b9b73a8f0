// An object pool for entities, keyed by table row id, so that a new entity can reuse the scene objects and
// colliders of an old one. It is last in, first out. InsertToPool() takes ownership, so an entity can't be pooled
// twice. The caller of FetchFromPool() reinitializes the entity (uid, position, state), or creates one if the pool
// is empty.
//
// T must provide Reset(), Data->ResId and its scene object EntityGO.
#pragma once

#include <cassert>
#include <memory>
#include <unordered_map>
#include <utility>
#include <vector>

namespace game {

template <class T>
class BasePool {
 public:
  void InsertToPool(std::unique_ptr<T> item) {
    assert(item && "the entity is already pooled");
    item->Reset();
    item->EntityGO->setActive(false);
    pool_[item->Data->ResId].push_back(std::move(item));
  }

  // Returns null if the pool has no entity with this id.
  std::unique_ptr<T> FetchFromPool(int id) {
    const auto pooled = pool_.find(id);
    if (pooled == pool_.end() || pooled->second.empty()) return nullptr;
    std::unique_ptr<T> item = std::move(pooled->second.back());
    pooled->second.pop_back();
    item->EntityGO->setActive(true);
    return item;
  }

 private:
  std::unordered_map<int, std::vector<std::unique_ptr<T>>> pool_;
};

}  // namespace game
