/*
 * Describes clips as data and reads them from templates. The fields() tables tell the generic
 * reader and writer which members exist; readClips() lets that reader fill plain vectors first,
 * then checks targets and operations against the template's scope while the JSON is still at hand.
 * Only then do the clips move into a ClipList, which sorts events by time and shares the result
 * between its copies.
 */
#include "engine/clips/clip.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/data/field_kinds.h"
#include "engine/data/fields.h"
#include "engine/scene/member_name.h"
#include "engine/scene/name_scope.h"

namespace engine {

const Fields& ClipTrack::fields() {
  static const Fields list = Fields::of<ClipTrack>({
      {"target", &ClipTrack::target, "path:Component.field or path.active, from the ClipPlayer's object"},
      {"curves", &ClipTrack::curves, "one for each number in the field"},
  });
  return list;
}

const Fields& ClipEvent::fields() {
  static const Fields list = Fields::of<ClipEvent>(
      CallValue::fields(), {{"at", &ClipEvent::at, "seconds from the start", {.min = 0}},
                            {"call", &ClipEvent::call, "an operation of a component on the ClipPlayer's object"}});
  return list;
}

const Fields& Clip::fields() {
  static const Fields list = Fields::of<Clip>({
      {"name", &Clip::name, "the name to play it by"},
      {"length", &Clip::length, "in seconds", {.min = 0}},
      {"loop", &Clip::loop, "whether it restarts at its end"},
      {"tracks", &Clip::tracks, "the fields that it animates"},
      {"events", &Clip::events, "the operations that it calls, and when"},
  });
  return list;
}

// --- the list

static std::vector<Clip> inOrder(std::vector<Clip> clips) {
  // Stable, so events with the same time keep the order in which they were written. ClipPlayer
  // steps through events by index and searches them by time, so it needs them sorted.
  for (Clip& clip : clips) std::ranges::stable_sort(clip.events, {}, &ClipEvent::at);
  return clips;
}

ClipList::ClipList(std::vector<Clip> clips)
    : clips_(std::make_shared<const std::vector<Clip>>(inOrder(std::move(clips)))) {}

const Clip* ClipList::find(std::string_view name) const {
  // An empty list has null for both begin() and end(), so the search finds nothing. With duplicate
  // names the first clip wins.
  const Clip* found = std::find_if(begin(), end(), [&](const Clip& clip) { return clip.name == name; });
  return found == end() ? nullptr : found;
}

// --- as a field

namespace {

// Returns the error of a track, whose path starts at the ClipPlayer's object, or an empty string.
std::string faultOf(const ClipTrack& track, Value, Findings& findings) {
  const NameScope& scope = *findings.scope;
  const MemberName name = MemberName::parse(track.target);
  const int object = scope.object(scope.self(), name.path);
  if (name.member.empty()) return fmt::format("\"{}\" is no path:Component.field", track.target);
  if (object < 0) return fmt::format("there is no object \"{}\" below this one", name.path);
  // The active flag takes one curve; a component field needs as many as its type has floats. One
  // curve for a field of two floats ends in the fault "needs 2 curves".
  std::size_t numbers = 1;
  if (!name.component.empty()) {
    const int component = scope.component(object, name.component);
    if (component < 0) return fmt::format("\"{}\" has no component {}", name.path, name.component);
    const Fields* fields = scope.typeOf(object, component).fields;
    const Field* field = fields ? fields->find(name.member) : nullptr;
    if (!field) return fmt::format("{} has no field {}", name.component, name.member);
    if (field->type->floats == 0) return fmt::format("{} can't be animated", name.member);
    numbers = static_cast<std::size_t>(field->type->floats);
  } else if (name.member != "active") {
    return fmt::format("an object has no {}", name.member);
  }
  return track.curves.size() == numbers ? "" : fmt::format("{} needs {} curves", track.target, numbers);
}

std::string faultOf(const ClipEvent& event, Value from, Findings& findings) {
  // The first component that knows the operation decides, even if a later one has it too.
  for (const TemplateNode::Part& part : findings.scope->components(findings.scope->self()))
    if (const Operation* operation = part.type->operation(event.call)) {
      operation->addReferences(event, from, findings);
      return {};
    }
  return fmt::format("no component of this object has an operation {}", event.call);
}

template <class Entry>
void check(const std::vector<Entry>& entries, Value from, std::string_view field, Findings& findings) {
  if (entries.size() != from.size()) return;  // reading failed, which is already reported
  std::size_t index = 0;
  for (Value value : from)
    if (std::string fault = faultOf(entries[index++], value, findings); !fault.empty())
      findings.add(value, field, std::move(fault));
}

bool readClips(ClipList& value, Value from, const FieldRule&, std::string_view field, Findings& findings) {
  std::vector<Clip> clips;
  if (!fieldType<std::vector<Clip>>().read(&clips, from, {}, field, findings)) return false;
  Findings::Inside inside(findings, field);
  for (Value clip : from) {
    const Clip& read = clips[static_cast<std::size_t>(++inside.entry)];
    // Without a scope there are no objects to look names up in, so targets and operations go
    // unchecked.
    if (!findings.scope) continue;
    check(read.tracks, clip["tracks"], "tracks", findings);
    check(read.events, clip["events"], "events", findings);
  }
  // The conversion sorts the events, so it must come after the checks, which pair events with JSON
  // entries by position. A bad target is only a finding: the clips are kept and the read still
  // succeeds.
  value = std::move(clips);
  return true;
}

void writeClips(const ClipList& value, JsonWriter& to) {
  to.beginList();
  for (const Clip& clip : value) fieldType<Clip>().write(&clip, to);
  to.endList();
}

}  // namespace

// constinit has it built at compile time, so static initializers elsewhere can use it in any
// order.
constinit const FieldType FieldKind<ClipList>::type = [] {
  FieldType list = plainType<ClipList, readClips, writeClips>("list of clips");
  list.record = &recordType<Clip>;
  return list;
}();

}  // namespace engine
