// Reads the text of a template, with all that it includes, into nodes. First the whole tree is made, then the
// fields are read: only then can every reference be looked up. For template.cpp only.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/template.h"

namespace engine {

class TemplateBuilder {
 public:
  TemplateBuilder(const ComponentTypes& types, const Template::Source& source, Findings& findings)
      : types_(types), source_(source), findings_(findings) {}

  std::vector<TemplateNode> build(const Document& document);

 private:
  // Fields to be read when the tree stands, in this order: later ones overwrite.
  struct Waiting {
    int object;
    int component;
    int root;  // of the file that they stand in
    Value from;
    const Field* field;  // none: all fields, from a record
  };

  int addFile(const Document& document, int parent);
  int addNode(Value from, int parent, int root);
  int addInclude(Value name, int parent);
  void readKeys(int object, Value from);
  void readSettings(int included, Value from, int root);
  void addComponents(int object, Value list, int root, bool isIncluded);
  void waitFor(int object, int component, std::string_view field, Value from, int root);
  void readWaiting();

  TemplateNode& node(int object) { return nodes_[static_cast<std::size_t>(object)]; }
  void complain(Value at, std::string_view field, int object, std::string what);
  std::string pathOf(int object) const;

  const ComponentTypes& types_;
  const Template::Source& source_;
  Findings& findings_;
  std::vector<TemplateNode> nodes_;
  std::vector<Waiting> waiting_;
  std::map<std::string, std::shared_ptr<const Document>, std::less<>> included_;  // kept until all is read
  std::vector<std::string_view> open_;  // files that are being read, each included by the one before it
};

}  // namespace engine
