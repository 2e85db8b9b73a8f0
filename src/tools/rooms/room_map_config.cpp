/*
 * Turns records of the content files into marker objects below this object, where they can be
 * moved, and turns the markers back into records. An import finds its record through targetOf and
 * load, replaces the old markers and notes the target in imported_. An export runs only if that
 * same target was imported before; it gathers the markers and lets save write the fields that
 * differ from the file. The floor and corners come from the room style and are built before the
 * first import. Monsters hang under numbered batch objects, whose count and times are kept in
 * Batches and batchesTimeMS.
 */
#include "tools/rooms/room_map_config.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <cmath>

#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/data/json_writer.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "engine/scene/template.h"
#include "framework/game_manager.h"
#include "tools/host/content_file.h"
#include "tools/host/workshop.h"
#include "tools/rooms/room_content_kind.h"
#include "world/data/find_entry.h"
#include "world/data/level_scene_data.h"
#include "world/data/map_file.h"
#include "world/data/room_data.h"
#include "world/data/room_objects.h"
#include "world/data/room_style.h"
#include "world/rooms/piece_placer.h"
#include "world/rooms/rooms_manager.h"

namespace game {
namespace {

using engine::Object;
using engine::Vec2;
using engine::Vec3;

// The number follows directly, from 1, as in MonsterBatches1. Batches are found again by this name
// alone, so creating, finding and renaming must agree on it.
constexpr std::string_view batchName = "MonsterBatches";

const RoomUtility& roomUtility() { return GameManager::Instance().RoomManager->utility; }

// Removes the noise of moving and turning a marker.
float tidy(float value) { return std::round(value * 1000) / 1000 + 0.0f; }
// The place is relative to the parent and rounded to thousandths, so 1.00049 is written as 1.
// Adding 0.0f in tidy turns a negative zero into a plain one.
Vec3 placeOf(const RoomMarker& marker) {
  const Vec3 at = marker.object().transform.position;
  return {tidy(at.x), tidy(at.y), tidy(at.z)};
}
// Records on the ground keep two numbers: their y is the z of the scene, and the height is
// dropped.
Vec2 groundOf(const RoomMarker& marker) { return {placeOf(marker).x, placeOf(marker).z}; }

// Writes only the first field, which is the kind, and those that differ from the defaults, as an author does.
template <class Record>
void writeShort(const Record& record, engine::JsonWriter& to) {
  // A default record is the measure of what may be left out.
  const Record usual;
  to.beginRecord();
  // Comparing addresses recognises the first field, so the kind is written even when it equals its
  // default. The order of the record's fields therefore matters: the kind has to stay first.
  for (const engine::Field& field : Record::fields())
    if (&field == &*Record::fields().begin() || !field.type->equal(field.of(&record), field.of(&usual)))
      field.type->write(field.of(&record), to.key(field.name));
  to.endRecord();
}

// An empty list is still written, as an empty pair of brackets.
template <class Info>
void writeList(const std::vector<Info>& list, engine::JsonWriter& to) {
  to.beginList();
  for (const Info& info : list) writeShort(info, to);
  to.endList();
}

// save calls this for a field that has changed. The overloads below win for the records that hold
// a list, so that their entries are written short.
template <class Record>
void writeField(const Record& record, const engine::Field& field, engine::JsonWriter& to) {
  field.type->write(field.of(&record), to);
}
// The field is ignored, which works as long as the list is the record's sole field. A second field
// would be written as the list too. The same holds for the overloads that follow.
void writeField(const FloorDecorationSO& record, const engine::Field&, engine::JsonWriter& to) {
  writeList(record.decorations, to);
}
void writeField(const HighWallSO& record, const engine::Field&, engine::JsonWriter& to) {
  writeList(record.walls, to);
}
void writeField(const PathFindingNodeLayoutSO& record, const engine::Field&, engine::JsonWriter& to) {
  writeList(record.pathFindingNodes, to);
}
// A batch isn't written with writeShort, because its monsters need the short form themselves.
void writeField(const MonsterRefreshPointSO& record, const engine::Field&, engine::JsonWriter& to) {
  to.beginList();
  for (const MonsterBatchInfo& batch : record.mInfos) {
    to.beginRecord();
    // A time of 0 is left out, while the list of monsters is written even if it is empty.
    if (batch.batchTimeMS != 0) to.member("batchTimeMS", batch.batchTimeMS);
    writeList(batch.monsters, to.key("monsters"));
    to.endRecord();
  }
  to.endList();
}

// Some kinds have no text in one of the languages, and an empty line would only clutter the log.
void logAll(std::initializer_list<std::string_view> lines) {
  for (const std::string_view line : lines)
    if (!line.empty()) engine::logInfo("{}", line);
}

}  // namespace

// --- the content

RoomMapConfig1::Target RoomMapConfig1::targetOf(const RoomContentKind& kind) const {
  namespace Kinds = RoomContentKinds;
  // Kinds are compared by address, not by key, as two of them have an empty key. An empty file in
  // the result means that nothing is chosen.
  if (&kind == &Kinds::playerBornPos)
    return {playerBornPosSO.empty() ? "" : MapFile<LevelSceneDataSO>::pathOf(playerBornPosSO),
            {std::string(kind.key)}};
  if (&kind == &Kinds::triggerArea)
    return {triggerAreaSO.empty() ? "" : MapFile<TriggerAreaSO>::pathOf(triggerAreaSO), {}};
  if (&kind == &Kinds::pathFindingNode)
    return {pathFindingNodeSO.empty() ? "" : MapFile<PathFindingNodeSO>::pathOf(pathFindingNodeSO), {}};
  // The remaining kinds are sets inside the room's file, and each has its own field for the
  // number.
  const int index = &kind == &Kinds::floorDecorations ? floorDecSO
                    : &kind == &Kinds::highWalls      ? highWallSO
                    : &kind == &Kinds::monsters       ? monsterSO
                                                      : pathFindingNodeLayoutSO;
  // Set 2 of the decorations gives the path floorDecorations, 2. Without a room, or with -1 for
  // the set, the file stays empty and the kind counts as unset.
  return {room.empty() || index < 0 ? "" : MapFile<RoomDataSO>::pathOf(room),
          {std::string(kind.key), std::to_string(index)}};
}

bool RoomMapConfig1::isSet(const RoomContentKind& kind) const {
  // Unlike a plain look at targetOf, this logs an error, so it suits an import or export that was
  // asked for by name.
  if (!targetOf(kind).file.empty()) return true;
  for (const std::string_view line : {kind.unset, kind.unsetChinese})
    if (!line.empty()) engine::logError("{}", line);
  return false;
}

bool RoomMapConfig1::mayExport(const RoomContentKind& kind) const {
  if (!isSet(kind)) return false;
  const Target target = targetOf(kind);
  // The markers belong to the target that was imported last. If set 0 was imported and floorDecSO
  // is then changed to 1, an export would put the decorations of set 0 into set 1, so it is
  // refused until set 1 has been imported.
  const auto found = imported_.find(&kind);
  if (found != imported_.end() && found->second == target) return true;
  engine::logError("{}{}{} has not been imported, so it is not exported either.", target.file,
                   target.path.empty() ? "" : ": ", fmt::join(target.path, " "));
  return false;
}

void RoomMapConfig1::finishImport(const RoomContentKind& kind) {
  // Imports call this last, once the markers are placed. One that gives up early leaves the former
  // entry, which still fits the markers in the scene.
  imported_[&kind] = targetOf(kind);
  logAll({kind.imported, kind.importedChinese});
}

// Logs what is missing or malformed.
template <class Record>
std::optional<Record> RoomMapConfig1::load(const RoomContentKind& kind) const {
  // Imports call load before they delete anything, so a problem found here leaves the old markers
  // in place.
  if (!isSet(kind)) return std::nullopt;
  const Target target = targetOf(kind);
  const auto file = ContentFile::open(Workshop::Instance().engine.assets, folder, target.file);
  if (!file) return std::nullopt;
  const engine::Value value = file->at(target.path);
  // A key that is absent or a number beyond the last set ends here.
  if (!value.isRecord()) {
    engine::logError("{} has no {}.", target.file, fmt::join(target.path, " "));
    return std::nullopt;
  }
  Record record;
  engine::Findings findings(target.file);
  if (Record::fields().read(&record, value, findings)) return record;
  // The findings are logged only when reading fails.
  for (const auto& [where, what] : findings.entries()) engine::logError("{}: {}", where, what);
  return std::nullopt;
}

// Leaves the text of what has not changed alone.
template <class Record>
void RoomMapConfig1::save(const RoomContentKind& kind, const Record& record) const {
  const Target target = targetOf(kind);
  const auto file = ContentFile::open(Workshop::Instance().engine.assets, folder, target.file);
  // The file is read afresh, so the comparison is with what it holds now and not with what the
  // import saw.
  const auto before = load<Record>(kind);
  if (!file || !before) return;
  for (const engine::Field& field : Record::fields()) {
    // A field that equals the one in the file is skipped, which keeps its layout as its author
    // wrote it.
    if (field.type->equal(field.of(&record), field.of(&*before))) continue;
    std::vector<std::string> path = target.path;
    // The field's name goes behind the path of the record; for a kind that fills its file, it is
    // the whole path.
    path.emplace_back(field.name);
    file->replace(path, [&](engine::JsonWriter& to) { writeField(record, field, to); });
  }
  // Success is reported only once the file is really saved.
  if (file->save()) logAll({kind.exported, kind.exportedChinese});
}

// --- markers

template <class Marker>
std::vector<Marker*> RoomMapConfig1::markers() const {
  // The order found here becomes the order of the entries in an exported list.
  std::vector<Marker*> found;
  object().collect(found, true);
  return found;
}

template <class Marker>
const Marker* RoomMapConfig1::onlyMarker(const RoomContentKind& kind) const {
  // If there are several markers, the first one counts and the others are ignored. Without one,
  // the caller gets null and must leave the file alone.
  const std::vector<Marker*> found = markers<Marker>();
  if (!found.empty()) return found.front();
  engine::logWarning("There is no marker to export, so {} stays as it is.", targetOf(kind).file);
  return nullptr;
}

template <class Marker>
void RoomMapConfig1::deleteAllElementObjs() const {
  const std::vector<Marker*> all = markers<Marker>();
  // Going backwards lets a marker that is listed after its parent go first, so that no pointer
  // still to be visited belongs to an object that went with its parent.
  for (auto marker = all.rbegin(); marker != all.rend(); ++marker) (*marker)->object().destroy();
}

Object* RoomMapConfig1::createObjByTemplate(std::string_view templateName, Object& parent) const {
  // No name means that no template is wanted, so this is silent, while an unknown name is an
  // error. Both give null, which the imports replace with an empty object.
  if (templateName.empty()) return nullptr;
  const auto found = Workshop::Instance().findTemplate(templateName);
  if (!found) engine::logError("There is no template {} in the bundle tools.", templateName);
  return found ? &found->copy(object().scene(), &parent) : nullptr;
}

// Without a template, a marker is an empty object.
template <class Marker>
Marker& RoomMapConfig1::createMarker(Object* placed, Vec3 at) const {
  // The empty object is put directly under this one. A caller that wants another parent has to
  // create it first, as the import of monsters does.
  if (!placed) placed = &object().scene().create("Marker", &object());
  placed->transform.position = at;
  // A template may already carry the marker. Adding a second one would make markers() find the
  // object twice and export it twice.
  auto* marker = placed->get<Marker>();
  return marker ? *marker : placed->add<Marker>();
}

Object* RoomMapConfig1::createMonsterRefreshPointObj(std::string_view templateName) {
  Object* created = createObjByTemplate(templateName, object());
  // The place stored in the template is dropped, so that the new object starts at the origin of
  // its parent. Null is passed on.
  if (created) created->transform.position = {0, 0, 0};
  return created;
}

// --- the base room

const RoomStyleSO* RoomMapConfig1::style() const {
  const RoomStyleSO* found = roomUtility().loadStyleSO(curStyleSO);
  if (!found) engine::logError("There is no room style {}.", curStyleSO);
  return found;
}

// Reads the file itself, as a new room isn't in the game yet.
Cell RoomMapConfig1::sizeOfRoom() const {
  // A size set by hand comes first, then that of the room's file, then 10 by 16.
  if (RoomSize != Cell(0, 0)) return RoomSize;
  RoomDataSO layout;
  // Set before reading, so that it stands if the room's file can't be opened.
  layout.size = {10, 16};
  if (room.empty()) return layout.size;
  const std::string path = MapFile<RoomDataSO>::pathOf(room);
  engine::Findings ignored(path);  // The imports report them.
  if (const auto file = ContentFile::open(Workshop::Instance().engine.assets, folder, path))
    RoomDataSO::fields().read(&layout, file->root(), ignored);
  return layout.size;
}

const StyleForRoomTypeSO* RoomMapConfig1::GetRoomStyleByRoomType(const RoomStyleSO& style) const {
  // Null means either that the style has no entry for rType or that the entry's own style isn't
  // found; createRoom reports both alike.
  const auto* info = findEntry(style.rStyleRoomsInfos, &StyleForRoomTypeInfo::rType, rType);
  return info ? roomUtility().loadRoomTypeStyleSO(info->rTypeInfo) : nullptr;
}

void RoomMapConfig1::createRoom() {
  const RoomStyleSO* look = style();
  if (!look) return;
  const StyleForRoomTypeSO* pieces = GetRoomStyleByRoomType(*look);
  if (!pieces)
    return engine::logError("The room style {} has no rooms of the type {}.", curStyleSO, static_cast<int>(rType));
  // The order matters: names takes the same positions, so 0 is the floor and 1, 2 and 3 are the
  // corners B, C and A.
  const struct {
    const char* name;
    const StyleForRoomTypeSO::Templates& templates;
    int index;
  } choices[] = {{"floorIndex", pieces->floorTemplates, floorIndex},
                 {"cornerIndexForB", pieces->cornerTemplatesForB, cornerIndexForB},
                 {"cornerIndexForC", pieces->cornerTemplatesForC, cornerIndexForC},
                 {"cornerIndexForA", pieces->cornerTemplatesForA, cornerIndexForA}};
  std::string names[4];
  for (std::size_t i = 0; i < std::size(choices); ++i) {
    const auto& [name, templates, index] = choices[i];
    const bool isThere = index >= 0 && index < std::ssize(templates);
    if (isThere) names[i] = templates[static_cast<std::size_t>(index)];
    // All four templates are checked before anything is touched, so a wrong index leaves the old
    // floor standing.
    if (!isThere || !roomUtility().findTemplate(names[i]))
      return engine::logError("The style has no template for {} {}.", name, index);
  }

  // The floor is found by its name, which is why the new one is given the same name below. Markers
  // aren't its children and stay.
  if (Object* old = object().child(floorName)) old->destroy();
  Object& floor = roomUtility().instantiate(names[0], object());
  // The floor goes ahead of the markers that are already there.
  floor.setSiblingIndex(0);
  floor.setName(floorName);
  roomObj = &floor;
  const PiecePlacer placer(roomUtility(), floor, sizeOfRoom());
  // Corner 1 takes the template for B and corner 3 the one for C, while 2 and 0 share the one for
  // A.
  placer.createCornerByIndex(1, names[1]);
  placer.createCornerByIndex(3, names[2]);
  placer.createCornerByIndex(2, names[3]);
  placer.createCornerByIndex(0, names[3]);
}

Object* RoomMapConfig1::createPiece(std::string_view templateName) const {
  // Pieces come from the templates of the game's rooms, unlike the other markers, which
  // createObjByTemplate takes from the workshop. Null makes createMarker place an empty object, so
  // the entry isn't lost.
  if (templateName.empty() || !roomUtility().findTemplate(templateName)) {
    engine::logError("The style {} has no template for a piece of the room; it gets a plain marker.", curStyleSO);
    return nullptr;
  }
  return &roomUtility().instantiate(templateName, object());
}

// --- decorations and high walls

template <class Marker, class Info, class Kind>
void RoomMapConfig1::exportPieces(const RoomContentKind& kind, std::vector<Info>& infos, Kind Info::*type) const {
  logAll({kind.exports});
  for (const Marker* marker : markers<Marker>()) {
    // The member pointer is there because the records name their kind differently, fType for
    // decorations and hType for walls.
    Info& info = infos.emplace_back();
    info.*type = marker->type;
    info.pos = placeOf(*marker);
  }
}

void RoomMapConfig1::exportFloorDecorationData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::floorDecorations;
  // This comes before the markers are gathered, so a refused export does no work and logs no
  // start.
  if (!mayExport(kind)) return;
  FloorDecorationSO record;
  exportPieces<FloorDecorationElement>(kind, record.decorations, &FloorDecorationInfo::fType);
  save(kind, record);
}

