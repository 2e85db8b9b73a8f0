#include <gmock/gmock.h>

#include <deque>

#include "app/application.h"
#include "app/scenes/run/begin_run.h"
#include "app/scenes/run/panel_bot.h"
#include "app/scenes/save_profile.h"
#include "engine/canvas/screen_point.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "engine/input/script.h"
#include "screens/loading/game_scene_load_panel.h"
#include "screens/run/main_middle_group.h"
#include "services/advertisement_sdk.h"
#include "support/analytics_memory.h"
#include "ui/panels/ui_sure_tip_window.h"
#include "ui/widgets/base_button.h"

namespace game {
namespace {

constexpr int wholeRun = 60 * 60 * 15;  // frames

// The whole program, headless, with its own save folder.
struct Program {
  explicit Program(const std::filesystem::path& folder)
      : application(engine, {.folder = folder, .advertisements = &advertisements, .analytics = &events}) {}

  Game& game() { return *application.game(); }

  // Returns the number of frames until `done`, or -1 if that takes more than `limit`.
  template <class Done>
  int framesUntil(Done done, int limit = 600) {
    for (int frame = 0; frame < limit; ++frame) {
      if (done()) return frame;
      engine.frame();
      if (application.game()) bot.Update();
    }
    return -1;
  }

  bool startsARun() {
    return framesUntil([&] { return application.game() && game().IsInState(GameStateID::Game); }) >= 0;
  }

