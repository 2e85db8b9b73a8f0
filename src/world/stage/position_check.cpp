/*
 * Tests the layouts in use for things that overlap and for ways too narrow to walk. readRow
 * gathers, by layout name, the monster rows and rooms that use a layout, and has to see all rows
 * before checkLayouts judges any. Walls, decorations, monsters and objects then become bodies with
 * a box and a reach, which are held against two rules: needApart for overlaps, then needWays for
 * walking. Both report through add, which puts the path in where_ in front, so that must be set
 * first.
 */
#include "world/stage/position_check.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <map>
#include <span>
#include <utility>

#include "engine/scene/template.h"
#include "entities/colliders/edit_scene_object_collider.h"
#include "entities/navigation/base_composit_element.h"
#include "entities/navigation/nav_map.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/tables/tables.h"
#include "world/data/find_entry.h"
#include "world/data/level_scene_data.h"
#include "world/data/map_file.h"
#include "world/data/room_data.h"
#include "world/data/room_objects.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/room_utility.h"
#include "world/stage/free_floor.h"
#include "world/triggers/trigger_params.h"

namespace game {
namespace {

using engine::Vec2;

// A door may be in the middle of any side.
constexpr std::pair<std::string_view, Cell> doors[] = {{"the north door", {0, 1}},
                                                       {"the east door", {1, 0}},
                                                       {"the south door", {0, -1}},
                                                       {"the west door", {-1, 0}}};

// A wall, a decoration, a monster or an object.
struct Body {
  std::string name;  // with its place
  Vec2 place;
  Box box;
  float reach = 0;          // The hero has to touch this circle.
  bool isObstacle = false;  // for the hero
};

std::string nameOf(std::string_view kind, Vec2 place, std::string_view owner) {
  return fmt::format("{} at [{}, {}] of {}", kind, place.x, place.y, owner);
}

template <class Kind>
std::string_view wordFor(Kind kind) {
  return engine::EnumNames<Kind>::names[static_cast<std::size_t>(kind)];
}

// One set of high walls or of decorations.
struct Pieces {
  std::string name;
  std::vector<Body> bodies;

  // LevelCheck reports a piece without a footprint.
  template <class Kind, class Info>
  void add(Kind kind, engine::Vec3 pos, const std::vector<Info>& footprints, Kind Info::*key, Vec2 Info::*size) {
    const Vec2 place = onGround(pos);
    if (const Info* footprint = findEntry(footprints, key, kind))
      bodies.push_back({nameOf(wordFor(kind), place, name), place, Box::around(place, footprint->*size)});
  }
};

class PositionCheck {
 public:
  // The widest hero stands for all of them, since a way that lets him through lets the narrower
  // ones through too. Without a row for a hero the width stays 0.
  PositionCheck(const RoomUtility& utility, const TriggerAssets& triggers, const Tables& tables)
      : utility_(utility), triggers_(triggers), tables_(tables) {
    for (const ResActor& actor : rowsOf<ResActorSO>(tables))
      if (actor.actorType == ResActorType::Hero) heroWidth_ = std::max(heroWidth_, widthOf(actor));
  }

  // Notes how the levels of a row use their layouts.
  void readRow(const ResChapter& row) {
    // A row that names a missing config or level adds nothing. What is kept are pointers and views
    // into the rows and levels, so these must outlive the check.
    const auto* config = find<ResRoomConfigSO>(row.roomConfigID);
    const auto* monsters = find<ResMonsterConfigSO>(row.monsterConfigID);
    const LevelSceneDataSO* level = config ? utility_.loadRoomsSO(config->roomSO) : nullptr;
    if (!level || !monsters) return;
    // Monster rows are added for each use, but a room only once, told apart by its address. If two
    // rows share a level and differ in their monsters, a layout with one room there gets two
    // monster rows and one room.
    const auto note = [&](const RoomBaseInfo& contents) {
      Use& use = uses_[contents.room];
      use.monsters.push_back(monsters);
      if (!findEntry(use.rooms, &Room::contents, &contents)) use.rooms.push_back({config->roomSO, &contents});
    };
    for (const AllTypeRooms& room : level->allRooms) note(room);
    for (const ModifyInfoForRoom& modification : level->modifyRoomInfos) note(modification.baseInfo);
  }

