#include "presentation/rigs/armature_manager.h"

#include <glm/geometric.hpp>

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/scene/object.h"
#include "engine/world/render_queue.h"
#include "engine/world/screen_box.h"
#include "engine/world/upload_early.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/rigs/rig.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// The shadow's half extents, as fractions of the armature's width.
constexpr float shadowWidth = 0.36f, shadowDepth = 0.18f;
constexpr engine::Color shadowColor{0.016f, 0.047f, 0.07f, 0.66f};

constexpr float ringRadius = 0.82f;  // in world units, at the scale 1
constexpr float giantScale = 1.1f;   // from which a hero is no longer drawn over everything: see XRayPass
constexpr engine::Color corpseOverlay{0.16f, 0.18f, 0.2f, 0.76f};

// The light edges of a crowd would compete with the hero's contour, and they are two thirds of the pixels that a
// figure costs.
float edgeLightAmong(std::ptrdiff_t figures) {
  return 1 - glm::smoothstep(4.0f, 8.0f, static_cast<float>(figures));
}

// Creates a white disc whose alpha depends on the distance from its centre, which is 1 at the rim.
engine::Bitmap whiteDisc(int size, float (*alphaAt)(float distance)) {
  engine::Bitmap disc;
  disc.width = disc.height = size;
  for (int i = 0; i < size * size; ++i) {
    const Vec2 offset = (Vec2(i % size, i / size) + 0.5f) / (static_cast<float>(size) / 2) - 1.0f;
    const float alpha = alphaAt(std::min(glm::length(offset), 1.0f));
    disc.pixels.insert(disc.pixels.end(), {255, 255, 255, static_cast<std::uint8_t>(alpha * 255)});
  }
  return disc;
}

float softSpot(float distance) { return (1 - distance) * (1 + 0.7f * distance); }

float thinRing(float distance) {
  return glm::smoothstep(0.82f, 0.86f, distance) - glm::smoothstep(0.95f, 0.99f, distance);
}

void layOnFloor(const engine::Bitmap& texture, Vec3 middle, Vec2 halfSize, engine::Color color, Vec3 sortedAt,
                engine::RenderQueue& queue) {
  middle.y = 0;
  const Vec3 right = queue.view().right();
  const Vec3 side = right * halfSize.x, depth = Vec3(-right.z, 0, right.x) * halfSize.y;
  const std::uint32_t packed = engine::packColor(color);
  const engine::Vertex corners[] = {{middle - side - depth, {0, 0}, packed},
                                    {middle + side - depth, {1, 0}, packed},
                                    {middle + side + depth, {1, 1}, packed},
                                    {middle - side + depth, {0, 1}, packed}};
  static constexpr std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
  queue.add(engine::WorldLayer::Floor, sortedAt, {.texture = &texture}, corners, triangles);
}

engine::RigPlane planeOf(const RigAnimationController& controller, const engine::View& view) {
  const engine::Mat4 matrix = controller.object().transform.worldMatrix();
  const Vec3 feet = Vec3(matrix[3]) + view.right() * controller.aside();
  // The world size of one pixel of a screen 1080 wide, at the armature's distance.
  const float distance = view.distanceOf(feet);
  const float unit =
      glm::length(view.toWorld({view.screen.x / 1080, 0}, distance) - view.toWorld({0, 0}, distance));
  return {.origin = feet,
          .x = Vec3(matrix[0]),
          .y = Vec3(matrix[1]),
          .right = view.right() * unit,
          .up = view.up() * unit};
}

}  // namespace

ArmatureManager::ArmatureManager(engine::Assets& assets)
    : assets_(assets), shadow_(whiteDisc(60, softSpot)), ring_(whiteDisc(120, thinRing)) {}

std::shared_ptr<const Rig> ArmatureManager::rig(std::string_view name) {
  const auto known = rigs_.find(name);
  if (known != rigs_.end()) return known->second;
  newRigs_.push_back(Rig::load(assets_, std::string(name)));
  return rigs_.emplace(name, newRigs_.back()).first->second;
}

