/*
 * Reads and writes the two effect values as JSON and evaluates a colour ramp. The constants at the
 * end bundle each reader with its writer into a field type. Both readers build their result in a
 * local and assign it only after everything has been read, so a refused value leaves the field as
 * it was.
 */
#include "engine/particles/ranges.h"
#include "engine/data/field_kinds.h"

namespace engine {

Color ColorRamp::at(float time) const {
  if (keys_.empty()) return {};
  // Finds the first key later than `time`, so the divisor below can't be 0. With keys at 0 and
  // 0.5, time 0.125 gives 0.125 / 0.5, a quarter of the way to the second colour. Outside the
  // keys, the nearest end colour holds.
  const auto next = std::ranges::upper_bound(keys_, time, {}, &Key::time);
  if (next == keys_.begin()) return next->color;
  if (next == keys_.end()) return keys_.back().color;
  const Key& last = *std::prev(next);
  return mix(last.color, next->color, (time - last.time) / (next->time - last.time));
}

namespace {

bool readRange(Range& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  if (from.isList()) {
    if (!mustHaveCount(2, from, field, findings)) return false;
    Range read;
    if (!fieldType<float>().read(&read.min, from[0], rule, field, findings)) return false;
    if (!fieldType<float>().read(&read.max, from[1], rule, field, findings)) return false;
    value = read;
    return true;
  }
  float number = 0;
  if (!from.isNumber()) return refuse(from, fieldType<Range>(), field, findings);
  if (!fieldType<float>().read(&number, from, rule, field, findings)) return false;
  value = {number, number};
  return true;
}

// A single number comes out as a pair, 3 as [3, 3], which readRange() turns into the same range.
void writeRange(const Range& value, JsonWriter& to) { to.beginList().value(value.min).value(value.max).endList(); }

bool readRamp(ColorRamp& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  std::vector<ColorRamp::Key> keys;
  // A lone colour becomes one key at time 0, which at() returns for any time.
  if (!from.isList()) {
    if (!fieldType<Color>().read(&keys.emplace_back().color, from, rule, field, findings)) return false;
    value = ColorRamp(std::move(keys));
    return true;
  }
  Findings::Inside inside(findings, field);
  for (Value entry : from) {
    ++inside.entry;
    if (!entry.isList() || entry.size() != 2) return refuse(entry, fieldType<ColorRamp>(), {}, findings);
    ColorRamp::Key& key = keys.emplace_back();
    if (!fieldType<float>().read(&key.time, entry[0], {.min = 0, .max = 1}, {}, findings)) return false;
    if (!fieldType<Color>().read(&key.color, entry[1], {}, {}, findings)) return false;
    // Equal times are refused too, since at() needs a rising order.
    if (keys.size() > 1 && key.time <= keys[keys.size() - 2].time) {
      findings.add(entry, {}, "keys must follow each other in time");
      return false;
    }
  }
  value = ColorRamp(std::move(keys));
  return true;
}

void writeRamp(const ColorRamp& value, JsonWriter& to) {
  to.beginList();
  for (const ColorRamp::Key& key : value.keys()) {
    to.beginList().value(key.time);
    fieldType<Color>().write(&key.color, to);
    to.endList();
  }
  to.endList();
}

}  // namespace

constinit const FieldType FieldKind<Range>::type = plainType<Range, readRange, writeRange>("number or [min, max]");
constinit const FieldType FieldKind<ColorRamp>::type =
    plainType<ColorRamp, readRamp, writeRamp>("colour or list of [fraction of the lifetime, colour]");

}  // namespace engine
