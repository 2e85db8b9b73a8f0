#include "tools/tool_scenes.h"

#include "tools/host/tool_scene.h"

namespace game {
namespace {

// A tool's template, and what it runs in.
struct Tool {
  std::string_view templateName;
  ToolHost host = ToolHost::Empty;
};

template <const Tool& tool>
std::unique_ptr<TestScene> open(engine::Engine& engine, const TestSceneDef& def) {
  return openTool(tool.templateName, tool.host, engine, def);
}

constexpr Tool roomTool{"RoomTool", ToolHost::Empty};
constexpr Tool roomBrush{"RoomBrush", ToolHost::Room};
constexpr Tool colliderTool{"ColliderTool", ToolHost::Room};
constexpr Tool navigation{"Navigation", ToolHost::Game};
constexpr Tool actorCollision{"ActorCollision", ToolHost::Game};
constexpr Tool foCollision{"FoCollision", ToolHost::Game};
constexpr Tool routeMap{"RouteMap", ToolHost::Empty};
constexpr Tool bossTest{"BossTest", ToolHost::Game};
constexpr Tool randomBomb{"RandomBomb", ToolHost::Game};
constexpr Tool aiMove{"AiMove", ToolHost::Game};
constexpr Tool standardUnit{"StandardUnit", ToolHost::Game};
constexpr Tool sceneConfig{"SceneConfig", ToolHost::Empty};
constexpr Tool sceneMgr{"SceneMgr", ToolHost::Empty};
constexpr Tool triggerTest{"TriggerTest", ToolHost::Play};
constexpr Tool cubeMove{"CubeMove", ToolHost::Room};
constexpr Tool satTest{"SatTest", ToolHost::Room};
constexpr Tool traceBullet{"TraceBulletTest", ToolHost::Room};
constexpr Tool parabolicBullet{"ParabolicBulletTest", ToolHost::Room};
constexpr Tool arrowBullet{"ArrowBulletTest", ToolHost::Room};
constexpr Tool effectTest{"EffectTest", ToolHost::Room};
constexpr Tool rigTest{"RigTest", ToolHost::Room};
constexpr Tool slotTest{"SlotTest", ToolHost::Room};
constexpr Tool uiRigTest{"UiRigTest", ToolHost::Empty};
constexpr Tool multiArmatures{"MultiArmatures", ToolHost::Room};
constexpr Tool bossArmatures{"BossArmatures", ToolHost::Room};
constexpr Tool scrollTest{"ScrollTest", ToolHost::Empty};
constexpr Tool panelTest{"PanelTest", ToolHost::Play};
constexpr Tool popups{"Popups", ToolHost::Room};
constexpr Tool samples{"Samples", ToolHost::Empty};

}  // namespace

std::span<const TestSceneKind> toolScenes() {
  static constexpr TestSceneKind all[] = {
      {"room-tool", "tool: moves what a room contains, and saves it", open<roomTool>},
      {"room-brush", "tool: paints areas on a grid, and keeps them in a text file", open<roomBrush>},
      {"collider-tool", "tool: an action's hit boxes and hurt boxes at any moment of its animation",
       open<colliderTool>},
      {"navigation", "tool: the navigation grid, with the paths, boxes and sizes of all entities",
       open<navigation>},
      {"actor-collision", "tool: an actor's boxes in the whole game, without enemies", open<actorCollision>},
      {"fo-collision", "tool: a flying object or emitter, fired by every action", open<foCollision>},
      {"route-map", "tool: the shape of the routes that some numbers give", open<routeMap>},
      {"boss-test", "tool: the whole game against one boss", open<bossTest>},
      {"random-bomb", "tool: random places in a sector", open<randomBomb>},
      {"ai-move", "tool: the places that a monster's AI may move to", open<aiMove>},
      {"standard-unit", "tool: a cube of one unit beside the hero", open<standardUnit>},
      {"scene-config", "tool: a level without a run, room by room", open<sceneConfig>},
      {"scene-mgr", "tool: the same by a manager", open<sceneMgr>},
      {"trigger-test", "tool: triggers and their areas", open<triggerTest>},
      {"cube-move", "tool: a cube that keys move", open<cubeMove>},
      {"sat-test", "tool: the overlap of a circle and a box", open<satTest>},
      {"trace-bullet", "tool: a bullet that turns towards its target", open<traceBullet>},
      {"parabolic-bullet", "tool: a bullet that flies an arc", open<parabolicBullet>},
      {"arrow-bullet", "tool: a bullet that curves aside first", open<arrowBullet>},
      {"effect-test", "tool: an effect and an animation, alone or together", open<effectTest>},
      {"rig-test", "tool: the nodes of a rig, and a line effect; the camera circles it", open<rigTest>},
      {"slot-test", "tool: another display of a rig's slot", open<slotTest>},
      {"ui-rig-test", "tool: the hero that screens show", open<uiRigTest>},
      {"multi-armatures", "tool: two heroes in the slots of a frame", open<multiArmatures>},
      {"boss-armatures", "tool: a boss of five armatures", open<bossArmatures>},
      {"scroll-test", "tool: a row of buttons that snaps into place", open<scrollTest>},
      {"panel-test", "tool: any panels of the game", open<panelTest>},
      {"popups", "tool: floating numbers", open<popups>},
      {"samples", "tool: samples of the language, which only log", open<samples>},
  };
  return all;
}

}  // namespace game
