#include "engine/core/type_name.h"

#include <cxxabi.h>

#include <cstdlib>

namespace engine {

std::string typeName(const std::type_info& type) {
  char* const readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
  std::string name = readable ? readable : type.name();
  std::free(readable);
  return name;
}

}  // namespace engine
