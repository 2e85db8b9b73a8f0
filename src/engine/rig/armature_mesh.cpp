/*
 * Builds a triangle mesh of an armature in its current pose. Each slot's shown sprite is cut to an
 * outline, moved by its bone's transform and placed on a plane in 3D. Every public build function
 * first clears the previous mesh and then adds pieces slot by slot, so one object holds one result
 * at a time and must be rebuilt when the pose changes. Lights and contours reuse the same pieces
 * as silhouettes in a single colour.
 */
#include "engine/rig/armature_mesh.h"

#include <algorithm>

#include "engine/rig/armature.h"

namespace engine {
namespace {

std::uint32_t overlayOf(const Armature& armature) {
  Color tint = armature.tint;
  // Even a full tint lets the sprites show through, and it weakens quickly as it fades. Otherwise a rig that is
  // hit again and again would be a pale, unrecognisable silhouette.
  constexpr float fullCover = 0.36f;
  // Squaring makes the tint fade quickly: an amount of 1 gives 0.36 of the tint's alpha, and 0.5
  // only 0.09.
  tint.a *= armature.tintAmount * armature.tintAmount * fullCover;
  return packColor(tint);
}

// Moves the corners of an outline away from its middle, so that its bounds grow by `growth` on each side.
// All are fractions of the sprite's rectangle.
class Swelling {
 public:
  Swelling(std::span<const Vec2> corners, Vec2 growth) {
    // Starts with reversed bounds. Corners are fractions from 0 to 1, so the first one already
    // corrects both.
    Vec2 least(1), most(0);
    for (const Vec2 corner : corners) least = glm::min(least, corner), most = glm::max(most, corner);
    middle_ = (least + most) / 2.0f;
    // For an extent of 0.5 and a growth of 0.05 the factor is 0.2, and a corner 0.25 from the
    // middle moves by 0.05. The lower limit avoids a division by zero for flat outlines. Without
    // growth the corners stay in place.
    factor_ = 2.0f * growth / glm::max(most - least, 0.01f);
  }
  Vec2 operator()(Vec2 corner) const { return corner + (corner - middle_) * factor_; }

