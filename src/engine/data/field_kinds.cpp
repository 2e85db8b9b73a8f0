/*
 * Defines how the basic field types are read from content, written back and compared, and binds
 * these functions into constant FieldType objects. A reader checks the kind of the value first,
 * then its range, and assigns the field only if everything fits; otherwise it adds a finding and
 * returns false, so the field keeps what it had. Composite readers build on the simple ones: a
 * rotation is read as a vector, and a vector as a list of floats. The helpers at the end word the
 * findings and translate enum names, and the templates in the header use them too.
 */
#include "engine/data/field_kinds.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>

namespace engine {
namespace {

std::string describe(Value value) {
  switch (value.kind()) {
    case Value::Kind::Null:
      return "nothing";
    case Value::Kind::Bool:
      return value.boolean() ? "true" : "false";
    case Value::Kind::Number:
      // Whole numbers are printed through integer(), which keeps digits that a double would round
      // away.
      return value.integer() ? fmt::format("{}", *value.integer()) : fmt::format("{}", value.number());
    case Value::Kind::Text:
      return fmt::format("\"{}\"", value.text());
    case Value::Kind::List:
      return "a list";
    case Value::Kind::Record:
      return "a record";
  }
  return {};
}

// Both bounds are inclusive, and the default infinite bounds accept every number. With a maximum
// of 1, the number 1.5 gives "1.5 is above 1".
bool checkRange(const FieldRule& rule, double number, Value from, std::string_view field, Findings& findings) {
  if (number < rule.min) findings.add(from, field, fmt::format("{} is below {}", number, rule.min));
  if (number > rule.max) findings.add(from, field, fmt::format("{} is above {}", number, rule.max));
  return number >= rule.min && number <= rule.max;
}

// Numbers without a name are gaps in the enum.
bool isChoice(long long number, const FieldType& type) {
  // The bounds must be tested before the name is looked up. They also reject the index one past
  // the end, which readChoice() produces for an unknown name.
  return number >= 0 && number < std::ssize(type.choices) &&
         !type.choices[static_cast<std::size_t>(number)].empty();
}

// --- booleans and numbers

// Accepts true and false, and also 1 and 0.
bool readBool(bool& value, Value from, const FieldRule&, std::string_view field, Findings& findings) {
  const std::optional<long long> number = from.integer();
  // For anything but a whole number the optional is empty, which compares unequal to both 0 and 1,
  // so texts, lists and null are refused here.
  if (from.kind() != Value::Kind::Bool && number != 0 && number != 1)
    return refuse(from, fieldType<bool>(), field, findings);
  // The fallback applies only to numbers; a real boolean returns its own value.
  value = from.boolean(number == 1);
  return true;
}

template <class Integer>
bool readInteger(Integer& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  const std::optional<long long> number = from.integer();
  // The same content can fit one type and not another: 3000000000 is refused for an int and
  // accepted for a long long. 2.0 counts as an integer, 2.5 does not.
  if (!number || !std::in_range<Integer>(*number)) return refuse(from, fieldType<Integer>(), field, findings);
  if (!checkRange(rule, static_cast<double>(*number), from, field, findings)) return false;
  value = static_cast<Integer>(*number);
  if (!rule.refersTo.empty() && value != 0 && value != -1)
    findings.addReference(from, field, rule.refersTo, fmt::format("{}", value));
  return true;
}

template <class Real>
bool readReal(Real& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  const double number = from.number();
  // A number beyond the type's largest value is refused before the cast below could be undefined:
  // 1e39 is too large for a float but fits a double. The kind is tested as well, because number()
  // gives 0 for other kinds.
  if (!from.isNumber() || std::abs(number) > std::numeric_limits<Real>::max())
    return refuse(from, fieldType<Real>(), field, findings);
  if (!checkRange(rule, number, from, field, findings)) return false;
  value = static_cast<Real>(number);
  return true;
}

template <class T>
void writeValue(const T& value, JsonWriter& to) {
  to.value(value);
}

// --- strings

bool readText(std::string& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  if (!from.isText()) return refuse(from, fieldType<std::string>(), field, findings);
  value = from.text();
  if (!rule.refersTo.empty() && !value.empty()) findings.addReference(from, field, rule.refersTo, value);
  return true;
}

// --- vectors, rotations and colours: lists of numbers

bool readFloats(std::span<float> values, Value from, const FieldRule& rule, std::string_view field,
                Findings& findings) {
  // The exact count also guards the indexing below, since a longer list would write past the end
  // of the span.
  if (!mustHaveCount(static_cast<int>(values.size()), from, field, findings)) return false;
  bool fits = true;
  // Puts the field name and index in front of findings from the entries, which is why the entries
  // are read with an empty field name. The index starts at -1 and is incremented before each
  // entry.
  Findings::Inside inside(findings, field);
  for (Value child : from) {
    ++inside.entry;
    // `&=` does not short-circuit, so every bad entry is reported and not just the first.
    fits &= readReal(values[static_cast<std::size_t>(inside.entry)], child, rule, {}, findings);
  }
  return fits;
}

void writeFloats(std::span<const float> values, JsonWriter& to) {
  to.beginList();
  for (float value : values) to.value(value);
  to.endList();
}

template <class V>
bool readVector(V& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  if (!from.isList()) return refuse(from, fieldType<V>(), field, findings);
  // Read into a temporary, so that a list with one bad entry does not leave the field half
  // changed.
  V read;
  if (!readFloats({&read[0], static_cast<std::size_t>(V::length())}, from, rule, field, findings)) return false;
  value = read;
  return true;
}

template <class V>
void writeVector(const V& value, JsonWriter& to) {
  writeFloats({&value[0], static_cast<std::size_t>(V::length())}, to);
}

// Euler angles in degrees: [pitch, yaw, roll].
bool readRotation(Quat& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  // The range rule therefore applies to each angle in degrees, as the author wrote it, and not to
  // the quaternion's components.
  Vec3 euler;
  if (!readVector(euler, from, rule, field, findings)) return false;
  value = rotationFromEuler(euler);
  return true;
}

void writeRotation(const Quat& value, JsonWriter& to) { writeVector(eulerFromRotation(value), to); }

// Compares with a tolerance, because Euler angles lose precision, and because q and -q are the same rotation.
struct SameRotation {
  // For unit quaternions the dot product is the cosine of half the angle between them, so this
  // tolerance lets rotations up to about 0.16 degrees apart count as equal. The absolute value
  // covers the opposite sign.
  bool operator()(const Quat& a, const Quat& b) const { return std::abs(glm::dot(a, b)) > 1 - 1e-6f; }
};

std::optional<Color> colorFromText(std::string_view text) {
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
  Color color;
  float* const parts[] = {&color.r, &color.g, &color.b, &color.a};
  // Steps over the '#' and then by two digits, so i = 1, 3, 5, 7 selects parts 0 to 3. "80" gives
  // 8 * 16 + 0 = 128, and 128 / 255 is about 0.5. With six digits the alpha keeps its initial
  // value.
  for (std::size_t i = 1; i < text.size(); i += 2) {
    int part = 0;
    for (char c : text.substr(i, 2)) {
      // Adding 32 turns an ASCII capital into its small letter, so both cases are accepted.
      const std::size_t digit = std::string_view("0123456789abcdef").find(c >= 'A' && c <= 'F' ? c + 32 : c);
      if (digit == std::string_view::npos) return std::nullopt;
      part = part * 16 + static_cast<int>(digit);
    }
    *parts[i / 2] = static_cast<float>(part) / 255;
  }
  return color;
}

// "#RRGGBB", "#RRGGBBAA", [r, g, b] or [r, g, b, a] with each channel 0..1.
bool readColor(Color& value, Value from, const FieldRule& rule, std::string_view field, Findings& findings) {
  if (from.isList()) {
    // Alpha is preset to 1 for lists of three entries, which fill only the first three parts.
    Vec4 parts{0, 0, 0, 1};
    // Any length other than 3 is checked against 4, so a list of two reports "needs 4 entries, has
    // 2".
    if (!readFloats({&parts[0], from.size() == 3 ? 3u : 4u}, from, rule, field, findings)) return false;
    value = {parts[0], parts[1], parts[2], parts[3]};
    return true;
  }
  // text() is empty for values that are not text, and an empty text is no colour, so numbers and
  // null are refused by the same path.
  const std::optional<Color> color = colorFromText(from.text());
  if (!color) return refuse(from, fieldType<Color>(), field, findings);
  value = *color;
  return true;
}

// Always writes four numbers, so alpha survives and channels are not rounded to steps of 1/255.
void writeColor(const Color& value, JsonWriter& to) {
  const float parts[] = {value.r, value.g, value.b, value.a};
  writeFloats(parts, to);
}

}  // namespace

// With constinit these objects are initialised at compile time, so static initialisers in other
// source files can use them whatever order they run in.
constinit const FieldType FieldKind<bool>::type = plainType<bool, readBool, writeValue<bool>>("true or false");
constinit const FieldType FieldKind<int>::type = plainType<int, readInteger<int>, writeValue<int>>("integer");
constinit const FieldType FieldKind<long long>::type =
    plainType<long long, readInteger<long long>, writeValue<long long>>("integer");
constinit const FieldType FieldKind<float>::type =
    plainType<float, readReal<float>, writeValue<float>>("number", 1);
constinit const FieldType FieldKind<double>::type =
    plainType<double, readReal<double>, writeValue<double>>("number");
constinit const FieldType FieldKind<std::string>::type =
    plainType<std::string, readText, writeValue<std::string>>("text");
constinit const FieldType FieldKind<Vec2>::type =
    plainType<Vec2, readVector<Vec2>, writeVector<Vec2>>("list [x, y]", 2);
constinit const FieldType FieldKind<Vec3>::type =
    plainType<Vec3, readVector<Vec3>, writeVector<Vec3>>("list [x, y, z]", 3);
constinit const FieldType FieldKind<Vec4>::type =
    plainType<Vec4, readVector<Vec4>, writeVector<Vec4>>("list [x, y, z, w]", 4);
// Replaces the default exact comparison with the tolerant one. The float count stays 0, so clips
// cannot animate a rotation field.
constinit const FieldType FieldKind<Quat>::type =
    plainType<Quat, readRotation, writeRotation, SameRotation>("rotation in degrees [pitch, yaw, roll]");
constinit const FieldType FieldKind<Color>::type =
    plainType<Color, readColor, writeColor>("colour \"#RRGGBB\", \"#RRGGBBAA\" or [r, g, b, a]", 4);

// --- helpers for all readers

bool refuse(Value from, const FieldType& type, std::string_view field, Findings& findings) {
  // Reading true into an int, for example, gives "needs integer, has true".
  findings.add(from, field, fmt::format("needs {}, has {}", describe(type), describe(from)));
  return false;
}

bool mustBe(Value::Kind kind, Value from, const FieldType& type, std::string_view field, Findings& findings) {
  return from.kind() == kind || refuse(from, type, field, findings);
}

bool mustHaveCount(int count, Value list, std::string_view field, Findings& findings) {
  // The negative case must come first, because -1 cast to size_t would be a huge count.
  if (count < 0 || list.size() == static_cast<std::size_t>(count)) return true;
  findings.add(list, field, fmt::format("needs {} entries, has {}", count, list.size()));
  return false;
}

int readChoice(Value from, const FieldType& type, std::string_view field, Findings& findings) {
  const std::optional<long long> number = from.integer();
  // Without a match, find() gives the end, so the index equals the number of names and is refused
  // below. For names Back and Front, "Front" gives 1 and "Side" gives 2. A value that is neither
  // number nor text searches for an empty name and may hit a gap, which isChoice() also refuses.
  const long long choice = number ? *number : std::ranges::find(type.choices, from.text()) - type.choices.begin();
  if (isChoice(choice, type)) return static_cast<int>(choice);
  refuse(from, type, field, findings);
  return -1;
}

void writeChoice(int choice, const FieldType& type, JsonWriter& to) {
  // A value without a name is written as its number, since there is no text for it.
  if (isChoice(choice, type))
    to.value(type.choices[static_cast<std::size_t>(choice)]);
  else
    to.value(choice);
}

std::string describe(const FieldType& type) {
  // Recurses through the entry types, so a list of lists of int reads "list of list of integer".
  if (type.entry) return fmt::format("{} of {}", type.name, describe(*type.entry));
  if (type.choices.empty()) return std::string(type.name);
  std::string names;
  // The prefix depends on whether a name has been added yet and not on the position, because the
  // first choices may be gaps.
  for (std::string_view name : type.choices)
    if (!name.empty()) names += fmt::format("{}{}", names.empty() ? "one of " : ", ", name);
  return names;
}

}  // namespace engine
