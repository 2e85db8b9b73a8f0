#include "presentation/rigs/x_ray.h"

#include <algorithm>
#include <limits>

#include "engine/data/fields.h"
#include "engine/rig/armature.h"
#include "engine/world/screen_box.h"

namespace game {
namespace {

// In pixels of a screen 1080 wide.
constexpr float gapWidth = 10, contourWidth = 7;
constexpr float heroContourWidth = 11, heroGapWidth = 19;
constexpr engine::Color gapInk{0.02f, 0.05f, 0.08f, 1};
constexpr float depthStep = 0.001f;  // enough to decide the order of two pieces

// Returns how far two figures count as touching, from 0 to 1. Limbs and blades reach well beyond a bulk.
float touching(engine::Rect a, engine::Rect b) {
  const engine::Vec2 reach(a.width + b.width, a.height + b.height);
  if (reach.x <= 0 || reach.y <= 0) return 0;
  const engine::Vec2 apart = 2.0f * glm::abs(a.center() - b.center()) / reach;  // 1 where the bulks meet
  return 1 - glm::smoothstep(1.25f, 1.45f, std::max(apart.x, apart.y));
}

float touchingAny(const XRayPass::Figure& figure, std::span<const XRayPass::Figure> others) {
  float most = 0;
  for (const XRayPass::Figure& other : others) most = std::max(most, touching(figure.bulk, other.bulk));
  return most;
}

// Other figures have their place in the queue.
bool isOverAll(const XRayPass::Figure& figure) { return figure.piece == engine::RenderQueue::PieceId::None; }

// Clears the stencil marks under these vertices and under the contour around them.
void clearMarks(std::span<const engine::Vertex> vertices, engine::RenderQueue& queue) {
  if (vertices.empty()) return;
  const engine::View& view = queue.view();
  const engine::Mat4 camera = view.matrix();
  engine::Vec2 least(std::numeric_limits<float>::max()), most = -least;
  for (const engine::Vertex& vertex : vertices) {
    const engine::Vec4 seen = camera * engine::Vec4(vertex.position, 1);
    const engine::Vec2 pixel = (engine::Vec2(seen) / seen.w + 1.0f) / 2.0f * view.screen;
    least = glm::min(least, pixel), most = glm::max(most, pixel);
  }
  const float margin = 2 * contourWidth * view.screen.x / 1080 + 1;
  least -= margin, most += margin;
  const float distance = view.distanceOf(vertices.front().position);
  const auto corner = [&](float x, float y) {
    return engine::Vertex{.position = view.toWorld({x, y}, distance), .color = 0};
  };
  const engine::Vertex corners[] = {corner(least.x, least.y), corner(most.x, least.y), corner(most.x, most.y),
                                    corner(least.x, most.y)};
  static constexpr std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
  queue.add(engine::WorldLayer::Air, view.position, {.stencil = engine::Stencil::Clear}, corners, triangles);
}

}  // namespace

const engine::Fields& XRay::fields() {
  static const engine::Fields list = engine::Fields::of<XRay>({
      {"contour", &XRay::contour, "the colour of its contour while it is hidden"},
      {"hiddenFrom", &XRay::hiddenFrom, "the covered fraction from which it shows through", {.min = 0, .max = 1}},
      {"opacity", &XRay::opacity, "with which it shows through what hides it", {.min = 0, .max = 1}},
      {"isHero", &XRay::isHero,
       "it always has its contour, stands in a ring of that colour, and nothing hides it"},
  });
  return list;
}

void XRayPass::add(const Figure& figure) { figures_.push_back(figure); }

engine::Vec3 XRayPass::behindFigures(engine::Vec3 at, engine::Rect bulk, const engine::RenderQueue& queue) const {
  const engine::View& view = queue.view();
  for (const Figure& figure : figures_)
    if (view.distanceOf(figure.sortedAt) >= view.distanceOf(at) && touching(bulk, figure.bulk) > 0)
      at = figure.sortedAt + view.forward() * (2 * depthStep);
  return at;
}

void XRayPass::draw(engine::RenderQueue& queue) {
  const auto distanceOf = [&](const Figure& figure) { return queue.view().distanceOf(figure.sortedAt); };
  std::ranges::sort(figures_, std::greater(), distanceOf);
  const std::span<const Figure> all = figures_;

  for (const Figure& figure : all) {
    if (isOverAll(figure)) continue;
    const float from = figure.look.hiddenFrom;
    const float hidden = glm::smoothstep(from, from + 0.15f, queue.coverOf(figure.piece));
    if (hidden > 0) drawHidden(figure, hidden, queue);
  }
  // The gaps and a giant's contours come after that, because they would count as cover.
  for (std::size_t i = 0; i < all.size(); ++i)
    if (!all[i].look.isHero) drawGap(all[i], all[i].isOnWarning ? 1 : touchingAny(all[i], all.first(i)), queue);
  for (const Figure& figure : all)
    if (figure.look.isHero) drawHero(figure, queue);
}

// The gap lies just behind its figure, so whatever covers the figure covers it too.
void XRayPass::drawGap(const Figure& figure, float strength, engine::RenderQueue& queue) {
  if (strength <= 0) return;
  mesh_.buildRoughContour(*figure.armature, figure.plane, gapInk, gapWidth * strength);
  queue.add(engine::WorldLayer::Upright, figure.sortedAt + queue.view().forward() * depthStep,
            {.texture = figure.armature->data().page.get()}, mesh_.vertices(), mesh_.indices());
}

void XRayPass::drawHidden(const Figure& figure, float hidden, engine::RenderQueue& queue) {
  mesh_.buildGhost(*figure.armature, figure.plane, figure.look.opacity * hidden);
  clearMarks(mesh_.vertices(), queue);
  submit(figure, engine::Stencil::Mark, queue);
  engine::Color color = figure.look.contour;
  color.a *= hidden;
  mesh_.buildContour(*figure.armature, figure.plane, color, contourWidth);
  submit(figure, engine::Stencil::Unmarked, queue);
}

// The dark line around the light one parts it from glows and blades, which are as light. Who is over all is sorted
// as if he stood behind the camera, even farther than the rims of warnings, so he is drawn last.
void XRayPass::drawHero(const Figure& figure, engine::RenderQueue& queue) {
  const engine::Vec3 forward = queue.view().forward();
  const auto submit = [&] {
    const engine::DrawState state{.texture = figure.armature->data().page.get()};
    if (isOverAll(figure))
      queue.add(engine::WorldLayer::Air, queue.view().position - 2.0f * forward, state, mesh_.vertices(),
                mesh_.indices());
    else
      queue.add(engine::WorldLayer::Upright, figure.sortedAt + forward * depthStep, state, mesh_.vertices(),
                mesh_.indices());
  };
  mesh_.buildRoughContour(*figure.armature, figure.plane, gapInk, heroGapWidth);
  submit();
  mesh_.buildRoughContour(*figure.armature, figure.plane, figure.look.contour, heroContourWidth);
  submit();
  if (!isOverAll(figure)) return;
  mesh_.build(*figure.armature, figure.plane, {.moon = {.color = {0, 0, 0, 0}}, .lamp = {.color = {0, 0, 0, 0}}});
  submit();
}

// What lies at the camera's position is drawn last, in the order of the calls.
void XRayPass::submit(const Figure& figure, engine::Stencil stencil, engine::RenderQueue& queue) const {
  queue.add(engine::WorldLayer::Air, queue.view().position,
            {.texture = figure.armature->data().page.get(), .stencil = stencil}, mesh_.vertices(),
            mesh_.indices());
}

}  // namespace game
