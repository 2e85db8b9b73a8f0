#include "engine/draw/mipmaps.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/draw/bitmap.h"
#include "engine/draw/driver.h"

namespace engine {
namespace {

// LOD biases against blur between two mip levels. A software renderer uses the nearest level; a GPU blends two.
constexpr float sharper = 0.25f, sharperMix = 0.5f;

// Returns the triangle's level of detail as a GPU computes it: from the larger of the texel distances covered by
// one screen pixel to the right and one upwards.
float levelOfDetail(const Vec3 (&corners)[3], const Vec2 (&texels)[3]) {
  const Vec2 a = Vec2(corners[1] - corners[0]), b = Vec2(corners[2] - corners[0]);
  const Vec2 s = texels[1] - texels[0], t = texels[2] - texels[0];
  const float area = a.x * b.y - a.y * b.x;
  const Vec2 toTheRight = (s * b.y - t * a.y) / area, upwards = (t * a.x - s * b.x) / area;
  return std::log2(std::max(glm::dot(toTheRight, toTheRight), glm::dot(upwards, upwards))) / 2;
}

}  // namespace

std::optional<int> mipLevelFor(const DrawList& list, const DrawList::Batch& batch, Vec2 screen) {
  const Mat4& camera = list.cameras()[static_cast<std::size_t>(batch.camera)];
  const Vec2 size(batch.state.texture->width, batch.state.texture->height);
  const auto indices = list.indices().subspan(batch.firstIndex, batch.indexCount);
  // A sample of a few triangles is enough.
  constexpr std::uint32_t sampleCount = 12;
  const std::uint32_t step = (batch.indexCount / 3 + sampleCount - 1) / sampleCount * 3;
  float least = std::numeric_limits<float>::max(), most = std::numeric_limits<float>::lowest();
  for (std::uint32_t first = 0; first < batch.indexCount; first += step) {
    Vec3 corners[3];
    Vec2 texels[3];
    for (std::uint32_t i = 0; i < 3; ++i) {
      const Vertex& vertex = list.vertices()[indices[first + i]];
      const Vec4 seen = camera * Vec4(vertex.position, 1);
      if (seen.w <= 0) return std::nullopt;
      corners[i] = Vec3(Vec2(seen) / seen.w * screen / 2.0f, 0);
      texels[i] = vertex.uv * size;
    }
    const float needed = levelOfDetail(corners, texels);
    if (!std::isfinite(needed)) continue;  // seen edge-on
    least = std::min(least, needed);
    most = std::max(most, needed);
  }
  if (least > most) return std::nullopt;
  // A ground plane spans more than one level, and an error of half a level is not visible.
  constexpr float tolerance = 0.85f;
  const float level = std::max(std::round((least + most) / 2 - sharper), 0.0f);
  const bool isTooSharp = most - sharper > level + tolerance;
  const bool isTooSoft = level > 0 && least - sharper < level - tolerance;
  if (isTooSharp || isTooSoft) return std::nullopt;
  return static_cast<int>(level);
}

Mipmaps::Mipmaps() {
  if (!isSoftwareRenderer()) return;
  glGenSamplers(static_cast<GLsizei>(samplers_.size()), samplers_.data());
  for (std::size_t level = 0; level < samplers_.size(); ++level) {
    const GLuint sampler = samplers_[level];
    // Where no mip level comes into question, the driver needn't even look for it.
    glSamplerParameteri(sampler, GL_TEXTURE_MIN_FILTER, level == 0 ? GL_LINEAR : GL_LINEAR_MIPMAP_NEAREST);
    glSamplerParameteri(sampler, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glSamplerParameteri(sampler, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    const float limit = static_cast<float>(level) + 0.125f;
    for (const GLenum end : {GL_TEXTURE_MIN_LOD, GL_TEXTURE_MAX_LOD}) glSamplerParameterf(sampler, end, limit);
  }
}

Mipmaps::~Mipmaps() { glDeleteSamplers(static_cast<GLsizei>(samplers_.size()), samplers_.data()); }

void Mipmaps::setUpTexture() {
  const bool isSoftware = isSoftwareRenderer();
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                  isSoftware ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR);
  glTexParameterf(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, isSoftware ? -sharper : -sharperMix);
}

void Mipmaps::use(std::optional<int> level) {
  const bool isKnown = level && *level < static_cast<int>(samplers_.size());
  const GLuint sampler = isKnown ? samplers_[static_cast<std::size_t>(*level)] : 0;
  if (sampler == used_) return;
  glBindSampler(0, sampler);
  used_ = sampler;
}

}  // namespace engine
