#include "screens/menus/main_top_panel.h"

#include <charconv>
#include <string>
#include <utility>

#include "actors/actor_manager.h"
#include "actors/actor_rating.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "profile/growth/rating.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/weapon_hero.h"
#include "screens/menus/main_top_power.h"
#include "screens/menus/resource_offer.h"
#include "ui/panels/base_ui.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_animation.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_hot_spot.h"
#include "ui/widgets/base_slot.h"

namespace game {
namespace {

bool isAtHome() { return UIManager::Instance().UIisOpen(PanelType::StartChooseLevel); }

void showNumber(const engine::Ref<engine::Label>& text, int number) {
  if (text) text->setText(std::to_string(number));
}

void flash(const engine::Ref<engine::ClipPlayer>& light) {
  if (light && light->isShown()) light->play("Flash");
}

void countTo(const engine::Ref<engine::Label>& text, int total) {
  if (!text) return;
  constexpr float seconds = 0.2f;
  int shown = 0;
  std::from_chars(text->text().data(), text->text().data() + text->text().size(), shown);
  SceneUIManager::Instance().UpdateText(
      {.text = text, .startNum = shown, .targetNum = total, .costTime = seconds});
}

int changeOf(EventArguments arguments) { return arguments.size() > 1 ? arguments[1].number() : 0; }

}  // namespace

void MainTopPanel::created() {
  listen();
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { OnEnter(); });
  if (GetGoldBtn)
    GetGoldBtn->OnButtonUpEvent.addForever(
        [] { offerResource({.type = PlayerResourceType::Gold, .viewsLeft = ownProfile().Res.goldAD}); });
  if (GetEvolutionEmblemBtn)
    GetEvolutionEmblemBtn->OnButtonUpEvent.addForever([] {
      offerResource(
          {.type = PlayerResourceType::EvolutionEmblem, .viewsLeft = ownProfile().Res.evolutionEmblemAD});
    });
}

void MainTopPanel::listen() {
  using enum EventType;
  const auto on = [this](EventType type, EventSystem::Listener listener) {
    listeners_.push_back(EventSystem::Instance().AddListener(type, std::move(listener)));
  };
  on(GOLD_CHANGE, [this](EventArguments arguments) { UpdateGoldText(changeOf(arguments)); });
  on(EMBLEM_CHANGE, [this](EventArguments arguments) { UpdateStoneText(changeOf(arguments)); });
  for (const EventType type : {HERO_UPGRADE, REFRESH_ACTORDATA, REFRESH_HEROSDATA, ACTIVE_TALENT})
    on(type, [this](EventArguments) { UpdateLevelText(); });
  on(WEAPON_CHANGE, [this](EventArguments) { UpdateHeadIcon(false); });
  on(DEFAULT_WEAPON_CHANGE, [this](EventArguments) {
    UpdateHeadIcon(true);
    UpdateLevelText();  // The rating depends on the weapon.
  });
  on(HidePowerInfoBox, [this](EventArguments) {
    if (MainTopPower) MainTopPower->HidePowerInfoBox();
  });
}

void MainTopPanel::OnEnter() {
  if (layouts) layouts->pose(isAtHome() ? "Home" : "Run", 0);
  if (Stage0HotSpot) Stage0HotSpot->object().setActive(ownProfile().maxStage() == 0);
  showNumber(GoldText, ownProfile().Res.Gold());
  showNumber(StoneText, ownProfile().Res.EvolutionEmblem());
  UpdateLevelText();
  if (MainTopPower) {
    MainTopPower->RefreshPower();
    MainTopPower->HidePowerInfoBox();
  }
  UpdateHeadIcon(false);
  // Closing the bar has stopped the clips that would have hidden these.
  if (GetItems)
    for (engine::Object* item : GetItems->children()) item->setActive(false);
  for (const auto& light : {GoldLightFX, StoneLightFX, PlayerIconLightFX})
    if (light) light->pose("Flash", 0);
}

// --- currencies

void MainTopPanel::UpdateGoldText(int change) {
  flash(GoldLightFX);
  countTo(GoldText, ownProfile().Res.Gold());
  showGain(AddGoldText, change);
}

void MainTopPanel::UpdateStoneText(int change) {
  flash(StoneLightFX);
  countTo(StoneText, ownProfile().Res.EvolutionEmblem());
  showGain(AddStoneText, change);
}

