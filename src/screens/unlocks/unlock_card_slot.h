// A card on the panel UnlockCardTip. A card of the final grid appears after a delay, with a clip of its own; the
// card that pops out of the chest is shown at once, and the panel's clips move it.
#pragma once

#include <optional>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"
#include "progression/rogue_card_display.h"

namespace engine {
class ClipPlayer;
class Element;
}  // namespace engine

namespace game {

class BaseSlot;

enum class CardSlotFuncType { OnlyShow = 0, OnlyPopup = 1 };

class UnlockCardSlot final : public engine::Component {
 public:
  engine::ObjectRef BgGroup;          // has a frame for each quality
  engine::Ref<BaseSlot> displaySlot;  // the name; the picture, and images that the element tints; the button
  engine::ObjectRef BuffList;         // has a BaseSlot for the icon of the type, and one for that of the element
  engine::Ref<engine::ClipPlayer> animationComp;
  float InitScale = 1;

  void Init(const RogueCardDisplay& data, CardSlotFuncType type, float delay);
  void Reset();  // lets it appear again, without a delay
  void ChangeScale(float scale);
  void Renew() { ChangeScale(InitScale); }
  const RogueCardDisplay* displayData() const { return displayData_ ? &*displayData_ : nullptr; }

  void frame() override;
  static const engine::Fields& fields();

 private:
  void Show();
  engine::Element& element() const;

  std::optional<RogueCardDisplay> displayData_;
  float tick_ = 0;
  float activeTime_ = 0;
  bool isActive_ = true;  // it has appeared
};

}  // namespace game
