// Detects whether the current context uses a software renderer instead of a GPU. They need different tuning.
#pragma once

#include <epoxy/gl.h>

#include <string_view>

namespace engine {

inline bool isSoftwareRenderer() {
  const auto* renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return renderer && std::string_view(renderer).starts_with("llvmpipe");
}

}  // namespace engine
