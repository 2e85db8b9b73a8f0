/*
 * Checks that the names in the tables and collider files exist on the bodies they are used with.
 * checkBodies() runs one BodyCheck over the box files, then over the actors. Both resolve a body
 * to its template and rig, look up bones, displays, boxes, animations and parts there, and add a
 * line to a shared list for each name that is missing.
 */
#include "entities/colliders/body_check.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

#include "engine/assets/assets.h"
#include "engine/assets/document_asset.h"
#include "engine/data/fields.h"
#include "engine/scene/template.h"
#include "engine/scene/templates.h"
#include "entities/colliders/collider_unit.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/tables.h"
#include "presentation/rigs/rig.h"
#include "presentation/rigs/rig_animation_controller.h"

namespace game {
namespace {

// Serves a single run: it borrows the assets, templates and tables by reference, so they must
// outlive it.
class BodyCheck {
 public:
  BodyCheck(engine::Assets& assets, engine::Templates& templates, const Tables& tables)
      : assets_(assets), templates_(templates), tables_(tables) {}

  // The folder of a collider file is named after the body that it belongs to.
  void checkBoxes(const std::string& path) {
    const auto file = assets_.load<engine::Document>(engine::Assets::builtin, path);
    if (!file) return lines.push_back(path + ": can't be read");
    CustomizedColliderSO boxes;
    engine::Findings findings(path);
    CustomizedColliderSO::fields().read(&boxes, file->root(), findings);
    // Bad fields are reported, but the units that were read are still checked below.
    for (const auto& entry : findings.entries()) lines.push_back(fmt::format("{}: {}", entry.where, entry.what));

    const Body body = bodyOf(std::filesystem::path(path).parent_path().filename());
    const auto& displays = body.rig->replacements;
    for (const BaseColliderUnit& unit : boxes.customizedColliders) {
      if (body.rig->armature->bone(unit.anchorBoneName) < 0)
        reportMissing(path, body, "bone", unit.anchorBoneName);
      // An empty name means that the unit has no replacement display, so there is nothing to look
      // up.
      const std::string& display = unit.weakBreakageConfig.replaceSO;
      if (!display.empty() && std::ranges::count(displays, display, &RigReplaceSlotDisplay::name) == 0)
        reportMissing(path, body, "replacement display", display);
    }
  }

  void checkActor(const ResActor& actor) {
    // The row gives the bundle itself, so the search by name that checkBoxes() needs is skipped.
    const Body body = bodyOf(actor.templateBundle, actor.templateName);
    const auto mustHaveBoxes = [&](std::string_view name) {
      if (!CustomizedColliderSO::load(assets_, body.name, name))
        reportMissing(fmt::format("ResActor {}", actor.id), body, "boxes", name);
    };
    mustHaveBoxes(CustomizedColliderSO::body);
    // Ids without a row are passed over in checkAnimation(), so an actor need not have all five.
    for (const int id : {actor.sleepAniConfigID, actor.reviveAniConfigID, actor.moveAniConfigID,
                         actor.onHurtAniConfigID, actor.deathAniConfigID})
      checkAnimation(id, body);
    for (const int id : actor.presetActionPool)
      if (const ResAction* action = row<ResActionSO>(id)) {
        // An action without a box name needs no boxes, but its animation is still checked.
        if (!action->hitColliderBoxName.empty()) mustHaveBoxes(action->hitColliderBoxName);
        checkAnimation(action->aniConfigID, body);
      }
  }

  // Filled in the order of the checks. Repeats are kept, so two actors with the same body and the
  // same faulty animation give the same line twice.
  std::vector<std::string> lines;

 private:
  // Shares ownership of the template and the rig, so both stay loaded while the body is being
  // checked.
  struct Body {
    std::string name;
    std::shared_ptr<const engine::Template> parts;  // null if the body is only a rig, without a template
    std::shared_ptr<const Rig> rig;
  };

  // Resolves the body in the same way as ActorManager.
  Body bodyOf(std::string_view bundle, const std::string& name) {
    const auto parts = templates_.find(bundle, name);
    // A controller on the template decides which rig is loaded, and its name may differ from the
    // body's. Without a template or a controller, the body's own name is used.
    const auto* controller = parts ? parts->get<RigAnimationController>() : nullptr;
    return {name, parts, Rig::load(assets_, controller ? controller->rigName() : name)};
  }

  // For a body that is known only by name. One that no row uses yet is expected in "common".
  Body bodyOf(const std::string& name) {
    // The first actor row with this template name decides the bundle.
    const auto actors = rowsOf<ResActorSO>(tables_);
    const auto user = std::ranges::find(actors, name, &ResActor::templateName);
    return bodyOf(user == actors.end() ? "common" : user->templateBundle, name);
  }

  void checkAnimation(int id, const Body& body) {
    const ResAnimationConfig* animation = row<ResAnimationConfigSO>(id);
    if (!animation) return;
    const std::string where = fmt::format("ResAnimationConfig {}", id);
    const std::string& node = animation->aniNodeName;
    if (!node.empty() && !body.rig->hasNode(node)) reportMissing(where, body, "animation", node);
    // A body without a template has no parts, so each part named here is reported for it.
    for (const std::string& part : animation->baseEffectParents)
      if (!part.empty() && !(body.parts && body.parts->has(part))) reportMissing(where, body, "part", part);
  }

  // Returns null for a missing row, which the table check reports.
  template <class Table>
  const typename Table::RowType* row(int id) const {
    // The table itself may be absent, which gives null just like a missing row.
    const Table* table = tableOf<Table>(tables_);
    return table ? table->find(id) : nullptr;
  }

  // With "ResAnimationConfig 12", a body "wolf", "animation" and "run", the line reads
  // "ResAnimationConfig 12: wolf has no animation run".
  void reportMissing(std::string_view where, const Body& body, std::string_view kind, std::string_view name) {
    lines.push_back(fmt::format("{}: {} has no {} {}", where, body.name, kind, name));
  }

  engine::Assets& assets_;
  engine::Templates& templates_;
  const Tables& tables_;
};

}  // namespace

std::vector<std::string> checkBodies(engine::Assets& assets, engine::Templates& templates, const Tables& tables) {
  BodyCheck check(assets, templates, tables);
  for (const std::string& path : assets.list(engine::Assets::builtin, CustomizedColliderSO::folder))
    if (path.ends_with(".json")) check.checkBoxes(path);
  // Actors without a template name are skipped, as they have no body to resolve.
  for (const ResActor& actor : rowsOf<ResActorSO>(tables))
    if (!actor.templateName.empty()) check.checkActor(actor);
  // The move is spelled out because a member of a local object is not moved implicitly on return;
  // without it the list would be copied.
  return std::move(check.lines);
}

}  // namespace game
