#include "engine/draw/mipmaps.h"

#include <cmath>
#include <limits>

#include "engine/draw/driver.h"

namespace engine {
namespace {

// Pictures between two sizes would look soft. The processor takes the nearest copy alone; a card mixes two.
constexpr float sharper = 0.25f, sharperMix = 0.5f;

// How many times the picture must be halved for the triangle, as a graphics card counts it: by the longer of the
// ways in the picture that belong to a step to the right and a step upwards on the screen.
float halvings(const Vec3 (&corners)[3], const Vec2 (&texels)[3]) {
  const Vec2 a = Vec2(corners[1] - corners[0]), b = Vec2(corners[2] - corners[0]);
  const Vec2 s = texels[1] - texels[0], t = texels[2] - texels[0];
  const float area = a.x * b.y - a.y * b.x;
  const Vec2 toTheRight = (s * b.y - t * a.y) / area, upwards = (t * a.x - s * b.x) / area;
  return std::log2(std::max(glm::dot(toTheRight, toTheRight), glm::dot(upwards, upwards))) / 2;
}

}  // namespace

std::optional<int> copyFor(const DrawList& list, const DrawList::Batch& batch, Vec2 screen) {
  const Mat4& camera = list.cameras()[static_cast<std::size_t>(batch.camera)];
  const Vec2 size(batch.state.picture->width, batch.state.picture->height);
  const auto indices = list.indices().subspan(batch.firstIndex, batch.indexCount);
  // A few triangles tell it for all.
  constexpr std::uint32_t asked = 12;
  const std::uint32_t step = (batch.indexCount / 3 + asked - 1) / asked * 3;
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
    const float needed = halvings(corners, texels);
    if (!std::isfinite(needed)) continue;  // seen from its edge
    least = std::min(least, needed);
    most = std::max(most, needed);
  }
  if (least > most) return std::nullopt;
  // A floor runs over more than one step, and half a step too many isn't seen.
  constexpr float tolerance = 0.85f;
  const float copy = std::max(std::round((least + most) / 2 - sharper), 0.0f);
  const bool isTooSharp = most - sharper > copy + tolerance;
  const bool isTooSoft = copy > 0 && least - sharper < copy - tolerance;
  if (isTooSharp || isTooSoft) return std::nullopt;
  return static_cast<int>(copy);
}

Mipmaps::Mipmaps() {
  if (!isDrawnByProcessor()) return;
  glGenSamplers(static_cast<GLsizei>(samplers_.size()), samplers_.data());
  for (std::size_t copy = 0; copy < samplers_.size(); ++copy) {
    const GLuint sampler = samplers_[copy];
    glSamplerParameteri(sampler, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    glSamplerParameteri(sampler, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glSamplerParameteri(sampler, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    for (const GLenum end : {GL_TEXTURE_MIN_LOD, GL_TEXTURE_MAX_LOD})
      glSamplerParameterf(sampler, end, static_cast<float>(copy));
  }
}

Mipmaps::~Mipmaps() { glDeleteSamplers(static_cast<GLsizei>(samplers_.size()), samplers_.data()); }

void Mipmaps::setUpTexture() {
  const bool isProcessor = isDrawnByProcessor();
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                  isProcessor ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR);
  glTexParameterf(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, isProcessor ? -sharper : -sharperMix);
}

void Mipmaps::choose(const DrawList& list, const DrawList::Batch& batch, Vec2 screen) {
  const Bitmap* picture = batch.state.picture;
  std::optional<int> copy;
  if (samplers_[0] && picture && picture->rowVersions.empty()) copy = copyFor(list, batch, screen);
  const bool isKnown = copy && *copy < static_cast<int>(samplers_.size());
  const GLuint sampler = isKnown ? samplers_[static_cast<std::size_t>(*copy)] : 0;
  if (sampler == used_) return;
  glBindSampler(0, sampler);
  used_ = sampler;
}

}  // namespace engine
