/*
 * Runs a fixed series of checks over one Check object and returns what they found as lines of
 * text. A check either writes its faults to `lines` or hands references to lookUp(), which reports
 * those that exists() can't find. The early checks fill what the later ones search: effect names,
 * table rows, triggers and the bundles that hold templates. Their order in checkContent()
 * therefore matters, and a check moved too far forward would report things as missing that are
 * merely not read yet.
 */
#include "app/content/content_check.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <set>
#include <span>

#include "actors/actions/command.h"
#include "app/content/content_kinds.h"
#include "app/content/reduction_check.h"
#include "app/content/text_numbers.h"
#include "app/panels/interactable_panels.h"
#include "combat/interactables/interactable_factory.h"
#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/draw/bitmap.h"
#include "engine/engine.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/buffs/element_const.h"
#include "entities/colliders/body_check.h"
#include "entities/colliders/collider_unit.h"
#include "entities/navigation/map_config.h"
#include "framework/builtin_record.h"
#include "framework/curve_table.h"
#include "framework/input/input_map.h"
#include "framework/save_config.h"
#include "framework/tables/arguments.h"
#include "framework/tables/check.h"
#include "framework/tables/rows/action_tables.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/buff_type.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/tables/rows/sound_tables.h"
#include "framework/tables/tables.h"
#include "framework/text/language_so.h"
#include "presentation/camera/camera_records.h"
#include "presentation/effects/effect_info.h"
#include "presentation/effects/info_folder.h"
#include "presentation/effects/line_effect_info.h"
#include "presentation/rigs/rig.h"
#include "skills/cores/core_content.h"
#include "skills/elements/element_content.h"
#include "skills/skill_effects.h"
#include "skills/weapons/weapon_content.h"
#include "ui/panels/panel_check.h"
#include "ui/panels/ui_registry.h"
#include "ui/widgets/widget_check.h"
#include "world/data/level_scene_data.h"
#include "world/data/map_file.h"
#include "world/data/room_objects.h"
#include "world/data/room_style.h"
#include "world/rooms/room_utility.h"
#include "world/stage/completion_check.h"
#include "world/stage/level_check.h"
#include "world/stage/position_check.h"
#include "world/triggers/trigger_check.h"
#include "world/triggers/trigger_records.h"

namespace game {
namespace {

// The result is null both for a missing table and for a missing row, so callers need a single
// test.
template <class Table>
auto findRow(const Tables& tables, int id) {
  const Table* table = tableOf<Table>(tables);
  return table ? table->find(id) : nullptr;
}

class Check {
 public:
  // exists() reads sounds and rigs from these bundles without opening them, so they are opened
  // here. A bundle that doesn't open costs one line, and the checks still run.
  explicit Check(engine::Engine& engine) : engine_(engine) {
    for (const std::string_view bundle : {"design", "audio", "ui", "common"})
      if (!engine_.assets.open(bundle)) lines.push_back(fmt::format("The bundle {} is missing", bundle));
  }

  // Reads the files that exist once as the game does, and takes what it would log.
  void checkSettings() {
    // The recorder has to exist before the first read. Most of the results below are dropped, so
    // the log is where the faults of these files show.
    const engine::LogRecorder log;
    engine::Assets& assets = engine_.assets;
    readBuiltin<InputMapConfigSO>(assets);
    readBuiltin<LanguageSO>(assets, LanguageSO::path());
    readBuiltin<UISO>(assets);
    readBuiltin<SaveConfigSO>(assets);
    readBuiltin<MapConfigSO>(assets);
    readBuiltin<CollisionConfigSO>(assets);
    readBuiltin<CameraOffsetSO>(assets);
    readCameraTable<CameraQuake>(assets, "CameraQuake");
    readCameraTable<CameraShake>(assets, "CameraShake");
    readCameraTable<CameraZoom>(assets, "CameraZoom");
    readCameraTable<CameraLook>(assets, "CameraLook");
    // The curves are the one result that is kept: exists() compares the numbers of speed curves
    // with their count.
    curves_ = readCurves(assets).Curves;
    for (const auto& line : log.lines()) lines.push_back(line.text);
  }

