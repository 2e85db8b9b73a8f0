/*
 * Runs the talent window: it shows the talents of one weapon, learns them and answers for the
 * badges on the two arrows. The selected weapon isn't kept here but in EquipmentPanel, so both
 * pages agree and a change made here is seen there. rows_ holds that weapon's talents and must be
 * read again after each change of weapon, before the bar, the tree and the description are drawn
 * from it. open() starts afresh with the first talent, while OnEnter() redraws and keeps the
 * selected one. learn() ends in OnEnter() as well.
 */
#include "screens/hero/evolutionary_tree_strengthen.h"

#include <algorithm>

#include "engine/canvas/image.h"
#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "presentation/audio_manager.h"
#include "progression/unlock_manager.h"
#include "screens/growth/own_profile.h"
#include "screens/growth/weapon_hero.h"
#include "screens/hero/equipment_panel.h"
#include "screens/hero/talent_bar.h"
#include "screens/hero/talent_information.h"
#include "screens/hero/talent_summary.h"
#include "screens/hero/talent_tree.h"
#include "screens/hero/weapon_browse.h"
#include "ui/badges/red_dot.h"
#include "ui/ui_manager.h"
#include "ui/ui_texts.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

constexpr int notEnoughText = 47, missingTalentText = 84, lockedHeroText = 97;
constexpr int talentFeature = 4;  // in ResGameUnlock

// Returns a reference into the other panel, so an assignment to it changes the selection there.
// The equipment panel must exist by then.
int& selectedWeapon() {
  return UIManager::Instance().GetUI<EquipmentPanel>(PanelType::Equipment)->nowSelectCharacter;
}

}  // namespace

int EvolutionaryTreeStrengthen::SelectKey() const { return selectedWeapon(); }

void EvolutionaryTreeStrengthen::created() {
  // The tree reports a position, which is turned into a talent's id through rows_; both must
  // therefore stem from the same reading.
  listeners_.push_back(
      tree->chosen.add([this](int index) { RefreshInformation(rows_.ids()[static_cast<std::size_t>(index)]); }));
  information->levelUpBtn->OnButtonUpEvent.addForever([this] {
    // The row carries the level reached, so a talent at level 2 asks for 3. Unlocking below always
    // asks for level 1.
    if (const ResWeaponTalent* row = rows_.getTalentByID(SelectTalentID_)) learn(row->level + 1, false);
  });
  information->unlockBtn->OnButtonUpEvent.addForever([this] { learn(1, true); });
  LeftBtn->OnButtonUpEvent.addForever([this] { ChangeCharacter(-1); });
  RightBtn->OnButtonUpEvent.addForever([this] { ChangeCharacter(1); });
  AllAttrBtn->OnButtonUpEvent.addForever([this] {
    summary->RefreshAllAttr(SelectKey());
    AllAttrWindow->setActive(true);
    playClipOn(AllAttrWindow, "Enter");
  });

  using enum RedDotStateCheckType;
  for (const auto type : {StoneChange, CornerChange, TalentChange, ActiveWeapon}) {
    // Each of the four changes can alter either badge, so both are asked again for each; true
    // stands for the left one.
    listeners_.push_back(LeftRedDot->AddIsRedStateAction([this] { return CheckHasTalentUp(true); }, type));
    listeners_.push_back(RightRedDot->AddIsRedStateAction([this] { return CheckHasTalentUp(false); }, type));
  }
  // While the window is hidden there is nothing to refresh: it reads everything when it opens.
  for (const EventType type :
       {EventType::ACTIVE_TALENT, EventType::EMBLEM_CHANGE, EventType::PHORN_CHANGE, EventType::SHORN_CHANGE})
    listeners_.push_back(EventSystem::Instance().AddListener(type, [this](EventArguments) {
      if (isShown() && !isLearning_) OnEnter(-1);
    }));
}

// --- the weapon

void EvolutionaryTreeStrengthen::ReadData(int key) {
  // A key of -1 keeps the selection and only reads its rows again; any other key becomes the
  // selection.
  if (key != -1) selectedWeapon() = key;
  rows_.ReadData(SelectKey());
}

