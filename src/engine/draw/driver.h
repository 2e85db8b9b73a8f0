// Who draws in the current context: a graphics card, or the processor in its place. What is quick differs.
#pragma once

#include <epoxy/gl.h>

#include <string_view>

namespace engine {

inline bool isDrawnByProcessor() {
  const auto* renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return renderer && std::string_view(renderer).starts_with("llvmpipe");
}

}  // namespace engine
