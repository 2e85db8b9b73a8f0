#include "presentation/effects/effect_node.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/particles/particle_mesh.h"
#include "engine/scene/scene.h"
#include "presentation/effects/effect_batcher.h"
#include "presentation/effects/effect_info.h"

namespace game {

using engine::Mat4;
using engine::Mesh;
using engine::Vec3;

// --- a part

bool EffectNode::Part::isOver() const {
  const engine::Object* at = object.get();
  if (!at || !at->activeInHierarchy()) return true;  // a hidden part counts as finished
  if (!info.areas.empty()) return false;
  if (!isShown) return particles.empty() && info.sweeps.empty();
  const auto isDone = [this](const engine::SweepDef& sweep) { return age >= sweep.delay + sweep.seconds; };
  return std::ranges::all_of(particles, &engine::ParticleSystem::isDead) &&
         std::ranges::all_of(info.sweeps, isDone);
}

void EffectNode::Part::notice(std::uint64_t seed) {
  const bool wasShown = isShown;
  isShown = object && object->activeInHierarchy();
  if (!isShown || wasShown) return;
  age = 0;
  for (engine::ParticleSystem& system : particles) system.restart(seed++);
  for (engine::Trail& trail : trails) trail.clear();
}

void EffectNode::Part::advance(float seconds) {
  if (!isShown) return;
  const Mat4 matrix = object->transform.worldMatrix();
  age += seconds;
  for (engine::ParticleSystem& system : particles) system.advance(seconds, matrix);
  for (engine::Trail& trail : trails) trail.advance(seconds, matrix);
}

void EffectNode::Part::draw(EffectBatcher& batcher) const {
  if (!isShown || !object) return;
  const Mat4 matrix = object->transform.worldMatrix();
  const engine::View& view = batcher.view();
  const auto add = [&](const engine::Material& material, auto build) {
    batcher.add(material, Vec3(matrix[3]), build);
  };

  for (const engine::FloorAreaDef& area : info.areas) {
    // A warning lies above everything else on the floor.
    batcher.addUntextured(engine::WorldLayer::Floor, area.isHatched ? view.position : Vec3(matrix[3]),
                          [&](Mesh& mesh) { addFloorArea(mesh, area, age, matrix); });
    // Sorted as if it lay behind the camera, the rim is drawn after all effects.
    batcher.addUntextured(engine::WorldLayer::Air, view.position - view.forward(),
                          [&](Mesh& mesh) { addFloorAreaRim(mesh, area, age, matrix); });
  }
  for (const engine::SweepDef& sweep : info.sweeps)
    add(sweep, [&](Mesh& mesh, const auto& cell) { addSweep(mesh, sweep, age, matrix, view.forward(), cell); });
  for (const engine::Trail& trail : trails)
    add(trail.def(), [&](Mesh& mesh, const auto& cell) { addTrail(mesh, trail, view.forward(), cell); });
  for (const engine::ParticleSystem& system : particles)
    add(system.def(), [&](Mesh& mesh, const auto& cell) { addParticles(mesh, system, view.rotation, cell); });
}

// --- the effect

EffectNode::EffectNode(const EffectInfo& info, engine::Scene& scene) : info_(info) {
  const auto add = [&](const EffectPart& part, engine::Object* parent) {
    engine::Object& object = scene.create(part.name, parent);
    object.transform.position = part.pos;
    object.transform.scale = part.scale;
    object.transform.rotation = part.rotation;
    Part& added = parts_.emplace_back(part, &object);
    for (const engine::ParticleDef& def : part.particles) added.particles.emplace_back(def);
    for (const engine::TrailDef& def : part.trails) added.trails.emplace_back(def);
    return &object;
  };
  parts_.reserve(1 + info.children.size());
  engine::Object* const object = add(info, nullptr);
  for (const EffectPart& child : info.children) add(child, object);
}

EffectNode::~EffectNode() {
  if (engine::Object* object = effectObj()) object->destroy();
}

void EffectNode::setPos(Vec3 pos) {
  if (engine::Object* object = effectObj()) object->transform.position = pos;
}
void EffectNode::setScale(Vec3 scale) {
  if (engine::Object* object = effectObj()) object->transform.scale = scale;
}
void EffectNode::setRotation(engine::Quat rotation) {
  if (engine::Object* object = effectObj()) object->transform.rotation = rotation;
}

// Gives every particle system of every effect a different seed.
std::uint64_t EffectNode::seedOf(const Part& part) const {
  return static_cast<std::uint64_t>(id_) << 16 | static_cast<std::uint64_t>(&part - parts_.data()) << 8;
}

void EffectNode::play(int id, float lifeTimeS, engine::Object* parent) {
  id_ = id;
  lifeTimeS_ = lifeTimeS;
  age_ = 0;
  speed_ = 1;
  isVisible_ = true;
  effectObj()->setParent(parent);
  for (Part& part : parts_) {
    if (engine::Object* object = part.object.get()) object->setActive(part.info.active);
    part.isShown = false;
    part.notice(seedOf(part));
  }
}

bool EffectNode::isFinished() const {
  if (!effectObj()) return true;
  return lifeTimeS_ > -1 ? age_ >= lifeTimeS_ : std::ranges::all_of(parts_, &Part::isOver);
}

void EffectNode::present(float seconds) {
  for (Part& part : parts_) {
    part.notice(seedOf(part));
    part.advance(seconds * speed_);
  }
}

void EffectNode::draw(EffectBatcher& batcher) const {
  if (!isVisible_) return;
  for (const Part& part : parts_) part.draw(batcher);
}

bool EffectNode::hasAreaAt(Vec3 point, bool isHazard) const {
  if (!isVisible_) return false;
  for (const Part& part : parts_)
    for (const engine::FloorAreaDef& area : part.info.areas)
      if ((area.isHatched || !isHazard) && part.isShown && part.object &&
          area.has(point, part.object->transform.worldMatrix()))
        return true;
  return false;
}

std::size_t EffectNode::liveParticles() const {
  std::size_t count = 0;
  for (const Part& part : parts_)
    for (const engine::ParticleSystem& system : part.particles) count += system.particles().size();
  return count;
}

// --- fading out

void EffectNode::StopParticleEmitting() {
  for (Part& part : parts_) {
    engine::Object* object = part.object.get();
    if (part.info.whenStopped == WhenStopped::Fades)
      for (engine::ParticleSystem& system : part.particles) system.stopEmitting();
    if (part.info.whenStopped != WhenStopped::Hides || !object) continue;
    engine::logDebug("拖尾消散, 立即隐藏 hideGO [{}]", object->name());
    object->setActive(false);
  }
}

bool EffectNode::IsAllParticleDeath() const {
  if (!IsExistDissipationOrHideComp()) engine::logError("缺失消散脚本，特效预制体名称：{}", info_.name);
  return std::ranges::all_of(
      parts_, [](const Part& part) { return part.info.whenStopped != WhenStopped::Fades || part.isOver(); });
}

bool EffectNode::IsExistDissipationOrHideComp() const {
  return std::ranges::any_of(parts_, [](const Part& part) { return part.info.whenStopped != WhenStopped::Stays; });
}

}  // namespace game