  engine::LogRecorder log{engine::LogLevel::Warning};
  engine::Engine engine{{.content = CONTENT_FOLDER}};
  LocalAdvertisements advertisements;
  AnalyticsMemory events;
  Application application;
  PanelBot bot;
};

TEST(Game, ANewProfileGoesFromTheBootSceneIntoItsFirstRun) {
  const engine::TemporaryFolder folder;
  Program program(folder.path());

  const int boot = program.framesUntil([&] { return program.application.game() != nullptr; });
  EXPECT_NEAR(boot, 121, 1) << "two seconds, and the frame that notices";
  const int loading = program.framesUntil([&] { return !program.events.events.empty(); });
  EXPECT_GE(loading, 180);
  EXPECT_LE(loading, 204);
  ASSERT_EQ(program.events.events.size(), 2u);
  EXPECT_EQ(program.events.events[0].name, "D_StageStart");
  EXPECT_EQ(program.events.events[1].name, "D_GameLaunch");
  EXPECT_EQ(program.events.events[1].properties, "");

  EXPECT_GE(program.framesUntil([&] { return program.game().IsInState(GameStateID::Game); }), 0);
  EXPECT_FALSE(UIManager::Instance().UIisOpen(PanelType::StartChooseLevel));
  EXPECT_EQ(Timer::Instance().speedScale(), 0) << "the chapter card stops game time";
  const int card = program.framesUntil([] { return !UIManager::Instance().UIisOpen(PanelType::GameSceneLoad); });
  EXPECT_GT(card, 90);
  EXPECT_GT(program.framesUntil([] { return Timer::Instance().elapsedTime() > 0; }), -1);

  std::vector<std::string> warnings;
  for (const auto& line : program.log.lines())
    if (line.text.find("CreateMap") == std::string::npos)
      warnings.push_back(line.text);  // The grid logs its size.
  EXPECT_THAT(warnings, testing::ElementsAre(
                            "GameStateBase.Enter: stateID [Loading]", "GameStateBase.Leave: stateID [Loading]",
                            "GameStateBase.Enter: stateID [Preparing]", "GameStateBase.Leave: stateID [Preparing]",
                            "GameStateBase.Enter: stateID [Game]"));
}

TEST(Game, AutoBattleLeadsANewProfileToItsSecondLevel) {
  const engine::TemporaryFolder folder;
  Program program(folder.path());
  ASSERT_TRUE(program.startsARun());
  program.game().guide.FinishAllGuide();
  for (int frame = 0; frame < 60 * 300 && program.game().player.run.level < 2; ++frame) program.engine.frame();
  EXPECT_EQ(program.game().player.run.level, 2);
  for (const auto& line : program.log.lines()) EXPECT_NE(line.level, engine::LogLevel::Error) << line.text;
}

TEST(Game, TheCardBeforeAnotherLevelOfARunCloses) {
  const engine::TemporaryFolder folder;
  Program program(folder.path());
  ASSERT_TRUE(program.startsARun());
  const auto isOpen = [] { return UIManager::Instance().UIisOpen(PanelType::GameSceneLoad); };
  ASSERT_GE(program.framesUntil([&] { return !isOpen(); }), 0);
  program.game().battle.stage.ChangeStageAndLevelWithLoadingUI(1, 2);
  ASSERT_GE(program.framesUntil(isOpen), 0);
  EXPECT_GT(program.framesUntil([&] { return !isOpen(); }), 90);
  EXPECT_EQ(program.game().player.run.level, 2);
}

TEST(Game, AnInterruptedRunResumesWithItsLevelAndSeed) {
  const engine::TemporaryFolder folder;
  Program program(folder.path());
  ASSERT_TRUE(program.startsARun());
  Player& player = program.game().player;
  player.QuickSave.Level = 2;
  player.QuickSave.Seed = 1234;
  program.game().UseQuickSave();
  program.engine.frame();
  EXPECT_EQ(program.game().RoomManager->GetRoomCount(), 0) << "leaving the state clears the stage";
  ASSERT_TRUE(program.startsARun());
  EXPECT_TRUE(player.run.level == 2 && player.run.seed == 1234 && program.game().ActorManager->PlayerActor());
}

// Copies the save folder, as a kill at this moment would leave it.
void copySaves(const engine::TemporaryFolder& from, const engine::TemporaryFolder& to) {
  std::filesystem::copy(from.path(), to.path());
}

TEST(Game, ARunThatIsKilledInAnyLevelIsResumedThereAndWon) {
  struct Kill {
    engine::TemporaryFolder saves;
    QuickSave record;
  };
  std::deque<Kill> kills;  // one for each level, in its first hallway
  {
    const engine::TemporaryFolder folder;
    const std::string device(32, 'a');
    const char* const strongHero = R"({"MaxStage": 2, "HeroLevel": 25, "PrimalLevel": 1, "AutoRoll": 1,
                                       "IsFinishGuide": true})";
    ASSERT_TRUE(engine::replaceFile(folder.path() / "device", device));
    ASSERT_TRUE(engine::replaceFile(folder.path() / "Save00",
                                    engine::Cipher(device, "FernPigeon", 1000).encrypt(strongHero)));
    Program first(folder.path());
    first.framesUntil([&] { return !first.events.events.empty(); });
    beginRun(first.game(), 1);
    ASSERT_TRUE(first.startsARun());
    const Player& player = first.game().player;
    while (std::ssize(kills) < player.run.levels) {
      const auto isInNewLevel = [&] { return player.run.level > std::ssize(kills) && !player.run.isInRoom; };
      ASSERT_GE(first.framesUntil(isInNewLevel, wholeRun), 0);
      copySaves(folder, kills.emplace_back().saves);
      kills.back().record = player.QuickSave;
    }
  }
  int level = 0;
  for (const Kill& kill : kills) {
    SCOPED_TRACE(++level);
    Program again(kill.saves.path());
    again.framesUntil([&] { return !again.events.events.empty(); });
    Game& game = again.game();
    ASSERT_TRUE(game.HasQuickSave());
    game.UseQuickSave();
    ASSERT_TRUE(again.startsARun());
    EXPECT_EQ(game.player.CurStage, 1);
    EXPECT_EQ(game.player.run.level, level);
    EXPECT_EQ(game.player.run.cards, kill.record.RogueCard);
    ASSERT_GE(again.framesUntil([&] { return game.IsGameOver; }, wholeRun), 0);
    EXPECT_EQ(again.events.events.back().name, "D_StageWin");
    EXPECT_FALSE(game.HasQuickSave());
    EXPECT_EQ(again.log.count(engine::LogLevel::Error), 0);
  }
}