void RoomMapConfig1::importFloorDecorationData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::floorDecorations;
  const auto record = load<FloorDecorationSO>(kind);
  // The style is looked up only if the record could be read. Both must be there before the old
  // markers are deleted.
  const RoomStyleSO* look = record ? style() : nullptr;
  if (!look) return;
  deleteAllElementObjs<FloorDecorationElement>();
  logAll({kind.imports});
  for (const FloorDecorationInfo& info : record->decorations) {
    // A kind that the style doesn't know gets a plain marker but keeps its type, so the next
    // export writes it back unchanged.
    const auto* piece = findEntry(look->floorDecorationTemplates, &FloorDecoration::fType, info.fType);
    auto& marker = createMarker<FloorDecorationElement>(createPiece(piece ? piece->templateName : ""), info.pos);
    marker.type = info.fType;
    // The size comes from the shared base data and not from the record, and isn't exported.
    // Without an entry there, the marker keeps its default size.
    const auto& footprints = roomUtility().loadBaseInfoSO().floorDecorationInfoSO.baseInfos;
    if (const auto* found = findEntry(footprints, &FloorDecorationBaseInfo::fType, info.fType))
      marker.size = found->fSize;
  }
  finishImport(kind);
}

void RoomMapConfig1::exportHighWallData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::highWalls;
  if (!mayExport(kind)) return;
  HighWallSO record;
  // Only the list and the field of the kind differ from the decorations.
  exportPieces<HighWallElement>(kind, record.walls, &HighWallInfo::hType);
  save(kind, record);
}

