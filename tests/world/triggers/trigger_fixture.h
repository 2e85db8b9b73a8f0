// A fight with a hero, for tests of triggers. Two of the rooms' actions are replaced: ["PopUI", WORD] appends the
// word to `fired`, and ["NextLevel"] calls `onNextLevel`.
#pragma once

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <functional>
#include <string>
#include <utility>

#include "app/battle.h"
#include "app/sandbox.h"
#include "engine/data/fields.h"
#include "framework/current.h"
#include "support/fight.h"

namespace game {

class TriggerFixture : public testing::Test, public Fight, public Current<TriggerFixture> {
 protected:
  void writeRecord(std::string_view folder, std::string_view name, std::string_view json) {
    content.writeFile(fmt::format("builtin/{}/{}.json", folder, name), json);
  }
  // `keys` are further keys of the record, each followed by a comma.
  void writeTrigger(std::string_view name, std::string_view conditions, std::string_view things,
                    std::string_view keys = {}) {
    writeRecord(GameTriggerSO::folder, name,
                fmt::format(R"({{{} "conList": [{}], "thingsTriggered": [{}]}})", keys, conditions, things));
  }
  // Writes a trigger that notes its name whenever its conditions hold.
  void writeWatcher(std::string_view name, std::string_view conditions) {
    writeTrigger(name, conditions, fmt::format(R"(["PopUI", "{}"])", name), R"("isLoop": true,)");
  }

  void begin(std::initializer_list<std::string_view> registered = {}) {
    content.write("ResActor", R"([{"id": 1, "actorType": "Hero", "cmdMapperID": 1}, {"id": 7, "hp": 10}])");
    writeRecord(TriggerAreaSO::folder, "A", R"({"aType": "Rect", "size": [4, 2]})");
    start();
    battle().triggerKinds.things.add<Note>(ThingTriggered::PopUI);
    battle().triggerKinds.things.add<Call>(ThingTriggered::NextLevel);
    hero().RePos({10, 0, 10});
    for (const std::string_view name : registered) triggers().CreateGameTrigger(name);
  }

  Battle& battle() { return game->sandbox.battle; }
  GameTriggerManager& triggers() { return battle().triggers; }
  TriggerAreaManager& areas() { return battle().triggerAreas; }

  static constexpr std::string_view used = R"(["InteractiveSuccess", "Any"])";
  void use() { triggers().TriggerConditionForInteractive(InteractedSuccessfullyType::Any); }

  // Each returns the words that have been noted meanwhile, with a space between them.
  std::string firedIn(int count) {
    frames(count);
    return std::exchange(fired, {});
  }
  std::string firedNext() { return firedIn(1); }

  std::string fired;
  std::function<void()> onNextLevel;

 private:
  struct Note final : ThingStructBase {
    static const engine::Fields& fields() {
      static const engine::Fields list = engine::Fields::of<Note>({{"word", &Note::word, {}}});
      return list;
    }
    void ToDoThing() override { Instance().fired += (Instance().fired.empty() ? "" : " ") + word; }
    std::string word;
  };
  struct Call final : ThingStructBase {
    void ToDoThing() override { Instance().onNextLevel(); }
  };
};

}  // namespace game
