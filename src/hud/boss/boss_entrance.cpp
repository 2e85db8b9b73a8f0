#include "hud/boss/boss_entrance.h"

#include <functional>
#include <span>
#include <string_view>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/delayed_calls.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_tables.h"
#include "presentation/camera/screen_effect.h"
#include "ui/panels/base_ui.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

using PanelClip = std::pair<PanelType, std::string_view>;

constexpr PanelClip battleUIExits[] = {
    {PanelType::MainMiddleGroup, "MainMiddleExit"}, {PanelType::PlayerMove, "MoveExit"},
    {PanelType::PlayerAttack, "AttackExit"},        {PanelType::MainTopGroup, "Close"},
    {PanelType::MainBottomGroup, "Close"},          {PanelType::ChapterState, "ChapterStateExit"}};
constexpr PanelClip battleUIEnters[] = {{PanelType::MainMiddleGroup, "MainMiddleEnter"},
                                        {PanelType::MainTopGroup, "Open"},
                                        {PanelType::PlayerAttack, "AttackEnter"},
                                        {PanelType::PlayerMove, "MoveEnter"},
                                        {PanelType::MainBottomGroup, "Open"},
                                        {PanelType::ChapterState, "ChapterStateEnter"}};

// A panel that was never created is not on the screen, and has nothing to play.
void playOnPanels(std::span<const PanelClip> clips, bool isReverse) {
  UIManager& ui = UIManager::Instance();
  for (const auto& [type, clip] : clips)
    if (ui.ContainsUI(type)) ui.GetUI(type)->PlayAnimation(clip, isReverse);
}

void after(float seconds, TimeBase base, std::function<void()> act) {
  SceneUIManager::Instance().UpdateAction(
      {.OverAction = std::move(act), .CostTime = seconds, .UseTimeScale = base == TimeBase::Game});
}

void pushAfter(float seconds, PanelType panel) { UIManager::Instance().PushUI(panel, seconds, false); }

// A boss without a row makes its entrance without delays, so it must also end it.
const ResBossCamera* delaysOfBoss() {
  static const ResBossCamera noDelays;
  const BaseActor* boss = GameManager::Instance().ActorManager->FindBoss();
  if (!boss) return nullptr;
  const ResBossCamera* row = ResourcesManager::Instance().GetBossCameraByID(boss->data.ResId);
  return row ? row : &noDelays;
}

void onCameraArrived(EventArguments) {
  const ResBossCamera* delays = delaysOfBoss();
  if (!delays) return;
  pushAfter(delays->OpenBossBarTime, PanelType::BossState);
  for (const int id : delays->ScreenEffectID)
    if (const ResScreenEffect* effect = ResourcesManager::Instance().GetResScreenEffect(id))
      ScreenEffect::Event(id, ScreenEffect::GetScreenExt(effect->delayExcuteTime));
}

void onCameraReturns(EventArguments) {
  const ResBossCamera* delays = delaysOfBoss();
  if (!delays) return;
  after(delays->OpenUITime, TimeBase::Frame, [] { playOnPanels(battleUIEnters, true); });
  UIManager::Instance().CloseUI(PanelType::BossCameraName);
  after(delays->CloseFogTime, TimeBase::Game, [] { UIManager::Instance().CloseUI(PanelType::BossCameraFog); });
}

}  // namespace

void BossEntrance::begin(const ResBossCamera& delays) {
  cameraIn_ = EventSystem::Instance().AddListener(EventType::BOSS_CAMERA_IN_END, onCameraArrived);
  cameraOut_ = EventSystem::Instance().AddListener(EventType::BOSS_CAMERA_OUT_END, onCameraReturns);
  pushAfter(delays.OpenBossNameTime, PanelType::BossCameraName);
  after(delays.CloseUITime, TimeBase::Frame, [] { playOnPanels(battleUIExits, false); });
  pushAfter(delays.OpenFogUITime, PanelType::BossCameraFog);
}

}  // namespace game
