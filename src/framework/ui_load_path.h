// The folders of the UI's pictures. A table names only the picture: UILoadPath::ItemPath + "gold" is its sprite.
#pragma once

#include <string>
#include <string_view>

namespace game::UILoadPath {

struct Folder {
  std::string_view path;
  std::string operator+(std::string_view picture) const { return std::string(path).append(picture); }
};

inline constexpr Folder CharacterHeadPath{"Slot/Head/"};
inline constexpr Folder CharacterEvolutionaryHeadPath{"Slot/Head/EvolutionaryTree/"};
inline constexpr Folder BuffIconPath{"Slot/Buff/"};
inline constexpr Folder SkillIconPath{"Slot/Skill/Icon/"};
inline constexpr Folder ItemPath{"Slot/Item/"};
inline constexpr Folder BranchPath{"Slot/Branch/"};
inline constexpr Folder LevelChoosePath{"Slot/LevelChoose/"};
inline constexpr Folder TalentPath{"Slot/Talent/"};
inline constexpr Folder GiftPath{"Slot/Gift/"};
inline constexpr Folder GameUnlockTalentPath{"UIPanel/BottomMenu/"};
inline constexpr std::string_view LanguageDataFolder = "SO/LanguageSO";

}  // namespace game::UILoadPath