  void checkRigs() {
    // The qualification is needed, because inside the class the plain name means this member
    // function.
    for (const engine::Findings& findings : game::checkRigs(engine_.assets)) add(findings);
  }

  // Runs before the checks of tables and templates, which refer to effects. Effects refer to sounds in turn, so
  // checkTables() looks their references up.
  template <class Info>
  void checkEffects() {
    const auto folder = readInfoFolder<Info>(engine_.assets, {}, true);
    // Both kinds of effects put their names into one set, so a reference to an effect may be met
    // by either.
    for (const auto& [name, info] : folder.infos) effects_.insert(name);
    for (const engine::Findings& findings : folder.findings) {
      addAll(findings.entries());
      // This appends, because the method runs once for each type of info and the references of the
      // first run must survive the second.
      effectReferences_.insert(effectReferences_.end(), findings.references.begin(), findings.references.end());
    }
  }

  // Runs before the check of templates, which refer to sounds and texts.
  void checkTables() {
    TableCheck tables = game::checkTables(engine_.assets);
    // The names must be in place before the lookups below, because exists() searches rows_. Only
    // this member is moved from, and the findings and references stay usable.
    rows_ = std::move(tables.names);
    addAll(tables.findings);
    lookUp(tables.references);
    lookUp(effectReferences_);
  }

  // Finds rows whose type has no handler, and arguments that don't fit their type or refer to nothing.
  void checkSkills(const Tables& tables) {
    // Both calls compare the rows with the handlers that addContentKinds() registered, so a type
    // that is registered nowhere else counts as missing.
    checkArguments<ResSkillEffectSO>(tables, kinds_.effects.of);
    checkArguments<ResBuffSO>(tables, kinds_.buffs.of);
    checkBuffIcons(tables, kinds_.buffs);
    // The id of the petals stands in the code and not in the row, so the check of arguments can't
    // find it. The reference names the row of the flower, which tells where the need comes from.
    for (const ResSummon& row : rowsOf<ResSummonSO>(tables))  // A flower shoots petals.
      if (row.resSummonType == ResSummonType::Flower)
        lookUp({{fmt::format("{} {}", row.table, row.id), ResSkillEffect::table,
                 std::to_string(ElementConst::FlowerPetalBulletID)}});
  }

  void checkTexts(const Tables& tables) {
    const TableFiles english = readTables(engine_.assets, "_en");
    // The first set of texts is in the tables themselves, the second in the files ending in "_en".
    // Both are compared with the numbers of the same `tables`. The pair points into `english`,
    // which must therefore outlive the loop.
    for (const auto& [texts, language] : {std::pair(&tables, "Chinese"), {&english.tables, "English"}})
      for (std::string& line : checkTextNumbers(tables, *texts, language, kinds_))
        lines.push_back(std::move(line));
  }

  // Each hero has command ids of its own, and a rule with another hero's would never let it interrupt its action.
  void checkInputRules(const Tables& tables) {
    for (const ResActor& hero : rowsOf<ResActorSO>(tables)) {
      if (hero.actorType != ResActorType::Hero) continue;
      // A hero's ids are taken to run from that of Roll to that of NormalAttack, both included.
      // All three rules of an action are tested, and each command outside the range gives its own
      // line. An id without a row is passed over.
      for (const int id : hero.presetActionPool)
        if (const auto* action = findRow<ResActionSO>(tables, id))
          for (const auto* rule : {&action->preInputRule, &action->useInputRule, &action->backInputRule})
            for (const int command : *rule)
              if (command < fixedCmdIDOf(CommandID::Roll, hero.id) ||
                  command > fixedCmdIDOf(CommandID::NormalAttack, hero.id))
                lines.push_back(
                    fmt::format("{} {}: hero {} has no command {}", action->table, id, hero.id, command));
    }
  }

