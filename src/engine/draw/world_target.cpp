#include "engine/draw/world_target.h"

#include <algorithm>

namespace engine {
namespace {

constexpr int stayingSmallFor = 60;  // frames, because a world that changes to and fro would flicker

// The scale of the world in a frame that fills so many pixels. Eight cores fill eight million in 8 ms.
float scaleNeededFor(float filledPixels) {
  return filledPixels > 9.5e6f ? 0.65f : filledPixels > 7.5e6f ? 0.75f : 1;
}

// A software renderer has a fast path for a rectangle with an unblended texture. The fragment shader must do
// nothing else, and the texture must have the window's order of colours. Sprites don't have it, because that path
// draws a tinted texture in wrong colours.
constexpr const char* showVertexText = R"(#version 330 core
out vec2 texCoord;
void main() {
  texCoord = vec2(gl_VertexID == 1 || gl_VertexID == 2, gl_VertexID >= 2);
  gl_Position = vec4(texCoord * 2.0 - 1.0, 0.0, 1.0);
})";
constexpr const char* showFragmentText = R"(#version 330 core
in vec2 texCoord;
uniform sampler2D image;
out vec4 result;
void main() { result = texture(image, texCoord); })";

}  // namespace

WorldTarget::WorldTarget() : shader_(showVertexText, showFragmentText) {
  glGenFramebuffers(1, &target_);
  glGenTextures(1, &color_);
  glGenRenderbuffers(1, &stencil_);
  glBindTexture(GL_TEXTURE_2D, color_);
  for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
    glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
  for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
}

WorldTarget::~WorldTarget() {
  glDeleteFramebuffers(1, &target_);
  glDeleteTextures(1, &color_);
  glDeleteRenderbuffers(1, &stencil_);
}

void WorldTarget::chooseScale(float filledPixels) {
  const float needed = scaleNeededFor(filledPixels);
  if (needed <= scale_) framesLeft_ = stayingSmallFor;
  if (needed <= scale_ || --framesLeft_ == 0) scale_ = needed;
}

void WorldTarget::resize(PixelRect size) {
  size_ = size;
  glBindTexture(GL_TEXTURE_2D, color_);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, size.width, size.height, 0, GL_BGRA, GL_UNSIGNED_BYTE, nullptr);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, color_, 0);
  glBindRenderbuffer(GL_RENDERBUFFER, stencil_);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, size.width, size.height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil_);
}

PixelRect WorldTarget::begin(PixelRect viewport, float filledPixels) {
  if (isSoftware_) chooseScale(filledPixels);
  const auto scaled = [&](int length) {
    return std::max(1, static_cast<int>(static_cast<float>(length) * scale_));
  };
  const PixelRect size{0, 0, scaled(viewport.width), scaled(viewport.height)};
  glBindFramebuffer(GL_FRAMEBUFFER, target_);
  if (size != size_) resize(size);
  return size;
}

void WorldTarget::end() { glBindFramebuffer(GL_FRAMEBUFFER, 0); }

void WorldTarget::show(PixelRect viewport) const {
  glViewport(viewport.left, viewport.bottom, viewport.width, viewport.height);
  glDisable(GL_BLEND);
  glDisable(GL_STENCIL_TEST);
  shader_.use();
  glBindTexture(GL_TEXTURE_2D, color_);
  glDrawArrays(GL_TRIANGLE_FAN, 0, 4);
  glEnable(GL_BLEND);
}

}  // namespace engine
