/*
 * Defines the JSON format of armature files as tables that bind each name to a struct member, with
 * a help text and, where needed, a range or a required flag. Reading a file walks these tables
 * from the root down to the keys. Keys are short lists instead of objects, so they have their own
 * reader and writer, which are registered as field types for numbers and for names. Each table is
 * built on first use and then shared.
 */
#include "engine/rig/armature_file.h"

#include <array>

#include "engine/data/fields.h"

namespace engine {
namespace {

using F = ArmatureFile;

// Must have the order of the enum Interpolation, because positions are cast to it when reading and
// back when writing.
constexpr std::array<std::string_view, 3> interpolations{"smooth", "line", "hold"};

// Reads [time, value] or [time, value, interpolation].
template <class T>
bool readKey(F::Key<T>& key, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  // A missing third entry counts as "smooth": [0.8, 3] finds position 0 here.
  const auto interpolation = std::ranges::find(interpolations, from[2].text(interpolations[0]));
  // Checked before anything is stored, so a list of the wrong size or with an unknown
  // interpolation leaves the key as it was.
  if (!from.isList() || from.size() < 2 || from.size() > 3 || interpolation == interpolations.end())
    return refuse(from, fieldType<F::Key<T>>(), field, findings);
  key.interpolation = static_cast<F::Interpolation>(interpolation - interpolations.begin());
  // The field's own rule applies to the value only. An alpha key at 1.6 seconds is therefore valid
  // although alpha ends at 1. If the time is refused, the value isn't read.
  return fieldType<float>().read(&key.time, from[0], {.min = 0}, field, findings) &&
         fieldType<T>().read(&key.value, from[1], rule, field, findings);
}

// Always writes all three entries: [0.8, 3] comes back as [0.8, 3, "smooth"], which readKey()
// accepts.
template <class T>
void writeKey(const F::Key<T>& key, JsonWriter& to) {
  to.beginList()
      .value(key.time)
      .value(key.value)
      .value(interpolations[static_cast<std::size_t>(key.interpolation)])
      .endList();
}

}  // namespace

// Initialised at compile time, so the types are ready whatever the order in which other static
// objects are set up.
constinit const FieldType FieldKind<F::Key<float>>::type =
    plainType<F::Key<float>, readKey<float>, writeKey<float>>("key [time, number]");
// Serves the display switches of slots and the events of animations.
constinit const FieldType FieldKind<F::Key<std::string>>::type =
    plainType<F::Key<std::string>, readKey<std::string>, writeKey<std::string>>("key [time, name]");

// The table can't check that a parent is listed earlier; the Builder does so when it resolves the
// names.
const Fields& F::Bone::fields() {
  static const Fields list = Fields::of<Bone>(
      {{"name", &Bone::name, "the name that slots, animations and hit boxes use", {.required = true}},
       {"parent", &Bone::parent, "a bone that is listed earlier"},
       {"at", &Bone::at, "position relative to the parent"},
       {"turn", &Bone::turn, "degrees, counterclockwise"},
       {"scale", &Bone::scale, "relative to the parent"}});
  return list;
}

// The bone is required, but the display is not: an empty name is a valid, empty slot and isn't
// reported.
const Fields& F::Slot::fields() {
  static const Fields list =
      Fields::of<Slot>({{"name", &Slot::name, "the name that animations use", {.required = true}},
                        {"bone", &Slot::bone, "the bone it is attached to", {.required = true}},
                        {"display", &Slot::display, "the initial display; empty for none"}});
  return list;
}

// The minimum for `pixels` matters because the Builder divides by it. The pivot has no range, so a
// joint may lie outside its sprite.
const Fields& F::Display::fields() {
  static const Fields list = Fields::of<Display>(
      {{"name", &Display::name, "the name by which a slot shows it", {.required = true}},
       {"rect", &Display::rect, "its place in the texture: left, top, width, height", {.min = 0}},
       {"pivot", &Display::pivot, "the joint, from the upper left corner"},
       {"pixels", &Display::pixels, "pixels per unit of length", {.min = 0.01}}});
  return list;
}

// No ranges are set: turns may exceed 360 degrees, and a negative scale factor mirrors.
const Fields& F::BoneKeys::fields() {
  static const Fields list =
      Fields::of<BoneKeys>({{"turn", &BoneKeys::turn, "degrees, added to the rest pose"},
                            {"x", &BoneKeys::x, "added to the rest pose's x"},
                            {"y", &BoneKeys::y, "added to the rest pose's y"},
                            {"sx", &BoneKeys::sx, "multiplies the rest pose's scale along x"},
                            {"sy", &BoneKeys::sy, "multiplies the rest pose's scale along y"}});
  return list;
}

const Fields& F::SlotKeys::fields() {
  static const Fields list =
      Fields::of<SlotKeys>({{"alpha", &SlotKeys::alpha, "the slot's opacity", {.min = 0, .max = 1}},
                            {"display", &SlotKeys::display, "the display that the slot shows from that time on"}});
  return list;
}

// The minimum length keeps the period of a loop above zero. Events are read as keys, so [0.2,
// "swing"] becomes a time and a value.
const Fields& F::Animation::fields() {
  static const Fields list = Fields::of<Animation>({
      {"name", &Animation::name, "the name to play it by", {.required = true}},
      {"length", &Animation::length, "seconds", {.min = 0.001, .max = 600, .required = true}},
      {"loop", &Animation::loop, "whether it loops"},
      {"hit", &Animation::hit, "seconds until the attack hits"},
      {"speed", &Animation::speed, "the speed at which the feet don't slide, in world units per second"},
      {"bones", &Animation::bones, "keys by the bone's name"},
      {"slots", &Animation::slots, "keys by the slot's name"},
      {"events", &Animation::events, "named moments that code can listen to"},
  });
  return list;
}

// The order of two lists carries meaning: bones must follow their parents, and slots are drawn as
// listed.
const Fields& F::fields() {
  static const Fields list =
      Fields::of<F>({{"page", &F::page, "the texture with all sprites"},
                     {"bones", &F::bones, "the skeleton; a parent comes before its children"},
                     {"slots", &F::slots, "the places for sprites, in drawing order, back to front"},
                     {"displays", &F::displays, "the sprites that slots can show"},
                     {"animations", &F::animations,
                      "keyframe animations; a third entry in a key is \"smooth\", \"line\" or \"hold\""}});
  return list;
}

}  // namespace engine
