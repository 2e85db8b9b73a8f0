/*
 * Plays through the rooms and hallways that a chapter row can produce and notes where the hero
 * would get stuck, be moved wrongly or meet a broken fight. A row is expanded into levels, route
 * lengths and positions, and a room further into its refresh plans and trigger draws; each
 * combination gets a Rehearsal of its own, whose recorded outcome the check methods read. They
 * share the list of faults and the name of the current place, which must be set before a check so
 * that its faults name the right spot. Data that can't be found ends the row or the room quietly.
 */
#include "world/stage/completion_check.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "framework/tables/rows/actor_tables.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/rows/effect_tables.h"
#include "framework/tables/rows/effect_type.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "framework/tables/tables.h"
#include "world/data/map_file.h"
#include "world/data/room_data.h"
#include "world/rooms/room_geometry.h"
#include "world/rooms/room_utility.h"
#include "world/route/path_generator.h"
#include "world/route/route_contents.h"
#include "world/stage/rehearsal.h"
#include "world/triggers/trigger_params.h"

namespace game {
namespace {

// Only the number of rooms matters here, since a room's type and contents follow from level,
// position and count. Routes of 5, 7 and 5 rooms therefore give two lengths to rehearse.
std::set<int> routeLengths(const PathDataSO& pathData) {
  std::set<int> lengths;
  for (const Cell start : pathData.startRoomsCoordinates)
    for (const Cell end : pathData.endRoomsCoordinates)
      for (const Route& route : PathGenerator(pathData).searchPath(start, end))
        lengths.insert(static_cast<int>(route.size()));
  return lengths;
}

// Each of the weighted triggers, once without the random ones and once with all of them.
std::vector<std::vector<std::string>> drawsOfTriggers(const RoomBaseInfo& contents) {
  std::vector<std::vector<std::string>> draws;
  for (const WeightTriggerInfo& weighted : contents.weightTriggers)
    if (weighted.weight > 0) draws.emplace_back(contents.usualTriggers).push_back(weighted.so);
  if (draws.empty()) draws.push_back(contents.usualTriggers);
  // The count is fixed before the loop, which appends to the same vector. Two weighted triggers
  // give lists 0 and 1, and their copies with the random ones become 2 and 3. A chance of 100 or
  // more also goes into the plain list, because it counts as certain.
  for (std::size_t i = 0, count = draws.size(); i < count; ++i) {
    std::vector<std::string> lucky = draws[i];
    for (const WeightTriggerInfo& chance : contents.randomTriggers) {
      lucky.push_back(chance.so);
      if (chance.weight >= 100) draws[i].push_back(chance.so);
    }
    draws.push_back(std::move(lucky));
  }
  return draws;
}

bool isIgnoredByAutoBattle(const ResInteractable& row) {
  return !row.interactEventTypeArgs.empty() && row.interactEventTypeArgs.front() == "Guide";
}

class CompletionCheck {
 public:
  CompletionCheck(const RoomUtility& utility, const TriggerAssets& triggers, const Tables& tables)
      : utility_(utility), triggers_(triggers), tables_(tables) {}

  void checkRow(const ResChapter& row) {
    const auto* config = find<ResRoomConfigSO>(row.roomConfigID);
    const LevelSceneDataSO* data = config ? utility_.loadRoomsSO(config->roomSO) : nullptr;
    if (!data) return;
    // Both ends of levelIDs belong to the row, so 3 and 5 mean levels 3, 4 and 5.
    for (int level = row.levelIDs[0]; level <= row.levelIDs[1]; ++level) {
      const std::string name = fmt::format("{}: chapter {}, level {}",
                                           MapFile<LevelSceneDataSO>::pathOf(config->roomSO), row.chapter, level);
      for (const int roomCount : routeLengths(data->pathData)) {
        where_ = name + ", hallways";
        // A single room has no hallway. The result is passed on to each room but the last, since
        // the hallway that could lead back to a room is the one behind its exit.
        const bool leadBack = roomCount > 1 && checkHallway(*data);
        for (int position = 0; position < roomCount; ++position) {
          where_ = fmt::format("{}, room {}", name, position + 1);
          const bool isLastRoom = position == roomCount - 1;
          checkRoom({row, *data, level, position, roomTypeAt(*data, position, roomCount), isLastRoom,
                     leadBack && !isLastRoom});
        }
      }
    }
  }