void RoomMapConfig1::importHighWallData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::highWalls;
  const auto record = load<HighWallSO>(kind);
  // As with decorations, a missing record or style ends the import while the old walls still
  // stand.
  const RoomStyleSO* look = record ? style() : nullptr;
  if (!look) return;
  deleteAllElementObjs<HighWallElement>();
  logAll({kind.imports});
  for (const HighWallInfo& info : record->walls) {
    const auto* piece = findEntry(look->highWallTemplates, &HighWall::hType, info.hType);
    auto& marker = createMarker<HighWallElement>(createPiece(piece ? piece->templateName : ""), info.pos);
    marker.type = info.hType;
    const auto& footprints = roomUtility().loadBaseInfoSO().highWallInfoSO.baseInfos;
    if (const auto* found = findEntry(footprints, &HighWallBaseInfo::hType, info.hType))
      marker.size = found->hSize;
  }
  finishImport(kind);
}

// --- monsters

std::string RoomMapConfig1::getTemplateByMonsterType(RoomCommon::Monster kind) const {
  using enum RoomCommon::Monster;
  // The boss has a field of its own and must be sorted out before the number of the kind is used
  // as an index.
  if (kind == Boss) return bossTemplate;
  // MonsterType19 doesn't follow MonsterType18 in the enumeration, so it is mapped to slot 18 by
  // hand. A list of 18 templates has no such slot, and the result is empty, which leads to a plain
  // marker.
  const int index = kind == MonsterType19 ? 18 : static_cast<int>(kind);
  const bool hasTemplate = kind <= MonsterType18 || kind == MonsterType19;
  if (!hasTemplate || index >= std::ssize(monsterTemplates)) return "";
  return monsterTemplates[static_cast<std::size_t>(index)];
}

