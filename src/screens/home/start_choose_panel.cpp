#include "screens/home/start_choose_panel.h"

#include "engine/data/fields.h"
#include "engine/scene/object.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "profile/player.h"
#include "screens/home/main_bottom_menu.h"
#include "screens/menus/main_top_panel.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"

namespace game {
namespace {

// The screen has no way to the first battle, so that starts again until it is won.
void restartFirstBattle() {
  GameManager& game = GameManager::Instance();
  game.Player->Weapon.ChangeWeapon(Weapon::primal);
  game.Player->setStage(0);
  game.ResetStage();
}

void resumeFight() { GameManager::Instance().GamePause = false; }

template <class Bar>
void showBar(PanelType type, const engine::ObjectRef& parent) {
  BaseUI* panel = UIManager::Instance().GetUI(type);
  if (!panel || !parent) return;
  panel->object().setParent(parent.get());
  panel->EnableSceneObject();
  if (auto* bar = panel->object().get<Bar>()) bar->OnEnter();
}

}  // namespace

void StartChoosePanel::created() {
  auto* panel = object().get<BaseUI>();
  if (!panel) return;
  panel->OnEnterEvent.addForever([this] { OnEnter(); });
  panel->OnForceExitEvent.addForever(resumeFight);
  panel->OnExitEvent.addForever(resumeFight);
}

void StartChoosePanel::OnEnter() {
  UIManager& ui = UIManager::Instance();
  Timer::Instance().TimeFlows("Default");
  ui.Reset();  // This also closes the start screen.
  if (GameManager::Instance().Player->maxStage() == 0) return restartFirstBattle();

  ui.PushUI(PanelType::MainMiddleGroup);
  auto& panel = *object().get<BaseUI>();
  panel.EnableDisPlay = true;
  panel.EnableSceneObject();
  ui.PushStartUIList();
  showBars();
  AudioManager::Instance().StopAllSfx();
  AudioManager::Instance().PlaySound("BGM_main");
  if (GuideManager::Instance().IsInGuiding()) return;

  GameManager::Instance().GamePause = true;
  EventSystem::Instance().PostEvent(EventType::DEFAULT_WEAPON_CHANGE);
  if (GameManager::Instance().HasQuickSave()) offerInterruptedRun();
}

void StartChoosePanel::showBars() const {
  showBar<MainTopPanel>(PanelType::MainTopGroup, top);
  showBar<MainBottomMenu>(PanelType::MainBottomGroup, bottom);
}

void StartChoosePanel::offerInterruptedRun() {
  constexpr int question = 88;
  UIManager::Instance().ShowSureTipWindow(
      UITexts::Instance().GetUIText(question), [] { GameManager::Instance().UseQuickSave(); },
      [] { GameManager::Instance().GiveupQuickSave(); });
}

void StartChoosePanel::hidden() { Timer::Instance().TimeFlows("StartChooseLevel"); }

const engine::Fields& StartChoosePanel::fields() {
  static const engine::Fields list = engine::Fields::of<StartChoosePanel>({
      {"top", &StartChoosePanel::top, "the parent of the top bar"},
      {"bottom", &StartChoosePanel::bottom, "the parent of the bottom menu"},
  });
  return list;
}

}  // namespace game
