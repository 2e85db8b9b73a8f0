#include "profile/player.h"

#include <algorithm>
#include <cassert>

#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/save_utils.h"
#include "framework/timer.h"

namespace game {
namespace {

// Returns the record of a new player. It sets the nonzero defaults of the fields that only the record holds.
PlayerSave newRecord() {
  PlayerSave record;
  record.HeroLevel = 1;
  record.GoldADNum = GameConfig::GoldMaxADNum;
  record.EvolutionEmblemADNum = GameConfig::evolutionEmblemMaxADNum;
  record.PowerADNum = GameConfig::PowerADMaxADNum;
  record.Power = 30;  // full
  record.PowerTick = Timer::Instance().RealTick();
  record.PushGiftID = -1;
  return record;
}

bool contains(const std::vector<int>& marks, int mark) { return std::ranges::find(marks, mark) != marks.end(); }

}  // namespace

void Player::Init() {
  inited_ = true;
  const std::optional<PlayerSave> loaded = SaveUtils::Instance().LoadFromJson<PlayerSave>();
  if (loaded && loaded->MaxStage != 0) {
    record_ = *loaded;
    Weapon.read(record_);
    Config.read(record_);
    QuickSave.read(record_);
  } else {  // A player who has never won the first battle starts over.
    record_ = newRecord();
    Weapon.Init();
    Save();
  }
  record_.PlayDate = Timer::Instance().GetDateString();
  gameStarted_ = EventSystem::Instance().AddListener(
      EventType::GAME_START, [this](EventArguments) { Res.resurrectionAD = GameConfig::resurrectionMaxADNum; });
}

bool Player::Save() {
  assert(inited_ && "an empty profile would replace the player's save");
  record_.Timestamp = Timer::Instance().RealTick();
  Weapon.write(record_);
  Config.write(record_);
  QuickSave.write(record_);
  return SaveUtils::Instance().SaveToJson(record_);
}

void Player::Update() {
  if (inited_ && GameManager::Instance().IsInState(GameStateID::Game)) UpdateCurStageProcess();
}

void Player::UpdateCurStageProcess() {
  if (run.isInRoom) progress_ = progressOf(run);
}

void Player::setStage(int stage) {
  if (stage > record_.MaxStage) {
    // The UI shows chapter 0, the first battle, as chapter 1, so winning it leads to chapter 2.
    if (stage == 1) stage = 2;
    record_.MaxStage = stage;
    EventSystem::Instance().PostEvent(EventType::MAX_STAGE_CHANGE);
  }
  stage_ = stage;
}

bool Player::isStoryReaded(int stage) const { return contains(record_.StoryProgress, stage); }
void Player::ReadStory(int stage) { markOnce(record_.StoryProgress, stage); }

bool Player::IsFinishedDialogID(int dialogID) const { return contains(record_.FinishedDialogIds, dialogID); }
void Player::SaveFinishedDialogIds(int dialogID) { markOnce(record_.FinishedDialogIds, dialogID); }

void Player::SaveGuideData(int chapterID, int stepID, bool isFinish) {
  record_.GuideChapterID = chapterID;
  record_.GuideStepID = stepID;
  record_.IsFinishGuide = isFinish;
  Save();
}

void Player::markOnce(std::vector<int>& marks, int mark) {
  if (contains(marks, mark)) return;
  marks.push_back(mark);
  Save();
}

}  // namespace game
