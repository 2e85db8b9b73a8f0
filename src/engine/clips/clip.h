// An animation of fields over time, as data: tracks that drive numbers of components by curves, and events that
// call operations. Clips belong to templates; a ClipPlayer plays them.
//
//   {"name": "Open", "length": 0.3,
//    "tracks": [{"target": "Frame:Element.scale", "curves": [[[0, 0.8], [0.3, 1]], [[0, 0.8], [0.3, 1]]]},
//               {"target": "Frame.active", "curves": [[[0, 1]]]}],
//    "events": [{"at": 0.3, "call": "PlaySound", "text": "ui_open"}]}
#pragma once

#include <string>
#include <vector>

#include "engine/core/curve.h"
#include "engine/data/fields.h"
#include "engine/scene/component_type.h"

namespace engine {

struct ClipTrack {
  std::string target;          // "path:Component.field", or "path.active"; the path starts at the player's object
  std::vector<Curve> curves;   // one for each number in the field
  static const Fields& fields();
};

struct ClipEvent {
  float at = 0;
  std::string call;  // an operation of any component on the player's object
  int number = 0;
  float fraction = 0;
  std::string text;
  static const Fields& fields();
};

struct Clip {
  std::string name;
  float length = 0;
  bool loop = false;
  std::vector<ClipTrack> tracks;
  std::vector<ClipEvent> events;  // ascending in time
  static const Fields& fields();
};

}  // namespace engine