void MainTopPanel::showGain(const engine::Ref<engine::Label>& text, int change) const {
  if (!text || change <= 0) return;
  text->setText("+" + std::to_string(change));  // The tween may write it only in the next frame.
  SceneUIManager::Instance().UpdateText({.text = text,
                                         .targetNum = change,
                                         .prefixStr = "+",
                                         .waitTime = addMoneyTime,
                                         .g = text.object(),
                                         .useTargetNum = true});
}

void MainTopPanel::showHorns(std::string_view sprite, int num) {
  flash(PlayerIconLightFX);
  RefreshItem(sprite, num);
}

void MainTopPanel::RefreshItem(std::string_view sprite, int num) {
  if (!GetItems || GetItems->children().empty()) return;
  engine::Object* item = GetItems->children().back();
  for (engine::Object* child : GetItems->children())
    if (!child->active()) item = child;

  item->setActive(true);
  if (const auto* slot = item->get<BaseSlot>()) {
    if (!slot->images.empty() && slot->images[0]) slot->images[0]->setSprite(sprite);
    if (!slot->texts.empty()) showNumber(slot->texts[0], num);
  }
  if (auto* animation = item->get<BaseAnimation>()) animation->PlayAnimation("GetItemLost", false);
}

// --- the hero

// In a run, boosts begin and end at any moment.
void MainTopPanel::frame() {
  if (!isAtHome()) showRating();
}

void MainTopPanel::UpdateLevelText() {
  showNumber(LevelText, ownProfile().Heroes.level());
  showRating();
}

void MainTopPanel::showRating() {
  int rating = shownRating_;
  if (isAtHome())
    rating = GetPlayerPower(ownProfile(), ownProfile().Weapon.curDefaultWeapon());
  else if (GameManager::Instance().ActorManager->PlayerActor())
    rating = GetPlayerActorPower();
  if (std::exchange(shownRating_, rating) != rating) showNumber(PowerText, rating);
}

void MainTopPanel::UpdateHeadIcon(bool isDefault) {
  if (!PlayerIcon || (isDefault && !isAtHome())) return;
  const Weapon& weapons = ownProfile().Weapon;
  showHeroHead(*PlayerIcon.get(), isDefault ? weapons.curDefaultWeapon() : weapons.curWeaponId());
}

const engine::Fields& MainTopPanel::fields() {
  using P = MainTopPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"GoldIcon", &P::GoldIcon, "the icon to which gold flies"},
      {"StoneIcon", &P::StoneIcon, "the icon to which emblems fly"},
      {"PlayerIcon", &P::PlayerIcon, "the hero's portrait, to which horns fly"},
      {"GoldText", &P::GoldText, "the total of gold"},
      {"StoneText", &P::StoneText, "the total of emblems"},
      {"AddGoldText", &P::AddGoldText, "shown for a gain of gold"},
      {"AddStoneText", &P::AddStoneText, "shown for a gain of emblems"},
      {"LevelText", &P::LevelText, "the hero's level"},
      {"PowerText", &P::PowerText, "the hero's rating"},
      {"GoldLightFX", &P::GoldLightFX, "plays its clip Flash when the gold changes"},
      {"StoneLightFX", &P::StoneLightFX, "plays its clip Flash when the emblems change"},
      {"PlayerIconLightFX", &P::PlayerIconLightFX, "plays its clip Flash when horns arrive"},
      {"GetGoldBtn", &P::GetGoldBtn, "offers gold for an advertisement"},
      {"GetEvolutionEmblemBtn", &P::GetEvolutionEmblemBtn, "offers emblems for an advertisement"},
      {"addMoneyTime", &P::addMoneyTime, "the seconds for which a gain is shown", {.min = 0}},
      {"GetItems", &P::GetItems, "its children are the pop-ups for horns, each with the clip GetItemLost"},
      {"MainTopPower", &P::MainTopPower, "the stamina"},
      {"Stage0HotSpot", &P::Stage0HotSpot, "covers the bar's buttons until the first battle is won"},
      {"layouts", &P::layouts, "poses the bar by its clip Home on the start screen, and by Run elsewhere"},
  });
  return list;
}

}  // namespace game
