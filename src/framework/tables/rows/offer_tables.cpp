#include "framework/tables/rows/offer_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResUnlockConditionType> {
  static constexpr std::string_view names[] = {"None", "Stage"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResPushGift::fields() {
  using R = ResPushGift;
  static constexpr engine::FieldRule gift{.refersTo = "sprite:Slot/Gift/"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "the display name"},
      {"icon", &R::icon, "the sprite on the start screen's button", gift},
      {"showIcon", &R::showIcon, "the sprite on the offer", gift},
      {"desc", &R::desc, "the promotional image", {.refersTo = "ResUIImage"}},
      {"quality", &R::quality, "a label"},
      {"stage", &R::stage, "the highest chapter must be at least this", {.min = 0}},
      {"reward", &R::reward, "gold, emblems, primal horns, sword horns", column::fourAmounts},
      {"styleID", &R::styleID, "the offer's visual style"},
      {"duration", &R::duration, "how many minutes the offer lasts", {.min = 0}},
      {"group", &R::group, "only one offer per group is shown at a time"},
  });
  return list;
}

const engine::Fields& ResGameUnlock::fields() {
  using R = ResGameUnlock;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"unlockName", &R::unlockName, "the name of the feature"},
      {"unlockConditionType", &R::unlockConditionType, "None: always unlocked; Stage: after a chapter"},
      {"conditionString", &R::conditionString, "the condition as displayed text"},
      {"excuteGuideIDs", &R::excuteGuideIDs, "[chapter, step] of the tutorial that shows it, or empty"},
      {"args", &R::args, "Stage: [the chapter that must be won]"},
      {"orderID", &R::orderID, "the order in which unlocks are announced"},
      {"unlockIconPath", &R::unlockIconPath, "the icon sprite", {.refersTo = "sprite:UIPanel/BottomMenu/"}},
      {"unlockTip", &R::unlockTip, "the message when it unlocks"},
      {"lockTipStr", &R::lockTipStr,
       "the message while locked: /replace0 its name, /replace1 the condition, /replace2 the chapter"},
  });
  return list;
}

}  // namespace game
