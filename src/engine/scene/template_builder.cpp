/*
 * Flattens a document and its includes into a list of nodes, parents first. One walk over the
 * documents adds the nodes and components and queues the component values; readDeferred() then
 * reads the queue, when every node exists and paths can be resolved. An include is walked before
 * the settings and components of the node that names it, so the outer values are queued later and
 * win. Each queued value carries the root of its own file, because its paths start there.
 */
#include "engine/scene/template_builder.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/data/fields.h"
#include "engine/scene/component_type.h"
#include "engine/scene/member_name.h"
#include "engine/scene/name_scope.h"

namespace engine {
namespace {

struct ObjectKeys {
  std::string name;
  bool active = true;
  Vec3 position{0, 0, 0};
  Vec3 euler{0, 0, 0};
  Vec3 scale{1, 1, 1};

  static const Fields& fields() {
    static const Fields list = Fields::of<ObjectKeys>({
        {"name", &ObjectKeys::name, "the name that paths use"},
        {"active", &ObjectKeys::active, "whether the object starts active"},
        {"position", &ObjectKeys::position, "relative to the parent"},
        {"euler", &ObjectKeys::euler, "the rotation in degrees: pitch, yaw, roll"},
        {"scale", &ObjectKeys::scale, "the scale factor per axis"},
    });
    return list;
  }
};

bool isComment(std::string_view key) { return key.starts_with("//"); }

}  // namespace

const RecordType& templateNodeKeys() { return recordType<ObjectKeys>; }

// Moves the nodes out at the end, so a builder serves a single build.
std::vector<TemplateNode> TemplateBuilder::build(const Document& document) {
  addFile(document, -1);
  readDeferred();
  return std::move(nodes_);
}

// --- the tree

int TemplateBuilder::addFile(const Document& document, int parent) {
  open_.push_back(document.file());
  const int object = addNode(document.root(), parent, -1);
  open_.pop_back();
  return object;
}

// Returns the index of the node that `from` describes: the root of its include, the node
// `included` that it changes, or a new one. A failed include also gives a new node, so the node's
// own keys, components and children are still built.
int TemplateBuilder::addNode(Value from, int parent, int root, int included) {
  const Value include = from["include"];
  int object = include ? addInclude(include, parent) : included;
  const bool isIncluded = object >= 0;
  if (!isIncluded) {
    object = static_cast<int>(nodes_.size());
    // Adding a node may move the whole vector, which is why nodes are passed around as indexes and
    // not as references.
    nodes_.emplace_back().parent = parent;
  }
  // The top node of a file arrives with -1 and becomes the root for everything below it. If that
  // node is itself an include, both files share this root.
  if (root < 0) root = object;

  readKeys(object, from);
  if (isIncluded) readSettings(object, from["set"], root);
  addComponents(object, from["components"], root, isIncluded);
  // Counted before the children are added, so a child can only change one that came with the
  // include, not a sibling from this list. With 5 nodes so far, nodes 0 to 4 are searched, and a
  // new sibling at 5 is not.
  const std::size_t before = nodes_.size();
  for (Value child : from["children"])
    if (child.isRecord())
      addNode(child, object, root,
              isIncluded && !child["include"] ? childOf(object, child["name"].text(), before) : -1);
    else
      addFinding(child, "children", object, "needs records");
  return object;
}

// Returns the child of that name among the first `count` nodes, or -1.
int TemplateBuilder::childOf(int object, std::string_view name, std::size_t count) const {
  // An empty name matches nothing, so a child without a name is added as a new one.
  for (std::size_t i = 0; i < count && !name.empty(); ++i)
    if (nodes_[i].parent == object && nodes_[i].name == name) return static_cast<int>(i);
  return -1;
}

int TemplateBuilder::addInclude(Value name, int parent) {
  auto known = included_.find(name.text());
  // A null result is stored too, so a missing template is requested once per build.
  if (known == included_.end()) known = included_.emplace(name.text(), source_(name.text())).first;
  const std::shared_ptr<const Document> document = known->second;
  // Only files that are still being read count. Two includes of one template side by side are
  // fine, but if A includes B, an include of A inside B is refused.
  const bool isCycle = document && std::ranges::find(open_, document->file()) != open_.end();
  if (document && !isCycle) return addFile(*document, parent);
  const std::string_view what = isCycle ? "this would include itself" : "there is no such template";
  // Reported under the parent, because the node itself has not been added yet.
  addFinding(name, "include", parent, fmt::format("{}: \"{}\"", what, name.text()));
  return -1;
}

void TemplateBuilder::readKeys(int object, Value from) {
  TemplateNode& own = node(object);
  own.name = from["name"].text(own.name);  // read first, because findings mention it
  findings_.setRecord(pathOf(object));
  // Starts from the node's current values, so that keys missing from the record keep what an
  // include has set.
  ObjectKeys keys{own.name, own.active, own.transform.position, {}, own.transform.scale};
  ObjectKeys::fields().read(&keys, from, findings_, {"include", "set", "components", "children"});
  for (std::string_view list : {"components", "children"})
    if (from[list] && !from[list].isList()) findings_.add(from[list], list, "needs a list");
  if (from["set"] && !from["include"]) findings_.add(from["set"], "set", "changes an include only");

  own.active = keys.active;
  own.transform.position = keys.position;
  own.transform.scale = keys.scale;
  // keys.euler starts at zero and not at the current rotation, so applying it without the key
  // would reset an included rotation.
  if (from["euler"]) own.transform.setEuler(keys.euler);
}

void TemplateBuilder::addComponents(int object, Value list, int root, bool isIncluded) {
  // Only parts that came with the include can be changed. With 2 of them, a component added here
  // becomes part 2, and a further one of its type is added as well.
  const std::size_t included = isIncluded ? node(object).parts.size() : 0;
  for (Value from : list) {
    const std::string_view name = from["type"].text();
    const ComponentType* type = types_.find(name);
    if (!type) {
      addFinding(from, "type", object, fmt::format("there is no component \"{}\"", name));
      continue;
    }
    const NameScope scope(nodes_, object, object);
    const int known = scope.component(object, name);
    if (known >= 0 && static_cast<std::size_t>(known) < included) {
      // Queues just the keys that are written, so the other fields keep the values from the
      // include.
      for (Value value : from)
        if (value.key() != "type") deferField(object, known, value.key(), value, root);
      continue;
    }
    node(object).parts.push_back({type, type->make()});
    // The component exists from here on, so references can find it by its type before its fields
    // are read.
    deferred_.push_back({object, static_cast<int>(node(object).parts.size()) - 1, root, from, nullptr});
  }
}

// --- the fields

void TemplateBuilder::readSettings(int included, Value from, int root) {
  for (Value value : from) {
    if (isComment(value.key())) continue;
    const MemberName name = MemberName::parse(value.key());
    // The key's path starts at the included node, while the value is queued with `root`, because a
    // path inside the value belongs to the file that contains the "set".
    const NameScope scope(nodes_, included, included);
    const int object = scope.object(included, name.path);
    const int component = object < 0 ? -1 : scope.component(object, name.component);
    // This flag belongs to the node and not to a component, and it cannot hold a reference, so it
    // is read at once.
    if (object >= 0 && name.component.empty() && name.member == "active")
      fieldType<bool>().read(&node(object).active, value, {}, value.key(), findings_);
    else if (component >= 0)
      deferField(object, component, name.member, value, root);
    else
      addFinding(value, value.key(), included, "the included template has no such field");
  }
}

// Looks the field up now, so an unknown name is reported and its value is never queued.
void TemplateBuilder::deferField(int object, int component, std::string_view name, Value from, int root) {
  const Fields* fields = node(object).parts[static_cast<std::size_t>(component)].type->fields;
  const Field* field = fields ? fields->find(name) : nullptr;
  if (field)
    deferred_.push_back({object, component, root, from, field});
  else if (!isComment(name))
    addFinding(from, name, object, "is no field of this component");
}

void TemplateBuilder::readDeferred() {
  static const Fields none;
  // The order of the queue decides which value stays. If an include gives a size of [200, 80] and
  // the including file gives [100, 80], the second is read last and remains.
  for (const DeferredRead& deferred : deferred_) {
    const NameScope scope(nodes_, deferred.root, deferred.object);
    const TemplateNode::Part& part = node(deferred.object).parts[static_cast<std::size_t>(deferred.component)];
    void* record = part.type->record(*part.component);
    findings_.scope = &scope;
    findings_.setRecord(fmt::format("{}:{}", pathOf(deferred.object), part.type->name));
    if (const Field* field = deferred.field)
      field->type->read(field->of(record), deferred.from, field->rule, field->name, findings_);
    else
      (part.type->fields ? *part.type->fields : none).read(record, deferred.from, findings_, {"type"});
  }
  // The scope was local to the loop, so the findings must not keep a pointer to it.
  findings_.scope = nullptr;
  findings_.setRecord({});
}

// --- messages

void TemplateBuilder::addFinding(Value at, std::string_view field, int object, std::string what) {
  // Sets the record for each message, since reading another node may have changed it in the
  // meantime.
  findings_.setRecord(pathOf(object));
  findings_.add(at, field, std::move(what));
}

// Joins the names from the root down, such as "Button/Frame/Title". A negative index gives an
// empty text.
std::string TemplateBuilder::pathOf(int object) const {
  if (object < 0) return {};
  const TemplateNode& own = nodes_[static_cast<std::size_t>(object)];
  return own.parent < 0 ? own.name : fmt::format("{}/{}", pathOf(own.parent), own.name);
}

}  // namespace engine
