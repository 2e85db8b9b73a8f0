#include "engine/scene/templates.h"

#include "engine/assets/document_asset.h"

namespace engine {

std::shared_ptr<const Template> Templates::find(std::string_view bundle, std::string_view path) {
  auto ofBundle = built_.find(bundle);
  if (ofBundle == built_.end()) ofBundle = built_.emplace(bundle, OfBundle()).first;
  if (const auto built = ofBundle->second.find(path); built != ofBundle->second.end()) return built->second;

  const auto load = [&](std::string_view from, std::string_view name) {
    return assets_.load<Document>(from, std::string(name) + ".json");
  };
  const std::shared_ptr<const Document> document = load(bundle, path);
  if (!document) return nullptr;  // remembered there, unless the bundle is still closed
  const auto include = [&](std::string_view name) {
    const std::shared_ptr<const Document> own = load(bundle, name);
    return own ? own : load(Assets::builtin, name);
  };
  Findings findings(document->file());
  const auto made = Template::build(*document, types_, include, findings);
  findings.logAll();
  ofBundle->second.emplace(path, made);
  return made;
}

}  // namespace engine