  void checkLayouts() {
    for (const auto& [name, use] : uses_)
      if (const RoomDataSO* layout = utility_.loadRoomDataSO(name)) {
        where_ = MapFile<RoomDataSO>::pathOf(name);
        checkLayout(*layout, use);
      }
  }

  std::vector<std::string> faults;

 private:
  struct Room {
    std::string_view level;
    const RoomBaseInfo* contents;
  };
  struct Use {
    std::vector<const ResMonsterConfig*> monsters;
    std::vector<Room> rooms;
  };

  void checkLayout(const RoomDataSO& layout, const Use& use) {
    const auto [walls, decorations] = piecesOf(layout);
    const std::vector<Body> monsters = monstersOf(layout, use);
    float widest = 0;
    for (const Body& monster : monsters) widest = std::max(widest, 2 * monster.reach);
    std::vector<std::vector<Body>> visits;  // what the hero meets in each room
    // Each room gets a list of its own, so that objects of two rooms aren't taken to stand there
    // together. The monsters go into every list, since they belong to the layout.
    for (const Room& room : use.rooms) {
      visits.push_back(objectsOf(room));
      visits.back().insert(visits.back().end(), monsters.begin(), monsters.end());
    }

    const std::size_t before = faults.size();
    for (const auto* sets : {&walls, &decorations})
      for (const Pieces& pieces : *sets) {
        for (const std::vector<Body>& bodies : visits) needApart(bodies, pieces.bodies);
        // Compares each piece with those after it, so a pair is tested once and no piece meets
        // itself: with A, B and C it is A against B and C, then B against C.
        for (std::span rest(pieces.bodies); !rest.empty(); rest = rest.subspan(1))
          needApart(rest.first(1), rest.subspan(1));
      }
    for (const Pieces& wall : walls)
      for (const Pieces& decoration : decorations) needApart(wall.bodies, decoration.bodies);
    if (faults.size() > before) return;  // What overlaps can't be reached either.

    for (const Pieces& wall : walls)
      for (const Pieces& decoration : decorations) {
        // The first call leaves out the bodies and takes the widest of monsters and heroes: with a
        // monster 1.5 wide and a hero 0.8 wide, the doors need ways 1.5 wide. The later calls use
        // the hero's width and add what stands in one room. After a failure the rest of this pair
        // is skipped.
        bool isOpen = needWays(layout, wall, decoration, std::max(widest, heroWidth_), {});
        for (const std::vector<Body>& bodies : visits)
          isOpen = isOpen && needWays(layout, wall, decoration, heroWidth_, bodies);
      }
  }

  // --- the two rules ---

  void needApart(std::span<const Body> some, std::span<const Body> others) {
    for (const Body& body : some) {
      const auto other = std::ranges::find_if(others, [&](const Body& it) { return it.box.overlaps(body.box); });
      if (other != others.end()) add(fmt::format("{} overlaps {}", body.name, other->name));
    }
  }

  // Somebody of this width must get from each door to all others and to these bodies. Reports the first failure.
  bool needWays(const RoomDataSO& layout, const Pieces& walls, const Pieces& decorations, float width,
                std::span<const Body> bodies) {
    FreeFloor floor(layout.size, width);
    for (const auto* pieces : {&walls, &decorations})
      for (const Body& piece : pieces->bodies) floor.block(piece.box);
    for (const Body& body : bodies)
      if (body.isObstacle) floor.block(body.box);

    const auto isMissing = [&](std::string_view name) {
      add(fmt::format("{} and {} leave no way {} wide to {}", walls.name, decorations.name, width, name));
      return false;
    };
    // The centre of a walker who touches the middle of that side from within. On a floor of 20 by
    // 10 with a width of 2, the east door gives (9, 0) and the north door (0, 4).
    const auto inFrontOf = [&](Cell side) { return Vec2(side) * (Vec2(layout.size) - width) / 2.0f; };
    // One walk is enough: if every door can be reached from the north door, each can be reached
    // from any other by way of it.
    floor.walkFrom(inFrontOf(doors[0].second));
    for (const auto& [name, side] : doors)
      if (!floor.reaches(inFrontOf(side))) return isMissing(name);
    // The walker touches the circle once the centres are as close as both radii together: a reach
    // of 0.5 and a width of 1 allow a distance of 1. So an obstacle can be reached although its
    // own place is blocked.
    for (const Body& body : bodies)
      if (!floor.reaches(body.place, body.reach + width / 2)) return isMissing(body.name);
    return true;
  }

