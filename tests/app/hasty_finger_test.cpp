// Somebody in a hurry plays the whole program. He never stops tapping, so some taps hit what he hasn't seen yet.
#include <gmock/gmock.h>

#include <map>

#include "actors/base_actor.h"
#include "app/application.h"
#include "app/scenes/campaign/finger.h"
#include "app/scenes/campaign/home_plan.h"
#include "app/scenes/find_part.h"
#include "app/scenes/panel_answers.h"
#include "app/scenes/save_profile.h"
#include "engine/canvas/screen_point.h"
#include "engine/core/log.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "progression/unlock_manager.h"
#include "screens/cards/pop_skill.h"
#include "screens/ending/posters.h"
#include "services/advertisement_sdk.h"

namespace game {
namespace {

// Taps two to four times a second. He notices each change of the screen only after a while, and goes on tapping
// the same spot until then.
class HastyFinger {
 public:
  static constexpr int second = 60, reaction = second * 6 / 10;  // in frames

  HastyFinger(engine::Engine& engine, int framesBetween)
      : finger_(engine), spot_(engine.canvas.screen() * 0.5f), framesBetween_(framesBetween) {}

  void Update() {  // call once per frame while a game runs
    finger_.Update();
    ++frame_;
    look();
    if (frame_ % framesBetween_ != 0) return;
    const int seenFor = frame_ - changedAt_ - reaction;
    if (seenFor >= 0 && seenFor < readingTime_) return;
    meant_.clear();
    if (seenFor >= 0) {
      const engine::Object* part = findPart(UIManager::Instance().GetUI(wish_.panel)->object(), wish_.part);
      const auto found = part ? finger_.findSpot(*part) : std::nullopt;
      if (!found) return;
      spot_ = *found;
      meant_ = wish_.part;
    }
    finger_.tapAt(spot_);
  }

  void tapAt(engine::Vec2 pixel) { finger_.tapAt(spot_ = pixel); }  // and goes on there
  void stopLearning() { plan_ = HomePlan({.levelsUp = false, .learnsTalents = false}); }

  // The part of a panel that the last tap was meant for. It is empty if he hadn't seen what he tapped.
  const std::string& meant() const { return meant_; }

 private:
  // Finds what somebody who takes his time would tap now.
  void look() {
    const UIManager& ui = UIManager::Instance();
    HomeWish wish{.panel = PanelType::PlayerAttack, .part = "Attack"};
    bool isMoving = ui.UIisOpen(PanelType::GameLoading) || ui.UIisOpen(PanelType::GameSceneLoad);
    readingTime_ = 0;
    if (const PanelAnswer* answer = frontPanelAnswer()) {
      wish = {.panel = answer->panel, .part = std::string(answer->part)};
      readingTime_ = answer->delay * second;
      if (answer->panel == PanelType::PopSkill) {
        wish.part = "Cards/Left";  // The first tap selects the card, and the second one takes it.
        isMoving = isMoving || UIManager::Instance().GetUI<PopSkill>(PanelType::PopSkill)->isBusy();
      }
    } else if (ui.UIisEnabled(PanelType::StartChooseLevel)) {
      wish = plan_.next();
    }
    if (isMoving || wish.panel != wish_.panel || wish.part != wish_.part) changedAt_ = frame_;
    wish_ = std::move(wish);
  }

  Finger finger_;
  engine::Vec2 spot_;
  const int framesBetween_;
  std::string meant_;
  HomePlan plan_{{.levelsUp = false}};
  HomeWish wish_;
  float readingTime_ = 0;  // the frames for which he looks at a panel before he answers it
  int frame_ = 0, changedAt_ = 0;
  engine::Registration reopened_ = UIManager::Instance().hooks.shown.add([this](const BaseUI& panel) {
    if (panel.UIID == idOf(wish_.panel)) changedAt_ = frame_;
  });
};

class HastyFingerTest : public testing::TestWithParam<int> {
 protected:
  using enum PanelType;
  static constexpr int lastChapter = 6, lastLevel = 6;
  static constexpr int reaction = HastyFinger::reaction;

  // Starts the program after a run was interrupted in the last level of the game.
  HastyFingerTest() {
    PlayerSave record;
    record.HeroLevel = 25;
    record.PrimalLevel = record.SwordLevel = record.SelectedWeapon = 1;
    record.MaxStage = lastChapter;
    record.IsFinishGuide = true;
    record.StageRewards = {1, 2, 3, 4, 5};
    record.FinishedDialogIds = {661};
    record.Talents = {1001, 2001};
    record.Power = PlayerPower::MaxPowerValue;
    record.QSOn = true;
    record.QSRogueCard = {1101};
    record.QSStage = lastChapter;
    record.QSLevel = lastLevel;
    record.QSWeapon = Weapon::primal;
    saveProfile(engine, folder_.path(), record);
    application_.emplace(engine, GameDef{.folder = folder_.path(), .advertisements = &advertisements_});
    while (!application_->game()) engine.frame();
    finger.emplace(engine, GetParam());
  }

  Game& game() { return *application_->game(); }
  Player& player() { return game().player; }
  UIManager& ui() { return game().services.ui; }
  BaseActor* hero() { return game().battle.actors.PlayerActor(); }
  bool isOpen(PanelType panel) { return ui().UIisEnabled(panel); }
  bool isFighting() {
    return game().IsInState(GameStateID::Game) && !isOpen(StartChooseLevel) && hero() && hero()->IsRunning();
  }

