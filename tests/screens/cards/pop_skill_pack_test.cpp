/*
 * Opens the panel that lists the held cards, then taps, drags and closes it as a player would.
 * openWith fills the manager's display list and pushes the panel, which reduces that list to one
 * card per group and builds an entry for each. Tapping an entry opens a tip window that belongs to
 * the panel, not to the entry, so it has to be closed along with the list. The last test covers a
 * separate widget that reads its card from the panel's data.
 */
#include "screens/cards/pop_skill_pack.h"

#include "screens/cards/card_panels_fixture.h"
#include "screens/cards/pop_card_group.h"
#include "ui/lists/base_scroll_rect.h"
#include "ui/widgets/base_button.h"
#include "ui/widgets/base_slot.h"
#include "ui/widgets/base_text.h"

namespace game {
namespace {

class PopSkillPackTest : public CardPanelsFixture {
 protected:
  void openWith(const std::vector<int>& ids) {
    // Closes what an earlier call left open, so a test can open the panel again with other cards.
    stage.ui.Reset();
    cards.CurrentCardsDisplay.clear();
    for (const int id : ids) cards.CurrentCardsDisplay.push_back(cardOf(id));
    stage.ui.PushUI(PanelType::PopSkillPack);
    stage.pass(0.3);
  }
  engine::Object& entry(std::size_t index) { return *pack.slotlist->children()[index]; }