 private:
  Vec2 middle_, factor_;
};

}  // namespace

void ArmatureMesh::build(const Armature& armature, const RigPlane& plane, const EdgeLight& light) {
  vertices_.clear();
  indices_.clear();
  // An invisible armature leaves an empty mesh, without its edge lights too.
  if (armature.base.a <= 0) return;
  // The edge lights are behind the body, so they are added first.
  for (const EdgeLight::Side& side : {light.moon, light.lamp})
    if (side.color.a > 0) addSilhouette(armature, plane, side.color, side.shift);
  const std::uint32_t over = overlayOf(armature);
  for (std::size_t slot = 0; slot < armature.data().slots.size(); ++slot)
    addPiece(armature, slot, &ArmatureData::Display::outline, plane, armature.base, over);
}

// Like build(), but without edge lights, and the given overlay replaces the armature's own tint.
void ArmatureMesh::buildDulled(const Armature& armature, const RigPlane& plane, Color overlay, float opacity) {
  vertices_.clear();
  indices_.clear();
  Color color = armature.base;
  color.a *= opacity;
  if (color.a <= 0) return;
  for (std::size_t slot = 0; slot < armature.data().slots.size(); ++slot)
    addPiece(armature, slot, &ArmatureData::Display::outline, plane, color, packColor(overlay));
}

void ArmatureMesh::buildGhost(const Armature& armature, const RigPlane& plane, float opacity) {
  vertices_.clear();
  indices_.clear();
  Color color = armature.base;
  color.a *= opacity;
  const std::uint32_t over = overlayOf(armature);
  // Runs from the front slot to the back one, the reverse of the other functions. The decrement
  // inside the condition lets the unsigned index end at 0 without wrapping.
  for (std::size_t slot = armature.data().slots.size(); slot-- > 0;)
    addPiece(armature, slot, &ArmatureData::Display::body, plane, color, over);
}

// Adds three silhouettes, shifted in directions 120 degrees apart. For a width of 10 each is
// shifted by 6 and swollen by 5.5, so the contour reaches about 11.5 along those directions.
void ArmatureMesh::buildContour(const Armature& armature, const RigPlane& plane, Color color, float width) {
  vertices_.clear();
  indices_.clear();
  // Shifted copies alone would fray at thin parts, and swollen pieces alone would miss hollow edges.
  for (const Vec2 direction : {Vec2(0, 1), Vec2(0.866f, -0.5f), Vec2(-0.866f, -0.5f)})
    addSilhouette(armature, plane, color, direction * width * 0.6f, width * 0.55f);
}

// One swollen silhouette instead of three, so it needs a third of the pieces of buildContour().
void ArmatureMesh::buildRoughContour(const Armature& armature, const RigPlane& plane, Color color, float width) {
  vertices_.clear();
  indices_.clear();
  addSilhouette(armature, plane, color, {0, 0}, width);
}

void ArmatureMesh::addSilhouette(const Armature& armature, RigPlane plane, Color color, Vec2 shift, float growth) {
  // `plane` is a copy, so the shift doesn't reach the caller's plane.
  plane.origin += plane.right * shift.x + plane.up * shift.y;
  // An overlay with full alpha replaces the sprite's colours. The opacity goes into the vertex
  // colour instead, where it is multiplied with the armature's own.
  const std::uint32_t over = packColor({color.r, color.g, color.b, 1});
  for (std::size_t slot = 0; slot < armature.data().slots.size(); ++slot)
    addPiece(armature, slot, &ArmatureData::Display::body, plane, {1, 1, 1, color.a * armature.base.a}, over,
             growth);
}

void ArmatureMesh::addPiece(const Armature& armature, std::size_t slot, Outline ArmatureData::Display::*shape,
                            const RigPlane& plane, Color color, std::uint32_t over, float growth) {
  const int shown = armature.shownDisplay(slot);
  color.a *= armature.alpha(slot);
  // Must come before the lookup below, because an empty slot has the display -1.
  if (shown < 0 || armature.alpha(slot) <= 0) return;
  const ArmatureData& data = armature.data();
  const ArmatureData::Display& display = data.displays[static_cast<std::size_t>(shown)];
  const glm::mat3& bone = armature.transform(data.slots[slot].bone);
  const std::uint32_t packed = packColor(color);
  // Earlier pieces are already in the list, so this piece's indices start here.
  const auto first = static_cast<std::uint32_t>(vertices_.size());
  const Rect &rect = display.rect, &uv = display.uv;
  // Measures a side of the sprite in lengths of `plane.right`, the unit of `growth`. At least 1,
  // so that a sprite squashed to nothing doesn't cause a division by zero.
  const auto pixelsAlong = [&](Vec3 side) {
    return std::max(glm::length(plane.x * side.x + plane.y * side.y) / glm::length(plane.right), 1.0f);
  };
  const auto corners = (display.*shape).corners();
  // The first two columns of the transform are the bone's axes including scale. A side 100 long
  // with a growth of 5 gives a fraction of 0.05.
  const Swelling swollen(corners,
                         growth / Vec2(pixelsAlong(bone[0] * rect.width), pixelsAlong(bone[1] * rect.height)));
  for (const Vec2 corner : corners) {
    // Only the position is swollen. The texture coordinates keep the original corner, so the image
    // stretches with its outline instead of reaching into neighbouring sprites on the page.
    const Vec2 place = swollen(corner);
    const Vec3 at = bone * Vec3(rect.x + rect.width * place.x, rect.y + rect.height * place.y, 1);
    vertices_.push_back({.position = plane.origin + plane.x * at.x + plane.y * at.y,
                         .uv = {uv.x + uv.width * corner.x, uv.y + uv.height * corner.y},
                         .color = packed,
                         .over = over});
  }
  // A fan around the first corner: four corners give the triangles 0, 1, 2 and 0, 2, 3, counted
  // from `first`. This relies on a convex outline. Fewer than three corners give no triangle.
  for (std::uint32_t next = first + 2; next < vertices_.size(); ++next)
    indices_.insert(indices_.end(), {first, next - 1, next});
}

}  // namespace engine
