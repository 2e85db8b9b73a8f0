/*
 * Works out the one touch that brings the player closer to what he wants at home. A wish keeps no
 * progress of its own: on each call HomePlan::next asks the wishes again in order, and the first
 * that applies looks at the open panels and returns its next step, such as a tab, then a node,
 * then a button. onChapterList and onHeroPage supply the steps that lead to a part. Only the
 * choice of the chapter is kept from call to call.
 */
#include "app/scenes/campaign/home_plan.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/chapter_tables.h"
#include "framework/tables/rows/growth_tables.h"
#include "profile/growth/rating.h"
#include "profile/player.h"
#include "screens/hero/evolutionary_tree_strengthen.h"
#include "screens/home/chapter_list.h"
#include "screens/home/choose_level.h"
#include "screens/tree/evolutionary_tree_panel.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

using Wish = std::optional<HomeWish>;

const Player& homePlayer() { return *GameManager::Instance().Player; }

bool isShown(PanelType panel, std::string_view part) {
  const engine::Object* found = UIManager::Instance().GetUI(panel)->object().child(part);
  return found && found->activeInHierarchy();
}

HomeWish openTab(std::string_view tab) {
  return {.panel = PanelType::MainBottomGroup, .part = fmt::format("Bar/{}", tab)};
}

// The list can be used only when its panel is open and neither window lies over it. With Party
// shown, a wish for List/Chapters/2/Box/Ready first yields Party/Sheet/Close, while a part inside
// Party is returned as it is.
HomeWish onChapterList(std::string part, int scroll = 0) {
  constexpr PanelType list = PanelType::ChooseLevel;
  if (!UIManager::Instance().UIisEnabled(list)) return openTab("Chapters");
  for (const std::string_view window : {"Party", "Preview"})
    if (isShown(list, window) && !part.starts_with(window))
      return {.panel = list, .part = fmt::format("{}/Sheet/Close", window)};
  return {.panel = list, .part = std::move(part), .scroll = scroll};
}

// Leads from the bottom bar to the Equipment panel, from there by its tab to the wanted page, and
// then to the part, one step for each call. The part's own visibility tells whether the tab is
// still needed.
HomeWish onHeroPage(std::string_view tab, PanelType panel, std::string part) {
  if (!UIManager::Instance().UIisEnabled(PanelType::Equipment)) return openTab("Hero");
  if (!isShown(panel, part)) return {.panel = PanelType::Equipment, .part = fmt::format("Front/{}", tab)};
  return {.panel = panel, .part = std::move(part)};
}

// --- the wishes, in their order

Wish openBox() {
  const auto chapters = listedChapters();
  for (std::size_t i = 0; i < chapters.size(); ++i) {
    const int chapter = chapters[i].row->chapter;
    // The part is named by the chapter's place in the list, not by its number.
    if (chapter < homePlayer().maxStage() && homePlayer().IsStageRewardable(chapter))
      return onChapterList(fmt::format("List/Chapters/{}/Box/Ready", i), 1);
  }
  return {};
}

Wish levelUp() {
  const ResLevelCost* row = ResourcesManager::Instance().GetResLevelCost(homePlayer().Heroes.level());
  // Without a row, or with a negative cost, there is nothing to buy. A cost of 0 is still
  // accepted.
  if (!row || row->upgradeCost < 0 || !homePlayer().Res.IsGoldEnough(row->upgradeCost)) return {};
  return onHeroPage("HeroTab", PanelType::Equipment, "Front/Content/Hero/LevelUp");
}

Wish learn(int weapon) {
  const Talent& talents = homePlayer().Talent;
  const std::vector<int> ids = talents.GetWeaponTalentList(weapon);
  for (std::size_t i = 0; i < ids.size(); ++i) {
    // Finds the first level that he lacks. With levels 1 and 2 active that is 3, and if the talent
    // ends at 2, the next line passes on to another talent.
    int level = 1;
    while (talents.isTalentActived(ids[i], level)) ++level;
    if (level > talents.GetTalentMaxLevel(ids[i]) || !talents.isTalentActivatable(ids[i], level)) continue;
    const auto* window = UIManager::Instance().GetUI<EvolutionaryTreeStrengthen>(PanelType::Talent);
    // The page shows one weapon at a time, so Next is touched again on later calls until the right
    // one is selected. Then the node is selected, and only then its button is touched.
    if (window->SelectKey() != weapon) return onHeroPage("TalentTab", PanelType::Talent, "Next");
    if (window->SelectTalentID() != ids[i])
      return onHeroPage("TalentTab", PanelType::Talent, fmt::format("Tree/Content/Nodes/Node{}", i + 1));
    return onHeroPage("TalentTab", PanelType::Talent,
                      level == 1 ? "Sheet/Offer/New/Free/Learn" : "Sheet/Offer/Learned/LevelUp");
  }
  return {};
}

