#include "profile/player.h"

#include <algorithm>
#include <cassert>
#include <optional>
#include <utility>

#include "engine/core/log.h"
#include "framework/event_system.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/save_utils.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/timer.h"
#include "profile/save_repair.h"

namespace game {
namespace {

bool contains(const std::vector<int>& marks, int mark) { return std::ranges::find(marks, mark) != marks.end(); }

// Nobody grows before the first victory, so a record that has, but names no chapter, has lost it. Some talents are
// learned from the start.
bool isSound(const PlayerSave& record) {
  const auto isFree = [](int talent) {
    const ResWeaponTalent* row = Talent::rowOf(talent);
    return row && row->unlocked;
  };
  const bool isNew = record.HeroLevel == 1 && record.PrimalLevel == 1 && record.SwordLevel == 0 &&
                     std::ranges::all_of(record.Talents, isFree) && record.StageRewards.empty();
  if (record.MaxStage != 0 || isNew) return true;
  engine::logNotice("The save holds progress, but no chapter.");
  return false;
}

}  // namespace

// --- loading and saving

void Player::Init() {
  inited_ = true;
  std::optional<PlayerSave> loaded = SaveUtils::Instance().LoadFromJson<PlayerSave>(isSound);
  if (loaded && !loaded->QSOn) loaded->QSWon = false;  // There is no run that could have been won.
  if (loaded && (loaded->MaxStage != 0 || loaded->QSWon)) {
    repair(*loaded);
    read(*loaded);
  } else {  // A player who has never won the first battle starts over.
    startAnew();
    Save();
  }
  own_.PlayDate = Timer::Instance().GetDateString();
  gameStarted_ = EventSystem::Instance().AddListener(
      EventType::GAME_START, [this](EventArguments) { Res.resurrectionAD = GameConfig::resurrectionMaxADNum; });
}

void Player::startAnew() {
  own_ = {};
  lastTick_ = Timer::Instance().RealTick();
  Heroes.Init();
  Weapon.Init();
  Res.Init();
  Talent.Init();
  QuickSave.Clear();
  Loot.begin();
  Power.Init();
  GlobalBuff.Init();
  Push.Init();
}

void Player::read(const PlayerSave& from) {
  own_ = from;
  Heroes.read(from);
  Weapon.read(from);
  Res.read(from);
  Talent.read(from);
  Config.read(from);
  QuickSave.read(from);
  Loot.read(from);
  Power.read(from);
  GlobalBuff.read(from);
  Push.read(from);
  lastTick_ = from.Timestamp;
  followClock();
}

PlayerSave Player::record() const {
  PlayerSave to = own_;
  to.Timestamp = Timer::Instance().RealTick();
  Heroes.write(to);
  Weapon.write(to);
  Res.write(to);
  Talent.write(to);
  Config.write(to);
  QuickSave.write(to);
  Loot.write(to);
  Power.write(to);
  GlobalBuff.write(to);
  Push.write(to);
  return to;
}

bool Player::Save() {
  assert(inited_ && "an empty profile would replace the player's save");
  return transactions_ > 0 || SaveUtils::Instance().SaveToJson(record());
}

void Player::setPreparingRun(bool isPreparing) {
  transactions_ += isPreparing - std::exchange(isPreparingRun_, isPreparing);
}

// --- chapters and runs

void Player::Update() {
  if (!inited_) return;
  followClock();
  Power.Update();
  GlobalBuff.Update();
  Push.Update();
  if (GameManager::Instance().IsInState(GameStateID::Game)) UpdateCurStageProcess();
}

// When the clock is set back, the times that the profile waits for move back with it. Otherwise a player who
// corrects a clock that was a year ahead would get no stamina for a year.
void Player::followClock() {
  const std::int64_t now = Timer::Instance().RealTick();
  const std::int64_t setBack = std::exchange(lastTick_, now) - now;
  if (setBack <= 0) return;
  Power.moveBack(setBack);
  Push.moveBack(setBack);
}

void Player::UpdateCurStageProcess() {
  if (run.isInRoom) progress_ = progressOf(run);
}

void Player::ResetForGame() {
  progress_ = {};
  Res.ResetForGame();
  Statics.Reset();
}

void Player::setStage(int stage) {
  // The UI shows chapter 0, the first battle, as chapter 1, so winning it leads to chapter 2.
  if (stage == 1 && maxStage() == 0) stage = 2;
  raiseMaxStage(stage);
  stage_ = stage;
}

void Player::raiseMaxStage(int stage) {
  if (stage <= own_.MaxStage) return;
  own_.MaxStage = stage;
  EventSystem::Instance().PostEvent(EventType::MAX_STAGE_CHANGE);
}

void Player::ReachTheMaxStage(int maxstage) { own_.MaxStage = maxstage + 1; }

void Player::setNewsPage(int page) {
  if (std::exchange(own_.NewsPage, page) != page) Save();
}

void Player::saveWonRun() {
  if (QuickSave.QuickSaveOn && !std::exchange(QuickSave.IsWon, true)) Save();
}

// --- rewards

bool Player::GetStageProcessReward(bool isWin) {
  if (!isWin) {
    UpdateCurStageProcess();
    return GetProcessReward(CurStage, progress_);
  }
  const Transaction transaction(*this);
  const int lastChapter = ResourcesManager::Instance().GetMaxChapterAndLevelByResChapter().chapter;
  const int next = stage_ + 1;
  if (next > lastChapter) raiseMaxStage(lastChapter + 1);
  setStage(std::min(next, lastChapter));
  return GetProcessReward(CurStage, {1, 1});
}

bool Player::GetProcessReward(int stageID, Fraction progress) {
  const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(stageID);
  const Fraction share{progress.total + 4 * progress.part, 5 * progress.total};  // 0.2 + 0.8 x progress
  ProgressRewardList = row ? toReward(row->processReward) : Reward{};
  for (int& amount : ProgressRewardList) amount = static_cast<int>(amount * share.part / share.total);

  const Transaction transaction(*this);
  QuickSave.Clear();
  Loot.begin();
  Res.add(ProgressRewardList);
  return true;
}

bool Player::GetStageReward(int stageID) {
  if (!IsStageRewardable(stageID)) return false;
  const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(stageID);
  if (!row) return false;
  const Transaction transaction(*this);
  own_.StageRewards.push_back(stageID);
  Res.add(toReward(row->completeReward));
  return true;
}

bool Player::IsStageRewardable(int stageID) const { return !contains(own_.StageRewards, stageID); }

// --- what was already shown

bool Player::isStoryReaded(int stage) const { return contains(own_.StoryProgress, stage); }
void Player::ReadStory(int stage) { markOnce(own_.StoryProgress, stage); }

bool Player::IsFinishedDialogID(int dialogID) const { return contains(own_.FinishedDialogIds, dialogID); }
void Player::SaveFinishedDialogIds(int dialogID) { markOnce(own_.FinishedDialogIds, dialogID); }

void Player::ResetFinishedDialogIds() {
  own_.FinishedDialogIds.clear();
  Save();
}

void Player::SaveGuideData(int chapterID, int stepID, bool isFinish) {
  own_.GuideChapterID = chapterID;
  own_.GuideStepID = stepID;
  own_.IsFinishGuide = isFinish;
  Save();
}

void Player::markOnce(std::vector<int>& marks, int mark) {
  if (contains(marks, mark)) return;
  marks.push_back(mark);
  Save();
}

}  // namespace game
