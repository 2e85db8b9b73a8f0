// An animation clip: tracks that drive component fields with curves, and events that call operations. Clips belong
// to templates; a ClipPlayer plays them.
//
//   {"name": "Open", "length": 0.3,
//    "tracks": [{"target": "Frame:Element.scale", "curves": [[[0, 0.8], [0.3, 1]], [[0, 0.8], [0.3, 1]]]},
//               {"target": "Frame.active", "curves": [[[0, 1]]]}],
//    "events": [{"at": 0.3, "call": "PlaySound", "text": "ui_open"}]}
#pragma once

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/curve.h"
#include "engine/scene/component_type.h"

namespace engine {

struct ClipTrack {
  std::string target;         // "path:Component.field" or "path.active", from the ClipPlayer's object
  std::vector<Curve> curves;  // one for each number in the field
  static const Fields& fields();
};

struct ClipEvent : CallValue {
  float at = 0;
  std::string call;  // an operation of any component on the ClipPlayer's object
  static const Fields& fields();
};

struct Clip {
  std::string name;
  float length = 0;
  bool loop = false;  // ignored if the clip has no length
  std::vector<ClipTrack> tracks = {};
  std::vector<ClipEvent> events = {};  // ClipList sorts them by time
  static const Fields& fields();
};

// The clips of one ClipPlayer. The list is immutable, because all copies of a template share it.
class ClipList {
 public:
  ClipList() = default;
  ClipList(std::vector<Clip> clips);
  ClipList(std::initializer_list<Clip> clips) : ClipList(std::vector<Clip>(clips)) {}

  const Clip* find(std::string_view name) const;  // null if missing
  const Clip* begin() const { return clips_ ? clips_->data() : nullptr; }
  const Clip* end() const { return begin() + size(); }
  std::size_t size() const { return clips_ ? clips_->size() : 0; }
  const Clip& operator[](std::size_t index) const { return (*clips_)[index]; }
  friend bool operator==(const ClipList&, const ClipList&) = default;  // compares identity

 private:
  std::shared_ptr<const std::vector<Clip>> clips_;
};

// A target or an operation that the template lacks is a finding.
template <>
struct FieldKind<ClipList> {
  static const FieldType type;
};

}  // namespace engine
