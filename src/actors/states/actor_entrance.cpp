#include "actors/states/actor_entrance.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/game_config.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/text_tables.h"
#include "framework/timer.h"
#include "profile/player.h"

namespace game {
namespace {

constexpr int firstLevelWithPause = 2;

// Returns the dialogue for this point of the run, unless the player has already seen it.
ResourcesManager::Rows<ResDialogue> unreadDialogue(const Player& player) {
  const auto rows = ResourcesManager::Instance().GetDialogueListByChapterLevel(player.stage(), player.run.level);
  return rows.empty() || player.IsFinishedDialogID(rows.front()->id) ? ResourcesManager::Rows<ResDialogue>()
                                                                     : rows;
}

}  // namespace

void ActorEntrance::InitStatue(engine::Vec3 position) {
  subject_.RePos(position);
  PlayBornVfx();
  StartSlientScale();
}

void ActorEntrance::PlayBornVfx() {
  subject_.PlayEffects(subject_.data.res.bornVFX,
                       {.addedPos = subject_.position(), .rotation = engine::identityRotation});
}

void ActorEntrance::Update() {
  const float seconds = Timer::Instance().frameTime();
  if (IsInSlientScale()) {
    state_.scalingTick += seconds;
    const float fraction = std::clamp(state_.scalingTick / GameConfig::ActorSlientScaleTime, 0.1f, 1.0f);
    subject_.SetSize(fraction * subject_.data.SizeX());
    if (state_.scalingTick > GameConfig::ActorSlientTime) EndSlientScale();
  }
  if (IsInGuideSlient()) {
    state_.silenceTick += seconds;
    if (state_.silenceTick > GameConfig::ActorBornTimeWhenNewbieBattleGuide) EndGuideSlient();
  }
}

// --- scaling in ---

void ActorEntrance::StartSlientScale() {
  if (subject_.IsBoss()) return;
  state_.isScaling = true;
  state_.scalingTick = 0;
  subject_.SetSize(subject_.data.SizeX() / 10);

  const Player& player = *GameManager::Instance().Player;
  const bool isFirstRun = player.maxStage() == 0;
  if (player.run.level >= firstLevelWithPause && (isFirstRun || !unreadDialogue(player).empty()))
    StartGuideSlient();
}

void ActorEntrance::EndSlientScale() {
  state_.isScaling = false;
  subject_.SetSize(subject_.data.SizeX());
}

// --- the pause before a tutorial or dialogue ---

void ActorEntrance::StartGuideSlient() {
  if (!subject_.data.IsPlayer) return;
  state_.isSilent = true;
  state_.silenceTick = 0;
}

void ActorEntrance::EndGuideSlient() {
  state_.isSilent = false;
  Player& player = *GameManager::Instance().Player;
  FightHUD& hud = subject_.manager.hud();
  if (player.maxStage() == 0) {
    constexpr int guideChapters[] = {0, 7, 8};  // for the levels of the first battle
    const int level = player.run.level;
    if (level >= 1 && level <= static_cast<int>(std::size(guideChapters))) hud.ShowGuide(guideChapters[level - 1]);
  } else if (const auto rows = unreadDialogue(player); !rows.empty()) {
    hud.ShowDialogue(rows, [&player, id = rows.front()->id] { player.SaveFinishedDialogIds(id); });
  }
}

// --- tutorial steps ---

void ActorEntrance::startTutorialStep(TutorialStep step) {
  state_.tutorialSteps[static_cast<int>(step)] = true;
  subject_.targeting.SetTargetPos(subject_.position(), FindSimilarNodeType::Cross);
}

void ActorEntrance::endTutorialStep(TutorialStep step) { state_.tutorialSteps[static_cast<int>(step)] = false; }

}  // namespace game