  // The same overlap can turn up again, for example for a monster that is in the list of every
  // room, so a fault that is already there is dropped.
  void add(std::string_view what) {
    std::string fault = fmt::format("{}: {}", where_, what);
    if (std::ranges::find(faults, fault) == faults.end()) faults.push_back(std::move(fault));
  }

  // --- what stands in a room ---

  std::pair<std::vector<Pieces>, std::vector<Pieces>> piecesOf(const RoomDataSO& layout) const {
    std::pair<std::vector<Pieces>, std::vector<Pieces>> sets;
    auto& [walls, decorations] = sets;
    const BaseInfoSO& footprints = utility_.loadBaseInfoSO();
    for (const HighWallSO& set : layout.highWalls) {
      Pieces& pieces = walls.emplace_back(fmt::format("highWalls[{}]", walls.size()));
      for (const auto& [kind, pos] : set.walls)
        pieces.add(kind, pos, footprints.highWallInfoSO.baseInfos, &HighWallBaseInfo::hType,
                   &HighWallBaseInfo::hSize);
    }
    for (const FloorDecorationSO& set : layout.floorDecorations) {
      Pieces& pieces = decorations.emplace_back(fmt::format("floorDecorations[{}]", decorations.size()));
      for (const auto& [kind, pos] : set.decorations)
        pieces.add(kind, pos, footprints.floorDecorationInfoSO.baseInfos, &FloorDecorationBaseInfo::fType,
                   &FloorDecorationBaseInfo::fSize);
    }
    return sets;
  }

  // Takes the monsters of every plan and batch. isObstacle stays false for them, so they don't
  // narrow the hero's ways, but he must be able to reach each one.
  std::vector<Body> monstersOf(const RoomDataSO& layout, const Use& use) const {
    std::vector<Body> monsters;
    for (std::size_t plan = 0; plan < layout.monsterRefreshPoints.size(); ++plan)
      for (std::size_t batch = 0; const MonsterBatchInfo& info : layout.monsterRefreshPoints[plan].mInfos) {
        const std::string owner = fmt::format("monsterRefreshPoints[{}].mInfos[{}]", plan, batch++);
        for (const MonsterInfo& monster : info.monsters) {
          const float width = widestIn(monster.mType, use);
          monsters.push_back({nameOf(wordFor(monster.mType), monster.pos, owner), monster.pos,
                              Box::around(monster.pos, Vec2(width)), width / 2});
        }
      }
    return monsters;
  }

  // As wide as the widest actor that a level puts into the slot.
  float widestIn(RoomCommon::Monster slot, const Use& use) const {
    // With actors 0.6 and 1.2 wide in the slot, the result is 1.2. If no actor is found it is 0,
    // and the monster shrinks to a point.
    float width = 0;
    for (const ResMonsterConfig* row : use.monsters)
      if (const auto* actor = find<ResActorSO>(row->slots()[static_cast<std::size_t>(slot)]))
        width = std::max(width, widthOf(*actor));
    return width;
  }