std::vector<Object*> RoomMapConfig1::findAllBatchesObj() const {
  std::vector<Object*> batches;
  for (int i = 1; i <= Batches; ++i) {
    // Objects are looked up by number up to Batches, so one beyond that count isn't seen. One that
    // is missing or inactive is logged and left out, and the result is then shorter than Batches.
    Object* batch = object().child(fmt::format("{}{}", batchName, i));
    if (batch && batch->activeInHierarchy())
      batches.push_back(batch);
    else
      engine::logError("There is no object {}{}; the batch is left out.", batchName, i);
  }
  return batches;
}

void RoomMapConfig1::exportMonsterRefreshPointData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::monsters;
  if (!mayExport(kind)) return;
  logAll({kind.exports});
  MonsterRefreshPointSO record;
  for (const Object* batch : findAllBatchesObj()) {
    MonsterBatchInfo& info = record.mInfos.emplace_back();
    const std::size_t number = record.mInfos.size();
    // Times are matched by position, from 0. With three batches and two times, the third batch
    // gets the warning.
    if (number <= batchesTimeMS.size())
      info.batchTimeMS = batchesTimeMS[number - 1];
    else
      engine::logWarning("Batch {} has no time, so it gets 0.", number);
    std::vector<MonsterRefreshElement*> monsters;
    // A monster belongs to the batch it hangs under, so a marker outside the batches isn't
    // exported. Its place is relative to its parent.
    batch->collect(monsters, true);
    for (const MonsterRefreshElement* marker : monsters)
      info.monsters.push_back({.mType = marker->mType,
                               .pos = groundOf(*marker),
                               .mNum = marker->mNum,
                               .angle = tidy(marker->object().transform.euler().y)});
  }
  save(kind, record);
}

