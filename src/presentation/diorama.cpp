#include "presentation/diorama.h"

namespace game {

void Diorama::Init() {
  environment.Init();
  effects.Init();
  lines.Init();
}

void Diorama::Update() {
  camera.Update();
  lights.Update();
  effects.Update();
  lines.Update();
}

void Diorama::present(engine::Vec2 screen) {
  camera.lateFrame(screen);
  effects.present();
  lines.present();
}

void Diorama::draw(engine::DrawList& picture, const std::function<void(engine::RenderQueue&)>& more) {
  const engine::Atmosphere& air = environment.air();
  picture.clear({air.edges.r, air.edges.g, air.edges.b, 1});  // beyond the rooms
  world_.begin(camera.view(), air);
  scenery.draw(world_);
  armatures.draw(world_);
  effects.draw(world_);
  lines.draw(world_);
  if (more) more(world_);
  world_.finish(picture);
}

}  // namespace game
