// Reads a template and its includes into nodes. It builds the whole tree before it reads the fields, so that every
// reference can be resolved. For template.cpp only.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/document.h"
#include "engine/scene/template.h"

namespace engine {

class ComponentTypes;
class Field;

class TemplateBuilder {
 public:
  TemplateBuilder(const ComponentTypes& types, const Template::Source& source, Findings& findings)
      : types_(types), source_(source), findings_(findings) {}

  std::vector<TemplateNode> build(const Document& document);

 private:
  // A read that is deferred until the tree is complete. Later reads overwrite earlier ones.
  struct DeferredRead {
    int object;
    int component;
    int root;  // the root node of the file that contains the value
    Value from;
    const Field* field;  // null to read all fields from a record
  };

  int addFile(const Document& document, int parent);
  int addNode(Value from, int parent, int root, int included = -1);  // `included` is the node that it changes
  int childOf(int object, std::string_view name, std::size_t count) const;
  int addInclude(Value name, int parent);
  void readKeys(int object, Value from);
  void readSettings(int included, Value from, int root);
  void addComponents(int object, Value list, int root, bool isIncluded);
  void deferField(int object, int component, std::string_view field, Value from, int root);
  void readDeferred();

  TemplateNode& node(int object) { return nodes_[static_cast<std::size_t>(object)]; }
  void addFinding(Value at, std::string_view field, int object, std::string what);
  std::string pathOf(int object) const;

  const ComponentTypes& types_;
  const Template::Source& source_;
  Findings& findings_;
  std::vector<TemplateNode> nodes_;
  std::vector<DeferredRead> deferred_;
  std::map<std::string, std::shared_ptr<const Document>, std::less<>> included_;  // kept until the build ends
  std::vector<std::string_view> open_;  // the include stack, for detecting cycles
};

}  // namespace engine