TEST(Game, AVictoryCountsOnceIfTheWindowIsClosedBeforeItIsShown) {
  const engine::TemporaryFolder folder;
  int reward = 0;
  {
    Program first(folder.path());
    ASSERT_TRUE(first.startsARun());
    Game& game = first.game();
    game.player.QuickSave.Level = game.player.run.levels;
    game.UseQuickSave();
    first.engine.frame();
    ASSERT_TRUE(first.startsARun());
    first.framesUntil([] { return !UIManager::Instance().UIisOpen(PanelType::GameSceneLoad); });
    reward = ResourcesManager::Instance().GetResChapterMonsterAdj(0)->processReward[0];
    EventSystem::Instance().PostEvent(EventType::VICTORY);  // as when the last boss has fallen
    for (int frame = 0; frame < 60; ++frame) first.engine.frame();
    ASSERT_FALSE(UIManager::Instance().UIisOpen(PanelType::Victory));
  }
  for (int start = 0; start < 2; ++start) {
    Program again(folder.path());
    again.framesUntil([&] { return !again.events.events.empty(); });
    EXPECT_EQ(again.game().player.maxStage(), 2);
    EXPECT_EQ(again.game().player.Res.Gold(), reward);
    EXPECT_FALSE(again.game().HasQuickSave());
  }
}

struct WonRun {
  int chapter;
  std::vector<std::string> pages;  // until the player is home
};

class GameAfterAWonRun : public testing::TestWithParam<WonRun> {
 protected:
  static std::string pageOf(const Game& game) {
    const UIManager& ui = game.services.ui;
    if (ui.UIisEnabled(PanelType::Victory)) return "victory";
    if (ui.UIisEnabled(PanelType::UnlockCardTip)) return "cards";
    if (ui.UIisEnabled(PanelType::GameUnlockTip))
      return game.unlocks.UnlockTipUnits[static_cast<std::size_t>(game.unlocks.CurTipIndex)]
          ->UnlockConfig.unlockIconPath;
    return ui.UIisEnabled(PanelType::StartChooseLevel) ? "home" : "";
  }
};

// The game is killed right after the last boss's fall, and then as soon as the player leaves a page.
TEST_P(GameAfterAWonRun, IsPaidOnceAndShowsEachPageInOrderHoweverOftenItIsKilled) {
  const engine::TemporaryFolder folder;
  const auto& [chapter, expected] = GetParam();
  PlayerSave record;
  record.HeroLevel = record.PrimalLevel = record.SelectedWeapon = record.QSWeapon = 1;
  record.MaxStage = record.QSStage = chapter;
  record.QSLevel = 3;
  record.QSOn = record.QSWon = true;
  {
    engine::Engine engine({.content = CONTENT_FOLDER});
    saveProfile(engine, folder.path(), record);
  }

  std::vector<std::string> pages;
  for (std::size_t start = 0; start < expected.size(); ++start) {
    Program again(folder.path());
    again.framesUntil([&] { return again.application.game() && !pageOf(again.game()).empty(); });
    const std::string page = pages.emplace_back(pageOf(again.game()));
    EXPECT_EQ(again.game().services.ui.UIisOpen(PanelType::StartChooseLevel), page != "victory") << page;
    if (page != "home") again.framesUntil([&] { return pageOf(again.game()) != page; }, 3600);
    EXPECT_EQ(again.game().player.Res.Gold(),
              ResourcesManager::Instance().GetResChapterMonsterAdj(chapter)->processReward[0]);
    EXPECT_EQ(again.log.count(engine::LogLevel::Error), 0);
  }
  EXPECT_EQ(pages, expected);
}

INSTANTIATE_TEST_SUITE_P(Game, GameAfterAWonRun,
                         testing::Values(WonRun{0, {"victory", "auto_battle", "hero", "talents", "home"}},
                                         WonRun{6, {"victory", "cards", "winder", "morning", "home"}}));

TEST(Game, AFirstBattleThatIsKilledStartsAnew) {
  const engine::TemporaryFolder folder, killed;
  {
    Program first(folder.path());
    ASSERT_TRUE(first.startsARun());
    first.game().guide.FinishAllGuide();
    ASSERT_GE(first.framesUntil([&] { return first.game().player.run.level == 2; }, wholeRun), 0);
    copySaves(folder, killed);
  }
  Program again(killed.path());
  ASSERT_TRUE(again.startsARun());
  EXPECT_EQ(again.game().player.CurStage, 0);
  EXPECT_EQ(again.game().player.run.level, 1);
  EXPECT_THAT(again.game().player.run.cards, testing::SizeIs(1));
}

TEST(Game, WithoutTablesItEndsWithAMessage) {
  const engine::TemporaryFolder content;  // all but the tables
  for (const char* bundle : {"builtin", "ui", "audio", "common"})
    std::filesystem::create_directory_symlink(std::filesystem::path(CONTENT_FOLDER) / bundle,
                                              content.path() / bundle);
  const engine::LogRecorder log;
  const engine::TemporaryFolder folder;
  engine::Engine engine({.content = content.path()});
  LocalAdvertisements advertisements;
  Application application(engine, {.folder = folder.path(), .advertisements = &advertisements});
  EXPECT_THROW(for (int frame = 0; frame < 200; ++frame) engine.frame(), std::runtime_error);
}