  std::vector<std::string> faults;

 private:
  struct Spot {
    const ResChapter& row;
    const LevelSceneDataSO& data;
    int level, position;
    RoomType type;
    bool isLastRoom;
    bool isLedBackTo;  // by the next hallway
  };

  static Rehearsal::Place hallwayOf(const LevelSceneDataSO& data) {
    return {.triggers = data.hallwayConfig.usualTriggers,
            .areas = {StandardArea::hallwayStart, StandardArea::hallwayOut}};
  }

  // Returns whether the hallways lead back.
  bool checkHallway(const LevelSceneDataSO& data) {
    checkPassage(hallwayOf(data), StandardArea::hallwayStart);
    Rehearsal visit(triggers_, hallwayOf(data));
    visit.play();
    checkMoves(visit, 1);
    return visit.hasGoneBack;
  }

  // The triggers of a place begin anew whenever the hero comes in, so he could be moved to and fro for ever.
  Rehearsal arriveAt(const Rehearsal::Place& place, std::string_view area) {
    Rehearsal visit(triggers_, place);
    visit.arrive(area);
    if (visit.moves > 0 || visit.hasGoneBack)
      add(fmt::format("a trigger moves the hero as soon as he comes in at {}", area));
    return visit;
  }

  void checkPassage(const Rehearsal::Place& place, std::string_view entrance) {
    // Goes on from the entrance like a hero who has just come in. A move back at this stage would
    // turn him round before he has crossed the place.
    Rehearsal visit = arriveAt(place, entrance);
    visit.goOn();
    if (visit.hasGoneBack) add(fmt::format("a way back must wait until the hero returns to {}", entrance));
  }

  // Whoever has come back by the exit may go on without a visit to the entrance.
  void checkReturn(Rehearsal::Place place, std::string_view entrance, std::string_view exit) {
    // The place is taken by value, so the entrance can be struck out here without changing the
    // caller's.
    std::erase(place.areas, entrance);
    Rehearsal visit = arriveAt(place, exit);
    visit.play();
    visit.leave();
    // At a room's corridor a trigger must have opened the way out too; in a hallway a move is
    // enough.
    if (visit.moves == 0 || (exit == StandardArea::corridor && !visit.hasOpenedWayOut))
      add(fmt::format("nothing leads on a hero who has come back to {}", exit));
  }

  void checkRoom(const Spot& spot) {
    const RoomBaseInfo* contents = roomContentsAt(spot.data, spot.level, spot.position, spot.type);
    const RoomDataSO* layout = contents ? utility_.loadRoomDataSO(contents->room) : nullptr;
    if (!layout) return;

    const auto* chapter = find<ResChapterMonsterAdjSO>(spot.row.chapter);
    Rehearsal::Place place{.areBatchesTimed = !chapter || chapter->monsterRefreshMode != 1};
    if (spot.position > 0) place.areas.push_back(StandardArea::start);
    if (!spot.isLastRoom) place.areas.push_back(StandardArea::corridor);
    for (const InteractableObjInfo& info : contents->usualInteractableObjInfo)
      place.interactables.push_back(info.interID);
    for (const WeightInteractableObjInfo& weighted : contents->weightInteractableObjInfo)
      place.interactables.push_back(weighted.info.interID);

    // Two refresh plans and four trigger lists make eight visits. The place is reused, and only
    // its batches and triggers change.
    for (const MonsterRefreshPointSO& plan : layout->monsterRefreshPoints)
      for (const std::vector<std::string>& triggers : drawsOfTriggers(*contents)) {
        place.batches = static_cast<int>(plan.mInfos.size());
        place.triggers = triggers;
        checkVisit(spot, place, plan);
      }
  }

