#include "presentation/rigs/armature_manager.h"

#include <glm/geometric.hpp>

#include "engine/scene/object.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

// As shares of the puppet's width, to each side.
constexpr float shadowWidth = 0.36f, shadowDepth = 0.18f;
constexpr engine::Color shadowColor{0.016f, 0.047f, 0.07f, 0.66f};

// White, and fading from the middle to the rim.
engine::Bitmap softSpot() {
  constexpr int size = 60;
  engine::Bitmap spot;
  spot.width = spot.height = size;
  for (int i = 0; i < size * size; ++i) {
    const Vec2 place = (Vec2(i % size, i / size) + 0.5f) / (size / 2.0f) - 1.0f;
    const float rest = std::max(1 - glm::length(place), 0.0f);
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

void ArmatureManager::draw(engine::RenderQueue& picture) {
  drawNewPages(picture);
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

// As nothing that is seen: what is drawn for the first time is handed to the graphics card, and for a whole page
// that takes too long when the puppet enters in the middle of a fight.
void ArmatureManager::drawNewPages(engine::RenderQueue& picture) {
  static constexpr engine::Vertex corner[1];
  static constexpr std::uint32_t nothing[] = {0, 0, 0};
  for (const auto& rig : newRigs_)
    picture.add(engine::WorldLayer::Room, {}, {.picture = rig->armature->page.get()}, corner, nothing);
  newRigs_.clear();
}

// It follows the body, but stays on the floor.
void ArmatureManager::drawShadow(const engine::Armature& armature, const engine::Mat4& place,
                                 engine::RenderQueue& picture) {
  const engine::ArmatureData& data = armature.data();
  Vec3 middle(place * engine::Vec4(armature.position(data.middle).x, 0, 0, 1));
  middle.y = 0;
  const float width = data.width * glm::length(Vec3(place[0]));
  const Vec3 right = picture.view().right();
  const Vec3 side = right * width * shadowWidth, depth = Vec3(-right.z, 0, right.x) * width * shadowDepth;
  engine::Color color = shadowColor;
  color.a *= armature.base.a;
  const std::uint32_t packed = engine::packColor(color);
  const engine::Vertex corners[] = {{middle - side - depth, {0, 0}, packed},
                                    {middle + side - depth, {1, 0}, packed},
                                    {middle + side + depth, {1, 1}, packed},
                                    {middle - side + depth, {0, 1}, packed}};
  static constexpr std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
  picture.add(engine::WorldLayer::Floor, middle, {.picture = &shadow_}, corners, triangles);
}

}  // namespace game
