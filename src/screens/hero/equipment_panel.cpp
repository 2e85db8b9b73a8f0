/*
 * Runs the hero's page and the switch between its two tabs. nowSelectCharacter is the state that
 * nearly everything reads: opening the panel, a tap on a tile and the arrows set it, and the
 * refreshes then draw attributes, rating, skills, tiles, hero and buttons from it. Values come
 * from the hero in the room if he carries the selected weapon, and otherwise from the profile.
 * Buying a level only changes the profile and plays effects; the numbers follow through the
 * HERO_UPGRADE listener. Most listeners do nothing while the panel is hidden, since opening it
 * reads everything again.
 */
#include "screens/hero/equipment_panel.h"

#include "actors/actor_manager.h"
#include "actors/actor_rating.h"
#include "actors/base_actor.h"
#include "engine/canvas/text/label.h"
#include "engine/core/number_text.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "framework/text/string_format.h"
#include "presentation/audio_manager.h"
#include "presentation/rigs/ui_rig_render.h"
#include "profile/growth/rating.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/weapon_hero.h"
#include "screens/growth/weapon_skills.h"
#include "screens/hero/attribute_board.h"
#include "screens/hero/evolutionary_tree_strengthen.h"
#include "screens/hero/level_text.h"
#include "screens/hero/weapon_browse.h"
#include "screens/hero/weapon_tiles.h"
#include "screens/home/main_bottom_menu.h"
#include "screens/menus/game_unlock_button_comp.h"
#include "screens/menus/resource_offer.h"
#include "ui/badges/red_dot.h"
#include "ui/tweens/scene_ui_manager.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_text.h"
#include "ui/widgets/ui_fx.h"