  void checkVisit(const Spot& spot, const Rehearsal::Place& place, const MonsterRefreshPointSO& plan) {
    Rehearsal visit(triggers_, place);
    visit.arrive(StandardArea::start);
    // Must be read before play(), which can change the answer. The last room has no way out and
    // counts as shut.
    const bool isShutIn = spot.isLastRoom || !visit.isWayOutOpen;
    visit.play();
    visit.leave();

    if (place.batches > 0 && spot.position > 0 && !isShutIn)
      add("the way out must shut when the hero enters, or auto battle runs past the fight");
    if (place.batches > 0) checkFight(spot, visit, plan);
    for (const std::string& name : place.triggers) checkConditions(name, visit);
    checkEnd(spot, visit);
    checkWayBack(spot, place, visit);
    // A way out that stays shut is reported alone, without the two checks below.
    if (!spot.isLastRoom && !visit.isWayOutOpen) return add("the way out never opens");
    checkMoves(visit, spot.isLastRoom ? 0 : 1);
    if (!spot.isLastRoom && !visit.hasOpenedWayOut)
      add("no trigger opens the way out, so auto battle stands still");
  }

  void checkFight(const Spot& spot, const Rehearsal& visit, const MonsterRefreshPointSO& plan) {
    if (!find<ResRoomMonsterAdjSO>(spot.position + 1))
      add(fmt::format("there is no {} {}", ResRoomMonsterAdj::table, spot.position + 1));
    if (!visit.hasReleasedAll()) add("the last batch is never released");
    // Batches count from 1. If a plan of three releases 1, 3, 2, both 3 and 2 are out of turn,
    // because the expected number advances with each batch that exists. In a plan of two, the 3 is
    // reported as missing and leaves the expected number where it was.
    for (int due = 0; const int batch : visit.batches)
      if (batch > std::ssize(plan.mInfos))
        add(fmt::format("there is no batch {}", batch));
      else if (batch != ++due)
        add(fmt::format("batch {} is released out of turn", batch));
    if (hasBoss(spot.row, plan) && !hasEffect(visit.effects, ResEffectType::BossCamera))
      add("the boss sleeps for ever, because no BossCamera runs after its release");
  }

  void checkConditions(const std::string& trigger, const Rehearsal& visit) {
    // The door type is read only to move on to the flag behind it. Neither this lambda nor the
    // next captures anything, because awaits takes a plain function pointer.
    const auto isOpening = [](TriggerParams& params) {
      params.choice<DoorType>();
      return params.flag();
    };
    // awaits is true only for a trigger that exists, so the result of find can be used without a
    // test.
    if (awaits(trigger, ConditionType::RoomDoor, isOpening) && triggers_.triggers.find(trigger)->second.isOpen)
      add(fmt::format("{} may fire on entry, when all doors open; enable it later", trigger));

    const auto isAll = [](TriggerParams& params) {
      return params.choice<InteractedSuccessfullyType>() == InteractedSuccessfullyType::All;
    };
    if (!awaits(trigger, ConditionType::InteractiveSuccess, isAll)) return;
    for (const int id : visit.interactables)
      if (const auto* row = find<ResInteractableSO>(id); row && isIgnoredByAutoBattle(*row))
        add(fmt::format("{} waits for all interactables, but auto battle ignores {}", trigger, id));
  }

  void checkWayBack(const Spot& spot, const Rehearsal::Place& place, const Rehearsal& visit) {
    checkPassage(place, StandardArea::start);
    if (spot.isLedBackTo) checkReturn(place, StandardArea::start, StandardArea::corridor);
    // A way back from this room leads into the hallway before it, where the hero arrives at the
    // far end. That hallway must therefore lead on from there.
    if (visit.hasGoneBack) checkReturn(hallwayOf(spot.data), StandardArea::hallwayStart, StandardArea::hallwayOut);
    if (visit.hasGoneBack && spot.position == 0) add("a trigger leads back from the first room");
    if (!spot.isLedBackTo && !visit.hasGoneBack) return;
    // More interactables than the place began with means that the visit has added some, and a
    // second visit would add them again.
    if (visit.hasStartedFight || visit.interactables.size() > place.interactables.size() ||
        hasEffect(visit.earlyEffects, ResEffectType::CreateInteractableObj))
      add("the hero can come back, and the room would pay again");
  }

