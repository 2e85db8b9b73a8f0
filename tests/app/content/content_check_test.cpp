// Puts typos into a copy of the game's own content.
#include "app/content/content_check.h"

#include <gmock/gmock.h>

#include <fstream>

#include "app/types.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "framework/tables/content.h"

namespace game {
namespace {

struct Typo {
  std::string_view file;
  std::string_view right, wrong;  // the first occurrence is replaced
  std::string_view finding;
};

constexpr Typo typos[] = {
    {"builtin/SO/CameraSO/CameraShakeSO.json", "maxRoll", "mostRoll", "mostRoll: is no field"},
    {"builtin/SO/CollidersSOs/acorn/chop.json", R"("rectSize")", R"("anchorBoneName": "elbow", "rectSize")",
     "acorn has no bone elbow"},
    {"builtin/SO/CollidersSOs/snip/hurt_SO.json", R"("rectSize")",
     R"("weakBreakageConfig": {"replaceSO": "blunt"}, "rectSize")", "snip has no replacement display blunt"},
    {"builtin/SO/EffectSOs/Fx_heal.json", "Effects/glow", "Effects/glew", "no sprite Effects/glew"},
    {"builtin/SO/EffectSOs/Fx_arrival.json", "monster_born", "monster_torn", "no ResAudio monster_torn"},
    {"builtin/SO/GameTriggerSOs/KeeperCleared.json", R"("InteractiveObj", 6)", R"("InteractiveObj", 7)",
     "nothing leads to the next level"},
    {"builtin/SO/MapSOs/StyleSOs/Glasshouse.json", "Rooms/sky", "Rooms/ski", "no sprite Rooms/ski"},
    {"common/Rooms/Glasshouse/Door.json", "Rooms/step", "Rooms/stop", "no sprite Rooms/stop"},
    {"common/UI/Renders/acorn.json", R"("rig": "acorn")", R"("rig": "acron")", "no rig acron"},
    {"common/gnat.json", R"("rig": "gnat")", R"("rig": "gnu")", "no rig gnu"},
    {"design/Assets/DesignData/ResAnimationConfig.asset", "normalAttack02", "normalAttack20",
     "acorn has no animation normalAttack20"},
    {"design/Assets/DesignData/ResAnimationConfig.asset", R"([""])", R"(["tail"])", "acorn has no part tail"},
    {"design/Assets/DesignData/ResAction.asset", "[201]", "[101]", "ResAction 2002: hero 2 has no command 101"},
    {"design/Assets/DesignData/ResAnimationConfig.asset", "Fx_roll_dust", "Fx_roll_rust",
     "no effect Fx_roll_rust"},
    {"design/Assets/DesignData/ResAnimationConfig.asset", R"("swing")", R"("swong")", "no ResAudio swong"},
    {"design/Assets/DesignData/ResFlyingObject.asset", "[",
     R"([{"id": 7001, "template": "FlyingObjects/Drop", "templateBundle": "ui"},)",
     "ResFlyingObject 7001: there is no template FlyingObjects/Drop"},
    {"design/Assets/DesignData/ResFlyingObject.asset", "[",
     R"([{"id": 7002, "template": "Dart", "templateBundle": "shots", "resBundle": "nonsense"},)",
     "no bundle nonsense"},
    {"design/Assets/DesignData/ResSkillEffect.asset", "[",
     R"([{"id": 7654321, "type": "PlaySound", "args": ["fanfare"]},)", "no ResAudio fanfare"},
    {"design/Assets/DesignData/ResSkillEffect.asset", "[", R"([{"id": 7654322, "type": "Buff", "args": ["999"]},)",
     "ResSkillEffect 7654322, Buff, buff: there is no ResBuff 999"},
    {"design/Assets/DesignData/ResBuff.asset", "[",
     R"([{"id": 7654323, "type": "BuffIntervalTrigger", "args": ["1", "0", "540", "999"]},)",
     "ResBuff 7654323, BuffIntervalTrigger, effects: there is no ResSkillEffect 999"},
    {"design/Assets/DesignData/ResBuff.asset", "[",
     R"([{"id": 7654324, "type": "FireChange", "args": ["13", "5"]},)",
     "ResBuff 7654324, FireChange, slot: 13 is beyond the last position, 12"},
    {"design/Assets/DesignData/ResRogueCard.asset", R"("iconPath": "nutburst")", R"("iconPath": "nutbrust")",
     "there is no sprite Slot/Skill/Icon/nutbrust"},
    {"design/Assets/DesignData/ResRoomConfig.asset", R"("Gallery1")", R"("Galery1")",
     "roomSO: there is no level layout Galery1"},
    {"design/Assets/DesignData/ResRogueCard.asset", "攻击力+20%", "攻击力+15%",
     "ResRogueCard 4001, desc in Chinese: says 15, but its rows have value 20"},
    {"design/Assets/DesignData/ResRogueCard_en.asset", "Attack +60%", "Attack +65%",
     "ResRogueCard 4003, backpackDesc in English: says 65, but its rows have value 60"},
    {"design/Assets/DesignData/ResRogueDesc_en.asset", "Deals 30%", "Deals 13%",
     "ResRogueDesc 1, desc in English: says 13, but its rows have maxStacks 1, Duration 4, Interval 1, Damage "
     "0.3"},
    {"design/Assets/DesignData/ResWeaponTalentMod_en.asset", "more than 6", "more than 7",
     "ResWeaponTalentMod 11, modDes in English: says 7, but its rows have talentNum 6"},
    {"design/Assets/DesignData/ResGlobalBuff.asset", R"("HRValue": 15)", R"("HRValue": 51)",
     "ResActor 2: together, all that lowers the damage of this hero takes away"},
    {"ui/Widgets/Tab.json", "ui_tab", "ui_tap", "no ResAudio ui_tap"},
    {"ui/Widgets/Row.json", R"("OnButtonDownEvent")",
     R"("buttonUpEventlist": [{"action": "PlaySound", "args": {"StringArgs1": "ui_clack"}}], "OnButtonDownEvent")",
     "no ResAudio ui_clack"},
};

std::vector<std::string> check(const std::filesystem::path& content) {
  engine::Engine engine({.content = content});
  addGameTypes(engine.types);
  return checkContent(engine);
}

TEST(ContentCheck, FindsEveryWrongNameAtOnce) {
  const engine::LogRecorder quiet;
  const engine::TemporaryFolder copy;
  std::filesystem::copy(CONTENT_FOLDER, copy.path(), std::filesystem::copy_options::recursive);
  for (const Typo& typo : typos) {
    std::ifstream file(copy.path() / typo.file);
    std::string text(std::istreambuf_iterator<char>(file), {});
    ASSERT_THAT(text, testing::HasSubstr(std::string(typo.right))) << typo.file;
    text.replace(text.find(typo.right), typo.right.size(), typo.wrong);
    std::ofstream(copy.path() / typo.file) << text;
  }
  std::ofstream(copy.path() / "ui/UI/Chime.json") << R"({"components": [{"type": "BaseAnimation"},
      {"type": "ClipPlayer", "clips": [{"name": "Ring", "events": [{"call": "PlaySound", "text": "chime"}]}]}]})";
  std::filesystem::create_directory(copy.path() / "shots");
  std::ofstream(copy.path() / "shots/Dart.json") << R"({"components": [{"type": "Armature", "rig": "dart"}]})";
  std::filesystem::remove(copy.path() / "audio/Assets/Audio/heal.ogg");
  const std::filesystem::path triggers = copy.path() / "builtin/SO/GameTriggerSOs";
  std::filesystem::create_directories(triggers);
  std::ofstream(triggers / "Typos.json")
      << R"({"conList": [["RoomDour"]], "thingsTriggered": [["AddSkillEffect", "Player", 7654320]]})";

  std::ofstream(triggers / "Rubble.json")
      << R"({"thingsTriggered": [["CreateObj", "SceneFallingObject", 765, 0, 0]]})";
  std::filesystem::remove(copy.path() / "builtin/SO/MapSOs/RoomSOs/Glasshouse/Start.json");

  const std::vector<std::string> lines = check(copy.path());
  const auto expectLine = [&](std::string_view finding) {
    EXPECT_THAT(lines, testing::Contains(testing::HasSubstr(std::string(finding))));
  };
  for (const Typo& typo : typos) expectLine(typo.finding);
  expectLine("no ResAudio chime");
  expectLine("no sound heal");
  expectLine("no room object 765");
  expectLine("SO/MapSOs/LevelSOs/Dome1.json: names Glasshouse/Start, which");
  expectLine("has \"RoomDour\"");
  expectLine("no ResSkillEffect 7654320");
  expectLine("no rig dart");  // A row's own bundle is checked too.
  EXPECT_THAT(lines, testing::Not(testing::Contains(testing::HasSubstr("no template Dart"))));
}

