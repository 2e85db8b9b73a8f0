// The game's own card panels and cards, at the start of a run without a hero.
#pragma once

#include <gmock/gmock.h>

#include "app/sandbox.h"
#include "engine/canvas/element.h"
#include "support/analytics_memory.h"
#include "support/widget_stage.h"

namespace game {

class CardPanelsFixture : public testing::Test {
 protected:
  CardPanelsFixture() {
    stage.player.ReachTheMaxStage(5);
    stage.languages.ChangeLanguage(LanguageType::SimpleChinese);
    cards.InitWeaponCard(Weapon::primal);
    analytics.events.clear();
  }

  RogueCardDisplay cardOf(int id) const {
    return RogueCardDisplay(RogueCard(0, *stage.tables.SOLoader.GetSO<ResRogueCardSO>()->find(id)));
  }
  long reports(std::string_view name) const {
    return std::ranges::count(analytics.events, name, &AnalyticsMemory::Event::name);
  }

  AnalyticsMemory analytics;
  WidgetStage stage{{.analytics = &analytics}};
  RogueManager& cards = stage.sandbox.cards;
};

}  // namespace game
