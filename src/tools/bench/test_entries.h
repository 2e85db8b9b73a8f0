// Small benches in the whole game: a chosen boss, the paths of auto battle, and a cube that follows the hero.
#pragma once

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

// N halves the speed of the hero's walk animation, and M resets it.
class EntryForBoss final : public engine::Component {
 public:
  int BossID = 520;
  void created() override;
  void frame() override;
  static const engine::Fields& fields();
};

class EntryForNavpath final : public engine::Component {
 public:
  void created() override;
};

class TestStandardUnit final : public engine::Component {
 public:
  engine::ObjectRef unitCube;
  bool isFllowPlayer = true;
  void created() override;
  void frame() override;
  static const engine::Fields& fields();
};

}  // namespace game