  // Looks up the content that the code of `user` names.
  void checkFixedContent(const std::string& user, std::span<const int> skillEffects,
                         std::span<const char* const> effects, std::span<const char* const> sounds,
                         std::span<const int> screenEffects = {}, std::span<const char* const> buffIcons = {}) {
    // A reference consists of who needs something, its kind and its name. Names are text, so ids
    // are converted. Where the kind is the name of a table, exists() searches that table's rows.
    for (const int id : skillEffects) lookUp({{user, ResSkillEffect::table, std::to_string(id)}});
    for (const char* name : effects) lookUp({{user, "effect", name}});
    for (const char* name : sounds) lookUp({{user, ResAudio::table, name}});
    for (const int id : screenEffects) lookUp({{user, ResScreenEffect::table, std::to_string(id)}});
    for (const char* name : buffIcons) lookUp({{user, "sprite:Slot/Buff/", name}});
  }

  // Runs after checkTables(), because triggers refer to rows, and before the checks of what refers to triggers.
  void checkTriggers() {
    // All triggers are read before the first is checked, because checkTrigger() receives the whole
    // set and not just one trigger.
    for (const engine::Findings& findings : triggerAssets_.read(engine_.assets)) add(findings);
    for (const auto& [name, trigger] : triggerAssets_.triggers)
      add(checkTrigger(trigger, triggerAssets_, kinds_.triggers));
  }

  // Runs after checkTriggers(), because levels refer to triggers.
  void checkLevels(const Tables& tables) {
    // One LevelCheck serves all chapters and gathers their faults and references, which are taken
    // over after the loop.
    LevelCheck levels(rooms_, triggerAssets_);
    levels.checkFiles();
    for (const ResChapter& row : rowsOf<ResChapterSO>(tables)) {
      const auto* layouts = findRow<ResRoomConfigSO>(tables, row.roomConfigID);
      const auto* theme = findRow<ResThemeConfigSO>(tables, row.themeID);
      const auto* monsters = findRow<ResMonsterConfigSO>(tables, row.monsterConfigID);
      // checkLevel() is called only if all three rows and both files are there, as it receives the
      // monsters' row by reference and the files by name.
      if (!layouts || !theme || !monsters)
        lines.push_back(fmt::format("{} {}: needs a theme, rooms and monsters", row.table, row.chapter));
      else if (hasFile<LevelSceneDataSO>(layouts->roomSO) && hasFile<RoomStyleSO>(theme->themeSO))
        levels.checkLevel({layouts->roomSO, theme->themeSO, *monsters, row.levelIDs[0], row.levelIDs[1]});
    }
    lines.insert(lines.end(), levels.faults.begin(), levels.faults.end());
    lookUp(levels.references);
    for (std::string& line : checkPositions(rooms_, triggerAssets_, tables)) lines.push_back(std::move(line));
    // They come first, because a single bad trigger has dozens of consequences here, below which its own fault
    // would be lost.
    const std::vector<std::string> consequences = checkCompletion(rooms_, triggerAssets_, tables);
    // Inserting at the front puts them above the lines of the earlier checks too, not just above
    // those of the levels.
    lines.insert(lines.begin(), consequences.begin(), consequences.end());
  }

  void checkInteractables(const Tables& tables) {
    for (const ResInteractable& row : rowsOf<ResInteractableSO>(tables)) {
      // An empty text means that the row has no fault. The test of the event below is independent
      // of it, so one row can give two lines.
      if (const std::string fault = InteractableFactory::faultOf(row, isPanelName); !fault.empty())
        lines.push_back(fmt::format("{} {}: {}", row.table, row.id, fault));
      if (row.interactEventType == ResInteractEventType::UI && row.interactEventTypeArgs.empty())
        lines.push_back(fmt::format("{} {}: its event names no panel, and so never succeeds", row.table, row.id));
    }
  }

  void checkReduction(const Tables& tables) {
    // Needs the effects' handlers, because the buffs that objects give are found through the
    // arguments of effects.
    for (std::string& line : checkDamageReduction(tables, kinds_.effects)) lines.push_back(std::move(line));
  }

  void checkBodies(const Tables& tables) {
    for (std::string& line : game::checkBodies(engine_.assets, engine_.templates, tables))
      lines.push_back(std::move(line));
  }

