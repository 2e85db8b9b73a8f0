// The components of this module that templates can use.
#pragma once

namespace engine {

class ComponentTypes;

void addClipTypes(ComponentTypes& types);

}  // namespace engine
