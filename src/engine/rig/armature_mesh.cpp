#include "engine/rig/armature_mesh.h"

namespace engine {
namespace {

constexpr std::size_t corners = 4;

}  // namespace

void ArmatureMesh::build(const Armature& armature, const PuppetPlane& plane, const EdgeLight& light) {
  const std::size_t slots = armature.data().slots.size();
  Color tint = armature.tint;
  tint.a *= armature.tintAmount;
  const std::uint32_t over = packColor(tint);

  vertices_.clear();
  for (std::size_t slot = 0; slot < slots; ++slot) addPiece(armature, slot, plane, over);

  // The edges lie behind: they come first.
  const std::size_t count = vertices_.size();
  vertices_.resize(count * 3);
  std::copy_n(vertices_.begin(), count, vertices_.begin() + static_cast<std::ptrdiff_t>(count * 2));
  std::size_t first = 0;
  for (const EdgeLight::Side& side : {light.moon, light.lamp}) {
    const Vec3 shift = plane.right * side.shift.x + plane.up * side.shift.y;
    const std::uint32_t color = packColor({side.color.r, side.color.g, side.color.b, 1});
    const auto alpha = static_cast<std::uint32_t>(side.color.a * 256);
    for (std::size_t i = 0; i < count; ++i) {
      Vertex& vertex = vertices_[first + i] = vertices_[count * 2 + i];
      vertex.position += shift;
      vertex.color = (vertex.color >> 24) * alpha >> 8 << 24 | 0xFFFFFF;
      vertex.over = color;
    }
    first += count;
  }
  for (auto at = static_cast<std::uint32_t>(indices_.size() / 6 * corners); at < vertices_.size(); at += corners)
    indices_.insert(indices_.end(), {at, at + 1, at + 2, at, at + 2, at + 3});
}

std::span<const std::uint32_t> ArmatureMesh::indices() const {
  return std::span(indices_).first(vertices_.size() / corners * 6);
}

void ArmatureMesh::addPiece(const Armature& armature, std::size_t slot, const PuppetPlane& plane,
                            std::uint32_t over) {
  const int display = armature.shownDisplay(slot);
  const float alpha = armature.alpha(slot);
  if (display < 0 || alpha <= 0) return;
  const ArmatureData& data = armature.data();
  const auto& [name, place, uv] = data.displays[static_cast<std::size_t>(display)];
  const glm::mat3& bone = armature.place(data.slots[slot].bone);
  Color color = armature.base;
  color.a *= alpha;
  const std::uint32_t packed = packColor(color);
  const auto add = [&](float x, float y, float u, float v) {
    const Vec3 at = bone * Vec3(x, y, 1);
    vertices_.push_back({plane.origin + plane.x * at.x + plane.y * at.y, {u, v}, packed, over});
  };
  add(place.x, place.y, uv.x, uv.y);
  add(place.right(), place.y, uv.right(), uv.y);
  add(place.right(), place.top(), uv.right(), uv.top());
  add(place.x, place.top(), uv.x, uv.top());
}

}  // namespace engine
