#include "presentation/armature_manager.h"

#include <numbers>

#include "engine/scene/object.h"
#include "presentation/rig_animation_controller.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// The shadow: a soft ellipse on the floor. It is as wide as this share of the puppet, to each side, and so much
// less deep.
constexpr float shadowWidth = 0.36f, shadowDepth = 0.5f;
constexpr engine::Color shadowColor{0.016f, 0.047f, 0.07f, 1};
constexpr struct { float size, alpha; } shadowRings[] = {{0, 0.66f}, {0.5f, 0.42f}, {1, 0}};
constexpr std::uint32_t corners = 24;

// From each ring to the next.
const std::vector<std::uint32_t>& shadowTriangles() {
  static const std::vector<std::uint32_t> triangles = [] {
    std::vector<std::uint32_t> made;
    for (std::uint32_t inner = 0; inner + 1 < std::size(shadowRings); ++inner)
      for (std::uint32_t i = 0; i < corners; ++i) {
        const std::uint32_t a = inner * corners + i, b = inner * corners + (i + 1) % corners;
        made.insert(made.end(), {a, a + corners, b + corners, a, b + corners, b});
      }
    return made;
  }();
  return triangles;
}

}  // namespace

std::shared_ptr<const Rig> ArmatureManager::rig(std::string_view name) {
  const auto known = rigs_.find(name);
  if (known != rigs_.end()) return known->second;
  return rigs_.emplace(name, Rig::load(assets_, std::string(name))).first->second;
}

void ArmatureManager::draw(engine::WorldPicture& picture) {
  const engine::View& view = picture.view();
  for (const RigAnimationController* puppet : shown_) {
    if (puppet->isOnCanvas()) continue;
    const engine::Mat4 place = puppet->object().transform.worldMatrix();
    drawShadow(puppet->armature(), place, picture);
    const Vec3 feet(place[3]);
    // A unit of the picture, at the distance of the puppet.
    const float distance = view.distanceOf(feet);
    const float unit =
        glm::length(view.toWorld({view.screen.x / 1080, 0}, distance) - view.toWorld({0, 0}, distance));
    mesh_.build(puppet->armature(),
                {.origin = feet,
                 .x = Vec3(place[0]),
                 .y = Vec3(place[1]),
                 .right = view.right() * unit,
                 .up = view.up() * unit},
                puppet->edgeLight());
    picture.add(engine::WorldLayer::Upright, feet, {.picture = puppet->armature().data().page.get()},
                mesh_.vertices(), mesh_.indices());
  }
}

// It follows the body, but stays on the floor.
void ArmatureManager::drawShadow(const engine::Armature& armature, const engine::Mat4& place,
                                 engine::WorldPicture& picture) {
  const engine::ArmatureData& data = armature.data();
  Vec3 middle(place * engine::Vec4(armature.position(data.middle).x, 0, 0, 1));
  middle.y = 0;
  const float width = data.width * shadowWidth * glm::length(Vec3(place[0]));
  const Vec3 right = picture.view().right() * width;
  const Vec3 away = engine::normalized(Vec3(-right.z, 0, right.x)) * width * shadowDepth;
  shadow_.clear();
  for (const auto& ring : shadowRings) {
    engine::Color color = shadowColor;
    color.a = ring.alpha * armature.base.a;
    for (std::uint32_t i = 0; i < corners; ++i) {
      const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / corners;
      shadow_.push_back({.position = middle + (right * std::cos(angle) + away * std::sin(angle)) * ring.size,
                         .color = engine::packColor(color)});
    }
  }
  picture.add(engine::WorldLayer::Floor, middle, {}, shadow_, shadowTriangles());
}

}  // namespace game