  // Looks for each row's template in that row's bundle, which checkTemplates() then covers too.
  template <class Table>
  void checkTemplatesOf(const Tables& tables) {
    for (const auto& row : rowsOf<Table>(tables)) {
      if (row.templateName.empty()) continue;
      // try_emplace() leaves a bundle that is already listed as it is. The builtin bundle thus
      // stays limited to its folder Scenes, even if a row names it. An empty folder stands for the
      // whole bundle.
      if (engine_.assets.open(row.templateBundle)) templateFolders_.try_emplace(row.templateBundle, "");
      if (!has(row.templateBundle, row.templateName + ".json"))
        lines.push_back(fmt::format("{} {}: there is no template {} in the bundle \"{}\"", row.table, row.id,
                                    row.templateName, row.templateBundle));
    }
  }

  // Has to be called before checkTemplates(), which goes through the map once.
  void addTemplates(std::string_view bundle) {
    if (engine_.assets.open(bundle)) templateFolders_.try_emplace(std::string(bundle), "");
  }

  // Comes last in checkContent(): by then the map of bundles is complete, and so is nearly all
  // that templates can refer to.
  void checkTemplates() {
    for (const auto& [bundle, folder] : templateFolders_)
      for (const std::string& path : engine_.assets.list(bundle, folder)) {
        constexpr std::string_view ending = ".json";
        if (!path.ends_with(ending) || path.starts_with("Assets/")) continue;
        // The form "bundle/path" is also what placeInFile() in source_places.cpp takes apart to
        // find the source of a template.
        const std::string file = fmt::format("{}/{}", bundle, path);
        engine::Findings findings(file);
        // Has to be set before build() runs, so that the references met there reach add() below.
        findings.keepsReferences = true;
        // Templates are named without their ending, so "Menu/Main.json" is built as "Menu/Main".
        // If nothing is built, checkTemplate() is left out, but the findings are still added and
        // tell why.
        const auto built = engine_.templates.build(bundle, path.substr(0, path.size() - ending.size()), findings);
        if (built) checkTemplate(file, *built);
        add(findings);
      }
  }

  std::vector<std::string> lines;

 private:
  // A core's icon is shown on its button, any other over an HP bar.
  void checkBuffIcons(const Tables& tables, const BuffFactory& buffs) {
    for (const ResBuff& row : rowsOf<ResBuffSO>(tables)) {
      // A type without a handler is skipped, because checkArguments() has reported it and `at`
      // below would throw.
      if (row.iconPath.empty() || !buffs.of.contains(row.type)) continue;
      // The row doesn't tell whether its buff is a core, so one is made just to look at its class.
      const bool isCore = std::dynamic_pointer_cast<BaseCoreBuff>(buffs.of.at(row.type).make()) != nullptr;
      const std::string where = fmt::format("{} {}", row.table, row.id);
      if (isCore) lookUp({{where, "sprite:Slot/Skill/Icon/", row.iconPath}});
      // A core with `display` set needs its icon in both folders, a core without it only in the
      // first. Any other buff needs it only in this one, whatever `display` says.
      if (!isCore || row.display) lookUp({{where, "sprite:Slot/Buff/", row.iconPath}});
      // This icon is named by the code and not by the row, so it is looked up in addition to the
      // row's own.
      if (row.type == ResBuffType::FrenzyCore) lookUp({{where, "sprite:Slot/Buff/", ElementVFXConst::FrenzyIcon}});
    }
  }

  void checkTemplate(const std::string& file, const engine::Template& tree) {
    // The faults of the widgets and of the panel are gathered first, so that all get the same
    // prefix with the file.
    std::vector<std::string> faults = faultsOfWidgets(tree);
    if (std::string fault = faultOfPanel(tree); !fault.empty()) faults.push_back(std::move(fault));
    for (const std::string& fault : faults) lines.push_back(fmt::format("{}: {}", file, fault));
  }

