// Debug drawing in the world: lines, shapes and texts that show gameplay geometry to a developer. Whoever draws
// sets the colour and then calls what it needs, in every frame. Lines have the same width at any distance, and
// texts the same size. Everything shows through the world, except what is filled flat on the ground.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/draw/draw_list.h"

namespace engine {

class Fonts;
class RenderQueue;

class Gizmos {
 public:
  Gizmos(RenderQueue& queue, Fonts& fonts) : queue_(queue), fonts_(fonts) {}

  Color color;  // of all that follows

  void line(Vec3 from, Vec3 to);
  void outline(std::span<const Vec3> corners);  // closes the polygon
  void fill(std::span<const Vec3> corners);     // a convex polygon on the ground
  void box(Vec3 center, Vec3 size);             // solid; its edges are parallel to the world's axes
  void sphere(Vec3 center, float radius);
  void text(Vec3 at, std::string_view text, float pixels = 22);  // centred on `at`

 private:
  std::uint32_t add(Vec3 position, float brightness = 1);  // returns the vertex's index
  void addFace(const Vec3 (&corners)[4], float brightness);
  void show(bool isOnGround = false);  // passes the collected triangles on

  RenderQueue& queue_;
  Fonts& fonts_;
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
};

}  // namespace engine