void RoomMapConfig1::importMonsterRefreshPointData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::monsters;
  const auto record = load<MonsterRefreshPointSO>(kind);
  if (!record) return;
  // The old batches must be found while Batches still holds their count, as
  // createMonsterBatchesObj replaces it.
  const std::vector<Object*> old = findAllBatchesObj();
  for (auto batch = old.rbegin(); batch != old.rend(); ++batch) (*batch)->destroy();
  logAll({kind.imports});
  // The times of the file replace those in the field; firstFrame puts back the ones that were
  // chosen at the start.
  batchesTimeMS.clear();
  for (const MonsterBatchInfo& batch : record->mInfos) batchesTimeMS.push_back(batch.batchTimeMS);
  createMonsterBatchesObj(static_cast<int>(record->mInfos.size()));
  // The objects were just created in the order of the record, so position i stands for the same
  // batch in both lists.
  const std::vector<Object*> batches = findAllBatchesObj();
  for (std::size_t i = 0; i < batches.size(); ++i)
    for (const MonsterInfo& info : record->mInfos[i].monsters) {
      Object* placed = createObjByTemplate(getTemplateByMonsterType(info.mType), *batches[i]);
      // createMarker would put an empty object directly under the room, where the export of
      // batches wouldn't find it, so it is created under its batch here.
      if (!placed) placed = &object().scene().create("Marker", batches[i]);
      auto& marker = createMarker<MonsterRefreshElement>(placed, {info.pos.x, 0, info.pos.y});
      // Only the turn about the vertical axis is kept in the record, so the other two angles are
      // set to 0.
      placed->transform.setEuler({0, info.angle, 0});
      marker.mType = info.mType;
      marker.mNum = info.mNum;
    }
  finishImport(kind);
}

// --- single markers