  template <class Table, class Kinds>
  void checkArguments(const Tables& tables, const Kinds& kinds) {
    // The type's number serves as the index into these names, so the choices must be in the order
    // of the enum's values.
    const auto typeNames = Table::RowType::fields().find("type")->type->choices;
    // Stands in for the fields of a kind that declares no arguments, so that the row's arguments
    // still go through the same check. It is static because the conditional below yields a
    // reference.
    static const engine::Fields none;
    for (const auto& row : rowsOf<Table>(tables)) {
      const std::string name =
          fmt::format("{} {}, {}", row.table, row.id, typeNames[static_cast<std::size_t>(row.type)]);
      const auto kind = kinds.find(row.type);
      // Without a kind it isn't known which arguments belong to the row, so this one line is all
      // that it gets.
      if (kind == kinds.end()) {
        lines.push_back(fmt::format("{}: the game doesn't have this type", name));
        continue;
      }
      ArgumentCheck check(name, kind->second.arguments ? kind->second.arguments->fields() : none, row.args);
      // This name is taken out before the lookup, which would otherwise search for it like the
      // name of a fixed thing.
      std::erase_if(check.references, [](const auto& reference) { return reference.name == musicOfChapter; });
      addAll(check.faults);
      lookUp(check.references);
    }
  }

  void add(const engine::Findings& findings) {
    addAll(findings.entries());
    lookUp(findings.references);
  }

  void addAll(const std::vector<engine::Findings::Entry>& findings) {
    // The place comes first and ends with a colon. source_places.cpp relies on this when it splits
    // a line.
    for (const auto& entry : findings) lines.push_back(fmt::format("{}: {}", entry.where, entry.what));
  }

  // References that are met leave no trace. Equal ones aren't merged, so each place that needs a
  // missing thing gets its own line.
  void lookUp(const std::vector<engine::Findings::Reference>& references) {
    for (const auto& reference : references) {
      if (exists(reference)) continue;
      // The kind "sprite:Slot/Buff/" with the name "Burn" is reported as "sprite Slot/Buff/Burn",
      // which is the path to look for. Kinds without a colon keep the space before the name.
      std::string what = fmt::format("{} {}", reference.kind, reference.name);
      // A sprite's kind may end with its folder.
      if (const std::size_t colon = reference.kind.find(':'); colon != reference.kind.npos)
        what = fmt::format("{} {}{}", reference.kind.substr(0, colon), reference.kind.substr(colon + 1),
                           reference.name);
      lines.push_back(fmt::format("{}: there is no {}", reference.where, what));
    }
  }

  bool has(std::string_view bundle, const std::string& path) const {
    // The file is read as a whole just to learn whether it is there.
    return engine_.assets.read(bundle, path).has_value();
  }

  template <class T>
  bool hasFile(std::string_view name) const {
    return has(engine::Assets::builtin, MapFile<T>::pathOf(name));
  }

  // Sprites are tested first, because their kind may carry a folder and so can't be compared as a
  // whole. Names of tables, kinds of triggers and the fixed kinds follow. A kind that no branch
  // knows counts as missing, so a new kind needs a branch here.
  bool exists(const engine::Findings::Reference& reference) {
    constexpr std::string_view sprite = "sprite";
    if (reference.kind.starts_with(sprite)) {
      const engine::LogRecorder quiet;  // The caller reports what is missing.
      const std::size_t colon = reference.kind.find(':');
      // Without a colon the folder is empty, and the name has to be the whole path of the sprite.
      const std::string folder(colon == std::string_view::npos ? "" : reference.kind.substr(colon + 1));
      const auto hasSprite = [&](const char* suffix) {
        return engine_.canvas.tools().sprite(folder + reference.name + suffix) != nullptr;
      };
      // A pair needs both of its pictures: the name "Play" asks for "Play_n" and "Play_d".
      return reference.kind.starts_with("sprite pair") ? hasSprite("_n") && hasSprite("_d") : hasSprite("");
    }
    // Once the kind is the name of a table, that table alone decides, and the branches below
    // aren't reached.
    if (const auto table = rows_.find(reference.kind); table != rows_.end())
      return table->second.contains(reference.name);
    if (TriggerAssets::holdsKind(reference.kind)) return triggerAssets_.has(reference.kind, reference.name);
    // Objects have numbers and references have text, so each number is converted for the
    // comparison.
    if (reference.kind == RoomObjInfo::kind)
      return std::ranges::any_of(rooms_.LoadRoomObjSO().infos, [&](const RoomObjInfo& info) {
        return std::to_string(info.objID) == reference.name;
      });
    if (reference.kind == "effect") return effects_.contains(reference.name);
    if (reference.kind == "sound") return has("audio", "Assets/Audio/" + reference.name + ".ogg");
    if (reference.kind == "bundle") return engine_.assets.open(reference.name);
    // Curves count from 0: of three curves, "2" is found and "3" is missing. std::ssize keeps the
    // comparison signed, while with size() a -1 would become a huge number.
    if (reference.kind == "speed curve")
      return engine::parseInt(reference.name).value_or(-1) < std::ssize(curves_);
    if (reference.kind == "rig") return has("common", Rig::path(reference.name));
    if (reference.kind == "level layout") return hasFile<LevelSceneDataSO>(reference.name);
    if (reference.kind == "room style") return hasFile<RoomStyleSO>(reference.name);
    return reference.kind == "template";  // checkTemplatesOf() knows its row, and so its bundle.
  }

