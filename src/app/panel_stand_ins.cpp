#include "app/panel_stand_ins.h"

#include <algorithm>
#include <tuple>
#include <vector>

#include "actors/base_actor.h"
#include "app/game_core.h"
#include "entities/buffs/base_core_buff.h"

namespace game {

void PanelStandIns::open(PanelType panel) {
  constexpr float pause = 1;
  if (panel == PanelType::Resurrection) core_.services.events.PostEvent(EventType::PLAYER_RESURRECTION_FAIL);
  if (panel == PanelType::Victory || panel == PanelType::Defeat) endRun(panel == PanelType::Victory);
  if (panel == PanelType::StartChooseLevel) startsIn_ = pause;
}

void PanelStandIns::Update() {
  if (core_.IsInState(GameStateID::Preparing)) startsIn_.reset();  // Somebody else has started a run.
  if (startsIn_ && (*startsIn_ -= core_.services.timer.frameTime()) <= 0) startRun();

  const BaseActor* hero = core_.battle.actors.PlayerActor();
  if (!hero || hero->IsDead() || core_.IsGameOver) return;
  if (!core_.services.ui.isRegistered(PanelType::PopSkill)) takeCards();
  if (!core_.services.ui.isRegistered(PanelType::PlayerAttack)) castSkills();
}

// --- PopSkill

void PanelStandIns::takeCards() {
  constexpr int offerSize = 3;
  for (PlayerRes& res = core_.player.Res; res.IsCardDrawEnough(); res.AddCardDrawCount(-1)) {
    core_.cards.RandomCardPool(offerSize);
    const int offered = static_cast<int>(core_.cards.CurrenOptionalDisplayCards.size());
    if (offered > 0) core_.cards.ChooseCard(takesCardsByLot ? RandomUtils::GetRandom(0, offered) : bestCard());
  }
}

// The lot decides between the best card and all that have its priority.
int PanelStandIns::bestCard() const {
  const std::vector<RogueCardDisplay>& offer = core_.cards.CurrenOptionalDisplayCards;
  const auto worth = [](const RogueCardDisplay& card) {
    return std::tuple(card.Rank, card.Quality, card.Priority);
  };
  const int priority = std::ranges::max_element(offer, {}, worth)->Priority;
  std::vector<int> finalists;
  for (std::size_t i = 0; i < offer.size(); ++i)
    if (offer[i].Priority == priority) finalists.push_back(static_cast<int>(i));
  return finalists[static_cast<std::size_t>(RandomUtils::GetRandom(0, static_cast<int>(finalists.size())))];
}

// --- PlayerAttack

void PanelStandIns::castSkills() const {
  const PlayerConfig& config = core_.player.Config;
  if (!config.AutoBattleEnabled || !config.AutoRollEnabled) return;
  const BaseActor& hero = *core_.battle.actors.PlayerActor();
  if (hero.forcedMove.GetIsParking() || core_.battle.actors.GetCampActors(EntityCamp::Enemy).empty()) return;
  constexpr int slots = 3;  // Core 0 is the weapon's, and has none.
  for (int slot = 1; slot <= slots; ++slot)
    if (const auto core = hero.BuffManager.GetCoreBuffByIndex(slot); core && core->IsAutoUsable()) core->OnUse();
}

// --- Victory and Defeat

void PanelStandIns::endRun(bool isWin) {
  if (isWin) core_.battle.stage.changeToNextLevel(false);
  core_.player.GetStageProcessReward(isWin);
  isWin ? core_.services.report.ReportStageWin() : core_.services.report.ReportStageLose();
  runEnded(isWin);
  core_.services.ui.PushUI(PanelType::StartChooseLevel);
}

// --- StartChooseLevel

void PanelStandIns::startRun() {
  startsIn_.reset();
  if (core_.HasQuickSave()) return core_.UseQuickSave();
  Player& player = core_.player;
  const int lastChapter = core_.services.resources.GetMaxChapterAndLevelByResChapter().chapter;
  player.setStage(chapter.value_or(std::min(player.maxStage(), lastChapter)));
  player.Weapon.ChangeWeapon(player.Weapon.curDefaultWeapon());
  core_.ResetStage();
}

}  // namespace game
