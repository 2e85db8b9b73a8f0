#include "app/content/unused_kinds.h"

#include <fmt/format.h>

#include <array>
#include <set>
#include <span>
#include <string_view>

#include "app/content/content_kinds.h"
#include "engine/data/document.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "framework/tables/all_tables.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/tables/rows/objects/emit_params.h"
#include "framework/tables/tables.h"
#include "world/triggers/trigger_records.h"

namespace game {
namespace {

// What content can't tell from another kind, or what has no consequences.
bool isEmpty(ResEffectType type) {
  using enum ResEffectType;
  const bool isHeardByNoCore = type == FlyingObjectHit || type == FlyingObjectDeath;
  return type == TraceOppoActor || isHeardByNoCore;
}
bool isEmpty(ResBulletFuncType type) { return type == ResBulletFuncType::Rebound; }  // flies like Normal
bool isEmpty(ResSummonType type) {
  using enum ResSummonType;
  return type == None || type == Emitter || type == AbsorbThunderBall;  // like FloorAOE
}
bool isEmpty(ResInteractType type) { return type == ResInteractType::None; }

class UnusedKinds {
 public:
  // `names` is indexed by kind. A kind without a name can't be used at all.
  template <class Kind>
  void note(std::string_view what, const std::set<Kind>& used, std::span<const std::string_view> names,
            const auto& canBeUsed) {
    for (std::size_t i = 0; i < names.size(); ++i)
      if (const auto kind = static_cast<Kind>(i); !names[i].empty() && !used.contains(kind) && canBeUsed(kind))
        lines.push_back(fmt::format("no content uses the {} {}", what, names[i]));
  }

  // Compares a column that selects a kind with what it can hold.
  template <class Table, class Kind>
  void noteColumn(std::string_view what, const Tables& tables, std::string_view column,
                  Kind Table::RowType::*member, const auto& canBeUsed) {
    std::set<Kind> used;
    for (const auto& row : rowsOf<Table>(tables)) used.insert(row.*member);
    note(what, used, Table::RowType::fields().find(column)->type->choices, canBeUsed);
  }

  std::vector<std::string> lines;
};

void noteScatterings(UnusedKinds& unused, const Tables& tables) {
  constexpr std::array<std::string_view, 7> names = {
      "None", "even Sector", "random Sector", "even Parallel", "random Parallel", "even Range", "random Range"};
  std::set<EmitCyleKind> used;
  for (const ResEmitter& row : rowsOf<ResEmitterSO>(tables)) used.insert(emitParamsOf(row).kind);
  unused.note("scattering", used, names, [](EmitCyleKind) { return true; });
}

void noteTriggers(UnusedKinds& unused, const TriggerAssets& assets) {
  std::set<ConditionType> conditions;
  std::set<ThingTriggered> actions;
  for (const auto& [name, trigger] : assets.triggers) {
    for (const ConditionInfo& info : trigger.conList) conditions.insert(info.cType);
    for (const ThingInfo& info : trigger.thingsTriggered) actions.insert(info.thType);
  }
  const auto any = [](auto) { return true; };
  unused.note("condition", conditions, engine::EnumNames<ConditionType>::names, any);
  unused.note("trigger action", actions, engine::EnumNames<ThingTriggered>::names, any);
}

// A column that has no consequences says so in its help.
bool isEmpty(const engine::Field& column) {
  return column.help.starts_with("unused") || column.help.find("for authors") != column.help.npos;
}

void noteColumns(UnusedKinds& unused, const engine::Assets& assets, std::string_view table,
                 const engine::Fields& columns) {
  const std::string path = fmt::format("Assets/DesignData/{}.asset", table);
  const auto document = engine::Document::parse(assets.read("design", path).value_or("[]"), path);
  if (!document) return;
  std::set<std::string_view> used;
  for (const engine::Value row : document->root())
    for (const engine::Value entry : row) used.insert(entry.key());
  for (const engine::Field& column : columns)
    if (!used.contains(column.name) && !isEmpty(column))
      unused.lines.push_back(fmt::format("no row of {} sets {}: {}", table, column.name, column.help));
}

}  // namespace

std::vector<std::string> unusedKinds(engine::Engine& engine) {
  engine.assets.open("design");
  const ContentKinds kinds;
  const TableFiles files = readTables(engine.assets);
  const auto doesSomething = [](auto kind) { return !isEmpty(kind); };

  UnusedKinds unused;
  unused.noteColumn<ResSkillEffectSO>("effect", files.tables, "type", &ResSkillEffect::type, [&](auto type) {
    return kinds.effects.of.contains(type) && !isEmpty(type);
  });
  unused.noteColumn<ResBuffSO>("buff", files.tables, "type", &ResBuff::type,
                               [&](auto type) { return kinds.buffs.of.contains(type); });
  unused.noteColumn<ResFlyingObjectSO>("motion", files.tables, "funcType", &ResFlyingObject::funcType,
                                       doesSomething);
  noteScatterings(unused, files.tables);
  unused.noteColumn<ResSummonSO>("summon", files.tables, "resSummonType", &ResSummon::resSummonType,
                                 doesSomething);
  unused.noteColumn<ResInteractableSO>("object", files.tables, "interactType", &ResInteractable::interactType,
                                       doesSomething);
  unused.noteColumn<ResScreenEffectSO>("camera effect", files.tables, "type", &ResScreenEffect::type,
                                       [](auto type) { return type != ResScreenType::None; });
  TriggerAssets triggers;
  triggers.read(engine.assets);
  noteTriggers(unused, triggers);
  [&]<class... T>(TableList<T...>) {
    (noteColumns(unused, engine.assets, T::RowType::table, T::RowType::fields()), ...);
  }(AllTables());
  return std::move(unused.lines);
}

}  // namespace game