void RoomMapConfig1::exportPlayerBornPosData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::playerBornPos;
  if (!mayExport(kind)) return;
  logAll({kind.exports});
  // Without a marker nothing is saved, and the file keeps its old start.
  if (const auto* marker = onlyMarker<PlayerBornPosElement>(kind))
    save(kind, PlayerBornPosSO{.pos = groundOf(*marker)});
}

void RoomMapConfig1::importPlayerBornData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::playerBornPos;
  const auto record = load<PlayerBornPosSO>(kind);
  if (!record) return;
  deleteAllElementObjs<PlayerBornPosElement>();
  logAll({kind.imports});
  Object* placed = createObjByTemplate(playerTemplate, object());
  // The record has no height, so that of the template is kept. A start of (3, 5) with a template
  // at height 1 is placed at (3, 1, 5).
  const float height = placed ? placed->transform.position.y : 0;
  createMarker<PlayerBornPosElement>(placed, {record->pos.x, height, record->pos.y});
  finishImport(kind);
}

void RoomMapConfig1::exportTriggerAreaData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::triggerArea;
  if (!mayExport(kind)) return;
  // save writes whatever differs from the file, so a field left at its default here would replace
  // the one in the file.
  auto record = load<TriggerAreaSO>(kind);  // for the fields that have no marker
  if (!record) return;
  logAll({kind.exports});
  const auto* marker = onlyMarker<TriggerAreaElement>(kind);
  if (!marker) return;
  // Only these three fields are taken from the marker; the rest compare as equal in save and
  // aren't touched.
  record->aType = marker->aType;
  record->size = marker->size;
  record->offsetPos = groundOf(*marker);
  save(kind, *record);
}

void RoomMapConfig1::importTriggerAreaData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::triggerArea;
  const auto record = load<TriggerAreaSO>(kind);
  if (!record) return;
  deleteAllElementObjs<TriggerAreaElement>();
  logAll({kind.imports});
  Object* placed = createObjByTemplate(triggerAreaTemplate, object());
  // As for the hero's start, the height is the template's, because offsetPos holds only x and z.
  const float height = placed ? placed->transform.position.y : 0;
  auto& marker = createMarker<TriggerAreaElement>(placed, {record->offsetPos.x, height, record->offsetPos.y});
  marker.aType = record->aType;
  marker.size = record->size;
  finishImport(kind);
}

void RoomMapConfig1::exportPathFindingNodeData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::pathFindingNode;
  if (!mayExport(kind)) return;
  logAll({kind.exports});
  const auto* marker = onlyMarker<PathFindingNodeElement>(kind);
  if (!marker) return;
  // This starts from defaults, unlike the trigger area. A field added to the record has to be
  // filled here or taken from the file, or save would write its default.
  PathFindingNodeSO record;
  record.pos = placeOf(*marker);
  record.size = marker->size;
  save(kind, record);
}

void RoomMapConfig1::importPathFindingNodeData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::pathFindingNode;
  const auto record = load<PathFindingNodeSO>(kind);
  if (!record) return;
  deleteAllElementObjs<PathFindingNodeElement>();
  logAll({kind.imports});
  // A waypoint keeps all three coordinates, so no height is taken from the template.
  createMarker<PathFindingNodeElement>(createObjByTemplate(pathFindingNodeTemplate, object()), record->pos).size =
      record->size;
  finishImport(kind);
}

void RoomMapConfig1::exportPathFindingNodeLayoutData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::pathFindingNodeLayout;
  if (!mayExport(kind)) return;
  logAll({kind.exports});
  // If there are no markers, the list in the file becomes empty, whereas a kind with a single
  // marker then leaves its file as it is.
  PathFindingNodeLayoutSO record;
  for (const PathFindingNodeLayoutElement* marker : markers<PathFindingNodeLayoutElement>())
    record.pathFindingNodes.push_back({.pos = placeOf(*marker), .size = marker->size});
  save(kind, record);
}

void RoomMapConfig1::importPathFindingNodeLayoutData() {
  constexpr const RoomContentKind& kind = RoomContentKinds::pathFindingNodeLayout;
  const auto record = load<PathFindingNodeLayoutSO>(kind);
  if (!record) return;
  deleteAllElementObjs<PathFindingNodeLayoutElement>();
  logAll({kind.imports});
  // A missing template gives an empty object for each entry, so the number of waypoints stays the
  // same when they are exported again.
  for (const PathFindingNodeInfo& info : record->pathFindingNodes)
    createMarker<PathFindingNodeLayoutElement>(createObjByTemplate(pathFindingNodeLayoutTemplate, object()),
                                               info.pos)
        .size = info.size;
  finishImport(kind);
}

// --- all that is set

