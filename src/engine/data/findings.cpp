/*
 * Collects problems found while reading data, each with a text that says where it is. Inside
 * objects on the call stack form a linked list from the innermost record outwards, and where()
 * follows it to build the path. The path is turned into text at once, because the list changes as
 * soon as the reader leaves a record.
 */
#include <fmt/format.h>

#include "engine/core/log.h"
#include "engine/data/field_type.h"

namespace engine {

Findings::Inside::Inside(Findings& findings, std::string_view field)
    : findings_(findings), field_(field), outer_(findings.inside_) {
  findings.inside_ = this;
}
// Restores the outer link, so Inside objects must end in the reverse order of their creation, as
// local variables do.
Findings::Inside::~Inside() { findings_.inside_ = outer_; }

void Findings::add(Value at, std::string_view field, std::string what) {
  entries_.push_back({where(at, field), std::move(what)});
}

void Findings::addReference(Value at, std::string_view field, std::string_view kind, std::string name) {
  // References are kept apart from the entries, so they don't make Fields::read report a failure.
  if (keepsReferences) references.push_back({where(at, field), kind, std::move(name)});
}

std::string Findings::where(Value at, std::string_view field) const {
  std::string path(field);
  // Builds the path from its end: the field "size" in entry 2 of "items" becomes "items[2].size".
  // A path that starts with a bracket gets no dot, so a list within a list gives "rows[0][1]".
  for (const Inside* inside = inside_; inside; inside = inside->outer_) {
    std::string outer(inside->field_);
    if (inside->entry >= 0) outer += fmt::format("[{}]", inside->entry);
    const bool joined = !outer.empty() && !path.empty() && path.front() != '[';
    path.insert(0, joined ? outer + "." : outer);
  }
  std::string text(at.file().empty() ? file_ : at.file());
  if (at.line() > 0) text += fmt::format(":{}", at.line());
  if (!record_.empty()) text += ": " + record_;
  if (!path.empty()) text += ": " + path;
  return text;
}

void Findings::logAll() const {
  for (const Entry& entry : entries_) logWarning("{}: {}", entry.where, entry.what);
}

}  // namespace engine
