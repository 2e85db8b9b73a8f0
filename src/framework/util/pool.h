// Entities that left play wait here, by the id of their table row, so that the next one of that id need not build
// its scene objects and colliders again. The one parked last comes back first. Whoever parks hands over the
// ownership, so nothing can be parked twice; whoever fetches gives it a new life (uid, place, state), or builds
// one when there is none.
//
// Of T it needs Reset(), Data->ResId and EntityGO, its scene object.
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
    assert(item && "parked before");
    item->Reset();
    item->EntityGO->setActive(false);
    pool_[item->Data->ResId].push_back(std::move(item));
  }

  // None when no entity of that id waits.
  std::unique_ptr<T> FetchFromPool(int id) {
    const auto parked = pool_.find(id);
    if (parked == pool_.end() || parked->second.empty()) return nullptr;
    std::unique_ptr<T> item = std::move(parked->second.back());
    parked->second.pop_back();
    item->EntityGO->setActive(true);
    return item;
  }

 private:
  std::unordered_map<int, std::vector<std::unique_ptr<T>>> pool_;
};

}  // namespace game
