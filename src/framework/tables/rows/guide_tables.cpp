#include "framework/tables/rows/guide_tables.h"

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
      {"id", &R::id, "for the author's own numbering"},
      {"chapterID", &R::chapterID, "the key: the chapter of the tutorial", column::key},
      {"stepID", &R::stepID, "the other half of the key", column::key},
      {"isModifyGuideData", &R::isModifyGuideData, "only marks how far the tutorial is, and is not shown"},
      {"passStageID", &R::passStageID, "the stage that the chapter belongs to", {.min = 0}},
      {"guideText", &R::guideText, "what the player reads"},
      {"guideTextPosY", &R::guideTextPosY, "how high that stands"},
      {"guideHighlightType", &R::guideHighlightType, "what stays light"},
      {"hlRangeArgs", &R::hlRangeArgs, "Rect: [width, height]; Circle: [radius]; Drag: [length]"},
      {"hlRangeOffsetArgs", &R::hlRangeOffsetArgs, "from the thing that is pointed at"},
      {"isAllScreenReciveClick", &R::isAllScreenReciveClick, "a touch anywhere goes on"},
      {"passGuideWay", &R::passGuideWay, "what the player must do"},
      {"isContinuePermanentGuide", &R::isContinuePermanentGuide, "the text stays as a hint"},
      {"delayShowTime", &R::delayShowTime, "seconds until it shows", {.min = 0}},
      {"isShowGuideFinger", &R::isShowGuideFinger, "a finger points"},
      {"GuideFingerOffsetPos", &R::GuideFingerOffsetPos, "of the finger"},
  });
  return list;
}

}  // namespace game
