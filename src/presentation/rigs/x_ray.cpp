#include "presentation/rigs/x_ray.h"

#include <algorithm>
#include <limits>

#include "engine/data/fields.h"
#include "engine/rig/armature.h"
#include "engine/world/screen_box.h"

namespace game {
namespace {

constexpr float contourWidth = 7;  // in pixels of a screen 1080 wide
constexpr engine::Color contourInk{0.02f, 0.05f, 0.08f, 0.9f};

// Returns how far a figure counts as overlapping any of the others, from 0 to 1.
float overlapped(const XRayPass::Figure& figure, std::span<const XRayPass::Figure> others,
                 const engine::RenderQueue& queue) {
  const engine::Rect own = queue.bulkOf(figure.piece);
  float most = 0;
  for (const XRayPass::Figure& other : others) {
    const engine::Rect bulk = queue.bulkOf(other.piece);
    most = std::max({most, engine::coveredFraction(own, bulk), engine::coveredFraction(bulk, own)});
  }
  return glm::smoothstep(0.04f, 0.16f, most);
}

// Returns how far a figure counts as standing in a pile, from 0 to 1. That takes two others, or more.
float piledUp(const XRayPass::Figure& figure, std::span<const XRayPass::Figure> all,
              const engine::RenderQueue& queue) {
  float others = 0;
  for (const XRayPass::Figure& other : all)
    if (&other != &figure) others += overlapped(figure, {&other, 1}, queue);
  return glm::smoothstep(1.0f, 2.0f, others);
}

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
  const float margin = contourWidth * view.screen.x / 1080 + 1;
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
      {"contour", &XRay::contour, "the colour of its contour while it is covered"},
      {"hiddenFrom", &XRay::hiddenFrom, "the covered fraction from which it shows through", {.min = 0, .max = 1}},
      {"opacity", &XRay::opacity, "with which it shows through what hides it", {.min = 0, .max = 1}},
      {"overScenery", &XRay::overScenery, "its opacity over props and effects; for heroes", {.min = 0, .max = 1}},
  });
  return list;
}

void XRayPass::add(const Figure& figure) { figures_.push_back(figure); }

void XRayPass::draw(engine::RenderQueue& queue) {
  const auto distanceOf = [&](const Figure& figure) { return queue.view().distanceOf(figure.plane.origin); };
  std::ranges::sort(figures_, std::greater(), distanceOf);
  for (Figure& figure : figures_) figure.covered = queue.coverOf(figure.piece);

  // Where nothing covers a figure, its ghost falls on the same colours. These ghosts come before those of hidden
  // figures, and give way to a figure in front, which they would blur.
  const std::span<const Figure> all = figures_;
  for (std::size_t i = 0; i < all.size(); ++i) {
    if (all[i].look.overScenery <= 0) continue;
    const float opacity = all[i].look.overScenery * (1 - overlapped(all[i], all.subspan(i + 1), queue));
    if (opacity > 0) drawGhost(all[i], opacity, queue);
  }
  for (std::size_t i = 0; i < all.size(); ++i) {
    drawContour(all[i], overlapped(all[i], all.first(i), queue), queue);
    drawHidden(all[i], queue);
  }
  for (const Figure& figure : all)
    if (figure.look.overScenery > 0)
      showThrough(figure, figure.look.overScenery, piledUp(figure, all, queue), queue);
  figures_.clear();
}

// The contour lies just behind its figure, so whatever covers the figure covers it too.
void XRayPass::drawContour(const Figure& figure, float inFront, engine::RenderQueue& queue) {
  const float covered = glm::smoothstep(0.2f, 0.35f, figure.covered), strength = std::max(covered, inFront);
  if (strength <= 0) return;
  engine::Color color = engine::mix(contourInk, figure.look.contour, covered / strength);
  color.a *= strength;
  mesh_.buildContour(*figure.armature, figure.plane, color, contourWidth);
  queue.add(engine::WorldLayer::Upright, figure.plane.origin + queue.view().forward() * 0.001f,
            {.texture = figure.armature->data().page.get()}, mesh_.vertices(), mesh_.indices());
}

void XRayPass::drawHidden(const Figure& figure, engine::RenderQueue& queue) {
  const float hidden = glm::smoothstep(figure.look.hiddenFrom, figure.look.hiddenFrom + 0.15f, figure.covered);
  showThrough(figure, figure.look.opacity, hidden, queue);
}

void XRayPass::showThrough(const Figure& figure, float opacity, float strength, engine::RenderQueue& queue) {
  if (strength <= 0) return;
  drawGhost(figure, opacity * strength, queue);
  engine::Color color = figure.look.contour;
  color.a *= strength;
  mesh_.buildContour(*figure.armature, figure.plane, color, contourWidth * 0.7f);
  submit(figure, engine::Stencil::Unmarked, queue);
}

void XRayPass::drawGhost(const Figure& figure, float opacity, engine::RenderQueue& queue) {
  mesh_.buildGhost(*figure.armature, figure.plane, opacity);
  clearMarks(mesh_.vertices(), queue);
  submit(figure, engine::Stencil::Mark, queue);
}

// What lies at the camera's position is drawn last, in the order of the calls.
void XRayPass::submit(const Figure& figure, engine::Stencil stencil, engine::RenderQueue& queue) const {
  queue.add(engine::WorldLayer::Air, queue.view().position,
            {.texture = figure.armature->data().page.get(), .stencil = stencil}, mesh_.vertices(),
            mesh_.indices());
}

}  // namespace game
