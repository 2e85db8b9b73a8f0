/*
 * Finds out which units have crossed the border by comparing where each candidate is now with the
 * list of units that were inside after the last update. Each candidate is added to the counts for
 * entering, leaving and being inside, as it applies, and the totals are then posted to the trigger
 * manager under the area's tag. Init() makes a reused area ready for another record.
 */
#include "world/triggers/trigger_area.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "entities/base_entity.h"
#include "entities/entity_data.h"
#include "world/triggers/game_trigger_manager.h"
#include "world/triggers/trigger_hooks.h"
#include "world/triggers/trigger_records.h"

namespace game {
namespace {

// Counts the units of one mode by type and limit.
class UnitCounts {
 public:
  // The limits overlap: an enemy adds one to All and one to Enemy, an ally one to All and one to
  // Self.
  void add(const TriggerArea::Candidate& candidate) {
    const UnitType type = candidate.unit.uType;
    const EntityCamp camp = candidate.entity->Data->Camp;
    ++of(type, LimitType::All);
    if (camp == EntityCamp::Player || camp == EntityCamp::Ally) ++of(type, LimitType::Self);
    if (camp == EntityCamp::Enemy) ++of(type, LimitType::Enemy);
    if (camp == EntityCamp::Neutral) ++of(type, LimitType::Neutral);
  }

  // Posts eight events, two types by four limits, so an area posts 24 in each update.
  void report(GameTriggerManager& triggers, std::string_view tag, TriggerAreaMode mode) {
    for (const UnitType type : {UnitType::Actor, UnitType::FallingObject})
      for (const LimitType limit : {LimitType::All, LimitType::Self, LimitType::Enemy, LimitType::Neutral})
        triggers.TriggerConditionForTriggerArea(tag, mode, type, limit, of(type, limit));
  }

 private:
  // The limit is the index, so the four limits must have the values 0 to 3.
  int& of(UnitType type, LimitType limit) {
    return (type == UnitType::Actor ? actors_ : fallingObjects_)[static_cast<std::size_t>(limit)];
  }

  std::array<int, 4> actors_{}, fallingObjects_{};
};

}  // namespace

void TriggerArea::Init(const TriggerAreaSO& so) {
  uid = so.uid;
  tag = so.name;
  aType = so.aType;
  SetPos(so.offsetPos);
  SetSize(so.size);
  // A reused area still lists the units of its last use, which would otherwise count as already
  // inside.
  unitsInArea.clear();
}

void TriggerArea::SetPos(engine::Vec2 offset) { pos = hooks_.placeCenter() + offset; }

bool TriggerArea::contains(engine::Vec3 point) const {
  // A circle of size.x 3 reaches 3 to each side. Other areas give their full extent, so a size of
  // 6 by 4 reaches 3 along x and 2 along z.
  const engine::Vec2 half = aType == TriggerAreaType::Circle ? engine::Vec2(size.x) : size / 2.f;
  return std::abs(point.x - pos.x) < half.x && std::abs(point.z - pos.y) < half.y;
}

// A unit that dies inside is reported as leaving. One that has been recycled is forgotten without a report.
void TriggerArea::update(std::span<const Candidate> candidates, GameTriggerManager& triggers) {
  // The loop below visits only candidates, so it could never remove a unit that is no longer among
  // them.
  std::erase_if(unitsInArea, [&](const UnitStruct& unit) {
    return std::ranges::find(candidates, unit, &Candidate::unit) == candidates.end();
  });

  UnitCounts entered, left, inside;
  for (const Candidate& candidate : candidates) {
    const auto known = std::ranges::find(unitsInArea, candidate.unit);
    const bool wasInside = known != unitsInArea.end();
    // Death counts as being outside, so a unit that dies inside leaves once and is not counted
    // again.
    const bool isInside = !candidate.entity->IsInDeathState() && contains(candidate.entity->position());
    // A unit that has just entered is counted under both Enter and In.
    if (isInside) inside.add(candidate);
    if (isInside && !wasInside) {
      unitsInArea.push_back(candidate.unit);
      entered.add(candidate);
    } else if (wasInside && !isInside) {
      unitsInArea.erase(known);
      left.add(candidate);
    }
  }
  entered.report(triggers, tag, TriggerAreaMode::Enter);
  left.report(triggers, tag, TriggerAreaMode::Out);
  inside.report(triggers, tag, TriggerAreaMode::In);
}

}  // namespace game
