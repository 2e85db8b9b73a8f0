/*
 * Renders into an offscreen framebuffer and stretches the result over the viewport. begin()
 * creates the GL objects on first use and stores the size that show() reads, so the order is
 * begin(), end(), show().
 */
#include "engine/draw/small_world.h"

#include <algorithm>

namespace engine {
namespace {

constexpr float crowded = 8e6f;      // in pixels: eight cores fill them in 8 ms
constexpr int stayingSmallFor = 60;  // frames, because a world that changes to and fro would flicker
constexpr float smallScale = 0.75f;

}  // namespace

SmallWorld::~SmallWorld() {
  glDeleteFramebuffers(1, &target_);
  glDeleteRenderbuffers(1, &color_);
  glDeleteRenderbuffers(1, &stencil_);
}

bool SmallWorld::isNeededFor(float filledPixels) {
  // One frame above the limit sets 60; quieter frames count down first, so 59 of them stay small
  // and the 60th doesn't.
  framesLeft_ = filledPixels > crowded ? stayingSmallFor : std::max(0, framesLeft_ - 1);
  return framesLeft_ > 0;
}

PixelRect SmallWorld::begin(PixelRect viewport) {
  const auto shrunk = [](int length) {
    // Rounds down, so 1366 becomes 1024. At least 1, since an empty attachment makes the
    // framebuffer incomplete.
    return std::max(1, static_cast<int>(static_cast<float>(length) * smallScale));
  };
  const PixelRect size{0, 0, shrunk(viewport.width), shrunk(viewport.height)};
  if (!target_) {
    glGenFramebuffers(1, &target_);
    glGenRenderbuffers(1, &color_);
    glGenRenderbuffers(1, &stencil_);
  }
  glBindFramebuffer(GL_FRAMEBUFFER, target_);
  if (size != size_) {
    size_ = size;
    glBindRenderbuffer(GL_RENDERBUFFER, color_);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, size.width, size.height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, color_);
    glBindRenderbuffer(GL_RENDERBUFFER, stencil_);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, size.width, size.height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil_);
  }
  return size;
}

void SmallWorld::end() { glBindFramebuffer(GL_FRAMEBUFFER, 0); }

void SmallWorld::show(PixelRect viewport) const {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, target_);
  // Writes to the draw framebuffer that end() restored, clipped by the scissor test if enabled. GL
  // permits linear filtering only for colour, so stencil stays behind.
  glBlitFramebuffer(0, 0, size_.width, size_.height, viewport.left, viewport.bottom,
                    viewport.left + viewport.width, viewport.bottom + viewport.height, GL_COLOR_BUFFER_BIT,
                    GL_LINEAR);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
}

}  // namespace engine