void RoomMapConfig1::importAll() {
  namespace Kinds = RoomContentKinds;
  // This asks targetOf and not isSet, because a kind that isn't chosen is no error here and is
  // skipped in silence.
  const auto has = [this](const RoomContentKind& kind) { return !targetOf(kind).file.empty(); };
  if (has(Kinds::floorDecorations)) importFloorDecorationData();
  if (has(Kinds::highWalls)) importHighWallData();
  if (has(Kinds::monsters)) importMonsterRefreshPointData();
  if (has(Kinds::playerBornPos)) importPlayerBornData();
  if (has(Kinds::triggerArea)) importTriggerAreaData();
  if (has(Kinds::pathFindingNode)) importPathFindingNodeData();
  if (has(Kinds::pathFindingNodeLayout)) importPathFindingNodeLayoutData();
}

void RoomMapConfig1::exportAll() {
  namespace Kinds = RoomContentKinds;
  // Each export still checks its own import, so a kind that was chosen but not imported is refused
  // without stopping the others.
  const auto has = [this](const RoomContentKind& kind) { return !targetOf(kind).file.empty(); };
  if (has(Kinds::floorDecorations)) exportFloorDecorationData();
  if (has(Kinds::highWalls)) exportHighWallData();
  if (has(Kinds::monsters)) exportMonsterRefreshPointData();
  if (has(Kinds::playerBornPos)) exportPlayerBornPosData();
  if (has(Kinds::triggerArea)) exportTriggerAreaData();
  if (has(Kinds::pathFindingNode)) exportPathFindingNodeData();
  if (has(Kinds::pathFindingNodeLayout)) exportPathFindingNodeLayoutData();
}

// --- batches

void RoomMapConfig1::createMonsterBatchesObj(int count) {
  // The numbers start at 1 again, so the old batches must be gone before, or two objects would
  // share a name.
  for (int i = 1; i <= count; ++i) object().scene().create(fmt::format("{}{}", batchName, i), &object());
  Batches = count;
}

void RoomMapConfig1::addMonsterBatches() {
  // The new batch takes the next free number and a time of 0, which keeps one time for each batch.
  object().scene().create(fmt::format("{}{}", batchName, Batches + 1), &object());
  ++Batches;
  batchesTimeMS.push_back(0);
}

void RoomMapConfig1::deleteMonsterBatches() {
  // Without batches there is nothing to destroy, and any times left over are dropped.
  if (Batches <= 0) return batchesTimeMS.clear();
  if (const std::vector<Object*> batches = findAllBatchesObj(); !batches.empty()) batches.back()->destroy();
  --Batches;
  if (!batchesTimeMS.empty()) batchesTimeMS.pop_back();
}

void RoomMapConfig1::deleteMonsterBatches(int index) {
  if (Batches <= 0) return batchesTimeMS.clear();
  // The index counts from 0 but the names and the message from 1. Adding 1LL computes in a wider
  // type, so even the largest int doesn't overflow.
  if (index < 0 || index >= Batches)
    return engine::logError("当前总批次为：{}, 当前删除批次为：{}。超出了批次范围", Batches, index + 1LL);
  if (Object* batch = object().child(fmt::format("{}{}", batchName, index + 1))) batch->destroy();
  if (index < std::ssize(batchesTimeMS)) batchesTimeMS.erase(batchesTimeMS.begin() + index);
  --Batches;
  // Removing index 1 of three batches leaves MonsterBatches1 and MonsterBatches3; the latter has
  // to become MonsterBatches2, as the lookup goes by consecutive numbers up to Batches.
  RefreshBatchesObjs();
}

void RoomMapConfig1::RefreshBatchesObjs() {
  int rank = 0;
  // Numbers follow the order of the children, and any child whose name starts with the prefix is
  // counted, whatever comes after it. Batches isn't changed.
  for (Object* child : object().children())
    if (child->name().starts_with(batchName)) child->setName(fmt::format("{}{}", batchName, ++rank));
}

void RoomMapConfig1::RefreshBatchesInfo() {
  // Without a chosen set this does nothing and logs nothing.
  if (targetOf(RoomContentKinds::monsters).file.empty()) return;
  const auto record = load<MonsterRefreshPointSO>(RoomContentKinds::monsters);
  if (!record) return;
  // Only the count and the times are taken from the file. No objects are created or removed; the
  // import does that.
  Batches = static_cast<int>(record->mInfos.size());
  batchesTimeMS.clear();
  for (const MonsterBatchInfo& batch : record->mInfos) batchesTimeMS.push_back(batch.batchTimeMS);
}

void RoomMapConfig1::deleteByCommand(const engine::CallValue& value) {
  // Without an argument the last batch goes. Otherwise the argument counts from 0, so 2 removes
  // MonsterBatches3.
  if (value.text.empty()) return deleteMonsterBatches();
  if (!engine::parseInt(value.text)) return engine::logError("{} is no number of a batch.", value.text);
  deleteMonsterBatches(value.number);
}

// --- the tool

