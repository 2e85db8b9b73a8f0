#include "presentation/diorama.h"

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

void Diorama::draw(engine::DrawList& list, const std::function<void(engine::RenderQueue&)>& more) {
  const engine::Atmosphere& atmosphere = environment.atmosphere();
  list.clear({atmosphere.edges.r, atmosphere.edges.g, atmosphere.edges.b, 1});  // visible outside the rooms
  world_.begin(camera.view(), atmosphere);
  scenery.draw(world_);
  armatures.draw(world_, &effects);
  effects.draw(world_);
  lines.draw(world_);
  if (more) more(world_);
  world_.finish(list);
}

}  // namespace game
