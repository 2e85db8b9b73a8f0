#include "screens/ending/posters.h"

#include <cmath>
#include <utility>

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "screens/ending/button_shortcut.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"

namespace game {

Posters::Posters(engine::Engine& engine, LocalAdvertisements& sdk) : engine_(engine), sdk_(sdk) {
  sdk_.play = [this](LocalAdvertisements::Over over) { open(std::move(over)); };
  sdk_.showToast = [](std::string_view text) { UIManager::Instance().effects.ShowUITip(text); };
  sdk_.showPrivacySettings = [] {
    constexpr int privacyWindow = 43;
    UIManager::Instance().PushUI(UIManager::Instance().GetUI(privacyWindow));
  };
  sdk_.restTime = restTime;
  engine_.cover = [this] { return Update(); };
}

Posters::~Posters() {
  engine_.cover = {};
  sdk_.play = {};
  sdk_.showToast = {};
  sdk_.showPrivacySettings = {};
  if (layer_) layer_->destroy();
}

// The template's BaseSlot lists the wares as its objects, the skip button, and the text and the image of the time.
void Posters::open(LocalAdvertisements::Over over) {
  const auto found = engine_.templates.find("ui", "UI/Poster");
  if (!found) return over(false);
  over_ = std::move(over);
  time_ = 0;
  isSkipped_ = isPressHasty_ = false;
  layer_ = &engine_.canvas.addLayer("Advertisement", static_cast<int>(LayoutEnum::Total)).object();
  poster_ = &found->copy(engine_.scene, layer_.get());

  const BaseSlot& parts = *poster_->get<BaseSlot>();
  parts.sceneObjects.at(turn_++ % parts.sceneObjects.size())->setActive(true);
  // The game's clock stands still, so the button can't ignore a hasty tap by itself.
  BaseButton& skip = *parts.buttons.at(0).get();
  skip.OnButtonDownEvent.addForever([this] { isPressHasty_ = time_ < BaseButton::deafTime; });
  skip.OnButtonUpEvent.addForever([this] { isSkipped_ = !std::exchange(isPressHasty_, false); });
  showTimeLeft();
}

// No component runs in a frame that the poster takes, so it updates its own.
bool Posters::Update() {
  const float seconds = engine_.clock->frameTime();
  sdk_.Update(seconds);
  if (!poster_) return false;
  time_ += seconds;
  if (auto* shortcut = poster_->get<BaseSlot>()->buttons.at(0)->object().get<ButtonShortcut>())
    shortcut->Update(seconds);
  if (isSkipped_ || time_ >= showTime)
    close(!isSkipped_);
  else
    showTimeLeft();
  return true;
}

void Posters::showTimeLeft() const {
  const BaseSlot& parts = *poster_->get<BaseSlot>();
  parts.texts.at(0)->setText(engine::toText(static_cast<int>(std::ceil(showTime - time_))));
  parts.images.at(0)->setFill(1 - time_ / showTime);
}

void Posters::close(bool isWatched) {
  layer_->destroy();
  std::exchange(over_, {})(isWatched);
}

}  // namespace game
