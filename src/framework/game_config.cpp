/*
 * Describes the settings of GameConfig as data: each entry joins a name, a pointer to a member and
 * a text that explains the setting. The entries hold no values, so one list serves any GameConfig
 * object. It has the form that readBuiltin() expects of a record, where a field that is missing
 * from the file keeps the member's default.
 */
#include "framework/game_config.h"

#include "engine/data/fields.h"

namespace game {

// A new setting needs both a member and an entry here, because code that goes through this list
// can't see a member without one. The name is a string of its own, so renaming the member doesn't
// change it.
const engine::Fields& GameConfig::fields() {
  using T = GameConfig;
  // Built once, on the first call, and kept until the program ends, so callers may hold on to the
  // reference. The order matters to the reader of the texts: the one of IsEditFoCollision refers
  // to the entries that follow it.
  static const engine::Fields list = engine::Fields::of<T>({
      {"outPutLevel", &T::outPutLevel, "the channels of VorLog that are written: None, Local or All"},
      {"localName", &T::localName, "the channel that Local writes beside the overall one"},
      {"IsOpenEnemyAI", &T::IsOpenEnemyAI, "monsters act"},
      {"IsOpenDash", &T::IsOpenDash, "attacks may dash to their target"},
      {"IsEnemyPlayHurtAni", &T::IsEnemyPlayHurtAni, "wounded monsters play their animation"},
      {"DebugOpenOutBattleGuide", &T::DebugOpenOutBattleGuide, "the tutorial also runs outside battles"},
      {"DebugUI", &T::DebugUI, "shows the button of the cheat panel"},
      {"IsDrawColliders", &T::IsDrawColliders, "draws hit boxes, hurt boxes and debug circles"},
      {"IsDebugNavpath", &T::IsDebugNavpath,
       "the hero follows auto battle's paths; keys move the ends of a test path"},
      {"IsDrawNavPath", &T::IsDrawNavPath, "draws the paths of actors"},
      {"IsDrawMapgrids", &T::IsDrawMapgrids, "draws the navigation grid"},
      {"IsDrawFindTargetInfo", &T::IsDrawFindTargetInfo,
       "marks the cells that the last search for a place has found"},
      {"IsDrawMapLogicNodes", &T::IsDrawMapLogicNodes, "marks the blocked cells"},
      {"IsDrawPathFindUnits", &T::IsDrawPathFindUnits, "draws the waypoints of auto battle"},
      {"IsDrawDashParams", &T::IsDrawDashParams, "draws the range of dashes"},
      {"IsUswBossChapterConfig", &T::IsUswBossChapterConfig, "every stage is the test stage"},
      {"TestBossID", &T::TestBossID, "replaces every enemy of the test stage; 0 for none"},
      {"isTestForEdit", &T::isTestForEdit, "collider editing: the hero is TestEditCollisionPlayerActorID"},
      {"TestEditCollisionPlayerActorID", &T::TestEditCollisionPlayerActorID, "see isTestForEdit"},
      {"IsEditFoCollision", &T::IsEditFoCollision,
       "flying object editing: actions fire what the following select"},
      {"TestEditFoWay", &T::TestEditFoWay, "whether actions fire an object or an emitter"},
      {"EditFoCollisionSkillEmitterID", &T::EditFoCollisionSkillEmitterID,
       "the skill effect that replaces those of actions"},
      {"EditFoCollisonEmitterID", &T::EditFoCollisonEmitterID, "the emitter"},
      {"EditFoCollisonFoID", &T::EditFoCollisonFoID, "the flying object"},
      {"EditFoCollisonEmitterOffsetPos", &T::EditFoCollisonEmitterOffsetPos,
       "where the emitter stands, from the hero"},
  });
  return list;
}

}  // namespace game
