#include "app/states/scenery_prewarm.h"

#include <set>
#include <string_view>

#include "engine/engine.h"
#include "engine/scene/template.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/rows/objects/object_tables.h"
#include "presentation/environment/scenery.h"
#include "world/data/room_style.h"
#include "world/rooms/room_utility.h"

namespace game {
namespace {

void collectPieces(const RoomStyleSO& style, const RoomUtility& rooms, std::set<std::string_view>& pieces) {
  pieces.insert({style.hallWayTemplate, style.handRailTemplate});
  for (const FloorDecoration& one : style.floorDecorationTemplates) pieces.insert(one.templateName);
  for (const HighWall& one : style.highWallTemplates) pieces.insert(one.templateName);
  for (const StyleForRoomTypeInfo& info : style.rStyleRoomsInfos) {
    const StyleForRoomTypeSO* room = rooms.loadRoomTypeStyleSO(info.rTypeInfo);
    if (!room) continue;
    for (const auto* list : {&room->floorTemplates, &room->cornerTemplatesForA, &room->cornerTemplatesForB,
                             &room->cornerTemplatesForC, &room->airWallsForD, &room->airWallsForE,
                             &room->openAndCloseDoorTemplatesForD, &room->openAndCloseDoorTemplatesForE})
      pieces.insert(list->begin(), list->end());
  }
}

}  // namespace

// What is missing is passed over. The LevelCheck reports it.
void prewarmScenery(int chapter, const RoomUtility& rooms, engine::Engine& engine) {
  const ResourcesManager& tables = ResourcesManager::Instance();
  std::set<std::string_view> pieces;
  for (const ResChapter* row : tables.GetResChapter(chapter))
    if (const ResThemeConfig* theme = tables.GetResThemeConfig(row->themeID))
      if (const RoomStyleSO* style = rooms.loadStyleSO(theme->themeSO)) collectPieces(*style, rooms, pieces);

  Scenery::Instance().forgetHidden();
  engine::Object& hidden = engine.scene.create("Prewarm");
  hidden.setActive(false);
  for (const std::string_view piece : pieces)
    if (rooms.findTemplate(piece)) rooms.instantiate(piece, hidden);
  if (const auto* interactables = tables.SOLoader.GetSO<ResInteractableSO>())
    for (const ResInteractable& row : interactables->rows())
      if (const auto body = engine.templates.GetTemplate(row.templateName, row.templateBundle, row.resBundle))
        body->copy(engine.scene, &hidden);
  hidden.destroy();
}

}  // namespace game
