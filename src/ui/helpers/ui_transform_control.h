// Borrows other objects while it is shown: they become children of its own object. With `returnMaster` they go
// back to their parents when it is hidden.
#pragma once

#include <vector>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class UITransformControl final : public engine::Component {
 public:
  std::vector<engine::ObjectRef> Targets;
  bool Parent = false;   // they keep their places on the screen when they move in
  bool insert0 = false;  // each becomes the first child, and not the last
  bool returnMaster = false;

  void shown() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  struct Borrowed {
    engine::ObjectRef target, parent;
  };
  void borrow(engine::Object& target);

  std::vector<Borrowed> returnMasterList_;
};

}  // namespace game
