/*
 * Checks the collider boxes in two passes and gathers the faults as lines of text. The first goes
 * through the box files and looks up each anchor bone in the body's rig; the second goes through
 * the actors and looks for the boxes that their body and their actions need. A fault adds a line
 * and the check goes on with the next item.
 */
#include "entities/collider_check.h"

#include <fmt/format.h>

#include <filesystem>

#include "engine/assets/document_asset.h"
#include "entities/colliders/collider_unit.h"
#include "presentation/rig.h"

namespace game {
namespace {

// Its folder is named after the body that it belongs to.
void checkFile(engine::Assets& assets, const std::string& path, std::vector<std::string>& lines) {
  const auto file = assets.load<engine::Document>(engine::Assets::builtin, path);
  if (!file) return lines.push_back(path + ": can't be read");
  CustomizedColliderSO boxes;
  engine::Findings findings(path);
  CustomizedColliderSO::fields().read(&boxes, file->root(), findings);
  // Faulty fields don't end the check; the boxes that were read are still compared with the rig.
  for (const auto& entry : findings.entries()) lines.push_back(fmt::format("{}: {}", entry.where, entry.what));

  // For a path ending in "wolf/body.json" this gives "wolf".
  const std::string body = std::filesystem::path(path).parent_path().filename();
  const auto rig = Rig::load(assets, body);
  for (const BaseColliderUnit& unit : boxes.customizedColliders)
    if (rig->armature->bone(unit.anchorBoneName) < 0)
      lines.push_back(fmt::format("{}: {} has no bone {}", path, body, unit.anchorBoneName));
}

void checkActor(engine::Assets& assets, const Tables& tables, const ResActor& actor,
                std::vector<std::string>& lines) {
  const auto mustHave = [&](std::string_view box) {
    if (!CustomizedColliderSO::load(assets, actor.templateName, box))
      lines.push_back(fmt::format("ResActor {}: {} has no boxes {}", actor.id, actor.templateName, box));
  };
  mustHave(CustomizedColliderSO::body);
  const auto* actions = tableOf<ResActionSO>(tables);
  // An id without an action row is passed over without a line, and so is an action that names no
  // box.
  for (const int id : actor.presetActionPool)
    if (const ResAction* action = actions ? actions->find(id) : nullptr)
      if (!action->hitColliderBoxName.empty()) mustHave(action->hitColliderBoxName);
}

}  // namespace

std::vector<std::string> checkColliders(engine::Assets& assets, const Tables& tables) {
  std::vector<std::string> lines;
  for (const std::string& path : assets.list(engine::Assets::builtin, CustomizedColliderSO::folder))
    if (path.ends_with(".json")) checkFile(assets, path, lines);
  // Rows without a template name have no body to check.
  for (const ResActor& actor : rowsOf<ResActorSO>(tables))
    if (!actor.templateName.empty()) checkActor(assets, tables, actor, lines);
  return lines;
}

}  // namespace game
