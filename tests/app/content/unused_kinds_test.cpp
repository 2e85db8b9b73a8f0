#include "app/content/unused_kinds.h"

#include <gmock/gmock.h>

#include "app/types.h"
#include "engine/engine.h"
#include "framework/tables/content.h"

namespace game {
namespace {

TEST(UnusedKinds, AreThoseThatNoContentNames) {
  Content content;
  content.write("ResSkillEffect", R"([{"id": 1, "type": "Hurt", "args": ["1"]}])");
  content.write("ResBuff", R"([{"id": 1, "type": "Burn"}])");
  content.write("ResFlyingObject", R"([{"id": 1, "funcType": "Trace"}])");
  content.write("ResEmitter", R"([{"id": 1, "scatteringType": "Range", "isRandomEmit": true}])");
  content.write("ResSummon", R"([{"id": 1, "resSummonType": "Flower"}])");
  content.write("ResInteractable", R"([{"id": 1, "interactType": "Touch"}])");
  content.write("ResScreenEffect", R"([{"id": 1, "type": "CameraEffectShake"}])");
  content.writeFile("builtin/SO/GameTriggerSOs/Open.json",
                    R"({"conList": [["RoomDoor", "Out", true]], "thingsTriggered": [["NextLevel"]]})");
  engine::Engine engine({.content = content.folder()});
  addGameTypes(engine.types);
  const std::vector<std::string> lines = unusedKinds(engine);

  const struct {
    std::string kind, used, unused;
  } cases[] = {{"effect", "Hurt", "Heal"},
               {"buff", "Burn", "Toxic"},
               {"motion", "Trace", "Parabola"},
               {"scattering", "random Range", "even Range"},
               {"summon", "Flower", "PoisonFog"},
               {"object", "Touch", "Attack"},
               {"camera effect", "CameraEffectShake", "CameraEffectZoom"},
               {"condition", "RoomDoor", "TriggerArea"},
               {"trigger action", "NextLevel", "PopUI"}};
  const auto lineFor = [](const std::string& kind, const std::string& name) {
    return "no content uses the " + kind + " " + name;
  };
  for (const auto& [kind, used, unused] : cases) {
    EXPECT_THAT(lines, testing::Not(testing::Contains(lineFor(kind, used))));
    EXPECT_THAT(lines, testing::Contains(lineFor(kind, unused)));
  }
  EXPECT_THAT(lines, testing::Contains(testing::StartsWith("no row of ResBuff sets maxLifetime: ")));
  EXPECT_THAT(lines, testing::Not(testing::Contains(testing::StartsWith("no row of ResBuff sets type: "))));
  // Nothing listens to the first, the second has no handler, and the third flies like any other shot.
  for (const std::string& line :
       {lineFor("effect", "FlyingObjectHit"), lineFor("buff", "WaterCore"), lineFor("motion", "Rebound")})
    EXPECT_THAT(lines, testing::Not(testing::Contains(line)));
}

}  // namespace
}  // namespace game
