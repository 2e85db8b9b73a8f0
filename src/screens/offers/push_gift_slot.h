// One design of a timed gift: it shows the gift and the time that is left, and pays it for an advertisement.
#pragma once

#include <memory>

#include "engine/data/fields_fwd.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class BaseButton;
class PushGift;

class PushGiftSlot final : public engine::Component {
 public:
  int ID = 0;                            // the StyleID of the gifts that it shows
  engine::Ref<engine::Label> TitleText;  // optional
  engine::Ref<engine::Label> TimeText;
  engine::Ref<engine::Image> RatioText, GiftIcon;
  engine::ObjectRef GiftListT;  // see reward_row.h
  engine::Ref<BaseButton> ADButton;

  void Refresh(std::shared_ptr<PushGift> gift);  // also shows the slot

  void created() override;
  void frame() override { UpdateTime(); }
  static const engine::Fields& fields();

 private:
  void UpdateTime();
  void ADClick();
  void onRewardAdVerify(PushGift& gift);

  std::shared_ptr<PushGift> nowGift_;  // null once it is paid
  int shownTime_ = -1;
};

}  // namespace game