  template <class Done>
  bool until(Done done) {  // gives up after twenty seconds
    for (int frames = 20 * HastyFinger::second; frames > 0 && !done(); --frames) {
      engine.frame();
      finger->Update();
      watchPurchases();
      watchPanels();
    }
    return done();
  }

  int seen(const std::string& what) { return framesSeen_[what]; }  // for how many frames it was visible

  engine::LogRecorder log{engine::LogLevel::Error};
  engine::Engine engine{{.content = CONTENT_FOLDER}};
  std::optional<HastyFinger> finger;
  struct Purchases {
    int meant = 0, unseen = 0;
  };
  Purchases runs, talents;

 private:
  void watchPurchases() {
    const int keys = player().Power.PowerValue();
    const std::size_t learned = player().Talent.ActivedTalent().size();
    if (keys < keys_) ++(finger->meant() == "Party/SetOut" ? runs.meant : runs.unseen);
    if (learned > learned_ && learned_ > 0)
      ++(finger->meant().starts_with("Sheet/Offer") ? talents.meant : talents.unseen);
    keys_ = keys;
    learned_ = learned;
  }

  void watchPanels() {
    watch("the question", SureTipWindow, "Sheet/Words");
    watch("the run's reward", Victory, "Stage/Rewards");
    watch("the defeat", Defeat, "Stage/Title");
    watch("the chest's contents", RewardBox, "Touch/Rewards");
    const UnlockManager& unlocks = game().unlocks;
    if (!unlocks.UnlockTipUnits.empty())
      watch(unlocks.UnlockTipUnits[static_cast<std::size_t>(unlocks.CurTipIndex)]->UnlockConfig.unlockIconPath,
            GameUnlockTip, "Touch/Words");
    if (isOpen(PanelType::PopSkill) && !ui().GetUI<game::PopSkill>(PanelType::PopSkill)->isBusy())
      ++framesSeen_[fmt::format("offer {}", player().Res.CardDrawCnt())];
  }

  void watch(const std::string& what, PanelType panel, std::string_view part) {
    if (!isOpen(panel)) return;
    for (const engine::Object* at = ui().GetUI(panel)->object().child(part); at; at = at->parent()) {
      const auto* element = at->get<engine::Element>();
      if (!at->active() || (element && element->alpha() < 0.9f)) return;
    }
    ++framesSeen_[what];
  }

  engine::TemporaryFolder folder_;
  LocalAdvertisements advertisements_;
  Posters posters_{engine, advertisements_};
  std::optional<Application> application_;
  int keys_ = 0;
  std::size_t learned_ = 0;
  std::map<std::string, int> framesSeen_;
};

TEST_P(HastyFingerTest, LosesNothingUnseenAndGetsOn) {
  // The question about the last run appears where he taps the loading picture.
  ASSERT_TRUE(until([&] { return isOpen(SureTipWindow); }));
  const engine::Object& no = *ui().GetUI(SureTipWindow)->object().child("Sheet/Cancel");
  finger->tapAt(engine::screenPoint(engine.canvas, no, {0.5f, 0.5f}));
  ASSERT_TRUE(until([&] { return isFighting(); }));
  EXPECT_GE(seen("the question"), reaction);
  ASSERT_EQ(player().run.level, lastLevel) << "The interrupted run is lost.";

  game().services.events.PostEvent(EventType::VICTORY);
  ASSERT_TRUE(until([&] { return isOpen(Victory); }));
  ASSERT_TRUE(until([&] { return isOpen(StartChooseLevel); }));
  for (const char* what : {"the run's reward", "winder", "morning"}) EXPECT_GE(seen(what), reaction) << what;

  ASSERT_TRUE(until([&] { return !player().IsStageRewardable(lastChapter) && !isOpen(RewardBox); }));
  EXPECT_GE(seen("the chest's contents"), reaction);

  ASSERT_TRUE(until([&] { return talents.meant + talents.unseen >= 3; }));
  EXPECT_EQ(talents.unseen, 0);

  finger->stopLearning();
  ASSERT_TRUE(until([&] { return isFighting(); }));
  player().Res.AddCardDrawCount(3);
  ui().PushUI(PanelType::PopSkill);
  ASSERT_TRUE(until([&] { return !isOpen(PanelType::PopSkill); }));
  for (const char* what : {"offer 3", "offer 2", "offer 1"}) EXPECT_GE(seen(what), reaction) << what;

  player().Res.resurrectionAD = 0;
  hero()->reactions.KillSelf();
  ASSERT_TRUE(until([&] { return isOpen(StartChooseLevel); }));
  EXPECT_GE(seen("the defeat"), reaction);
  ASSERT_TRUE(until([&] { return isFighting(); }));
  EXPECT_EQ(runs.meant, 2);
  EXPECT_EQ(runs.unseen, 0);
  EXPECT_EQ(log.count(engine::LogLevel::Error), 0);
}

INSTANTIATE_TEST_SUITE_P(FramesBetweenTaps, HastyFingerTest, testing::Values(15, 20, 27));

}  // namespace
}  // namespace game
