#include "screens/loading/game_loading_panel.h"

#include <algorithm>

#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "engine/scene/ref_field.h"
#include "engine/scene/scene.h"
#include "framework/event_system.h"
#include "ui/panels/base_ui.h"

namespace game {

void GameLoadingPanel::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { OnEnter(); });
}

void GameLoadingPanel::OnEnter() {
  loadingList_.clear();
  nowTime_ = 0;
  startProcess_ = 0;
  loadingOver = false;
  UpdateLoadingBar(0);
}

void GameLoadingPanel::AddALoadingProcess(float rate, float time) {
  if (std::ranges::find(loadingList_, rate, &Goal::rate) == loadingList_.end())
    loadingList_.push_back({rate, time});
}

void GameLoadingPanel::frame() {
  if (loadingList_.empty()) {
    if (loadingOver) EventSystem::Instance().PostEvent(EventType::GameLoadingOver);
    return;
  }
  const Goal goal = loadingList_.front();
  if (nowTime_ < goal.time) {
    nowTime_ += scene().frameTime();
    UpdateLoadingBar(startProcess_ + nowTime_ / goal.time * (goal.rate - startProcess_));
  } else {
    nowTime_ = 0;
    startProcess_ = loadingBar ? loadingBar->fill() : goal.rate;
    loadingList_.erase(loadingList_.begin());
  }
}

void GameLoadingPanel::UpdateLoadingBar(float rate) {
  if (!loadingBar) return;
  loadingBar->setFill(rate);
  const auto* bar = loadingBar->object().get<engine::Element>();
  if (bar && loadingSprite)
    loadingSprite->setPosition({bar->size().x * loadingBar->fill() - loadingSprite->size().x, 0});
}

const engine::Fields& GameLoadingPanel::fields() {
  static const engine::Fields list = engine::Fields::of<GameLoadingPanel>({
      {"loadingBar", &GameLoadingPanel::loadingBar, "a filled image of a fixed width"},
      {"loadingSprite", &GameLoadingPanel::loadingSprite, "rides on the fill's edge; anchored at the bar's left"},
  });
  return list;
}

}  // namespace game
