#include "engine/rig/armature_mesh.h"
#include "engine/rig/armature.h"

namespace engine {
namespace {

std::uint32_t overlayOf(const Armature& armature) {
  Color tint = armature.tint;
  // Even a full tint lets the sprites show through. Otherwise a rig would be a flat, unrecognisable silhouette.
  constexpr float fullCover = 0.55f;
  tint.a *= armature.tintAmount * fullCover;
  return packColor(tint);
}

}  // namespace

void ArmatureMesh::build(const Armature& armature, const RigPlane& plane, const EdgeLight& light) {
  vertices_.clear();
  indices_.clear();
  if (armature.base.a <= 0) return;
  // The edge lights are behind the body, so they are added first.
  for (const EdgeLight::Side& side : {light.moon, light.lamp})
    addSilhouette(armature, plane, side.color, side.shift);
  const std::uint32_t over = overlayOf(armature);
  for (std::size_t slot = 0; slot < armature.data().slots.size(); ++slot)
    addPiece(armature, slot, &ArmatureData::Display::outline, plane, armature.base, over);
}

void ArmatureMesh::buildGhost(const Armature& armature, const RigPlane& plane, float opacity) {
  vertices_.clear();
  indices_.clear();
  Color color = armature.base;
  color.a *= opacity;
  const std::uint32_t over = overlayOf(armature);
  for (std::size_t slot = armature.data().slots.size(); slot-- > 0;)
    addPiece(armature, slot, &ArmatureData::Display::body, plane, color, over);
}

void ArmatureMesh::buildContour(const Armature& armature, const RigPlane& plane, Color color, float width) {
  vertices_.clear();
  indices_.clear();
  for (const Vec2 direction : {Vec2(0, 1), Vec2(1, 0), Vec2(0, -1), Vec2(-1, 0)})
    addSilhouette(armature, plane, color, direction * width);
}

void ArmatureMesh::addSilhouette(const Armature& armature, RigPlane plane, Color color, Vec2 shift) {
  if (color.a <= 0) return;
  plane.origin += plane.right * shift.x + plane.up * shift.y;
  const std::uint32_t over = packColor({color.r, color.g, color.b, 1});
  for (std::size_t slot = 0; slot < armature.data().slots.size(); ++slot)
    addPiece(armature, slot, &ArmatureData::Display::body, plane, {1, 1, 1, color.a * armature.base.a}, over);
}

void ArmatureMesh::addPiece(const Armature& armature, std::size_t slot, Outline ArmatureData::Display::*shape,
                            const RigPlane& plane, Color color, std::uint32_t over) {
  const int shown = armature.shownDisplay(slot);
  color.a *= armature.alpha(slot);
  if (shown < 0 || armature.alpha(slot) <= 0) return;
  const ArmatureData& data = armature.data();
  const ArmatureData::Display& display = data.displays[static_cast<std::size_t>(shown)];
  const glm::mat3& bone = armature.transform(data.slots[slot].bone);
  const std::uint32_t packed = packColor(color);
  const auto first = static_cast<std::uint32_t>(vertices_.size());
  for (const Vec2 corner : (display.*shape).corners()) {
    const Rect &rect = display.rect, &uv = display.uv;
    const Vec3 at = bone * Vec3(rect.x + rect.width * corner.x, rect.y + rect.height * corner.y, 1);
    vertices_.push_back({.position = plane.origin + plane.x * at.x + plane.y * at.y,
                         .uv = {uv.x + uv.width * corner.x, uv.y + uv.height * corner.y},
                         .color = packed,
                         .over = over});
  }
  for (std::uint32_t next = first + 2; next < vertices_.size(); ++next)
    indices_.insert(indices_.end(), {first, next - 1, next});
}

}  // namespace engine