namespace game {
namespace {

constexpr int highestLevelText = 34, noGoldText = 47, lockedWeaponText = 97;
// clickIndex_ runs from 0 to 3 and wraps by this count.
constexpr int motionCount = 4;

bool isOnStartScreen() { return UIManager::Instance().UIisOpen(PanelType::StartChooseLevel); }

// The hero in the room, or null on the start screen.
const BaseActor* heroOfRun() {
  return isOnStartScreen() ? nullptr : GameManager::Instance().ActorManager->PlayerActor();
}

int costOfNextLevel() {  // -1 at the highest level
  // The row of the current level holds the price of the next one, so a missing row means that
  // there is no further level.
  const ResLevelCost* row = ResourcesManager::Instance().GetResLevelCost(ownProfile().Heroes.level());
  return row ? row->upgradeCost : -1;
}

}  // namespace

void EquipmentPanel::created() {
  if (auto* panel = object().get<BaseUI>()) panel->OnEnterEvent.addForever([this] { OnEnter(); });
  bindButtons();
  listen();
}

void EquipmentPanel::bindButtons() {
  leftChangeBtn->OnButtonUpEvent.addForever([this] { ChangeCharacter(-1); });
  rightChangeBtn->OnButtonUpEvent.addForever([this] { ChangeCharacter(1); });
  listeners_.push_back(weapons->chosen.add([this](int weapon) { select(weapon); }));
  LevelUpButton->OnButtonUpEvent.addForever([this] { ClickLevelUp(); });
  // It leads to the weapon tree, and is off until that is open.
  AdvanceButton->OnButtonUpEvent.addForever([this] {
    if (AdvanceButton->nowState() != ButtonStateType::Disabled)
      UIManager::Instance().GetUI<MainBottomMenu>(PanelType::MainBottomGroup)->AdvanceEnter();
  });
  // These positions must match the numbers that the two handlers give to PressedBottomBtn(): 0 for
  // the hero, 1 for the talents. at() throws if the list is shorter.
  bottomBtnList.at(0)->OnButtonUpEvent.addForever([this] { EquipmentEnter(); });
  bottomBtnList.at(1)->OnButtonUpEvent.addForever([this] { OpenTalentWindow(); });
}

// Whatever changes while the screen is hidden is read when it opens. A fight earns gold all the time.
void EquipmentPanel::listen() {
  using enum EventType;
  // Wraps a call so that it drops the event's arguments and tests isShown() when the event
  // arrives, not when the listener is added.
  const auto on = [this](EventType type, auto call) {
    listeners_.push_back(EventSystem::Instance().AddListener(type, [this, call](EventArguments) {
      if (isShown()) call();
    }));
  };
  // These events refresh only the price, the level and the buttons; the attributes and the rating
  // are left alone.
  for (const EventType type : {GOLD_CHANGE, REFRESH_ACTORDATA, REFRESH_HEROSDATA})
    on(type, [this] { UpdateLevelUp(); });
  // The order matters: UpdateNum() writes every total in white, then levelUp() covers those that
  // have grown with their gains. The other way round, the gains would be wiped as soon as they
  // appeared.
  on(HERO_UPGRADE, [this] {
    UpdateLevelUp();
    UpdateNum(false);
    attributes->levelUp(ownProfile().Heroes.level());
  });
  // Brings the totals and their colour back once the last gain has ended.
  listeners_.push_back(attributes->AllScaleOver.add([this] { UpdateNum(false); }));
  for (const auto type : {RedDotStateCheckType::GoldChange, RedDotStateCheckType::HeroUpgrade})
    listeners_.push_back(levelUpRedDot->AddIsRedStateAction([this] { return CheckLevelUp(); }, type));
}

// --- the pages

void EquipmentPanel::OnEnter() {
  const Weapon& own = ownProfile().Weapon;
  // The start screen begins with the default weapon, a run with the one in use.
  nowSelectCharacter = isOnStartScreen() ? own.curDefaultWeapon() : own.curWeaponId();
  EquipmentEnter();
}

void EquipmentPanel::EquipmentEnter() {
  PressedBottomBtn(0);
  for (const engine::Ref<BaseButton>& tab : bottomBtnList)
    if (const auto* badge = tab->object().get<RedDot>())
      RedDotManager::Instance().CheckIntRedDotState(badge->RedDotID);
  // Both pages lie under Content, so all are hidden first and then one is shown; this also hides a
  // talent window that was moved there earlier.
  CloseAllContent();
  EquipmentContent->setActive(true);
  clickIndex_ = 0;
  upgradeUIFX->object().setActive(false);
  // Passing true writes the rating at once instead of counting up from whatever was shown before
  // the panel opened.
  UpdateNum(true);
  UpdateActorRender();
}

void EquipmentPanel::OpenTalentWindow() {
  // Settled before anything changes: if the tab is locked or the window can't be had, the current
  // page and tab stay as they are.
  auto* talents = openTalentUnlock->IsUnlock
                      ? UIManager::Instance().GetUI<EvolutionaryTreeStrengthen>(PanelType::Talent)
                      : nullptr;
  if (!talents) return;
  PressedBottomBtn(1);
  CloseAllContent();
  // Moving the window under Content lets CloseAllContent() hide it later. It is activated before
  // open(), which draws the hero only if the window is shown.
  talents->object().setParent(Content.get());
  talents->object().setActive(true);
  talents->open();
}

void EquipmentPanel::PressedBottomBtn(std::size_t index) const {
  for (std::size_t i = 0; i < bottomBtnList.size(); ++i) {
    BaseButton& tab = *bottomBtnList[i].get();
    // A Disabled tab keeps its state; otherwise, pressing the other tab would set it to Normal.
    if (tab.nowState() != ButtonStateType::Disabled)
      tab.setNowState(i == index ? ButtonStateType::Pressed : ButtonStateType::Normal);
  }
}

void EquipmentPanel::CloseAllContent() const {
  for (engine::Object* page : Content->children()) page->setActive(false);
}

// --- levels

bool EquipmentPanel::CheckLevelUp() const {
  const int cost = costOfNextLevel();
  // The -1 has to be ruled out first, as it is a mark and not a price to compare with the gold.
  return cost != -1 && ownProfile().Res.IsGoldEnough(cost);
}

void EquipmentPanel::UpdateLevelUp() const {
  const Player& player = ownProfile();
  const bool isOwned = player.Weapon.IsWeaponUnlocked(nowSelectCharacter);
  const int cost = costOfNextLevel();
  const bool isHighest = cost == -1;
  // Exactly one of these three is active: the way to the weapon tree for a locked weapon, the
  // level button for an owned one, or the text for an owned one at the highest level.
  AdvanceButton->object().setActive(!isOwned);
  LevelUpButton->object().setActive(isOwned && !isHighest);
  MaxLvText->setActive(isOwned && isHighest);

  UITexts& texts = UITexts::Instance();
  LevelUpText->setText(isOwned ? levelText(player.Heroes.level()) : texts.GetUIText(lockedWeaponText));
  // Disabled only marks the next level as out of reach here. The button must still report its
  // release, because ClickLevelUp() then offers gold.
  LevelUpButton->setNowState(CheckLevelUp() ? ButtonStateType::Normal : ButtonStateType::Disabled);
  // Leaves before the price is written, since the cost is -1 here.
  if (isHighest) return GoldText->label().setText(texts.GetUIText(highestLevelText));
  // Only the gold held is coloured, not the price: with 80 gold and a price of 120, the text is
  // 80/120 with the 80 in colour 1.
  const engine::Color color = GoldText->ColorList.at(player.Res.IsGoldEnough(cost) ? 0 : 1);
  GoldText->label().setText(ParseTool::ColorText(engine::toText(player.Res.Gold()), color) + "/" +
                            engine::toText(cost));
}

void EquipmentPanel::ClickLevelUp() {
  Player& player = ownProfile();
  // Too little gold leads to the offer and buys nothing. At the highest level the offer is skipped
  // and UpgradeLevel() decides; the sound and the effects need its true.
  if (const int cost = costOfNextLevel(); cost != -1 && !player.Res.IsGoldEnough(cost))
    return offerResource({.type = PlayerResourceType::Gold,
                          .viewsLeft = player.Res.goldAD,
                          .noViewsText = noGoldText,
                          .isFree = false});
  if (!player.Heroes.UpgradeLevel(player.Weapon.GetActorID())) return;
  AudioManager::Instance().PlaySound("chacter_lv_up");
  PlayAttackMotion();
  // EquipmentEnter() switches the effect off, so it has to be activated before it can play.
  upgradeUIFX->object().setActive(true);
  upgradeUIFX->Play();
}

// --- the hero

// During a run, the hero in the room shows what its cards and buffs add.
float EquipmentPanel::valueOf(EntityAttributeMap attribute) const {
  const Player& player = ownProfile();
  // While the player browses another weapon during a run, the actor doesn't fit it, so the values
  // come from the profile, as they do on the start screen.
  const BaseActor* actor = nowSelectCharacter == player.Weapon.curWeaponId() ? heroOfRun() : nullptr;
  return actor ? actor->data.valueOf(attribute)
               : player.Heroes.GetAttribute(static_cast<int>(attribute), nowSelectCharacter);
}

void EquipmentPanel::UpdateNum(EntityAttributeMap attribute) const {
  attributes->UpdateNum(static_cast<int>(attribute), valueOf(attribute));
}

void EquipmentPanel::ResetAttributeColor(EntityAttributeMap attribute) const {
  attributes->ResetAttributeColor(static_cast<int>(attribute));
}

void EquipmentPanel::UpdateNum(bool isEnter) {
  // Done even while the panel is hidden, so that a gain which ends then doesn't leave its label
  // green.
  attributes->ResetAttributeColor();
  if (!isShown()) return;
  // The board passes plain ids that are cast to the enum, and valueOf() casts them back for the
  // profile. The numbers of both must therefore agree.
  attributes->UpdateNum([this](int attribute) { return valueOf(static_cast<EntityAttributeMap>(attribute)); });

  const int power = heroOfRun() ? GetPlayerActorPower() : GetPlayerPower(ownProfile(), nowSelectCharacter);
  constexpr float countTime = 0.2f;
  if (isEnter)
    PowerText->setText(engine::toText(power));
  else
    SceneUIManager::Instance().UpdateText(
        {.text = PowerText, .startNum = shownPower_, .targetNum = power, .costTime = countTime});
  // Stored only after the count has started. If 500 is shown and 560 is new, startNum must still
  // be 500; stored earlier, both ends would be 560 and nothing would count.
  shownPower_ = power;

  if (const ResWeapon* row = ResourcesManager::Instance().GetResWeapon(nowSelectCharacter))
    characterName->setText(row->name);
  skills->show(nowSelectCharacter);
  weapons->show(nowSelectCharacter);
}

void EquipmentPanel::UpdateActorRender() const {
  const bool isOwned = ownProfile().Weapon.IsWeaponUnlocked(nowSelectCharacter);
  showHero(*characterRender.get(), nowSelectCharacter, isOwned ? whiteColor : darkColor);
  // Whether the weapon is owned also decides which button is shown, so this belongs to each change
  // of hero.
  UpdateLevelUp();
}

void EquipmentPanel::ChangeCharacter(int offset) {
  // Takes the whole list, where the talent window takes the unlocked one, so the arrows can also
  // stop at a locked weapon.
  select(browseWeapons(ownProfile().Weapon.GetWeaponList(), nowSelectCharacter, offset));
}

void EquipmentPanel::select(int weaponID) {
  // Must come first, as both refreshes read the selection. The rating then counts from that of the
  // weapon shown before.
  nowSelectCharacter = weaponID;
  UpdateNum(false);
  UpdateActorRender();
}

void EquipmentPanel::PlayAttackMotion() const {
  if (UIRigRender* hero = heroPreviewOf(nowSelectCharacter)) hero->PlayContinueAnimations();
}

void EquipmentPanel::PlayClickMotion() {
  if (UIRigRender* hero = heroPreviewOf(nowSelectCharacter)) hero->PlaySingleAnimation(clickIndex_);
  // Moves on even if there is no preview to play the motion; after 3, (3 + 1) % 4 leads back to 0.
  clickIndex_ = (clickIndex_ + 1) % motionCount;
}

// --- fields and operations

const engine::Fields& EquipmentPanel::fields() {
  using P = EquipmentPanel;
  static const engine::Fields list = engine::Fields::of<P>({
      {"GoldText", &P::GoldText, "the gold and the price; its colours are for enough and too little"},
      {"LevelUpText", &P::LevelUpText, "the hero's level"},
      {"PowerText", &P::PowerText, "the rating"},
      {"characterName", &P::characterName, "the weapon's name"},
      {"MaxLvText", &P::MaxLvText, "shown at the highest level, in place of the button"},
      {"LevelUpButton", &P::LevelUpButton, "buys the next level; it must report releases while it is Disabled"},
      {"AdvanceButton", &P::AdvanceButton, "leads to the weapon tree; shown for a locked weapon"},
      {"leftChangeBtn", &P::leftChangeBtn, "shows the weapon before"},
      {"rightChangeBtn", &P::rightChangeBtn, "shows the next weapon"},
      {"bottomBtnList", &P::bottomBtnList, "the tabs: the hero and the talents; each may have a RedDot"},
      {"openTalentUnlock", &P::openTalentUnlock, "the lock of the second tab"},
      {"levelUpRedDot", &P::levelUpRedDot, "lit while the next level is affordable"},
      {"attributes", &P::attributes, "the hero's attributes"},
      {"skills", &P::skills, "the weapon's skills"},
      {"weapons", &P::weapons, "the tiles of all weapons"},
      {"characterRender", &P::characterRender, "where the hero stands"},
      {"upgradeUIFX", &P::upgradeUIFX, "played when he gains a level"},
      {"Content", &P::Content, "the parent of both pages"},
      {"EquipmentContent", &P::EquipmentContent, "the hero's page"},
      {"whiteColor", &P::whiteColor, "the colour of a hero whose weapon is owned"},
      {"darkColor", &P::darkColor, "the colour of one whose weapon is locked"},
  });
  return list;
}

std::span<const engine::Operation> EquipmentPanel::operations() {
  // No button in bindButtons() leads to PlayClickMotion(); it is offered by this name, so the
  // string must stay as it is for whoever asks for it.
  static constexpr engine::Operation list[] = {
      {"PlayClickMotion", engine::call<&EquipmentPanel::PlayClickMotion>},
  };
  return list;
}

}  // namespace game
