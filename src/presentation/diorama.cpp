#include "presentation/diorama.h"

#include "engine/world/gizmos.h"

namespace game {

void Diorama::Init() {
  effects.Init();
  lines.Init();
  environment.Init();
}

void Diorama::Update() {
  camera.Update();
  effects.Update();
  lines.Update();
  lights.Update();
}

void Diorama::present(engine::Vec2 screen) {
  camera.lateFrame(screen);
  effects.present();
  lines.present();
}

void Diorama::draw(engine::DrawList& list, engine::Fonts& fonts) {
  const engine::Atmosphere& atmosphere = environment.atmosphere();
  list.clear({atmosphere.edges.r, atmosphere.edges.g, atmosphere.edges.b, 1});  // visible outside the rooms
  world_.begin(camera.view(), atmosphere);
  scenery.draw(world_);
  armatures.draw(world_, &effects);
  effects.draw(world_);
  lines.draw(world_);
  engine::Gizmos gizmos(world_, fonts);
  overlay.drawn(gizmos);
  world_.finish(list);
}

}  // namespace game
