// The name of a type as code writes it, with its namespaces. typeid alone names an int "i".
#pragma once

#include <string>
#include <typeinfo>

namespace engine {

std::string typeName(const std::type_info& type);

}  // namespace engine