void EvolutionaryTreeStrengthen::ResetWeaponID() {
  ReadData(-1);
  const auto first = std::ranges::min_element(rows_.ids());
  // The talent with the smallest id comes first. 0 means that the weapon has none, and
  // RefreshTalent() then leaves the description alone.
  SelectTalentID_ = first == rows_.ids().end() ? 0 : *first;
}

void EvolutionaryTreeStrengthen::open() {
  // The talent is chosen before OnEnter(), which describes it; the tree reveals it only after it
  // has been drawn with the new rows.
  ResetWeaponID();
  OnEnter(-1);
  tree->reveal(rows_, SelectTalentID_);
  for (const RedDot* badge : {LeftRedDot.get(), RightRedDot.get()})
    RedDotManager::Instance().CheckIntRedDotState(badge->RedDotID);
}

void EvolutionaryTreeStrengthen::OnEnter(int key) {
  const Weapon& weapons = ownProfile().Weapon;
  bar->hideWindow();
  AllAttrWindow->setActive(false);
  // A key of 0 stands for the default weapon, -1 for the selected one; any other is a weapon's id.
  ReadData(key == 0 ? weapons.curDefaultWeapon() : key);
  RefreshTalent();
  if (isShown()) showHero(*UIRigRenderList.get(), SelectKey());
  // With a single unlocked weapon there is nothing to change to, so both arrows disappear.
  const bool hasOthers = weapons.GetUnlockedList().size() != 1;
  LeftBtn->object().setActive(hasOthers);
  RightBtn->object().setActive(hasOthers);
  showHead();
}

void EvolutionaryTreeStrengthen::showHead() const {
  // Without a portrait the old sprite stays and a warning is logged. The weapon's row may be
  // missing too, hence the test before its path is read.
  if (const std::string head = heroHeadOf(SelectKey()); !head.empty()) return characterBarIcon->setSprite(head);
  const ResWeapon* weapon = ResourcesManager::Instance().GetResWeapon(SelectKey());
  engine::logWarning("获取图片失败weaponID:{}{}", SelectKey(), weapon ? weapon->iconPath : "");
}

void EvolutionaryTreeStrengthen::ChangeCharacter(int offset) {
  selectedWeapon() = browseWeapons(ownProfile().Weapon.GetUnlockedList(), SelectKey(), offset);
  // A talent belongs to one weapon, so the change needs the full open() with a new choice of
  // talent; OnEnter() alone would keep the old id.
  open();
}

// Only hides the window. The selection stays, and the next open() reads the rows again.
void EvolutionaryTreeStrengthen::CloseThis() { object().setActive(false); }

// --- its talents

void EvolutionaryTreeStrengthen::RefreshTalent() {
  bar->RefreshBar(rows_, SelectKey());
  tree->RefreshTree(rows_);
  // Kept in a variable because the span passed to the tree points into its lists. A locked weapon
  // has no entry and gets an empty span.
  const auto learnable = GetUnlockAbledDict();
  const auto found = learnable.find(SelectKey());
  tree->RefreshRedDot(rows_, found == learnable.end() ? std::span<const int>() : found->second);
  if (SelectTalentID_ != 0) RefreshInformation(SelectTalentID_);
}

void EvolutionaryTreeStrengthen::RefreshInformation(int talentID) {
  const ResWeaponTalent* row = rows_.getTalentByID(talentID);
  // An id that isn't among the rows leaves the selection and the description as they were.
  if (!row) return;
  SelectTalentID_ = talentID;
  tree->mark(rows_, talentID);
  information->RefreshInformation(rows_, *row, SelectKey());
}

void EvolutionaryTreeStrengthen::learn(int level, bool isUnlock) {
  Talent& talents = ownProfile().Talent;
  // Keeps the listeners from refreshing in the middle of ActiveTalent(); the refresh has to wait
  // until isUnlockBar is set below.
  isLearning_ = true;
  const bool isLearned = talents.ActiveTalent(SelectTalentID_, level);
  isLearning_ = false;
  if (!isLearned) {
    const bool isTalentMissing = !isUnlock && !talents.IsTalentUnlockable(SelectTalentID_);
    // The locked weapon is tested first, so its message wins over the other reasons.
    const int reason = !ownProfile().Weapon.IsWeaponUnlocked(SelectKey()) ? lockedHeroText
                       : isTalentMissing                                  ? missingTalentText
                                                                          : notEnoughText;
    return UIManager::Instance().effects.ShowUITip(UITexts::Instance().GetUIText(reason));
  }
  // Set before OnEnter(), which refreshes the bar; the tree celebrates afterwards, on its new
  // state.
  bar->isUnlockBar = true;
  OnEnter(-1);
  tree->celebrate(rows_, SelectTalentID_);
  AudioManager::Instance().PlaySound("talent_unlock");
}