TEST(ContentCheck, FindsTheWrongClipsOfButtonsAndStateSlots) {
  const engine::LogRecorder quiet;
  Content content;
  // The button's last action leaves its target to the template that includes it.
  content.writeFile("ui/Knob.json", R"({"name": "Knob", "components": [
      {"type": "ClipPlayer", "clips": [{"name": "Turn"}]},
      {"type": "BaseButton",
       "buttonExitEventlist": [{"action": "PlayAnimation", "args": {"SceneObjectArgs1": "", "StringArgs1": "Turn"}},
                               {"action": "PlayAnimation", "args": {"SceneObjectArgs1": "", "StringArgs1": "Tunr"}}],
       "buttonUpEventlist": [{"action": "PlayAnimation", "args": {"StringArgs1": "Open"}}]}]})");
  content.writeFile("ui/Door.json", R"({"children": [{"include": "Knob", "name": "Left", "components": [
      {"type": "BaseButton", "buttonExitEventlist": [],
       "buttonUpEventlist": [{"action": "PlayAnimation", "args": {"SceneObjectArgs1": "", "StringArgs1": "Open"}}]}]}]})");
  content.writeFile("common/Lamp.json", R"({"children": [{"name": "On", "components": [
      {"type": "ClipPlayer", "clips": [{"name": "Glow"}]},
      {"type": "ButtonStateSlot",
       "SlotEnterEventlist": [{"args": {"ButtonStateSlotArgs1": "On", "StringArgs1": "Glow"}},
                              {"args": {"ButtonStateSlotArgs1": "On", "StringArgs1": "Glew"}}],
       "SlotExitEventlist": [{"action": "PlayAnimationAndCheckOldState", "args": {"ButtonStateSlotArgs1": "On", "StringArgs1": "Dim"}}],
       "SlotInitEventlist": [{"action": "SceneObjectPlayAnimation", "args": {"SceneObjectArgs1": "", "StringArgs1": "Glow"}}]}]}]})");

  std::vector<std::string> lines = check(content.folder());
  std::erase_if(lines, [](const std::string& line) { return line.find("the clip") == line.npos; });
  using testing::StartsWith;
  EXPECT_THAT(lines, testing::UnorderedElementsAre(
                         StartsWith("ui/Knob.json: an action of Knob plays the clip \"Tunr\""),
                         StartsWith("ui/Door.json: an action of Left plays the clip \"Open\""),
                         StartsWith("common/Lamp.json: an action of On plays the clip \"Glew\""),
                         StartsWith("common/Lamp.json: an action of On plays the clip \"Dim\""),
                         StartsWith("common/Lamp.json: an action of On plays the clip \"Glow\"")));
}

}  // namespace
}  // namespace game
