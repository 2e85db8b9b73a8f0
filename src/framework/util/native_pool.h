// A pool of plain scene objects. Whoever takes one out shows it and gives it a parent again.
#pragma once

#include <vector>

#include "engine/scene/object.h"
#include "engine/scene/ref.h"

namespace game {

class BaseNatviePool {
 public:
  void InsertToPool(engine::Object& object) { pool_.emplace_back(&object); }

  // Returns the last object that is still there, or null.
  engine::Object* FetchFromPool() {
    while (!pool_.empty()) {
      engine::Object* object = pool_.back().get();
      pool_.pop_back();
      if (object) return object;
    }
    return nullptr;
  }

  void ClearPool() {
    for (const engine::ObjectRef& object : pool_)
      if (object) object->destroy();
    pool_.clear();
  }

  std::size_t Count() const { return pool_.size(); }

 private:
  std::vector<engine::ObjectRef> pool_;
};

}  // namespace game
