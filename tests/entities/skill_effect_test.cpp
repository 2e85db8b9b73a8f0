#include "entities/skill_effect.h"

#include <gmock/gmock.h>

#include "framework/tables/content.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST(SkillEffectTest, AListRunsUpToTheFirstEffectThatThereIsNot) {
  Content content;
  content.write("ResSkillEffect",
                R"([{"id": 1, "type": "Heal"}, {"id": 2, "type": "Stiff"}, {"id": 3, "type": "Heal"},
                                      {"id": 5, "type": "Heal"}])");
  const LoadedTables tables(content);
  SkillEffectHandlers handlers;
  std::vector<int> healed;
  handlers.of[ResEffectType::Heal] = [&](BaseEntity*, BaseEntity*, const ResSkillEffect& effect,
                                         const SkillEffectExpansionStruct& ext) {
    healed.push_back(effect.id * ext.HitDirect);
  };

  const engine::LogRecorder log;
  SkillEffect::Events(nullptr, nullptr, std::vector{1, 2, 3, 4, 5}, SkillEffect::GetSkillExt({}, -1));
  EXPECT_THAT(healed, ElementsAre(-1, -3));
  EXPECT_TRUE(log.heard("Invalid ResSkillEffectID [4]"));
}

}  // namespace
}  // namespace game
