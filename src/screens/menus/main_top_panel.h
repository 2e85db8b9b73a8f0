// The top bar: the hero's portrait, level and rating, gold, emblems and stamina, and pop-ups for the horns that a
// run has won. It is shown on the start screen and, in a slimmer layout that leaves room for the boss's bar, in
// every run. That layout hides the countdown of the stamina, so that a fight builds no text for it.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/callbacks.h"
#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class ClipPlayer;
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseButton;
class BaseHotSpot;
class MainTopPower;

class MainTopPanel final : public engine::Component {
 public:
  engine::Ref<engine::Image> GoldIcon, StoneIcon, PlayerIcon;
  engine::Ref<engine::Label> GoldText, StoneText, AddGoldText, AddStoneText, LevelText, PowerText;
  engine::Ref<engine::ClipPlayer> GoldLightFX, StoneLightFX, PlayerIconLightFX;  // each has the clip "Flash"
  engine::Ref<BaseButton> GetGoldBtn, GetEvolutionEmblemBtn;
  float addMoneyTime = 1;
  engine::ObjectRef GetItems;
  engine::Ref<game::MainTopPower> MainTopPower;
  engine::Ref<BaseHotSpot> Stage0HotSpot;
  engine::Ref<engine::ClipPlayer> layouts;  // poses the bar by the clip "Home" or "Run"

  void OnEnter();
  void RefreshItem(std::string_view sprite, int num);
  void showHorns(std::string_view sprite, int num);  // flashes the portrait, and shows the pop-up

  void created() override;
  void frame() override;
  static const engine::Fields& fields();

 private:
  void listen();
  void UpdateGoldText(int change);
  void UpdateStoneText(int change);
  void showGain(const engine::Ref<engine::Label>& text, int change) const;
  void UpdateLevelText();
  void showRating();
  void UpdateHeadIcon(bool isDefault);

  int shownRating_ = -1;
  std::vector<engine::Registration> listeners_;
};

}  // namespace game
