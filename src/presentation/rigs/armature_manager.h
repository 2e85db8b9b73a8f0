// All puppets that stand in the world: finds what they are made of and draws them, each with its shadow on the
// floor. Belongs to the running game. It moves nothing: that is done by each puppet's own component.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/rig/armature_mesh.h"
#include "engine/world/render_queue.h"
#include "framework/current.h"

namespace game {

class RigAnimationController;
struct Rig;

class ArmatureManager : public Current<ArmatureManager> {
 public:
  explicit ArmatureManager(engine::Assets& assets);

  // Reading one takes some milliseconds. Whoever knows beforehand who will come asks for them all before the
  // fight.
  std::shared_ptr<const Rig> rig(std::string_view name);

  void draw(engine::RenderQueue& picture);

 private:
  friend class RigAnimationController;  // each tells when it is shown and hidden
  void drawNewPages(engine::RenderQueue& picture);
  void drawShadow(const engine::Armature& armature, const engine::Mat4& place, engine::RenderQueue& picture);

  engine::Assets& assets_;
  std::map<std::string, std::shared_ptr<const Rig>, std::less<>> rigs_;
  std::vector<std::shared_ptr<const Rig>> newRigs_;  // since the last picture
  std::vector<const RigAnimationController*> shown_;
  engine::ArmatureMesh mesh_;
  engine::Bitmap shadow_;
};

}  // namespace game
