// The table of the tutorial's steps.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

enum class GuideHighlightType { AllScreenBlack = 0, Rect = 1, Circle = 2, AllScreenHL = 3 };
enum class PassGuideWay { Click = 0, Drag = 1 };

struct ResGuide {
  static constexpr std::string_view table = "ResGuide";
  static const engine::Fields& fields();

  int id = 0;
  int chapterID = 0;  // the tutorial chapter
  int stepID = 0;
  bool isModifyGuideData = false;
  int passStageID = 0;
  std::string guideText;
  float guideTextPosY = 0;
  GuideHighlightType guideHighlightType = GuideHighlightType::AllScreenBlack;
  std::vector<float> hlRangeArgs;
  engine::Vec2 hlRangeOffsetArgs{0, 0};
  bool isAllScreenReciveClick = false;
  PassGuideWay passGuideWay = PassGuideWay::Click;
  bool isContinuePermanentGuide = false;
  float delayShowTime = 0;
  bool isShowGuideFinger = false;
  engine::Vec2 GuideFingerOffsetPos{0, 0};
};
struct ResGuideSO : Table<ResGuide, &ResGuide::chapterID, &ResGuide::stepID> {
  using Table::Table;
  Index<ResGuide, int> byChapter{rows(), &ResGuide::chapterID};
};

}  // namespace game
