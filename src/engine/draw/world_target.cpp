#include "engine/draw/world_target.h"

#include <algorithm>

namespace engine {
namespace {

constexpr int stayingSmallFor = 60;  // frames, because a world that changes to and fro would flicker

constexpr float scales[] = {1, 0.75f, 0.65f};  // of the world, one for each image

// The image for a frame that fills so many pixels. Eight cores fill eight million in 8 ms.
std::size_t imageNeededFor(float filledPixels) {
  return filledPixels > 9.5e6f ? 2 : filledPixels > 7.5e6f ? 1 : 0;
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
  glGenRenderbuffers(1, &stencil_);
  for (Image& image : images_) {
    glGenFramebuffers(1, &image.target);
    glGenTextures(1, &image.color);
    glBindTexture(GL_TEXTURE_2D, image.color);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
      glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
      glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
  }
}

WorldTarget::~WorldTarget() {
  for (const Image& image : images_) {
    glDeleteFramebuffers(1, &image.target);
    glDeleteTextures(1, &image.color);
  }
  glDeleteRenderbuffers(1, &stencil_);
}

void WorldTarget::chooseImage(float filledPixels) {
  const std::size_t needed = imageNeededFor(filledPixels);
  if (needed >= used_) framesLeft_ = stayingSmallFor;
  if (needed >= used_ || --framesLeft_ == 0) used_ = needed;
}

void WorldTarget::resize(PixelRect viewport) {
  viewport_ = viewport;
  glBindRenderbuffer(GL_RENDERBUFFER, stencil_);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, viewport.width, viewport.height);
  for (std::size_t i = 0; i < (isSoftware_ ? images_.size() : 1); ++i) {
    const auto scaled = [&](int length) {
      return std::max(1, static_cast<int>(static_cast<float>(length) * scales[i]));
    };
    Image& image = images_[i];
    image.size = {0, 0, scaled(viewport.width), scaled(viewport.height)};
    glBindTexture(GL_TEXTURE_2D, image.color);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, image.size.width, image.size.height, 0, GL_BGRA, GL_UNSIGNED_BYTE,
                 nullptr);
    glBindFramebuffer(GL_FRAMEBUFFER, image.target);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, image.color, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil_);
  }
}

PixelRect WorldTarget::begin(PixelRect viewport, float filledPixels) {
  if (viewport.width != viewport_.width || viewport.height != viewport_.height) resize(viewport);
  if (isSoftware_) chooseImage(filledPixels);
  glBindFramebuffer(GL_FRAMEBUFFER, images_[used_].target);
  return images_[used_].size;
}

void WorldTarget::end() { glBindFramebuffer(GL_FRAMEBUFFER, 0); }

void WorldTarget::show(PixelRect viewport) const {
  glViewport(viewport.left, viewport.bottom, viewport.width, viewport.height);
  glDisable(GL_BLEND);
  glDisable(GL_STENCIL_TEST);
  shader_.use();
  glBindTexture(GL_TEXTURE_2D, images_[used_].color);
  glDrawArrays(GL_TRIANGLE_FAN, 0, 4);
  glEnable(GL_BLEND);
}

}  // namespace engine