// --- badges

std::map<int, std::vector<int>> EvolutionaryTreeStrengthen::GetUnlockAbledDict() const {
  const Player& player = ownProfile();
  std::map<int, std::vector<int>> learnable;
  // Gives every unlocked weapon an entry, even an empty one, so that CheckHasTalentUp() can find
  // the selected weapon and its place among the others.
  for (const int weapon : player.Weapon.GetUnlockedList()) learnable[weapon];
  for (const ResWeaponTalent& row : ResourcesManager::Instance().GetResWeaponTalents()) {
    const auto own = learnable.find(row.weaponid);
    if (own == learnable.end() || row.unlocked || !player.Talent.isTalentActivatable(row.id, row.level)) continue;
    // An id may pass with more than one row, but is listed once.
    if (std::ranges::find(own->second, row.id) == own->second.end()) own->second.push_back(row.id);
  }
  return learnable;
}

// Both badges count the selected weapon too.
bool EvolutionaryTreeStrengthen::CheckHasTalentUp(bool left) const {
  const UnlockUnit* feature = GameManager::Instance().UnlockManager->GetUnlockUnitByID(talentFeature);
  if (!feature || !feature->IsUnlock) return false;
  // 0 means that no weapon has been selected yet, which can be so when a badge is checked before
  // the window opens. The default is then stored as the selection.
  if (SelectKey() == 0) selectedWeapon() = ownProfile().Weapon.curDefaultWeapon();
  const auto learnable = GetUnlockAbledDict();  // in the order of the weapons
  const auto selected = learnable.find(SelectKey());
  // A locked weapon has no place in the map, so neither badge is lit for it.
  if (selected == learnable.end()) return false;
  const auto hasTalent = [](const auto& weapon) { return !weapon.second.empty(); };
  // The map is sorted by weapon id. With 1, 2 and 3 unlocked and 2 selected, the left badge looks
  // at 1 and 2, the right one at 2 and 3; std::next() is what includes the selected weapon on the
  // left.
  return left ? std::any_of(learnable.begin(), std::next(selected), hasTalent)
              : std::any_of(selected, learnable.end(), hasTalent);
}

// --- fields and operations

const engine::Fields& EvolutionaryTreeStrengthen::fields() {
  using E = EvolutionaryTreeStrengthen;
  static const engine::Fields list = engine::Fields::of<E>({
      {"tree", &E::tree, "the talents"},
      {"bar", &E::bar, "the bar with the milestones"},
      {"information", &E::information, "describes the selected talent"},
      {"summary", &E::summary, "the sum of all bonuses"},
      {"AllAttrWindow", &E::AllAttrWindow, "the window that holds it; it plays its clip Enter when it opens"},
      {"AllAttrBtn", &E::AllAttrBtn, "opens that window"},
      {"LeftBtn", &E::LeftBtn, "shows the weapon before"},
      {"RightBtn", &E::RightBtn, "shows the next weapon"},
      {"LeftRedDot", &E::LeftRedDot, "lit if this weapon or one before it can learn a talent"},
      {"RightRedDot", &E::RightRedDot, "lit if this weapon or one after it can learn a talent"},
      {"characterBarIcon", &E::characterBarIcon, "the hero's portrait"},
      {"UIRigRenderList", &E::UIRigRenderList, "where the hero stands"},
  });
  return list;
}

std::span<const engine::Operation> EvolutionaryTreeStrengthen::operations() {
  // Static, so the span that is returned stays valid after the call.
  static constexpr engine::Operation list[] = {
      {"CloseThis", engine::call<&EvolutionaryTreeStrengthen::CloseThis>}};
  return list;
}

}  // namespace game
