// Finds templates by bundle and path, builds each once and caches it. "UI/Widgets/Button" is the file
// UI/Widgets/Button.json of the bundle.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/data/fields_fwd.h"

namespace engine {

class Assets;
class ComponentTypes;
class Template;

class Templates {
 public:
  Templates(Assets& assets, const ComponentTypes& types) : assets_(assets), types_(types) {}

  // Returns null if there is no such file. Errors in the file are logged once, and the rest is built. Includes are
  // looked up in the same bundle, then in "builtin".
  std::shared_ptr<const Template> find(std::string_view bundle, std::string_view path);

  // Like find(), but for a template that a table row names: it first opens `resBundle`, which holds what the
  // template needs, and then `templateBundle`. An empty name is skipped, and a missing bundle logs an error.
  std::shared_ptr<const Template> GetTemplate(std::string_view path, std::string_view templateBundle,
                                              std::string_view resBundle);

  // For the content check: builds the template without the cache and reports errors in `findings`.
  std::shared_ptr<const Template> build(std::string_view bundle, std::string_view path, Findings& findings);

 private:
  using OfBundle = std::map<std::string, std::shared_ptr<const Template>, std::less<>>;

  Assets& assets_;
  const ComponentTypes& types_;
  std::map<std::string, OfBundle, std::less<>> built_;
};

}  // namespace engine
