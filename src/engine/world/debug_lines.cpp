/*
 * Turns a line into two triangles: its ends are projected to pixels, moved apart there, and taken
 * back to the world at their own depths.
 */
#include "engine/world/debug_lines.h"
#include "engine/world/render_queue.h"

namespace engine {

void addDebugLine(RenderQueue& queue, Vec3 from, Vec3 to, Color color) {
  const View& view = queue.view();
  const Vec3 a = view.toPixel(from), b = view.toPixel(to);
  // Ends on the same pixel have no direction to normalize.
  if (a.z <= 0 || b.z <= 0 || Vec2(a) == Vec2(b)) return;

  constexpr float width = 2;  // pixels
  // Perpendicular to the line: from (0, 0) to (10, 0) it is (0, 1), one pixel to each side.
  const Vec2 aside = glm::normalize(Vec2(a.y - b.y, b.x - a.x)) * (width / 2);
  const auto corner = [&](Vec3 end, Vec2 shift) {
    return Vertex{.position = view.toWorld(Vec2(end) + shift, end.z), .color = packColor(color)};
  };
  const Vertex corners[] = {corner(a, -aside), corner(b, -aside), corner(b, aside), corner(a, aside)};
  static constexpr std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
  queue.add(WorldLayer::Air, view.position, {}, corners, triangles);
}

}  // namespace engine