  // Must stay above rooms_, whose initializer uses it, because members are initialized in the
  // order of their declaration.
  engine::Engine& engine_;
  const ContentKinds kinds_;
  std::vector<engine::Curve> curves_;
  std::set<std::string, std::less<>> effects_;
  // Filled by checkEffects() and looked up by checkTables(), once the rows are known.
  std::vector<engine::Findings::Reference> effectReferences_;
  TableNames rows_;
  TriggerAssets triggerAssets_;
  RoomUtility rooms_{engine_.assets, engine_.templates};
  // By bundle, the folder that holds templates. The folder "Assets" of each bundle holds sprites and rigs instead.
  std::map<std::string, std::string_view> templateFolders_{
      {std::string(engine::Assets::builtin), "Scenes"}, {"ui", ""}, {"common", ""}};
};

}  // namespace

// Both runs of checkEffects() come before checkTables(), and checkTables() before everything that
// refers to rows. Faults don't stop the series, so one call lists them all.
std::vector<std::string> checkContent(engine::Engine& engine, std::initializer_list<std::string_view> more) {
  Check check(engine);
  for (const std::string_view bundle : more) check.addTemplates(bundle);
  check.checkSettings();
  check.checkRigs();
  check.checkEffects<EffectInfo>();
  check.checkEffects<LineEffectSO>();
  check.checkTables();
  check.checkTriggers();
  // The checks below need the rows themselves, whereas checkTables() leaves only their names
  // behind.
  const TableFiles files = readTables(engine.assets);
  check.checkSkills(files.tables);
  check.checkTexts(files.tables);
  check.checkInputRules(files.tables);
  check.checkLevels(files.tables);
  // These lists stand in the code, so no row or file leads to them. The first argument is the text
  // by which a fault names its user.
  check.checkFixedContent("statuses and reactions", ElementContent::skillEffects, ElementContent::effects,
                          ElementContent::sounds);
  check.checkFixedContent("the skills", CoreContent::skillEffects, CoreContent::effects, CoreContent::sounds,
                          CoreContent::screenEffects, CoreContent::buffIcons);
  check.checkFixedContent("the weapons' cores", WeaponContent::skillEffects, WeaponContent::effects,
                          WeaponContent::sounds, WeaponContent::screenEffects, WeaponContent::buffIcons);
  // These calls add the bundles of their rows to the templates to check, so they must stay before
  // checkTemplates().
  check.checkTemplatesOf<ResActorSO>(files.tables);
  check.checkTemplatesOf<ResFlyingObjectSO>(files.tables);
  check.checkTemplatesOf<ResSummonSO>(files.tables);
  check.checkTemplatesOf<ResInteractableSO>(files.tables);
  check.checkInteractables(files.tables);
  check.checkBodies(files.tables);
  check.checkReduction(files.tables);
  check.checkTemplates();
  // `lines` is a member and not a local variable, so without std::move it would be copied.
  return std::move(check.lines);
}

}  // namespace game
