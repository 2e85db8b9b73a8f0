/*
 * Turns the path text of a reference into a node index while a template is read, and that index
 * into a copied object or component when the template is copied. Both readers go through readPath,
 * which needs the scope that TemplateBuilder::readDeferred sets on the findings.
 */
#include "engine/scene/ref_field.h"

#include <fmt/format.h>

#include "engine/data/field_kinds.h"
#include "engine/scene/name_scope.h"
#include "engine/scene/ref.h"

namespace engine {
namespace {

// Returns the object's index in the template. Otherwise adds a finding and returns -1.
int readPath(Value from, std::string_view field, Findings& findings) {
  const NameScope* scope = findings.scope;
  if (!scope) {
    findings.add(from, field, "only templates can refer to objects");
    return -1;
  }
  if (!mustBe(Value::Kind::Text, from, FieldKind<ObjectRef>::type, field, findings)) return -1;
  const int object = scope->object(scope->root(), from.text());
  if (object < 0) findings.add(from, field, fmt::format("there is no object \"{}\"", from.text()));
  return object;
}

bool readObject(ObjectRef& value, Value from, const FieldRule&, std::string_view field, Findings& findings) {
  const int object = readPath(from, field, findings);
  // On failure `value` keeps what it held, and the finding was already added by readPath.
  if (object >= 0) value = NameScope::refTo(object);
  return object >= 0;
}

// References are not saved.
void writeObject(const ObjectRef&, JsonWriter& to) { to.null(); }

void copyObject(void* to, const void* from, const CopyTarget* target) {
  ObjectRef& ref = *static_cast<ObjectRef*>(to);
  ref = *static_cast<const ObjectRef*>(from);
  // Without a target this is a plain copy. With one, the node index is swapped for the matching
  // copy, but an unset reference has no index to look up and stays null.
  if (target && ref != ObjectRef()) ref = target->object(ref);
}

constexpr FieldType objectType() {
  FieldType type = plainType<ObjectRef, readObject, writeObject>("path of an object");
  type.copy = copyObject;
  return type;
}

}  // namespace

constinit const FieldType FieldKind<ObjectRef>::type = objectType();

std::optional<ObjectRef> readComponentRef(Value from, bool (*fits)(const Component*), std::string_view field,
                                          Findings& findings) {
  const int object = readPath(from, field, findings);
  if (object < 0) return std::nullopt;
  const auto parts = findings.scope->components(object);
  // The position in the list is stored beside the object's index. If parts 1 and 2 both fit, the
  // result names part 1.
  for (std::size_t i = 0; i < parts.size(); ++i)
    if (fits(parts[i].component.get())) return NameScope::refTo(object, static_cast<int>(i));
  findings.add(from, field, fmt::format("\"{}\" has no component of the kind that is needed here", from.text()));
  return std::nullopt;
}

Component* copiedComponent(const ObjectRef& inTemplate, const CopyTarget& target) {
  return target.component(inTemplate);
}

}  // namespace engine
