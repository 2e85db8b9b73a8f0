// Checks that the game's effects are valid and include those that the code plays by name.
#include <gmock/gmock.h>

#include "framework/game_config.h"
#include "framework/tables/content.h"
#include "presentation/effects/effect_info.h"
#include "presentation/effects/info_folder.h"
#include "presentation/effects/line_effect_info.h"

namespace game {
namespace {

template <class Info>
std::vector<std::string> faults(engine::Assets& assets) {
  std::vector<std::string> all;
  for (const engine::Findings& findings : readInfoFolder<Info>(assets, {}, true).findings) {
    for (const auto& entry : findings.entries()) all.push_back(entry.where + ": " + entry.what);
    for (const auto& [where, kind, name] : findings.references)
      if (kind == "sprite" && !assets.read("ui", "Assets/GameRes/UI/" + name + ".png"))
        all.push_back(where + ": no sprite " + name);
  }
  return all;
}

TEST(EffectContent, IsValid) {
  engine::Assets assets(CONTENT_FOLDER);
  ASSERT_TRUE(assets.open("ui"));
  EXPECT_THAT(faults<EffectInfo>(assets), testing::IsEmpty());
  EXPECT_THAT(faults<LineEffectSO>(assets), testing::IsEmpty());
}

TEST(EffectContent, TheSecondFileOfANameIsAFault) {
  Content content;
  content.writeFile("builtin/SO/EffectSOs/bell.json", R"({"sound": "ring"})");
  content.writeFile("builtin/SO/EffectSOs/tower/bell.json", R"({"sound": "toll"})");
  engine::Assets assets(content.folder());
  const engine::LogRecorder log;
  EXPECT_THAT(faults<EffectInfo>(assets), testing::ElementsAre(testing::HasSubstr("tower/bell.json")));
  EXPECT_EQ(readInfoFolder<EffectInfo>(assets).infos.at("bell").sound, "ring");
}

TEST(EffectContent, HasWhatTheCodePlays) {
  engine::Assets assets(CONTENT_FOLDER);
  const auto effects = readInfoFolder<EffectInfo>(assets).infos;
  for (const std::string_view name : {GameConfig::PCBossPreBumpWarnningVfx, GameConfig::WarningFlyobjRectVfxName})
    EXPECT_TRUE(effects.contains(name)) << name;
}

}  // namespace
}  // namespace game
