// A scratch mesh in world space. Code that draws effects keeps one and refills it for each item, so that its
// memory is allocated only once.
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

  std::uint32_t add(Vec3 position, Vec2 uv, std::uint32_t color) {
    vertices.push_back({.position = position, .uv = uv, .color = color});
    return static_cast<std::uint32_t>(vertices.size() - 1);
  }
  void addTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
  // The corners are given in order around the quad.
  void addQuad(std::array<std::uint32_t, 4> corners) {
    addTriangle(corners[0], corners[1], corners[2]);
    addTriangle(corners[0], corners[2], corners[3]);
  }
};

// Projects an object's axis onto the ground and keeps its length, so that ground decals stay flat however their
// object is tilted.
inline Vec3 projectToGround(Vec3 axis) { return normalized(Vec3(axis.x, 0, axis.z)) * glm::length(axis); }

}  // namespace engine