void ArmatureManager::draw(engine::RenderQueue& queue, const EffectManager* effects) {
  for (const auto& rig : newRigs_) engine::uploadEarly(rig->armature->page.get(), queue);
  newRigs_.clear();
  const auto isLiving = [](const RigAnimationController* one) { return !one->isOnCanvas() && !one->isCorpse(); };
  edgeLight_ = edgeLightAmong(std::ranges::count_if(shown_, isLiving));
  // The depth of a corpse depends on all the living.
  for (const RigAnimationController* one : shown_)
    if (isLiving(one)) drawLiving(*one, effects, queue);
  xRays_.draw(queue);
  for (const RigAnimationController* one : shown_)
    if (!one->isOnCanvas() && one->isCorpse()) drawCorpse(*one, queue);
  xRays_.clear();
}

void ArmatureManager::drawLiving(const RigAnimationController& controller, const EffectManager* effects,
                                 engine::RenderQueue& queue) {
  const engine::Armature& armature = controller.armature();
  const engine::RigPlane plane = planeOf(controller, queue.view());
  const bool isHero = controller.xRay().isHero;
  const float edgeLight = isHero ? 0 : edgeLight_;  // a hero has a contour instead
  engine::EdgeLight light = controller.edgeLight();
  light.moon.color.a *= edgeLight;
  light.lamp.color.a *= edgeLight;
  mesh_.build(armature, plane, light);
  if (mesh_.indices().empty()) return;
  drawShadow(controller, queue);
  XRayPass::Figure figure{.armature = &armature,
                          .plane = plane,
                          .sortedAt = plane.origin,
                          .piece = engine::RenderQueue::PieceId::None,
                          .look = controller.xRay()};
  if (isHero) drawRing(controller, plane, queue);
  if (isHero && glm::length(plane.y) < giantScale) {
    figure.bulk = engine::bulkOnScreen(queue.view(), mesh_.vertices(), mesh_.indices());
  } else {
    figure.piece = queue.add(engine::WorldLayer::Upright, plane.origin, {.texture = armature.data().page.get()},
                             mesh_.vertices(), mesh_.indices());
    figure.bulk = queue.bulkOf(figure.piece);
    // A figure is seen against the floor behind its feet.
    figure.isOnWarning =
        effects && (effects->hasAreaAt(plane.origin) || effects->hasAreaAt(plane.origin + engine::forward));
  }
  xRays_.add(figure);
}

// At the camera's position it is sorted above warnings and all else on the floor.
void ArmatureManager::drawRing(const RigAnimationController& controller, const engine::RigPlane& plane,
                               engine::RenderQueue& queue) {
  engine::Color color = controller.xRay().contour;
  color.a *= controller.armature().base.a;
  layOnFloor(ring_, plane.origin, Vec2(1, 0.8f) * ringRadius * glm::length(plane.y), color, queue.view().position,
             queue);
}

void ArmatureManager::drawCorpse(const RigAnimationController& controller, engine::RenderQueue& queue) {
  const engine::RigPlane plane = planeOf(controller, queue.view());
  mesh_.buildDulled(controller.armature(), plane, corpseOverlay, controller.opacity());
  if (mesh_.indices().empty()) return;
  drawShadow(controller, queue);
  const engine::Rect bulk = engine::bulkOnScreen(queue.view(), mesh_.vertices(), mesh_.indices());
  queue.add(engine::WorldLayer::Upright, xRays_.behindFigures(plane.origin, bulk, queue),
            {.texture = controller.armature().data().page.get()}, mesh_.vertices(), mesh_.indices());
}

// The shadow follows the body horizontally, but stays on the ground.
void ArmatureManager::drawShadow(const RigAnimationController& controller, engine::RenderQueue& queue) {
  const engine::Armature& armature = controller.armature();
  const engine::Mat4 matrix = controller.object().transform.worldMatrix();
  Vec3 middle(matrix * engine::Vec4(armature.position(armature.data().middle).x, 0, 0, 1));
  middle += queue.view().right() * controller.aside();
  middle.y = 0;
  const float width = armature.data().width * glm::length(Vec3(matrix[0]));
  engine::Color color = shadowColor;
  color.a *= armature.base.a * controller.opacity();
  layOnFloor(shadow_, middle, Vec2(shadowWidth, shadowDepth) * width, color, middle, queue);
}

}  // namespace game