TEST(Game, AProfileThatHasWonOnceComesToTheStartScreen) {
  const engine::TemporaryFolder folder;
  {
    Program first(folder.path());
    ASSERT_TRUE(first.startsARun());
    first.game().Player->setStage(1);
    EXPECT_TRUE(first.game().Player->Save());
  }
  Program second(folder.path());
  second.framesUntil([&] { return !second.events.events.empty(); });
  ASSERT_EQ(second.events.events.size(), 1u);
  EXPECT_EQ(second.events.events[0].name, "D_GameLaunch");
  EXPECT_TRUE(second.game().IsInState(GameStateID::Loading));
  EXPECT_GT(second.game().Player->maxStage(), 0);
  EXPECT_GT(second.game().Misc->Common.RegenHPInterval(), 0) << "BattleMisc is reset before the first run";
}

TEST(Game, AnInterruptedRunCanBeResumedAndInterruptedAgain) {
  const engine::TemporaryFolder folder;
  {
    Program first(folder.path());
    ASSERT_TRUE(first.startsARun());
    Player& player = first.game().player;
    player.setStage(2);
    player.QuickSave = {.QuickSaveOn = true, .RogueCard = {}, .Stage = 2, .Level = 1, .WeaponID = 1};
    player.Save();
  }
  for (int restart = 0; restart < 2; ++restart) {
    Program again(folder.path());
    again.framesUntil([&] { return !again.events.events.empty(); });
    ASSERT_TRUE(again.game().HasQuickSave());
    again.game().UseQuickSave();
    ASSERT_TRUE(again.startsARun());
    EXPECT_EQ(again.game().player.CurStage, 2);
    again.game().player.Save();  // as when the hero enters a hallway
  }
}

// Each start kills the same monster in the same level, as far as the profile can tell.
TEST(Game, AnInterruptedLevelPaysItsLootOnce) {
  const engine::TemporaryFolder folder;
  const auto lootThenClose = [](Program& program) {
    program.framesUntil([] { return !UIManager::Instance().UIisOpen(PanelType::GameSceneLoad); });
    program.game().hud.money.PushMoneyIcons(100, 5, {0, 0, 0}, ResActorType::Boss);
    program.game().hud.money.PushHorns(HornType::Primal, 2, {0, 0, 0});
  };
  {
    Program first(folder.path());
    ASSERT_TRUE(first.startsARun());
    Player& player = first.game().player;
    player.setStage(2);
    player.QuickSave = {.QuickSaveOn = true, .RogueCard = {}, .Stage = 1, .Level = 2, .WeaponID = 1};
    lootThenClose(first);
  }
  for (int time = 0; time < 3; ++time) {
    Program again(folder.path());
    again.framesUntil([&] { return !again.events.events.empty(); });
    again.game().UseQuickSave();
    ASSERT_TRUE(again.startsARun());
    lootThenClose(again);
    const PlayerRes& res = again.game().player.Res;
    again.framesUntil([&] { return res.Gold() > 100; }, 120);
    EXPECT_THAT((std::array{res.Gold(), res.EvolutionEmblem(), res.PrimalHorn()}),
                testing::ElementsAre(100, 5, 2));
  }
}

TEST(Game, TheFileNeverHoldsTheCostOfARunWithoutTheRun) {
  const engine::TemporaryFolder folder;
  Program program(folder.path());
  ASSERT_TRUE(program.startsARun());
  program.framesUntil([] { return !UIManager::Instance().UIisOpen(PanelType::GameSceneLoad); });
  Player& player = program.game().player;
  player.setStage(2);
  player.GetProcessReward(0, {1, 1});

  player.Power.RemovePower(5);
  program.game().ResetStage();
  PlayerSave saved;
  program.framesUntil([&] {
    saved = SaveUtils::Instance().LoadFromJson<PlayerSave>().value();
    return saved.Power < PlayerPower::MaxPowerValue;
  });
  EXPECT_TRUE(saved.QSOn);
  EXPECT_EQ(saved.QSStage, 2);
  EXPECT_THAT(saved.StoryProgress, testing::ElementsAre(2));
}

