#include "app/content/source_places.h"

#include <gmock/gmock.h>

#include "engine/assets/assets.h"
#include "framework/tables/content.h"

namespace game {
namespace {

TEST(SourcePlaces, NameTheFileAndTheLineThatAnAuthorEdits) {
  Content content;
  content.write("ResBuff", "[\n{\"//\": \"brief\", \"id\": 1},\n{\"id\": 12},\n{\"id\": 12}\n]");
  content.write("ResGuide",
                "[\n{\"id\": 100, \"chapterID\": 7},\n{\"id\": 101, \"chapterID\": 7, \"stepID\": 1}\n]");
  content.write("ResRogueCard", "[\n{\"id\": 4},\n{\"id\": 5}\n]");
  // A source has the English texts in an order of its own.
  content.writeFile("sources/tables/english/ResRogueCard.json", "{\n\"5\": {\"name\": \"Dew\"},\n\"4\": {}\n}");
  content.writeFile("sources/builtin/SO/EffectSOs/Fx_heal.json", "{}");
  content.writeFile("sources/common/CurveSO.asset", "{}");
  content.writeFile("sources/templates/ui/UI/Boot.json", "{}");
  const std::filesystem::path sources = content.folder() / "sources";

  const struct {
    std::string fault, place;
  } cases[] = {
      {"Assets/DesignData/ResBuff.asset:2: id 1: tag: is no field",
       "/tables/ResBuff.json:2: id 1: tag: is no field"},
      {"Assets/DesignData/ResRogueCard_en.asset:3: id 5: name: is no text",
       "/tables/english/ResRogueCard.json:2: id 5: name: is no text"},
      {"ResRogueCard 4, desc in English: says 3",
       "/tables/english/ResRogueCard.json:3: ResRogueCard 4, desc in English: says 3"},
      {"ResRogueCard 4, desc in Chinese: says 3",
       "/tables/ResRogueCard.json:2: ResRogueCard 4, desc in Chinese: says 3"},
      {"ResBuff 1: has no icon", "/tables/ResBuff.json:2: ResBuff 1: has no icon"},
      {"ResBuff 12: is listed twice", "/tables/ResBuff.json:4: ResBuff 12: is listed twice"},
      {"ResGuide 7, 1: is listed twice", "/tables/ResGuide.json:3: ResGuide 7, 1: is listed twice"},
      {"ResBuff: needs a row 3", "/tables/ResBuff.json: ResBuff: needs a row 3"},
      {"builtin/SO/EffectSOs/Fx_heal.json:4: burst", "/builtin/SO/EffectSOs/Fx_heal.json:4: burst"},
      {"SO/EffectSOs/Fx_heal.json: burst", "/builtin/SO/EffectSOs/Fx_heal.json: burst"},
      {"common/Assets/GameRes/CommonSO/CurveSO.asset:2: time", "/common/CurveSO.asset:2: time"},
      {"ui/UI/Boot.json:2: nmae: is no field", "/templates/ui/UI/Boot.json:2: nmae: is no field"},
  };
  std::vector<std::string> faults, places;
  for (const auto& [fault, place] : cases) {
    faults.push_back(fault);
    places.push_back(sources.string() + place);
  }
  // What a script has made, or the code names, keeps its name.
  for (const char* other : {"common/acorn.json:5: rig", "the skills: there is no effect Dust"}) {
    faults.emplace_back(other);
    places.emplace_back(other);
  }
  // The English tables repeat the columns that are no texts.
  faults.emplace_back("Assets/DesignData/ResBuff_en.asset:2: id 1: tag: is no field");
  faults.push_back(faults.front());

  engine::Assets assets(content.folder());
  assets.open("design");
  EXPECT_THAT(placedInSources(faults, assets, sources), testing::ElementsAreArray(places));
}

}  // namespace
}  // namespace game
