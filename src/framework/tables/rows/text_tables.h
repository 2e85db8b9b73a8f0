// The tables of localized content: UI texts and images, dialogues, and the stories and tips of the loading screen.
#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "framework/tables/table.h"

namespace game {

struct ResUIText {
  static constexpr std::string_view table = "ResUIText";
  static const engine::Fields& fields();

  int ID = 0;
  std::string Text;
};
using ResUITextSO = Table<ResUIText, &ResUIText::ID>;

struct ResUIImage {
  static constexpr std::string_view table = "ResUIImage";
  static const engine::Fields& fields();

  int ID = 0;
  std::string IconPath;
};
using ResUIImageSO = Table<ResUIImage, &ResUIImage::ID>;

enum class ResDiaglogueType { Common = 0, Boss = 1 };
enum class ResExcuteDialogCondition { ChapterLevel = 0 };

// One line of a dialogue.
struct ResDialogue {
  static constexpr std::string_view table = "ResDialogue";
  static const engine::Fields& fields();

  int index = 0;
  int id = 0;
  int order = 0;
  ResDiaglogueType dialogType = ResDiaglogueType::Common;
  std::string dialogText;
  ResExcuteDialogCondition conditionType = ResExcuteDialogCondition::ChapterLevel;
  std::vector<int> conditionArgs = {0, 0};  // [chapter, level]
  int actorID = 0;
};
struct ResDialogueSO : Table<ResDialogue, &ResDialogue::id> {
  using Table::Table;
  Index<ResDialogue, std::pair<int, int>> byLevel{
      rows(), [](const ResDialogue& row) { return std::pair(row.conditionArgs[0], row.conditionArgs[1]); }};
};

enum class ResStoryType { LoadingStory = 0, LoadingTip = 1 };
enum class ResStoryUnlockType { Level = 0 };

struct ResStory {
  static constexpr std::string_view table = "ResStory";
  static const engine::Fields& fields();

  int id = 0;
  ResStoryType storyType = ResStoryType::LoadingStory;
  std::string storyText;
  ResStoryUnlockType unlockType = ResStoryUnlockType::Level;
  int unlockRequire = 0;

  template <ResStoryType type>
  static std::optional<int> chapterOf(const ResStory& row) {
    return row.storyType == type ? std::optional(row.unlockRequire) : std::nullopt;
  }
};
struct ResStorySO : Table<ResStory, &ResStory::id> {
  using Table::Table;
  Index<ResStory, int> stories{rows(), ResStory::chapterOf<ResStoryType::LoadingStory>};
  Index<ResStory, int> tips{rows(), ResStory::chapterOf<ResStoryType::LoadingTip>};
};

}  // namespace game
