// One card of the card draw, on an object with a BaseButton. The button's state slots Normal and Pressed each hold
// the card's frames and the clips that move it. There is only one face, which moves under the slot that is shown.
#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace game {

class BaseImage;
class BaseScrollRect;
class BaseText;
struct RogueCardDisplay;

class RogueCardBox final : public engine::Component {
 public:
  engine::ObjectRef content;  // the face
  engine::ObjectRef BackList, SelectBackList;
  engine::Ref<BaseText> TitleText, RogueDesText, LevelText;
  engine::Ref<BaseImage> RogueIcon, LevelBack;
  engine::Ref<BaseScrollRect> ScrollRect;
  engine::ObjectRef BuffList, TipMaster, WorthTag, shade;
  std::vector<engine::Ref<BaseImage>> elementTints;

  void show(const RogueCardDisplay& card);
  void SetBack(int quality);
  void RefreshCardBuff(const RogueCardDisplay& card);

  void created() override;
  static const engine::Fields& fields();
};

}  // namespace game
