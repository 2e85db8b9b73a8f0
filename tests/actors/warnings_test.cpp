// The sounds that warn of the authored monsters' attacks.
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/sound/timed_mixer.h"
#include "framework/game_config.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/actor_tables.h"
#include "support/fight.h"

namespace game {
namespace {

// Notes which sounds begin, and which are stopped before their end.
struct ListeningMixer final : engine::TimedMixer {
  void onBegin(engine::VoiceId, const engine::Voice& voice) override { begun.push_back(voice.sound->file); }
  void onStop(engine::VoiceId, const engine::Voice& voice) override { stopped.push_back(voice.sound->file); }
  std::vector<std::string> begun, stopped;
};

class WarningsTest : public testing::Test, protected Fight {
 protected:
  WarningsTest() {
    takeAuthoredContent();
    const std::filesystem::path built = CONTENT_FOLDER;
    std::filesystem::create_directory_symlink(built / "audio", content.folder() / "audio");
    content.write("ResLevelAttribute", R"([{"actorId": 2, "level": 1, "atk": 1, "hp": 100000, "movespeed": 5,
                                            "attackspeed": 1}])");
    start({.step = 1.0 / 30, .makeMixer = [] { return std::make_unique<ListeningMixer>(); }});
    game->config.IsOpenEnemyAI = false;
    hero();
  }
  ListeningMixer& sounds() { return static_cast<ListeningMixer&>(*game->engine.mixer); }
  static void order(BaseActor& actor, int action) {
    actor.ActorInputModule.SendActionCmdEvent(CommandID::NormalAttack, {.actionID = action});
  }
};

TEST_F(WarningsTest, OneMonstersEndDoesNotSilenceTheOthersOfItsKind) {
  constexpr int shortestWindUp = 500;
  const engine::LogRecorder quiet;
  for (const ResActor& row : game->tables.SOLoader.GetSO<ResActorSO>()->rows()) {
    if (row.actorType == ResActorType::Hero || row.actorType == ResActorType::Boss) continue;
    BaseActor &one = enemy(row.id, {-4, 3}), &other = enemy(row.id, {4, 3});
    pass(8);  // They have spawned, and their first cooldowns are over.
    for (const int id : row.presetActionPool) {
      const ResAction& action = one.ActionManager.GetAction(id)->action();
      if (action.actionKind != ResActionKind::KindAttack || action.useStartTickMS < shortestWindUp) continue;
      SCOPED_TRACE(action.id);
      sounds().begun.clear();
      sounds().stopped.clear();
      order(one, id);
      order(other, id);
      pass(0.2);
      EXPECT_THAT(sounds().begun, testing::Contains(testing::HasSubstr("warn_")));
      one.reactions.Interrupt();
      pass(0.1);
      EXPECT_THAT(sounds().stopped, testing::IsEmpty());
      pass(4);
    }
    one.DestroySelf();
    other.DestroySelf();
    pass(1);
  }
}

}  // namespace
}  // namespace game
