// How a curve is written in content:
//   [[0, 1], [0.5, 2]]                keys of [time, value] with straight lines between them
//   [[0, 1, 0, 0], [0.5, 2, 0, 0]]    keys of [time, value, slopeIn, slopeOut]; both forms may be mixed
//   {"constant": 1}, {"linear": [0, 1]}
// Two keys at the same time make a step.
#include <algorithm>
#include <cmath>

#include "engine/core/curve.h"
#include "engine/data/field_kinds.h"

namespace engine {
namespace {

struct WrittenKey {
  Curve::Key key;
  bool straight = false;
};

// The rule applies to the value of a key, not to its time or slopes.
bool readKey(WrittenKey& written, Value from, const FieldRule& rule, Findings& findings) {
  if (!from.isList() || (from.size() != 2 && from.size() != 4))
    return refuse(from, fieldType<Curve>(), {}, findings);
  Curve::Key& key = written.key;
  float* const parts[] = {&key.time, &key.value, &key.slopeIn, &key.slopeOut};
  std::size_t part = 0;
  for (Value number : from) {
    if (!fieldType<float>().read(parts[part], number, part == 1 ? rule : FieldRule{}, {}, findings)) return false;
    ++part;
  }
  written.straight = from.size() == 2;
  return true;
}

float slopeBetween(const Curve::Key& a, const Curve::Key& b) {
  const float slope = (b.value - a.value) / (b.time - a.time);
  return std::isfinite(slope) ? slope : 0;  // a step has no finite slope
}

bool readKeys(Curve& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  Findings::Inside inside(findings, field);
  std::vector<WrittenKey> written;
  for (Value entry : from) {
    ++inside.entry;
    if (!readKey(written.emplace_back(), entry, rule, findings)) return false;
    if (written.size() > 1 && written.back().key.time < written[written.size() - 2].key.time) {
      findings.add(entry, {}, "keys must follow each other in time");
      return false;
    }
  }
  std::vector<Curve::Key> keys;
  for (std::size_t i = 0; i < written.size(); ++i) {
    Curve::Key key = written[i].key;
    if (written[i].straight && i > 0) key.slopeIn = slopeBetween(written[i - 1].key, key);
    if (written[i].straight && i + 1 < written.size()) key.slopeOut = slopeBetween(key, written[i + 1].key);
    keys.push_back(key);
  }
  value = Curve(std::move(keys));
  return true;
}

bool readCurve(Curve& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  if (from.isList()) return readKeys(value, from, rule, field, findings);
  if (const Value constant = from["constant"]; constant && from.size() == 1) {
    float height = 0;
    if (!fieldType<float>().read(&height, constant, rule, field, findings)) return false;
    value = Curve::constant(height);
    return true;
  }
  if (const Value linear = from["linear"]; linear && from.size() == 1) {
    Vec2 ends{};
    if (!fieldType<Vec2>().read(&ends, linear, rule, field, findings)) return false;
    value = Curve::linear(ends.x, ends.y);
    return true;
  }
  return refuse(from, fieldType<Curve>(), field, findings);
}

void writeCurve(const Curve& value, JsonWriter& to) {
  to.beginList();
  for (const Curve::Key& key : value.keys())
    to.beginList().value(key.time).value(key.value).value(key.slopeIn).value(key.slopeOut).endList();
  to.endList();
}

struct SameCurve {
  bool operator()(const Curve& a, const Curve& b) const {
    return std::ranges::equal(a.keys(), b.keys(), [](const Curve::Key& x, const Curve::Key& y) {
      return x.time == y.time && x.value == y.value && x.slopeIn == y.slopeIn && x.slopeOut == y.slopeOut;
    });
  }
};

}  // namespace

constinit const FieldType FieldKind<Curve>::type =
    plainType<Curve, readCurve, writeCurve, SameCurve>("curve [[time, value], ...]");

}  // namespace engine
