// The ResourcesManager's queries on the tutorial table, ResGuide.
#include <algorithm>
#include <limits>

#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/guide_tables.h"

namespace game {
namespace {

// Starting values for the searches below, and also their results when nothing matches: a chapter
// without ordinary steps starts at `highest` and ends at `lowest`.
constexpr int lowest = std::numeric_limits<int>::lowest();
constexpr int highest = std::numeric_limits<int>::max();

// A missing table gives an empty list, so the callers can loop without a null check.
ResourcesManager::Rows<ResGuide> stepsOf(const SOLoader& tables, int chapterID) {
  const auto* table = tables.GetSO<ResGuideSO>();
  return table ? table->byChapter.all(chapterID) : ResourcesManager::Rows<ResGuide>();
}

}  // namespace

const ResGuide* ResourcesManager::GetResGuideConfig(int chapterID, int stepId) const {
  const auto* table = SOLoader.GetSO<ResGuideSO>();
  const ResGuide* row = table ? table->find(chapterID, stepId) : nullptr;
  if (!row)
    engine::logError("ResourcesManager.ResGuideConfig: Invalid chapterID [{}], stepID [{}]. ", chapterID, stepId);
  return row;
}

// Rows with isModifyGuideData set count too, so a chapter made up of nothing else exists here.
bool ResourcesManager::IsExistTheChapterIDResGuide(int chapterID) const {
  const bool exists = !stepsOf(SOLoader, chapterID).empty();
  if (!exists)
    engine::logWarning("ResourcesManager.IsExistTheChapterIDResGudie: Invalid chapterID [{}]]. ", chapterID);
  return exists;
}

// Unlike GetTheChapterLastStepID(), this includes steps with isModifyGuideData set. If steps 1 and
// 2 are ordinary and 3 is not, only 3 is the last one here, while that method returns 2.
bool ResourcesManager::IsTheLastOneStep(int chapterID, int stepId) const {
  int last = -1;
  for (const ResGuide* step : stepsOf(SOLoader, chapterID)) last = std::max(last, step->stepID);
  return stepId == last;
}

int ResourcesManager::GetTheChapterStartStepID(int chapterID) const {
  int start = highest;
  for (const ResGuide* step : stepsOf(SOLoader, chapterID))
    if (!step->isModifyGuideData) start = std::min(start, step->stepID);
  return start;
}

int ResourcesManager::GetTheChapterLastStepID(int chapterID) const {
  int last = lowest;
  for (const ResGuide* step : stepsOf(SOLoader, chapterID))
    if (!step->isModifyGuideData) last = std::max(last, step->stepID);
  return last;
}

// Also true for a chapter without rows, because all_of() accepts an empty range.
bool ResourcesManager::IsTheChapterAllModify(int chapterID) const {
  return std::ranges::all_of(stepsOf(SOLoader, chapterID), &ResGuide::isModifyGuideData);
}

// Both arguments are read as well as written, and they are only ever raised.
void ResourcesManager::SetMaxGuideIDs(int& maxChapterID, int& sID) const {
  const auto* table = SOLoader.GetSO<ResGuideSO>();
  if (!table || table->rows().empty()) return;
  maxChapterID = std::max(maxChapterID, table->byChapter.upTo(highest).back()->chapterID);
  // Must follow the update of maxChapterID, because it reads the steps of the chapter chosen
  // there.
  for (const ResGuide* step : stepsOf(SOLoader, maxChapterID)) sID = std::max(sID, step->stepID);
}

}  // namespace game
