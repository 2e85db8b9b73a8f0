// How content names a field or an operation of a component: "Frame/Title:Text.color" is the color of the first
// Text on the object "Frame/Title", and ":Text.color" the one on the object where the path starts. Without a
// component it is a property of the object itself: "Frame.active".
#pragma once

#include <string_view>

namespace engine {

struct MemberName {
  std::string_view path;
  std::string_view component;
  std::string_view member;  // empty if the text could not be parsed

  static MemberName parse(std::string_view text);
};

}  // namespace engine
