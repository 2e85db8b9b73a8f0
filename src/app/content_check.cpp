#include "app/content_check.h"

#include <fmt/format.h>

#include "engine/draw/picture.h"
#include "engine/engine.h"
#include "framework/tables/check.h"
#include "ui/panel_check.h"

namespace game {
namespace {

// Every folder with templates.
constexpr struct {
  std::string_view bundle, folder;
} templateFolders[] = {{engine::Assets::builtin, "Scenes"}, {"ui", "UI"}};

class Check {
 public:
  explicit Check(engine::Engine& engine) : engine_(engine) {
    for (const std::string_view bundle : {"design", "audio", "ui", "common"})
      if (!engine_.assets.open(bundle)) lines.push_back(fmt::format("The bundle {} is missing", bundle));
  }

  void checkTables() {
    const TableCheck tables = game::checkTables(engine_.assets);
    addAll(tables.findings);
    lookUp(tables.references);
  }

  void checkTemplates() {
    for (const auto& [bundle, folder] : templateFolders)
      for (const std::string& file : engine_.assets.list(bundle, folder)) {
        constexpr std::string_view ending = ".json";
        if (!file.ends_with(ending)) continue;
        engine::Findings findings(file);
        findings.keepsReferences = true;
        const auto made = engine_.templates.build(bundle, file.substr(0, file.size() - ending.size()), findings);
        const std::string fault = made ? faultOfPanel(*made) : "";
        if (!fault.empty()) lines.push_back(fmt::format("{}: {}", file, fault));
        addAll(findings.entries());
        lookUp(findings.references);
      }
  }

  std::vector<std::string> lines;

 private:
  void addAll(const std::vector<engine::Findings::Entry>& findings) {
    for (const auto& entry : findings) lines.push_back(fmt::format("{}: {}", entry.where, entry.what));
  }

  void lookUp(const std::vector<engine::Findings::Reference>& references) {
    for (const auto& reference : references)
      if (!isThere(reference))
        lines.push_back(fmt::format("{}: there is no {} {}", reference.where, reference.kind, reference.name));
  }

  bool isThere(const engine::Findings::Reference& reference) {
    constexpr std::string_view picture = "picture";
    if (reference.kind.starts_with(picture) && !reference.kind.starts_with("picture pair")) {
      const std::size_t colon = reference.kind.find(':');
      const std::string folder(colon == std::string_view::npos ? "" : reference.kind.substr(colon + 1));
      return engine_.canvas.tools().picture(folder + reference.name) != nullptr;
    }
    return true;  // of kinds that nobody has brought yet
  }

  engine::Engine& engine_;
};

}  // namespace

std::vector<std::string> checkContent(engine::Engine& engine) {
  Check check(engine);
  check.checkTables();
  check.checkTemplates();
  return std::move(check.lines);
}

}  // namespace game
