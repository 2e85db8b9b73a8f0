#include "framework/tables/rows/text_tables.h"

#include "engine/data/fields.h"
#include "framework/tables/columns.h"

namespace engine {
template <>
struct EnumNames<game::ResDiaglogueType> {
  static constexpr std::string_view names[] = {"Common", "Boss"};
};
template <>
struct EnumNames<game::ResExcuteDialogCondition> {
  static constexpr std::string_view names[] = {"ChapterLevel"};
};
template <>
struct EnumNames<game::ResStoryType> {
  static constexpr std::string_view names[] = {"LoadingStory", "LoadingTip"};
};
template <>
struct EnumNames<game::ResStoryUnlockType> {
  static constexpr std::string_view names[] = {"Level"};
};
}  // namespace engine

namespace game {

const engine::Fields& ResUIText::fields() {
  using R = ResUIText;
  static const engine::Fields list = engine::Fields::of<R>({
      {"ID", &R::ID, "the key", column::key},
      {"Text", &R::Text, "the text"},
  });
  return list;
}

const engine::Fields& ResUIImage::fields() {
  using R = ResUIImage;
  static const engine::Fields list = engine::Fields::of<R>({
      {"ID", &R::ID, "the key", column::key},
      {"IconPath", &R::IconPath, "the sprite", column::sprite},
  });
  return list;
}

const engine::Fields& ResDialogue::fields() {
  using R = ResDialogue;
  static const engine::Fields list = engine::Fields::of<R>({
      {"index", &R::index, "a row number for authors"},
      {"id", &R::id, "the key: the dialogue; the profile records finished ones", column::key},
      {"order", &R::order, "unused; the lines are spoken in the order of the table"},
      {"dialogType", &R::dialogType, "unused"},
      {"dialogText", &R::dialogText, "the line"},
      {"conditionType", &R::conditionType, "unused"},
      {"conditionArgs", &R::conditionArgs, "[chapter, level] on which it is spoken", {.min = 0, .count = 2}},
      {"actorID", &R::actorID, "the speaker", column::actor},
  });
  return list;
}

const engine::Fields& ResStory::fields() {
  using R = ResStory;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", column::key},
      {"storyType", &R::storyType, "a chapter's story, or a tip"},
      {"storyText", &R::storyText, "the text shown on the loading screen"},
      {"unlockType", &R::unlockType, "unused"},
      {"unlockRequire", &R::unlockRequire, "a story's chapter, or the first chapter that shows a tip", {.min = 0}},
  });
  return list;
}

}  // namespace game
