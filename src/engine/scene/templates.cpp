/*
 * Keeps built templates in one map per bundle. find() answers from there or loads the document,
 * builds it, logs the findings and stores the result. GetTemplate() opens the bundles and then
 * uses find(), while build() works without touching the cache.
 */
#include "engine/scene/templates.h"

#include "engine/assets/assets.h"
#include "engine/assets/document_asset.h"
#include "engine/core/log.h"
#include "engine/data/field_type.h"
#include "engine/scene/template.h"

namespace engine {
namespace {

std::string fileOf(std::string_view path) { return std::string(path) + ".json"; }

}  // namespace

std::shared_ptr<const Template> Templates::find(std::string_view bundle, std::string_view path) {
  auto ofBundle = built_.find(bundle);
  if (ofBundle == built_.end()) ofBundle = built_.emplace(bundle, OfBundle()).first;
  if (const auto built = ofBundle->second.find(path); built != ofBundle->second.end()) return built->second;

  // Returns before a template is stored, so a later call looks for the file again.
  if (!assets_.load<Document>(bundle, fileOf(path)))
    return nullptr;  // Assets caches the miss, unless the bundle is closed
  Findings findings(fileOf(path));
  auto made = build(bundle, path, findings);
  findings.logAll();
  ofBundle->second.emplace(path, made);
  return made;
}

std::shared_ptr<const Template> Templates::GetTemplate(std::string_view path, std::string_view templateBundle,
                                                       std::string_view resBundle) {
  // A bundle that fails to open does not end the call, and find() can still return a template that
  // was built earlier.
  for (const std::string_view bundle : {resBundle, templateBundle})
    if (!bundle.empty() && !assets_.open(bundle))
      logError("BundleManager.LoadBundle: Invalid bundle [{}]. ", bundle);
  return find(templateBundle, path);
}

std::shared_ptr<const Template> Templates::build(std::string_view bundle, std::string_view path,
                                                 Findings& findings) {
  const auto document = assets_.load<Document>(bundle, fileOf(path));
  if (!document) return nullptr;
  // Captures by reference, which is enough because Template::build uses the function only until it
  // returns.
  const auto include = [&](std::string_view name) {
    const std::shared_ptr<const Document> own = assets_.load<Document>(bundle, fileOf(name));
    return own ? own : assets_.load<Document>(Assets::builtin, fileOf(name));
  };
  return Template::build(*document, types_, include, findings);
}

}  // namespace engine