  // Those that a trigger may create are among them. Objects beside a door are left out: the route places them.
  std::vector<Body> objectsOf(const Room& room) const {
    std::vector<Body> objects;
    const auto place = [&](const InteractableObjInfo& info) {
      if (info.rpType == RelativePosInRoomType::Center) addObject(objects, info.interID, info.pos, room.level);
    };
    const RoomBaseInfo& contents = *room.contents;
    for (const InteractableObjInfo& info : contents.usualInteractableObjInfo) place(info);
    for (const WeightInteractableObjInfo& weighted : contents.weightInteractableObjInfo) place(weighted.info);
    for (const std::string& trigger : contents.usualTriggers) addCreated(objects, trigger);
    for (const auto* list : {&contents.weightTriggers, &contents.randomTriggers})
      for (const WeightTriggerInfo& weighted : *list) addCreated(objects, weighted.so);
    return objects;
  }

  // Scenery that a trigger places is left out, because it blocks nothing.
  void addCreated(std::vector<Body>& objects, const std::string& trigger) const {
    const auto found = triggers_.triggers.find(trigger);
    if (found == triggers_.triggers.end()) return;
    for (const ThingInfo& action : found->second.thingsTriggered) {
      // Parameters are read one after another, so the order of the calls is the order in the data:
      // the type, the id, x, z. The type is only read for CreateObj, as the condition stops at any
      // other action.
      TriggerParams params(action.thingParams);
      if (action.thType != ThingTriggered::CreateObj || params.choice<ObjType>() != ObjType::InteractiveObj)
        continue;
      const int id = params.integer();
      // Two declarators are evaluated from left to right. As arguments of a function call, the two
      // reads could swap x and z.
      const float x = params.number(), z = params.number();
      addObject(objects, id, {x, z}, trigger);
    }
  }

  // A drop needs no room, because it flies to the hero over everything.
  void addObject(std::vector<Body>& objects, int id, Vec2 place, std::string_view owner) const {
    const auto* row = find<ResInteractableSO>(id);
    const engine::Template* body = row ? utility_.findTemplate(row->templateName) : nullptr;
    if (!body || row->interactableObjType == ResInteractabelObjType::FallingObj) return;
    const auto* collider = body->get<EditSceneObjectCollider>();
    // The circle's size is used as a radius, so the box is twice as wide. Without a collider the
    // reach is 0, and the hero has to touch the place itself.
    const float reach = collider ? collider->colliderUnit.circleSize.x : 0;
    Body object{nameOf(fmt::format("interactable {}", id), place, owner), place,
                Box::around(place, Vec2(2 * reach)), reach};
    // Only an object with a footprint stands in the hero's way. Its first box, shifted by its own
    // centre, replaces the square around the circle, while place and reach stay as they are.
    if (const auto* footprint = body->get<BaseCompositElement>(); footprint && !footprint->allBoxes.empty()) {
      const SingleBox& box = footprint->allBoxes.front();
      object.box = Box::around(place + box.center, box.sbSize);
      object.isObstacle = true;
    }
    objects.push_back(std::move(object));
  }

  // --- look-ups ---

  template <class Table>
  const typename Table::RowType* find(int id) const {
    const Table* table = tableOf<Table>(tables_);
    return table ? table->find(id) : nullptr;
  }

  // Paths lead an actor of any size through any gap, but a large one would be drawn across the walls. Less than a
  // cell isn't seen, so this rounds down.
  static float widthOf(const ResActor& actor) {
    // Counts whole cells and turns them back into a length. If a cell were 0.5 wide, a radius of
    // 0.65 would give a diameter of 1.3, which is 2 cells and so 1.0.
    return NavMap::precious * static_cast<float>(NavMap::toCells(2 * actor.radius));
  }

  const RoomUtility& utility_;
  const TriggerAssets& triggers_;
  const Tables& tables_;
  float heroWidth_ = 0;
  std::map<std::string, Use> uses_;  // by the name of the layout
  std::string where_;
};

}  // namespace

std::vector<std::string> checkPositions(const RoomUtility& utility, const TriggerAssets& triggers,
                                        const Tables& tables) {
  PositionCheck check(utility, triggers, tables);
  for (const ResChapter& row : rowsOf<ResChapterSO>(tables)) check.readRow(row);
  check.checkLayouts();
  // The faults are a member and not a local variable, so without std::move they would be copied.
  return std::move(check.faults);
}

}  // namespace game
