/*
 * Turns an id into the template of a panel or effect, using names that are read once in the
 * constructor. find() goes from the id to a name, then to a path in the bundle and to the
 * template. Ids that it refuses are kept in missing_, which is never cleared, so they return null
 * from then on without another lookup.
 */
#include "ui/panels/ui_registry.h"

#include <fmt/format.h>

#include "engine/core/log.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "framework/builtin_record.h"
#include "ui/panels/base_ui.h"
#include "ui/panels/panel_check.h"

namespace game {
namespace {

constexpr std::string_view bundle = "ui";

}  // namespace

const engine::Fields& UIData::fields() {
  static const engine::Fields list = engine::Fields::of<UIData>({
      {"id", &UIData::id, "up to 9999 for a panel, higher for a UI effect"},
      {"UIname", &UIData::UIname, "the name of its template"},
  });
  return list;
}

const engine::Fields& UISO::fields() {
  static const engine::Fields list =
      engine::Fields::of<UISO>({{"UIDatas", &UISO::UIDatas, "one row per panel or effect"}});
  return list;
}

UIRegistry::UIRegistry(engine::Assets& assets, engine::Templates& templates)
    : assets_(assets), templates_(templates) {
  // If an id occurs twice, emplace() keeps the first row.
  for (const UIData& row : readBuiltin<UISO>(assets).UIDatas) names_.emplace(row.id, row.UIname);
}

std::shared_ptr<const engine::Template> UIRegistry::find(int uiid) {
  if (missing_.contains(uiid)) return nullptr;
  const auto refuse = [&](std::string_view why) {
    missing_.insert(uiid);
    engine::logError("{}{}", isEffect(uiid) ? "获取失败，UIsfx加载失败: " : "", why);
    return nullptr;
  };
  const auto name = names_.find(uiid);
  if (name == names_.end()) return refuse(fmt::format("UIID{}不存在UISO中，请检查so是否上传", uiid));
  const std::string path = (isEffect(uiid) ? "UI/SFX/" : "UI/") + name->second;
  auto found = templates_.find(bundle, path);
  // This test must come before the refusals below: an id requested too early would otherwise land
  // in missing_ and stay refused after the bundle has opened.
  if (!found && !assets_.isOpen(bundle)) return nullptr;  // the bundle isn't open yet; a later call retries
  if (!found) return refuse(path + " does not exist");
  if (!found->get<BaseUI>()) return refuse(path + ": its root has no BaseUI");
  // A fault found here is only logged; the template is still returned.
  if (const std::string fault = faultOfPanel(*found); !fault.empty()) engine::logError("{}: {}", path, fault);
  return found;
}

}  // namespace game
