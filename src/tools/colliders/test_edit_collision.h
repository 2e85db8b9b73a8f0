// Two benches in the whole game. In one, the chosen actor strikes without enemies. In the other, every action of
// the hero fires the chosen flying object or emitter; changes of the settings apply at once.
#pragma once

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "framework/game_config.h"

namespace game {

class TestEditActorCollision final : public engine::Component {
 public:
  int initActorID = 1;
  void created() override;
  void frame() override;
  static const engine::Fields& fields();
};

class TestEditFoCollision final : public engine::Component {
 public:
  game::TestEditFoWay TestEditFoWay = game::TestEditFoWay::BulletID;
  int InitFoID = 1;
  engine::Vec3 EmitterOffsetPos{0, 0, 0};
  int InitEmitterID = 0;
  void created() override;
  void frame() override;
  static const engine::Fields& fields();
};

}  // namespace game