void RoomMapConfig1::firstFrame() {
  // The import overwrites the times with those of the file, so times set from outside are kept
  // aside and put back afterwards. An empty list means that the file decides.
  const std::vector<int> chosenTimes = batchesTimeMS;
  createRoom();
  importAll();
  if (!chosenTimes.empty()) batchesTimeMS = chosenTimes;
}

const engine::Fields& RoomMapConfig1::fields() {
  using T = RoomMapConfig1;
  // Batches isn't among the fields, because it follows from the file or from adding and deleting
  // batches.
  static const engine::Fields list = engine::Fields::of<T>({
      {"folder", &T::folder, "where exports go, as in content/builtin"},
      {"curStyleSO", &T::curStyleSO, "the room style"},
      {"RoomSize", &T::RoomSize, "along x and z; [0, 0] takes that of the room's file"},
      {"rType", &T::rType, "the type of room, which selects the floors and corners"},
      {"floorIndex", &T::floorIndex, "the floor among those of the type"},
      {"cornerIndexForB", &T::cornerIndexForB, "the north-west corner"},
      {"cornerIndexForC", &T::cornerIndexForC, "the south-east corner"},
      {"cornerIndexForA", &T::cornerIndexForA, "the other corners"},
      {"room", &T::room, "the room's file, as in Glasshouse/Fight1"},
      {"floorDecSO", &T::floorDecSO, "the set of decorations in that file, from 0; -1 for none"},
      {"highWallSO", &T::highWallSO, "the set of high walls"},
      {"monsterSO", &T::monsterSO, "the set of monster batches"},
      {"pathFindingNodeLayoutSO", &T::pathFindingNodeLayoutSO, "the set of waypoints"},
      {"playerBornPosSO", &T::playerBornPosSO, "the level whose start is edited"},
      {"triggerAreaSO", &T::triggerAreaSO, "the trigger area that is edited"},
      {"pathFindingNodeSO", &T::pathFindingNodeSO, "the waypoint that is edited"},
      {"playerTemplate", &T::playerTemplate, "the marker of the hero's start"},
      {"triggerAreaTemplate", &T::triggerAreaTemplate, "the marker of a trigger area"},
      {"pathFindingNodeTemplate", &T::pathFindingNodeTemplate, "the marker of a waypoint"},
      {"pathFindingNodeLayoutTemplate", &T::pathFindingNodeLayoutTemplate, "the marker of a room's waypoint"},
      {"bossTemplate", &T::bossTemplate, "the marker of the kind Boss"},
      {"monsterTemplates", &T::monsterTemplates, "the markers of MonsterType1 to MonsterType19"},
      {"batchesTimeMS", &T::batchesTimeMS,
       "the most milliseconds from one batch to the next, for each batch; [] keeps the times of the file"},
      {"deleteBatchIndex", &T::deleteBatchIndex, "the batch that deleteBatchAtIndex removes, from 0"},
  });
  return list;
}

std::span<const engine::Operation> RoomMapConfig1::operations() {
  using engine::call;
  using T = RoomMapConfig1;
  // deleteMonsterBatches goes to deleteByCommand, which reads the optional argument and picks one
  // of the two overloads of that name. The list is static, so the returned span stays valid.
  static constexpr engine::Operation list[] = {
      {"createRoom", call<&T::createRoom>},
      {"importAll", call<&T::importAll>},
      {"exportAll", call<&T::exportAll>},
      {"importFloorDecorationData", call<&T::importFloorDecorationData>},
      {"exportFloorDecorationData", call<&T::exportFloorDecorationData>},
      {"importHighWallData", call<&T::importHighWallData>},
      {"exportHighWallData", call<&T::exportHighWallData>},
      {"importMonsterRefreshPointData", call<&T::importMonsterRefreshPointData>},
      {"exportMonsterRefreshPointData", call<&T::exportMonsterRefreshPointData>},
      {"importPlayerBornData", call<&T::importPlayerBornData>},
      {"exportPlayerBornPosData", call<&T::exportPlayerBornPosData>},
      {"importTriggerAreaData", call<&T::importTriggerAreaData>},
      {"exportTriggerAreaData", call<&T::exportTriggerAreaData>},
      {"importPathFindingNodeData", call<&T::importPathFindingNodeData>},
      {"exportPathFindingNodeData", call<&T::exportPathFindingNodeData>},
      {"importPathFindingNodeLayoutData", call<&T::importPathFindingNodeLayoutData>},
      {"exportPathFindingNodeLayoutData", call<&T::exportPathFindingNodeLayoutData>},
      {"addMonsterBatches", call<&T::addMonsterBatches>},
      {"deleteMonsterBatches", call<&T::deleteByCommand>},
      {"deleteBatchAtIndex", call<&T::deleteAtIndex>},
      {"RefreshBatchesInfo", call<&T::RefreshBatchesInfo>},
  };
  return list;
}

}  // namespace game
