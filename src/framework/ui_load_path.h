// The folders of the UI's pictures. A table names only the picture: UILoadPath::ItemPath + "gold".
#pragma once

#include <string_view>

namespace game::UILoadPath {

inline constexpr std::string_view CharacterHeadPath = "Slot/Head/";
inline constexpr std::string_view CharacterEvolutionaryHeadPath = "Slot/Head/EvolutionaryTree/";
inline constexpr std::string_view BuffIconPath = "Slot/Buff/";
inline constexpr std::string_view SkillIconPath = "Slot/Skill/Icon/";
inline constexpr std::string_view ItemPath = "Slot/Item/";
inline constexpr std::string_view BranchPath = "Slot/Branch/";
inline constexpr std::string_view LevelChoosePath = "Slot/LevelChoose/";
inline constexpr std::string_view TalentPath = "Slot/Talent/";
inline constexpr std::string_view GiftPath = "Slot/Gift/";
inline constexpr std::string_view GameUnlockTalentPath = "UIPanel/BottomMenu/";
inline constexpr std::string_view LanguageDataFolder = "SO/LanguageSO";

}  // namespace game::UILoadPath
