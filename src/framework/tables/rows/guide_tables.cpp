#include "framework/tables/rows/guide_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::GuideHighlightType> {
  static constexpr std::string_view names[] = {"AllScreenBlack", "Rect", "Circle", "AllScreenHL"};
};
template <>
struct EnumNames<game::PassGuideWay> {
  static constexpr std::string_view names[] = {"Click", "Drag"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResGuide::fields() {
  using R = ResGuide;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "a row number for authors"},
      {"chapterID", &R::chapterID, "the key: the chapter of the tutorial", column::key},
      {"stepID", &R::stepID, "the second part of the key", column::key},
      {"isModifyGuideData", &R::isModifyGuideData, "only records tutorial progress and is not shown"},
      {"passStageID", &R::passStageID, "the stage that the chapter belongs to", {.min = 0}},
      {"guideText", &R::guideText, "the text shown to the player"},
      {"guideTextPosY", &R::guideTextPosY, "the vertical position of the text"},
      {"guideHighlightType", &R::guideHighlightType, "the shape of the highlighted area"},
      {"hlRangeArgs", &R::hlRangeArgs, "Rect: [width, height]; Circle: [radius]; Drag: [length]"},
      {"hlRangeOffsetArgs", &R::hlRangeOffsetArgs, "the highlight's offset from its target"},
      {"isAllScreenReciveClick", &R::isAllScreenReciveClick, "a tap anywhere advances the tutorial"},
      {"passGuideWay", &R::passGuideWay, "the gesture that completes the step"},
      {"isContinuePermanentGuide", &R::isContinuePermanentGuide, "the text stays as a hint"},
      {"delayShowTime", &R::delayShowTime, "seconds until the step is shown", {.min = 0}},
      {"isShowGuideFinger", &R::isShowGuideFinger, "shows the pointing finger"},
      {"GuideFingerOffsetPos", &R::GuideFingerOffsetPos, "the offset of the pointing finger"},
  });
  return list;
}

}  // namespace game
