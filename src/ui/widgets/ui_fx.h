// Draws particle emitters inside a panel, around the pivot of its Element: flashes, sparks and glints. It runs in
// real time, because the game stands still behind a panel. The emitters are written as in an effect of the world,
// with x to the right and y up; one of their units is `unit` canvas units. `ParticleDef::follows` is ignored.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/canvas/graphic.h"
#include "engine/particles/mesh.h"
#include "engine/particles/particle_def.h"
#include "engine/particles/particle_system.h"

namespace engine {
struct Operation;
}

namespace game {

class UIFX final : public engine::Graphic {
 public:
  std::vector<engine::ParticleDef> particles;
  float unit = 100;
  bool playsWhenShown = true;

  void Play();  // from its start
  void Stop();  // and hides what is in the air
  bool isPlaying() const;
  void setSprite(std::string_view sprite);  // of the first emitter

  void shown() override;
  void lateFrame() override;
  void build(engine::GraphicMesh& mesh, engine::Rect rect, float pixels,
             const engine::CanvasTools& tools) const override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  std::vector<engine::ParticleSystem> systems_;
  mutable engine::Mesh scratch_;
};

}  // namespace game
