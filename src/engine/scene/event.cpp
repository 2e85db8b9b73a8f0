/*
 * Fires events, and turns the calls written in a template into bound ones. Reading resolves each
 * path to indexes in the template, and copying the template maps these to the components of the
 * copy, on which firing runs the operations. Events can share one list of calls, so a list is not
 * changed once an event holds it.
 */
#include "engine/scene/event.h"

#include <fmt/format.h>

#include "engine/data/field_kinds.h"
#include "engine/data/fields.h"
#include "engine/scene/member_name.h"
#include "engine/scene/name_scope.h"
#include "engine/scene/ref_field.h"

namespace engine {

// Extends a copy of the list, so a firing in progress and other events that share the old list
// don't see the new call.
void Event::bind(BoundCall call) {
  auto calls = std::make_shared<std::vector<BoundCall>>();
  if (calls_) *calls = *calls_;
  calls->push_back(std::move(call));
  calls_ = std::move(calls);
}

void Event::operator()() const {
  // The local pointer keeps the list alive if a call binds another one to this event. Calls whose
  // target is gone are skipped.
  if (const auto calls = calls_)
    for (const BoundCall& call : *calls)
      if (Component* target = call.target.get()) call.operation->run(*target, call.value);
  listeners_();
}

// --- as a field: [{"call": "Frame/Title:Text.SetText", "text": "hello"}, ...]

namespace {

struct WrittenCall : CallValue {
  std::string call;
  static const Fields& fields() {
    static const Fields list = Fields::of<WrittenCall>(
        CallValue::fields(),
        {{"call", &WrittenCall::call, "path:Component.Operation, from the root of this file"}});
    return list;
  }
};

// Adds a finding and returns nullopt if the call cannot be resolved.
std::optional<BoundCall> findCall(const WrittenCall& written, Value from, Findings& findings) {
  const auto refuse = [&](std::string why) {
    findings.add(from, "call", std::move(why));
    return std::nullopt;
  };
  const NameScope* scope = findings.scope;
  if (!scope) return refuse("only templates can bind calls");
  // "Frame/Title:Text.SetText" gives the path Frame/Title, the component Text and the member
  // SetText. In ":Text.SetText" the path is empty and means the root itself.
  const MemberName name = MemberName::parse(written.call);
  if (name.component.empty()) return refuse(fmt::format("\"{}\" is no path:Component.Operation", written.call));
  const int object = scope->object(scope->root(), name.path);
  if (object < 0) return refuse(fmt::format("there is no object \"{}\"", name.path));
  const int component = scope->component(object, name.component);
  if (component < 0) return refuse(fmt::format("\"{}\" has no component {}", name.path, name.component));
  const Operation* operation = scope->typeOf(object, component).operation(name.member);
  if (!operation) return refuse(fmt::format("{} has no operation {}", name.component, name.member));
  operation->addReferences(written, from, findings);
  // The target is still a pair of indexes in the template, which EventField::copy() resolves for
  // each copy.
  return BoundCall{FieldKind<Ref<Component>>::inTemplate(NameScope::refTo(object, component)), operation, written};
}

// A call that can't be resolved is left out with a finding, while the others are still bound. If
// the list itself can't be read, the event stays as it was.
bool readEvent(Event& event, Value from, const FieldRule&, std::string_view field, Findings& findings) {
  std::vector<WrittenCall> written;
  if (!fieldType<std::vector<WrittenCall>>().read(&written, from, {}, field, findings)) return false;
  Findings::Inside inside(findings, field);
  Event bound;
  for (Value call : from) {
    ++inside.entry;
    if (auto found = findCall(written[static_cast<std::size_t>(inside.entry)], call, findings))
      bound.bind(*std::move(found));
  }
  event = std::move(bound);
  return true;
}

void writeEvent(const Event&, JsonWriter& to) { to.null(); }  // bound calls are not saved

}  // namespace

struct EventField {
  struct Equal {
    // Compares pointers, so lists with equal calls that were bound separately count as different.
    bool operator()(const Event& a, const Event& b) const { return a.calls_ == b.calls_; }
  };

  static void copy(void* to, const void* from, const CopyTarget* target) {
    const auto& source = static_cast<const Event*>(from)->calls_;
    Event& event = *static_cast<Event*>(to);
    event.calls_ = source;
    // Without a target the copy shares the list. With one it needs its own, because each copy of
    // the template has other targets.
    if (!source || !target) return;
    auto calls = std::make_shared<std::vector<BoundCall>>(*source);
    for (BoundCall& call : *calls) fieldType<Ref<Component>>().copy(&call.target, &call.target, target);
    event.calls_ = std::move(calls);
  }

  static constexpr FieldType make() {
    FieldType type = plainType<Event, readEvent, writeEvent, Equal>("list of calls");
    type.copy = copy;
    type.record = &recordType<WrittenCall>;
    return type;
  }
};

constinit const FieldType FieldKind<Event>::type = EventField::make();

}  // namespace engine
