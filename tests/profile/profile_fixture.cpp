#include "profile/profile_fixture.h"

#include "engine/data/json_writer.h"
#include "engine/engine.h"
#include "framework/save_folder.h"
#include "framework/save_utils.h"
#include "framework/timer.h"

namespace game {

ProfileFixture::ProfileFixture() : now_(engine::SteppedClock::firstSecond) {
  content_.writeFile("builtin/SO/SaveSO/SaveConfigSO.json", R"({"salt": "Pepper"})");
  content_.write("ResChapter", R"([{"chapter": 0, "levelIDs": [1, 3]}, {"chapter": 1, "levelIDs": [1, 3]},
    {"chapter": 2, "levelIDs": [1, 5]}, {"chapter": 3, "levelIDs": [1, 5]}, {"chapter": 4, "levelIDs": [1, 5]}])");
  content_.write("ResChapterMonsterAdj", R"([{"id": 0, "processReward": [150, 0, 0, 0]}, {"id": 1},
    {"id": 2, "processReward": [1000, 20, 5, 4], "completeReward": [400, 3, 2, 1]},
    {"id": 3, "ADGold": 70, "ADStone": 2}, {"id": 4}])");
  content_.write("ResLevelAttribute", R"([
    {"actorId": 2, "level": 1, "atk": 10, "hp": 100, "attackspeed": 1, "critRatio": 5},
    {"actorId": 2, "level": 2, "atk": 20, "hp": 200}, {"actorId": 2, "level": 3, "atk": 30, "hp": 300}])");
  content_.write("ResLevelCost", R"([{"level": 1, "upgradeCost": 50}, {"level": 2, "upgradeCost": 100},
                                     {"level": 3, "upgradeCost": -1}])");
  content_.write("ResActor", R"([{"id": 1, "actorType": "Hero"}, {"id": 2, "actorType": "Hero"}])");
  content_.write("ResWeapon", R"([{"id": 1, "actorIDs": [1]}, {"id": 2, "actorIDs": [2]}])");
  content_.write("ResWeaponUnlock", R"([{"id": 1, "unlocked": 1, "hp": 20, "critRatio": 1},
    {"id": 2, "atk": 5, "preWeapon": 1, "unlockStage": 3, "unlockCost": [20, 0, 4]}, {"id": 3, "unlocked": -1}])");
  content_.write("ResWeaponLevel", R"([{"id": 1, "level": 1, "hp": 10, "critRatio": 2, "upgradeCost": [10, 0, 0]},
                                       {"id": 1, "level": 2, "hp": 50}, {"id": 2, "level": 1}])");
  content_.write("ResWeaponTalent", R"([
    {"id": 10, "level": 1, "weaponid": 1, "unlocked": true, "attrType": "Skill", "attrKey": 1, "attrValue": 9},
    {"id": 11, "level": 1, "weaponid": 1, "preTalent": 1001, "attrKey": 3, "attrValue": 5, "unlockCost": [6, 1, 0]},
    {"id": 11, "level": 2, "weaponid": 1, "preTalent": 1101, "attrKey": 3, "attrValue": 5, "unlockCost": [9, 2, 0]},
    {"id": 12, "level": 1, "weaponid": 1, "preTalent": 1101, "attrKey": 8, "attrValue": 3},
    {"id": 21, "level": 1, "weaponid": 2, "attrKey": 10, "attrValue": 7}])");
  content_.write("ResWeaponTalentMod", R"([{"weaponid": 1, "talentNum": 3, "attrKey": 9, "attrValue": 4}])");
  content_.write("ResWeaponTalentTotalMod",
                 R"([{"id": 1, "talentNum": 4, "def": 10}, {"id": 2, "talentNum": 2, "def": 5}])");
  content_.write("ResGlobalBuff", R"([
    {"ID": 1, "DEExp": 2, "DEValue": 5, "HRExp": 99, "MSExp": 99, "ASExp": 99, "TimeExp": 99, "TimeValue": 10},
    {"ID": 2, "DEExp": 3, "DEValue": 8, "HRExp": 99, "MSExp": 99, "ASExp": 99, "TimeExp": 99, "TimeValue": 15},
    {"ID": 3, "DEValue": 15, "TimeValue": 25}])");
  content_.write("ResPushGift", R"([{"id": 1, "group": 1, "stage": 3, "duration": 15, "reward": [300, 3, 2, 1]},
    {"id": 2, "group": 1, "stage": 5, "duration": 15}, {"id": 3, "group": 1, "stage": 4, "duration": 15},
    {"id": 4, "group": 2, "stage": 4, "duration": 15}])");
  content_.write("ResRogueCard", R"([{"id": 5, "group": 1}, {"id": 6, "group": 2}])");
}

void ProfileFixture::start() {
  constexpr float beforeTheProfile = 0.9f;
  game_.emplace(content_, TestGameDef{.saveFolder = folder_.path(), .loadUpTo = beforeTheProfile});
  player_ = &game_->player;
  pass(0);
  player_->Init();
}

void ProfileFixture::startWith(const PlayerSave& record) {
  game_.reset();
  SaveUtils(SaveFolder(folder_.path()), "Pepper").SaveToJson(record);
  start();
}

PlayerSave ProfileFixture::veteran() const {
  PlayerSave record;
  record.Timestamp = record.PowerTick = record.PushGiftTick = now_;
  record.HeroLevel = record.PrimalLevel = record.SelectedWeapon = record.AutoBattle = 1;
  record.MaxStage = 3;
  record.PlayDate = "20260105";
  record.Talents = {1001};
  record.Power = 30;
  record.PushGiftID = -1;
  for (const auto& buff : GlobalBuff::savedFields) record.*buff.level = 1;
  return record;
}

void ProfileFixture::pass(std::int64_t seconds) {
  now_ += seconds;
  static_cast<engine::SteppedClock&>(*game_->engine.clock).setWall({now_, now_});
  game_->timer.Update();
  player_->Update();
}

PlayerSave ProfileFixture::saved() const {
  return SaveUtils::Instance().LoadFromJson<PlayerSave>().value_or(PlayerSave{});
}

// After exactly one save, the backup is the file from before the step, and the file holds all of the step.
bool ProfileFixture::savesOnce(const std::function<void()>& step) const {
  player_->Save();
  const auto before = engine::readFile(folder_.path() / "Save00");
  step();
  return engine::readFile(folder_.path() / "Save00") != before &&
         engine::readFile(folder_.path() / "Save00_bak") == before && textOf(saved()) == textOf(player_->record());
}

Reward ProfileFixture::wealth() const {
  const PlayerRes& res = player_->Res;
  return {res.Gold(), res.EvolutionEmblem(), res.PrimalHorn(), res.SwordHorn()};
}

void ProfileFixture::listenTo(EventType type) {
  listeners_.push_back(game_->events.AddListener(type, [this](EventArguments arguments) {
    std::string& line = posted_.emplace_back();
    for (const EventArgument& argument : arguments) line += (line.empty() ? "" : ",") + argument.text();
  }));
}

std::string textOf(const PlayerSave& record) {
  engine::JsonWriter text;
  PlayerSave::fields().write(&record, text);
  return text.text();
}

}  // namespace game
