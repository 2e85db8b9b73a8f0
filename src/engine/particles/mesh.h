// Triangles in the making, in world space. Whoever draws effects keeps one and fills it anew for each thing, so
// that its memory is allocated once.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "engine/draw/draw_list.h"

namespace engine {

struct Mesh {
  std::vector<Vertex> vertices;
  std::vector<std::uint32_t> indices;

  void clear() { vertices.clear(), indices.clear(); }

  std::uint32_t add(Vec3 place, Vec2 uv, std::uint32_t color) {
    vertices.push_back({.position = place, .uv = uv, .color = color});
    return static_cast<std::uint32_t>(vertices.size() - 1);
  }
  void addTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
  // The corners one after the other, all round.
  void addQuad(std::array<std::uint32_t, 4> corners) {
    addTriangle(corners[0], corners[1], corners[2]);
    addTriangle(corners[0], corners[2], corners[3]);
  }
};

// An axis of an object laid on the floor, as long as it was: what marks the floor lies there, however its object
// leans.
inline Vec3 laidDown(Vec3 axis) { return normalized(Vec3(axis.x, 0, axis.z)) * glm::length(axis); }

}  // namespace engine