// The milestones of each hero's talents serve all heroes, so he learns for the others what his own leaves over.
Wish learn() {
  if (Wish found = learn(homePlayer().Weapon.curDefaultWeapon())) return found;
  for (const int weapon : homePlayer().Weapon.GetUnlockedList())
    if (Wish found = learn(weapon)) return found;
  return {};
}

Wish unlockWeapon() {
  constexpr PanelType tree = PanelType::EvolutionaryTree;
  constexpr int nodesBefore = 1;  // the mark where the tree starts
  const std::vector<int> weapons = homePlayer().Weapon.GetWeaponList();
  for (std::size_t i = 0; i < weapons.size(); ++i) {
    if (!homePlayer().Weapon.isAllowUnlock(weapons[i])) continue;
    if (!UIManager::Instance().UIisEnabled(tree)) return openTab("Tree");
    if (UIManager::Instance().GetUI<EvolutionaryTreePanel>(tree)->SelectKey() == weapons[i])
      return HomeWish{.panel = tree, .part = "Unlock"};
    // Nodes are counted with the start mark as 0, so the weapon at index 0 is node 1.
    return HomeWish{.panel = tree, .part = fmt::format("Tree/Canvas/Middle/Nodes/{}", i + nodesBefore)};
  }
  return {};
}

}  // namespace

// He chooses once for each run. Who has chosen the newest chapter before has lost there.
int HomePlan::chooseChapter() {
  // setOut asks again before each touch on the list, so the choice must hold until challengeID
  // changes. Otherwise the second call would take his own choice for a defeat.
  if (std::exchange(runs_, homePlayer().challengeID()) == homePlayer().challengeID()) return chosen_;
  const auto chapters = listedChapters();
  const int rating = GetPlayerPower(homePlayer(), homePlayer().Weapon.curDefaultWeapon());
  int newest = 0;
  // newest is a place in the list. It stays 0 if no chapter qualifies, and it is used as an index
  // below, so the list must not be empty.
  for (int i = 0; i < std::ssize(chapters); ++i)
    if (chapters[static_cast<std::size_t>(i)].row->chapter <= homePlayer().maxStage()) newest = i;
  const bool isTooWeak = rating < chapters[static_cast<std::size_t>(newest)].row->power;
  // chosen_ is still the previous choice here. If he chose place 3, it is still the newest and he
  // is too weak, he now plays 2. Next time chosen_ is 2, so he tries 3 again, however weak he is.
  // The initial -1 keeps the first choice from being a replay.
  replays_ = newest > 0 && isTooWeak && chosen_ == newest;
  return chosen_ = newest - (replays_ ? 1 : 0);
}

HomeWish HomePlan::setOut() {
  constexpr int stamina = 5;
  if (homePlayer().Power.PowerValue() < stamina) return {.waits = true};
  constexpr PanelType list = PanelType::ChooseLevel;
  // With this window open the chapter is already picked. If he has to change to the first weapon,
  // that takes one touch, and a later call finds it selected and sets out.
  if (UIManager::Instance().UIisEnabled(list) && isShown(list, "Party")) {
    const int weapon = UIManager::Instance().GetUI<ChooseLevel>(list)->SelectType;
    const bool wantsAnother = habits_.keepsFirstWeapon && weapon != Weapon::primal;
    return {.panel = list, .part = wantsAnother ? "Party/Sheet/Heroes/First" : "Party/SetOut"};
  }
  return onChapterList(fmt::format("List/Chapters/{}/Button", chooseChapter()), replays_ ? 1 : -1);
}

HomeWish HomePlan::next() {
  // A wish gets its turn only when all those before it return nothing, so he never sets out while
  // he can still open, unlock or buy something that his habits allow.
  if (Wish found = openBox()) return *std::move(found);
  if (Wish found = unlockWeapon()) return *std::move(found);
  if (Wish found = habits_.levelsUp ? levelUp() : Wish{}) return *std::move(found);
  if (Wish found = habits_.learnsTalents ? learn() : Wish{}) return *std::move(found);
  return setOut();
}

}  // namespace game
