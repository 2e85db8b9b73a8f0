#include "presentation/rigs/armature_manager.h"

#include <glm/geometric.hpp>

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/scene/object.h"
#include "engine/world/render_queue.h"
#include "engine/world/upload_early.h"
#include "presentation/rigs/rig.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// The shadow's half extents, as fractions of the armature's width.
constexpr float shadowWidth = 0.36f, shadowDepth = 0.18f;
constexpr engine::Color shadowColor{0.016f, 0.047f, 0.07f, 0.66f};

// Creates a white spot that fades from the centre to the rim.
engine::Bitmap softSpot() {
  constexpr int size = 60;
  engine::Bitmap spot;
  spot.width = spot.height = size;
  for (int i = 0; i < size * size; ++i) {
    const Vec2 offset = (Vec2(i % size, i / size) + 0.5f) / (size / 2.0f) - 1.0f;
    const float rest = std::max(1 - glm::length(offset), 0.0f);
    const float alpha = rest * (1.7f - 0.7f * rest);
    spot.pixels.insert(spot.pixels.end(), {255, 255, 255, static_cast<std::uint8_t>(alpha * 255)});
  }
  return spot;
}

}  // namespace

ArmatureManager::ArmatureManager(engine::Assets& assets) : assets_(assets), shadow_(softSpot()) {}

std::shared_ptr<const Rig> ArmatureManager::rig(std::string_view name) {
  const auto known = rigs_.find(name);
  if (known != rigs_.end()) return known->second;
  newRigs_.push_back(Rig::load(assets_, std::string(name)));
  return rigs_.emplace(name, newRigs_.back()).first->second;
}

void ArmatureManager::draw(engine::RenderQueue& queue) {
  for (const auto& rig : newRigs_) engine::uploadEarly(rig->armature->page.get(), queue);
  newRigs_.clear();
  const engine::View& view = queue.view();
  for (const RigAnimationController* controller : shown_) {
    if (controller->isOnCanvas()) continue;
    const engine::Mat4 matrix = controller->object().transform.worldMatrix();
    drawShadow(controller->armature(), matrix, queue);
    const Vec3 feet(matrix[3]);
    // The world size of one pixel of a screen 1080 wide, at the armature's distance.
    const float distance = view.distanceOf(feet);
    const float unit =
        glm::length(view.toWorld({view.screen.x / 1080, 0}, distance) - view.toWorld({0, 0}, distance));
    const engine::RigPlane plane{.origin = feet,
                                 .x = Vec3(matrix[0]),
                                 .y = Vec3(matrix[1]),
                                 .right = view.right() * unit,
                                 .up = view.up() * unit};
    const engine::DrawState state{.texture = controller->armature().data().page.get()};
    mesh_.build(controller->armature(), plane, controller->edgeLight());
    const auto piece = queue.add(engine::WorldLayer::Upright, feet, state, mesh_.vertices(), mesh_.indices());
    if (!controller->usesXRay() || piece == engine::RenderQueue::PieceId::None) continue;
    xRays_.add({.armature = &controller->armature(), .plane = plane, .piece = piece, .look = controller->xRay()});
  }
  xRays_.draw(queue);
}

// The shadow follows the body horizontally, but stays on the ground.
void ArmatureManager::drawShadow(const engine::Armature& armature, const engine::Mat4& matrix,
                                 engine::RenderQueue& queue) {
  const engine::ArmatureData& data = armature.data();
  Vec3 middle(matrix * engine::Vec4(armature.position(data.middle).x, 0, 0, 1));
  middle.y = 0;
  const float width = data.width * glm::length(Vec3(matrix[0]));
  const Vec3 right = queue.view().right();
  const Vec3 side = right * width * shadowWidth, depth = Vec3(-right.z, 0, right.x) * width * shadowDepth;
  engine::Color color = shadowColor;
  color.a *= armature.base.a;
  const std::uint32_t packed = engine::packColor(color);
  const engine::Vertex corners[] = {{middle - side - depth, {0, 0}, packed},
                                    {middle + side - depth, {1, 0}, packed},
                                    {middle + side + depth, {1, 1}, packed},
                                    {middle - side + depth, {0, 1}, packed}};
  static constexpr std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
  queue.add(engine::WorldLayer::Floor, middle, {.texture = &shadow_}, corners, triangles);
}

}  // namespace game
