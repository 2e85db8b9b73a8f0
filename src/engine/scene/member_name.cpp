#include "engine/scene/member_name.h"

namespace engine {

// Parses from the end, because object names may contain dots and colons, but component and member names may not.
MemberName MemberName::parse(std::string_view text) {
  const std::size_t dot = text.rfind('.');
  if (dot == std::string_view::npos) return {};
  const std::string_view owner = text.substr(0, dot), member = text.substr(dot + 1);
  const std::size_t colon = owner.rfind(':');
  if (colon == std::string_view::npos) return {owner, {}, member};
  const std::string_view component = owner.substr(colon + 1);
  if (component.empty()) return {};
  return {owner.substr(0, colon), component, member};
}

}  // namespace engine
