#include "world/triggers/trigger_records.h"

#include "engine/assets/assets.h"
#include "engine/assets/document_asset.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"

namespace game {
namespace {

using engine::Fields;
using engine::Value;

bool readParameter(std::vector<std::string>& params, Value from) {
  if (from.isText())
    params.emplace_back(from.text());
  else if (from.isNumber())
    params.push_back(engine::toText(from.number()));
  else if (from.kind() == Value::Kind::Bool)
    params.emplace_back(from.boolean() ? "1" : "0");
  else
    return false;
  return true;
}

// `Info` is ConditionInfo or ThingInfo.
template <class Info>
bool readKindAndParams(Info& info, Value from, const engine::FieldRule& rule, std::string_view field,
                       engine::Findings& findings) {
  const engine::FieldType& type = engine::fieldType<Info>();
  if (!from.isList() || from.size() == 0) return engine::refuse(from, type, field, findings);
  auto& [kind, params] = info;
  params.clear();
  auto entry = from.begin();
  if (!engine::fieldType<decltype(kind)>().read(&kind, *entry, rule, field, findings)) return false;
  while (++entry != from.end())
    if (!readParameter(params, *entry)) return engine::refuse(*entry, type, field, findings);
  return true;
}

template <class Info>
void writeKindAndParams(const Info& info, engine::JsonWriter& to) {
  const auto& [kind, params] = info;
  to.beginList();
  engine::fieldType<std::remove_const_t<decltype(kind)>>().write(&kind, to);
  for (const std::string& param : params) to.value(param);
  to.endList();
}

template <class Info>
constexpr engine::FieldType kindAndParams =
    engine::plainType<Info, readKindAndParams<Info>, writeKindAndParams<Info>>("list [kind, parameter, ...]");

template <class Record>
void readFolder(engine::Assets& assets, TriggerAssets::ByName<Record>& records,
                std::vector<engine::Findings>& all) {
  records.clear();
  for (const auto& [name, file] : assets.loadFolder<engine::Document>(engine::Assets::builtin, Record::folder)) {
    engine::Findings& findings = all.emplace_back(file->file());
    const auto [entry, isNew] = records.try_emplace(name);
    if (!isNew) {
      findings.add({}, {}, "another file has the same name");
      continue;
    }
    entry->second.name = name;
    Record::fields().read(&entry->second, file->root(), findings);
  }
}

}  // namespace

const Fields& GameTriggerSO::fields() {
  using T = GameTriggerSO;
  static const Fields list = Fields::of<T>({
      {"uid", &T::uid, "a number for the author's own use"},
      {"order", &T::order, "triggers that hold in the same frame fire in ascending order"},
      {"isOpen", &T::isOpen, "it starts enabled"},
      {"isLoop", &T::isLoop, "it stays enabled after it has fired"},
      {"calType", &T::calType, "whether the first condition decides, or the expression"},
      {"conList", &T::conList, "the conditions"},
      {"conditionExpression", &T::conditionExpression, "combines the conditions by position: 0 and (1 or 2)"},
      {"thingsTriggered", &T::thingsTriggered, "the actions, which run in this order"},
  });
  return list;
}

const Fields& TriggerAreaSO::fields() {
  using T = TriggerAreaSO;
  static const Fields list = Fields::of<T>({
      {"uid", &T::uid, "a number for the author's own use"},
      {"offsetPos", &T::offsetPos, "its centre along x and z, from that of the current room or hallway"},
      {"size", &T::size, "along x and z; the first is a circle's radius", {.min = 0, .required = true}},
      {"aType", &T::aType, "its shape; a circle is tested as the square around it", {.required = true}},
  });
  return list;
}

const Fields& PathFindingNodeInfo::fields() {
  using T = PathFindingNodeInfo;
  static const Fields list = Fields::of<T>({
      {"pos", &T::pos, "its centre, from that of the current room or hallway"},
      {"size", &T::size, "along x and z", {.min = 0, .required = true}},
  });
  return list;
}

const Fields& PathFindingNodeSO::fields() {
  static const Fields list = Fields::of<PathFindingNodeSO, PathFindingNodeInfo>({});
  return list;
}

const Fields& PathFindingNodeLayoutSO::fields() {
  using T = PathFindingNodeLayoutSO;
  static const Fields list = Fields::of<T>({
      {"pathFindingNodes", &T::pathFindingNodes, "the waypoints, in the order in which the hero visits them"},
  });
  return list;
}

const Fields& PlayerBornPosSO::fields() {
  static const Fields list = Fields::of<PlayerBornPosSO>({
      {"pos", &PlayerBornPosSO::pos, "where the hero starts, along x and z from the centre of the first room"},
  });
  return list;
}

std::vector<engine::Findings> TriggerAssets::read(engine::Assets& assets) {
  std::vector<engine::Findings> findings;
  readFolder(assets, triggers, findings);
  readFolder(assets, areas, findings);
  readFolder(assets, waypoints, findings);
  return findings;
}

bool TriggerAssets::holdsKind(std::string_view kind) {
  return kind == GameTriggerSO::kind || kind == TriggerAreaSO::kind || kind == PathFindingNodeSO::kind;
}

bool TriggerAssets::has(std::string_view kind, std::string_view name) const {
  if (kind == GameTriggerSO::kind) return triggers.contains(name);
  if (kind == TriggerAreaSO::kind) return areas.contains(name);
  return kind == PathFindingNodeSO::kind && waypoints.contains(name);
}

}  // namespace game

constinit const engine::FieldType engine::FieldKind<game::ConditionInfo>::type =
    game::kindAndParams<game::ConditionInfo>;
constinit const engine::FieldType engine::FieldKind<game::ThingInfo>::type = game::kindAndParams<game::ThingInfo>;
