#include "framework/tables/rows/offer_tables.h"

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
  static constexpr engine::FieldRule gift{.refersTo = "picture:Slot/Gift/"};
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"name", &R::name, "its name"},
      {"icon", &R::icon, "on the button of the start screen", gift},
      {"showIcon", &R::showIcon, "on the offer", gift},
      {"desc", &R::desc, "the picture that praises it", {.refersTo = "ResUIImage"}},
      {"quality", &R::quality, "a label"},
      {"stage", &R::stage, "the highest chapter must be at least this", {.min = 0}},
      {"reward", &R::reward, "gold, emblems, primal horns, sword horns", column::fourAmounts},
      {"styleID", &R::styleID, "how the offer looks"},
      {"duration", &R::duration, "how many minutes it stands", {.min = 0}},
      {"group", &R::group, "only one offer of a group is made at a time"},
  });
  return list;
}

const engine::Fields& ResGameUnlock::fields() {
  using R = ResGameUnlock;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"unlockName", &R::unlockName, "what opens"},
      {"unlockConditionType", &R::unlockConditionType, "None: open from the start; Stage: after a chapter"},
      {"conditionString", &R::conditionString, "the condition in words"},
      {"excuteGuideIDs", &R::excuteGuideIDs, "[chapter, step] of the tutorial that shows it, or empty"},
      {"args", &R::args, "Stage: [the chapter that must be won]"},
      {"orderID", &R::orderID, "in which order openings are told"},
      {"unlockIconPath", &R::unlockIconPath, "its picture", {.refersTo = "picture:UIPanel/BottomMenu/"}},
      {"unlockTip", &R::unlockTip, "said when it opens"},
      {"lockTipStr", &R::lockTipStr,
       "said before: /replace0 its name, /replace1 the condition, /replace2 the chapter"},
  });
  return list;
}

}  // namespace game