  // Taken once and used across several openings, so the panel must stay the same object when the
  // UI is reset.
  PopSkillPack& pack = *stage.ui.GetUI<PopSkillPack>(PanelType::PopSkillPack);
};

TEST_F(PopSkillPackTest, ItListsEachGroupOnceWithTheBestQualityFirstAndStopsTime) {
  openWith({2111, 2201, 2112, 2101});
  std::vector<std::string> shown;
  // The second text is the name and the first the level. 2112 replaces 2111, so the four cards
  // give three entries.
  for (const engine::Object* child : pack.slotlist->children())
    shown.push_back(child->get<BaseSlot>()->texts[1]->text() + child->get<BaseSlot>()->texts[0]->text());
  EXPECT_THAT(shown,
              testing::ElementsAre(cardOf(2101).Name + "1", cardOf(2201).Name + "1", cardOf(2112).Name + "2"));
  // The panel shortens the manager's own list, not a copy.
  EXPECT_EQ(cards.CurrentCardsDisplay.size(), 3u);
  EXPECT_FALSE(pack.noSkillTip->isShown());
  EXPECT_TRUE(stage.timer.isStopped());
  stage.play(engine::InputScript().key(engine::Key::Escape).wait(15));
  EXPECT_FALSE(stage.timer.isStopped());
}

TEST_F(PopSkillPackTest, AFingerClosesItByItsButtonOrBesideTheSheet) {
  const engine::Object& panel = pack.object();
  for (const bool byButton : {false, true}) {
    openWith({2111});
    const engine::Vec2 beside{500, 40};
    const engine::Vec2 place = byButton ? stage.pointOn(*panel.child("Sheet/Close")) : beside;
    stage.play(engine::InputScript().press(place).wait(2).release().wait(15));
    EXPECT_FALSE(panel.active());
  }
}

TEST_F(PopSkillPackTest, AnEarlierCardStaysOnlyIfNeitherItsRankNorItsLevelIsLower) {
  using RankAndLevel = std::pair<int, int>;
  const auto kept = [this](std::initializer_list<RankAndLevel> taken) {
    std::vector<RogueCardDisplay> held;
    for (const RankAndLevel& step : taken) {
      // The cards share the group of 2111, so only one is left and back() is the one kept.
      RogueCardDisplay& card = held.emplace_back(cardOf(2111));
      std::tie(card.Rank, card.CurrentLevel) = step;
    }
    PopSkillPack::keepOnePerGroup(held);
    return RankAndLevel(held.back().Rank, held.back().CurrentLevel);
  };
  // (1, 2) replaces (1, 1), then gives way to (2, 1) because its rank is lower, although its level
  // is higher.
  EXPECT_EQ(kept({{1, 1}, {1, 2}, {2, 1}}), RankAndLevel(2, 1));
  EXPECT_EQ(kept({{2, 1}, {1, 3}}), RankAndLevel(1, 3));
  // Equal levels do not count as lower, so the earlier card stays.
  EXPECT_EQ(kept({{2, 2}, {1, 2}}), RankAndLevel(2, 2));
}

TEST_F(PopSkillPackTest, ATipGreysHigherLevelsAndDoesNotOutliveItsEntry) {
  openWith({2112});
  stage.tap(entry(0));
  // Card 2112 has level 2, so levels 1 and 2 are white and 3 is grey. Half of 255 is 127.5, which
  // may become 7F or 80.
  EXPECT_THAT(pack.buffTipText->label().text(),
              testing::MatchesRegex("<color=#FFFFFF>等级1:[^<]+</color><color=#FFFFFF>等级2:[^<]+</color>"
                                    "<color=#(7F7F7F|808080)>等级3:[^<]+</color>"));
  EXPECT_LT(glm::distance(stage.pointOn(*pack.BuffTipWindow.get(), {0, 1}), stage.pointOn(entry(0))), 0.1f);
  stage.tap(pack.CloseBuffTipButton->object());
  EXPECT_FALSE(pack.BuffTipWindow->active());
  EXPECT_EQ(entry(0).get<BaseButton>()->nowState(), ButtonStateType::Normal);

  stage.tap(entry(0));
  // Opens an empty pack while the tip still belongs to an entry of the old list.
  openWith({});
  EXPECT_FALSE(pack.BuffTipWindow->active());
  EXPECT_TRUE(pack.noSkillTip->isShown());
  // With no entry left, the close button has none to set back to normal and must cope with that.
  pack.CloseBuffTipButton->OnButtonUpEvent();
}

TEST_F(PopSkillPackTest, EveryTipFitsBetweenTheMiddleOfTheListAndTheEdgeOfTheScreen) {
  stage.engine.canvas.setScreen(1080, 1920);
  std::vector<int> ids;
  for (const ResRogueCard* row : stage.tables.GetResRogueCardGroupByGroup()) ids.push_back(row->id);
  for (const LanguageType language : {LanguageType::SimpleChinese, LanguageType::English}) {
    stage.languages.ChangeLanguage(language);
    openWith(ids);
    // Screen heights count from the bottom, so this is the room below the middle of the list. The
    // tip hangs down from its entry and may be no taller.
    const float room = stage.pointOn(pack.scrollRect->object()).y;
    for (const engine::Object* child : pack.slotlist->children()) {
      // Calls the handler directly, so entries that are scrolled out of view are checked too.
      child->get<BaseButton>()->OnButtonUpEvent();
      // The tip has a new text, and its size is right only after a layout.
      stage.engine.canvas.layout();
      const engine::Object& tip = *pack.BuffTipWindow.get();
      EXPECT_LE(stage.pointOn(tip, {0, 1}).y - stage.pointOn(tip, {0, 0}).y, room)
          << pack.buffTipName->label().text();
    }
  }
}

TEST_F(PopSkillPackTest, ADragScrollsTheListAndOpensNoTip) {
  std::vector<int> ids;
  for (const ResRogueCard* row : stage.tables.GetResRogueCardGroupByGroup()) ids.push_back(row->id);
  // The table must have at least 18 groups, since resize would fill up with the id 0.
  ids.resize(18);
  openWith(ids);
  const engine::Vec2 start = stage.pointOn(entry(4));
  engine::InputScript drag;
  drag.press(start).wait();
  // The finger moves in steps with a wait after each, and lifts 60 above the entry it pressed.
  // That must count as a scroll, not as a tap.
  for (const float step : {20.0f, 40.0f, 60.0f}) drag.move(start + engine::Vec2(0, step)).wait();
  stage.play(drag.release().wait(2));
  EXPECT_GT(pack.scrollRect->offset().y, 0);
  EXPECT_FALSE(pack.BuffTipWindow->active());
}

TEST_F(PopSkillPackTest, TheDetailWidgetShowsTheStoredCardWhenItsPanelOpens) {
  const engine::Object& host =
      stage.add(R"({'name': 'Host', 'components': [{'type': 'Element'}, {'type': 'BaseUI'},
      {'type': 'PopCardGroup', 'des': 'Text', 'otherdes': 'Keywords'}],
      'children': [{'include': 'Style/Text/Body', 'name': 'Text'}, {'include': 'Style/Text/Body', 'name': 'Keywords'}]})");
  const PopCardGroup& widget = *host.get<PopCardGroup>();
  host.get<BaseUI>()->OnEnterEvent();
  // With no card stored the widget stays empty. It reads the data on entering, so the card set
  // below shows only after a second OnEnterEvent.
  EXPECT_EQ(widget.des->text(), "");

  stage.ui.GetUIData(PanelType::PopSkillPack)
      .datas.set(PopCardGroup::cardKey, std::make_shared<PopCardGroup::Data>(cardOf(4121)));
  host.get<BaseUI>()->OnEnterEvent();
  EXPECT_EQ(widget.des->text(), cardOf(4121).Description);
  // The explanations stand on lines of their own, without the | that separates them in the card's
  // text.
  EXPECT_THAT(widget.otherdes->text(), testing::MatchesRegex("缠绕：[^|\n]+\n荆棘丛：[^|\n]+\n\n"));
}

}  // namespace
}  // namespace game
