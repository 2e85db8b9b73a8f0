/*
 * Picks one room's templates and layout parts at random, all from the same JVRandom, so that a
 * seed gives the same room again.
 */
#include "world/rooms/room_pieces.h"

#include "framework/util/my_utility.h"
#include "world/data/room_data.h"
#include "world/data/room_style.h"

namespace game {

RoomPieces RoomPieces::draw(const RoomDataSO& layout, const StyleForRoomTypeSO& style, JVRandom& random) {
  using MyUtility::RandomList;
  const auto& waypointLayouts = layout.pathFindingNodeLayouts;
  // The initializers in braces run from left to right, so the member order fixes the order of the
  // draws. Moving a member would change what an old seed builds, in this room and in those after
  // it.
  return {.floor = RandomList(style.floorTemplates, random),
          .cornerB = RandomList(style.cornerTemplatesForB, random),
          .cornerC = RandomList(style.cornerTemplatesForC, random),
          .cornerA = RandomList(style.cornerTemplatesForA, random),
          .wallD = RandomList(style.airWallsForD, random),
          .wallE = RandomList(style.airWallsForE, random),
          .doorD = RandomList(style.openAndCloseDoorTemplatesForD, random),
          .doorE = RandomList(style.openAndCloseDoorTemplatesForE, random),
          .decorations = &RandomList(layout.floorDecorations, random),
          .highWalls = &RandomList(layout.highWalls, random),
          .waypoints = waypointLayouts.empty() ? nullptr : &RandomList(waypointLayouts, random)};
}

}  // namespace game
