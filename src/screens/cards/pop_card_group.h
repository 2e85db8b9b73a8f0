// A widget that shows a card's description and the explanations of its keywords, each on a line. It is refreshed
// whenever the panel around it opens, from the Data in the card pack's UITempData.
#pragma once

#include <utility>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "progression/rogue_card_display.h"
#include "ui/panels/ui_temp_data.h"

namespace engine {
class Label;
}

namespace game {

class PopCardGroup final : public engine::Component {
 public:
  static constexpr int cardKey = 0;  // in `datas`
  struct Data final : IDisplayData {
    explicit Data(RogueCardDisplay shown) : card(std::move(shown)) {}
    RogueCardDisplay card;
  };

  engine::Ref<engine::Label> des, otherdes;

  void Refresh();  // changes nothing if no card is stored

  void created() override;
  static const engine::Fields& fields();

 private:
  engine::Registration entered_;
};

}  // namespace game