  void checkMoves(const Rehearsal& visit, int wanted) {
    if (visit.moves < wanted) add("no trigger leads on");
    if (visit.moves > wanted) add("too many triggers lead on");
  }

  void checkEnd(const Spot& spot, const Rehearsal& visit) {
    // Another row of the same chapter may hold later levels. With rows for levels 1 to 2 and 3 to
    // 5, level 2 isn't the last, because 5 > 2.
    const bool isLastLevel = std::ranges::none_of(rowsOf<ResChapterSO>(tables_), [&](const ResChapter& row) {
      return row.chapter == spot.row.chapter && row.levelIDs[1] > spot.level;
    });
    // The victory belongs in the last room of the last level, so a missing one there and an early
    // one elsewhere are both faults.
    const bool isLast = isLastLevel && spot.isLastRoom, wins = visit.did(ThingTriggered::PostVictoryEvent);
    if (wins != isLast)
      add(wins ? "the victory comes before the chapter's last room" : "nothing posts the victory");

    const auto isStairs = [this](int id) {
      const auto* row = find<ResInteractableSO>(id);
      return row && hasEffect(row->successEffectIDs, ResEffectType::ToNextLevel);
    };
    // A level can end by a trigger, by an effect that ran, or by stairs, which carry the effect
    // among those of a successful interaction.
    const bool endsLevel = visit.did(ThingTriggered::NextLevel) ||
                           hasEffect(visit.effects, ResEffectType::ToNextLevel) ||
                           std::ranges::any_of(visit.interactables, isStairs);
    if (spot.isLastRoom && !isLastLevel && !endsLevel) add("nothing leads to the next level");
  }

  // --- look-ups ---

  template <class Table>
  const typename Table::RowType* find(int id) const {
    const Table* table = tableOf<Table>(tables_);
    return table ? table->find(id) : nullptr;
  }

  // Whether the trigger has a condition of this kind whose parameters fit.
  bool awaits(const std::string& trigger, ConditionType kind, bool (*fits)(TriggerParams&)) const {
    const auto found = triggers_.triggers.find(trigger);
    return found != triggers_.triggers.end() &&
           std::ranges::any_of(found->second.conList, [&](const ConditionInfo& condition) {
             // Each condition gets a reader of its own, because fits reads on through the
             // parameters. The kind is compared first, since fits expects the parameters of that
             // kind.
             TriggerParams params(condition.conditionParams);
             return condition.cType == kind && fits(params);
           });
  }

  bool hasEffect(const std::vector<int>& effects, ResEffectType type) const {
    return std::ranges::any_of(effects, [&](int id) {
      const auto* row = find<ResSkillEffectSO>(id);
      return row && row->type == type;
    });
  }

  bool hasBoss(const ResChapter& row, const MonsterRefreshPointSO& plan) const {
    const auto* monsters = find<ResMonsterConfigSO>(row.monsterConfigID);
    if (!monsters) return false;
    for (const MonsterBatchInfo& batch : plan.mInfos)
      for (const MonsterInfo& monster : batch.monsters) {
        const auto* actor = find<ResActorSO>(monsters->slots()[static_cast<std::size_t>(monster.mType)]);
        if (actor && actor->actorType == ResActorType::Boss) return true;
      }
    return false;
  }

  void add(std::string_view what) {
    // Several draws of one room can show the same fault, which is kept once. With the place in the
    // text, equal faults of different rooms stay apart.
    std::string fault = fmt::format("{}: {}", where_, what);
    if (std::ranges::find(faults, fault) == faults.end()) faults.push_back(std::move(fault));
  }

  const RoomUtility& utility_;
  const TriggerAssets& triggers_;
  const Tables& tables_;
  std::string where_;
};

}  // namespace

std::vector<std::string> checkCompletion(const RoomUtility& utility, const TriggerAssets& triggers,
                                         const Tables& tables) {
  CompletionCheck check(utility, triggers, tables);
  for (const ResChapter& row : rowsOf<ResChapterSO>(tables)) check.checkRow(row);
  // A member isn't moved by a plain return, so without std::move the list would be copied.
  return std::move(check.faults);
}

}  // namespace game