TEST(Game, ARunStartsWithoutTheDamageOfTheLastOne) {
  const engine::TemporaryFolder folder;
  Program program(folder.path());
  ASSERT_TRUE(program.startsARun());
  Statics& statics = program.game().player.Statics;
  statics.RecordHurt(10001, 25);
  program.game().ResetStage();
  program.engine.frame();
  ASSERT_TRUE(program.startsARun());
  EXPECT_THAT(statics.SkillHurtRecord(), testing::IsEmpty());
}

TEST(Game, AResumedRunHasItsCardsAndANewOneOnlyTheStartingCard) {
  const engine::TemporaryFolder folder;
  std::vector<int> held;
  {
    Program first(folder.path());
    ASSERT_TRUE(first.startsARun());
    Game& game = first.game();
    EXPECT_THAT(game.player.QuickSave.RogueCard, testing::ElementsAre(1101));
    for (int draw = 0; draw < 4; ++draw) {
      game.cards.RandomCardPool(3);
      const int id = game.cards.ChooseCard(0).value().Id;
      EXPECT_EQ(first.events.events.back().name, "D_CardGet");
      EXPECT_THAT(first.events.events.back().properties, testing::HasSubstr(std::to_string(id)));
    }
    game.cards.SaveCurrentCards(held);
    game.player.setStage(1);
    game.player.QuickSave.Save(game.player);
    ASSERT_TRUE(game.player.Save());
  }
  Program second(folder.path());
  second.framesUntil([&] { return !second.events.events.empty(); });
  Game& game = second.game();
  const auto waitForTheRun = [&] {
    second.engine.frame();
    return second.startsARun();
  };
  game.UseQuickSave();
  ASSERT_TRUE(waitForTheRun());
  EXPECT_EQ(game.player.run.cards, held);

  game.GiveupQuickSave();
  game.ResetStage();
  ASSERT_TRUE(waitForTheRun());
  EXPECT_THAT(game.player.run.cards, testing::ElementsAre(1101));
}

struct WhenHidden final : engine::Component {
  std::function<void()> call;
  void hidden() override { call(); }
};

TEST(Game, PanelsEndBeforeTheManagersAndNoPointerOutlivesItsManager) {
  const engine::TemporaryFolder folder;
  int checks = 0;
  {
    Program program(folder.path());
    ASSERT_TRUE(program.startsARun());
    UIManager& ui = UIManager::Instance();
    ui.GetUI(PanelType::GameSceneLoad)->object().add<WhenHidden>().call = [&] {
      ++checks;
      ASSERT_TRUE(SceneUIManager::exists() && CollidersManager::exists());
      EXPECT_TRUE(GameManager::Instance().IsInState(GameStateID::Game));
      EXPECT_TRUE(GameManager::Instance().Player->Save());
      ui.ShowSureTipWindow("A panel may open another one as it is hidden.", {}, {});
    };
    // The UIManager, and this hook with it, is destroyed after all managers of the fight.
    const std::shared_ptr<void> probe(nullptr, [&](void*) {
      ++checks;
      const GameManager& game = GameManager::Instance();
      EXPECT_FALSE(game.Player || game.EffectManager || game.navMap || game.Simulator || game.Misc ||
                   game.ActorManager || game.PlayerAIEventManager || game.PathFindUnitManager);
    });
    ui.hooks.shown.addForever([probe](BaseUI&) {});
  }
  EXPECT_EQ(checks, 2);
}

TEST(Game, ReadsTheSavesOfEarlierVersions) {
  const engine::TemporaryFolder folder;
  const std::string device(32, 'a');
  ASSERT_TRUE(engine::replaceFile(folder.path() / "device", device));
  ASSERT_TRUE(engine::replaceFile(folder.path() / "Save00",
                                  engine::Cipher(device, "FernPigeon", 1000).encrypt(R"({"MaxStage": 3})")));
  Program program(folder.path());
  program.framesUntil([&] { return !program.events.events.empty(); });
  EXPECT_EQ(program.game().player.maxStage(), 3);
}

TEST(Game, TheSaveFolderIsCreated) {
  const engine::TemporaryFolder folder;
  Program program(folder.path() / "new" / "saves");
  ASSERT_TRUE(program.startsARun());
  EXPECT_TRUE(program.game().player.Save());
}

}  // namespace
}  // namespace game
