/*
 * These tests write skill-effect rows into a table, load it, and start effects by row id through
 * the static SkillEffect calls. The calls receive neither tables nor handlers as arguments; they
 * work on those the fixture keeps alive. Handlers are set per effect type and append to a shared
 * list, which is compared together with the recorded log.
 */
#include "entities/skill_effect.h"

#include <gmock/gmock.h>

#include "engine/data/fields.h"
#include "framework/loaded_tables.h"
#include "framework/tables/rows/effect_type.h"

namespace game {
namespace {

using testing::ElementsAre;

struct StiffArguments {
  int milliseconds = 0;
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<StiffArguments>(
        {{"milliseconds", &StiffArguments::milliseconds, {}, {.required = true}}});
    return list;
  }
};

class SkillEffectTest : public testing::Test {
 protected:
  void load(std::string_view rows) {
    content.write("ResSkillEffect", rows);
    tables.emplace(content);
  }
  // Returns a handler that records the row id and the `times` of each call.
  SkillEffectKind::Run note() {
    return [this](const EffectCall& call) { ran.emplace_back(call.effect.id, call.times); };
  }

  Content content;
  // Empty until load() runs, because the rows have to be written before the tables read them.
  std::optional<LoadedTables> tables;
  SkillEffectHandlers handlers;
  std::vector<std::pair<int, int>> ran;
  engine::LogRecorder log;
};

TEST_F(SkillEffectTest, AListStopsAtTheFirstMissingRow) {
  load(R"([{"id": 1, "type": "Heal"}, {"id": 2, "type": "Stiff"}, {"id": 3, "type": "Heal"},
           {"id": 5, "type": "Heal"}])");
  handlers.of[ResEffectType::Heal].event = note();
  // Row 2 has a type without a handler, which is logged and skipped, so row 3 still runs. Id 4 has
  // no row and ends the list, so id 5 never runs although its row exists.
  SkillEffect::Events(nullptr, nullptr, std::vector{1, 2, 3, 4, 5}, SkillEffect::GetSkillExt({}, -1));
  EXPECT_THAT(ran, ElementsAre(std::pair(1, 1), std::pair(3, 1)));
  EXPECT_TRUE(log.contains("Undefined Type [42]"));
  EXPECT_TRUE(log.contains("Invalid ResSkillEffectID [4]"));
}

TEST_F(SkillEffectTest, EventAndMultiEventHaveSeparateHandlers) {
  load(R"([{"id": 1, "type": "Stiff"}, {"id": 2, "type": "RangeHurt"}])");
  handlers.of[ResEffectType::Stiff].event = note();
  handlers.of[ResEffectType::RangeHurt].multiEvent = note();
  for (const int id : {1, 2}) {
    SkillEffect::Event(nullptr, nullptr, id);
    SkillEffect::MultiEvent(nullptr, nullptr, id, SkillEffect::NoneExt, 3);
  }
  EXPECT_THAT(ran, ElementsAre(std::pair(1, 1), std::pair(2, 3)));
  EXPECT_TRUE(log.contains("Undefined Type [42]"));
  EXPECT_TRUE(log.contains("Undefined Type [3]"));
}

TEST_F(SkillEffectTest, AnEffectWithInvalidArgumentsDoesNotRun) {
  load(R"([{"id": 1, "type": "Stiff", "args": ["many"]}, {"id": 2, "type": "Stiff", "args": ["5"]}])");
  // The text "many" can't fill the int milliseconds, so row 1 is logged and its handler isn't
  // called; row 2 with "5" runs.
  handlers.of[ResEffectType::Stiff] = {.arguments = &engine::recordType<StiffArguments>, .event = note()};
  SkillEffect::Event(nullptr, nullptr, 1);
  SkillEffect::Event(nullptr, nullptr, 2);
  EXPECT_THAT(ran, ElementsAre(std::pair(2, 1)));
  EXPECT_TRUE(log.contains("ResSkillEffect 1: milliseconds needs a number, has \"many\""));
}

// Each effect starts itself twice, so there would be 2^32 calls if the whole chain weren't aborted.
TEST_F(SkillEffectTest, ACycleOfEffectsIsAbortedWithOneError) {
  load(R"([{"id": 1, "type": "Heal"}])");
  int count = 0;
  handlers.of[ResEffectType::Heal].event = [&](const EffectCall&) {
    ++count;
    SkillEffect::Event(nullptr, nullptr, 1);
    SkillEffect::Event(nullptr, nullptr, 1);
  };
  SkillEffect::Event(nullptr, nullptr, 1);
  // The first inner call nests until 32 handlers are active and the next start is refused. The
  // second inner calls must then do nothing while the chain unwinds, or the count would exceed 32.
  EXPECT_EQ(count, 32);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 1);
  SkillEffect::Event(nullptr, nullptr, 1);  // the next chain starts afresh
  EXPECT_EQ(count, 64);
}

}  // namespace
}  // namespace game
