#include "presentation/effects/line_effect_node.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/particles/particle_mesh.h"
#include "presentation/effects/effect_batcher.h"
#include "presentation/effects/line_effect_info.h"

namespace game {

using engine::Vec3;

namespace {

constexpr Vec3 defaultPos{-100, 100, -100};

}  // namespace

CoordinateSystem::CoordinateSystem(Vec3 dir)
    : forward(engine::normalized(dir)),
      right(engine::normalized(glm::cross(engine::up, dir))),
      up(engine::normalized(glm::cross(forward, right))) {}

LineEffectNode::LineEffectNode(const LineEffectSO& its) : info(its) {
  for (const LineParticles& def : its.particles) particles.emplace_back(def);
}

void LineEffectNode::play(int itsId, const LineShape& itsShape) {
  id = itsId;
  shape = itsShape;
  stayTimeS = time_ = 0;
  speed = 1;
  isUnscaled = false;
  sourcePos = targetPos = defaultPos;
  std::uint64_t seed = static_cast<std::uint64_t>(id) << 16;
  for (engine::ParticleSystem& system : particles) system.restart(seed++);
}

LineEffectNode::Ends LineEffectNode::ends() const {
  const CoordinateSystem frame(targetPos - sourcePos);
  return {sourcePos + frame.offset(shape.sourceOffset), targetPos + frame.offset(shape.targetOffset)};
}

void LineEffectNode::present(float seconds) {
  time_ += seconds * speed;
  const auto [source, target] = ends();
  const float length = glm::distance(source, target);
  const glm::mat4 rotation = glm::mat4_cast(engine::rotationTowards(target - source));
  for (std::size_t i = 0; i < particles.size(); ++i) {
    const LineParticles& def = info.particles[i];
    const Vec3 where[] = {source, (source + target) / 2.0f, target};
    if (def.isProportional) {
      const float space = def.spaceByLineWidth * shape.width;
      particles[i].extentFactor = {space, space, def.lengthByLineLength * length};
      particles[i].sizeFactor = def.sizeByLineWidth * shape.width;
    }
    particles[i].advance(seconds * speed,
                         glm::translate(engine::Mat4(1), where[static_cast<int>(def.where)]) * rotation);
  }
}

void LineEffectNode::draw(EffectBatcher& batcher) const {
  const engine::View& view = batcher.view();
  const auto [source, target] = ends();
  const Vec3 middle = (source + target) / 2.0f;
  for (const engine::LineDef& line : info.lines)
    batcher.add(line, middle, [&](engine::Mesh& mesh, const auto& cell) {
      addLine(mesh, line, info.isReverse ? target : source, info.isReverse ? source : target, shape.width, time_,
              view.forward(), cell);
    });
  for (const engine::ParticleSystem& system : particles)
    batcher.add(system.def(), middle,
                [&](engine::Mesh& mesh, const auto& cell) { addParticles(mesh, system, view.rotation, cell); });
}

}  // namespace game
