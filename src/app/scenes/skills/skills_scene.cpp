/*
 * Plays a list of acts in a loop, each for the same number of frames and with a fresh hero and
 * fresh monsters. frame() lets the game run, has the hero perform after a short wait, and then
 * counts the damage by healing the monsters. When the time is up, next() notes the damage, clears
 * the room and sets up the following act. The report stays empty until the list has been played
 * once.
 */
#include "app/scenes/skills/skills_scene.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <utility>

#include "actors/base_actor.h"
#include "app/sandbox.h"
#include "app/scenes/fight/fight_room.h"
#include "app/scenes/skills/skill_acts.h"
#include "app/scenes/skills/skill_performer.h"
#include "engine/canvas/text/label.h"
#include "engine/engine.h"
#include "engine/scene/template.h"
#include "entities/buffs/base_core_buff.h"

namespace game {
namespace {

class SkillsScene final : public TestScene {
 public:
  SkillsScene(engine::Engine& engine, const TestSceneDef& def)
      : game_(engine, {.language = def.language}),
        acts_(findSkillActs(game_.services.resources, game_.battle.buffs)) {
    // The chosen keys become the only act, so the report is ready after one act instead of the
    // whole list.
    if (!def.show.empty()) acts_ = {combineSkillActs(acts_, def.show)};
    moveStick_.EnableInput();
    FightRoom::build(engine);
    if (const auto caption = engine.templates.find("ui", "Scenes/Caption"))
      caption_ = caption->copy(engine.scene, &game_.services.ui.GetLayout(2)->object()).get<engine::Label>();
    setUp();
  }

  void frame() override {
    game_.frame();
    ++frame_;
    if (BaseActor* hero = actors_.PlayerActor(); hero && frame_ >= firstCast) perform(*hero);
    // Runs before next(), so that the damage of the last frame still counts for the act that dealt
    // it.
    healMonsters();
    if (frame_ == framesPerAct) next();
  }

  std::string report() const override { return report_; }

 private:
  // The times are in frames.
  static constexpr int firstCast = 90, betweenEffects = 60, betweenRolls = 150, framesPerAct = firstCast + 360;
  // In front of the group of three targets, at a negative z.
  static constexpr engine::Vec3 heroPlace{0, 0, -4.5f};
  struct Target {
    int id;
    engine::Vec2 at;
  };
  // Three stand together. The last is for the skills that leap or seek.
  static constexpr Target targets[] = {
      {101, {-1.4f, -0.9f}}, {102, {0.6f, -1.1f}}, {101, {-0.3f, 0.7f}}, {104, {2.2f, 4}}};

  const SkillAct& act() const { return acts_[current_]; }

  void next() {
    dealtByAct_.push_back(fmt::format(R"("{}":{})", act().key, dealt_));
    // Back at 0, every act has had its turn. The exchange in the next line empties the list, so a
    // second round doesn't append to the results of the first.
    current_ = (current_ + 1) % acts_.size();
    if (current_ == 0) report_ = fmt::format("{{{}}}", fmt::join(std::exchange(dealtByAct_, {}), ","));
    clear();
    setUp();
  }

  // Removes whatever the last act left behind, such as objects in flight, which could otherwise
  // still hurt the next monsters and distort their damage. It must run before setUp(), which fills
  // the room again.
  void clear() {
    Battle& battle = game_.battle;
    actors_.Reset();
    battle.flyingObjects.Reset();
    battle.emitters.Reset();
    battle.summons.Reset();
    battle.misc.Reset();
    game_.world.effects.Reset();
    game_.world.lines.Reset();
  }

  void setUp() {
    frame_ = dealt_ = 0;
    if (caption_) caption_->setText(act().name);
    // perform() may have switched it on for the previous act, and the next one may not want it.
    game_.player.Config.AutoBattleEnabled = false;
    for (const auto& [id, at] : targets) addMonster(id, at);
    createPerformer(game_, act(), heroPlace);
  }

  // The extra health keeps a monster alive until healMonsters() restores it at the end of the
  // frame.
  void addMonster(int id, engine::Vec2 at) {
    BaseActor* monster = actors_.GetActorByUid(actors_.CreateEnemyActor({.enemyID = id, .pos = at}));
    if (!monster) return;
    constexpr float enoughForAnyFrame = 100000;
    addHealth(*monster, enoughForAnyFrame);
  }

  void perform(BaseActor& hero) {
    const int time = frame_ - firstCast;
    castReadySkills(hero);
    // Some cores need a hero who fights, not just one who casts: those of the type Frenzy, and
    // those for which OnHuge() holds.
    for (const auto& core : hero.BuffManager.CoreBuffs())
      if (core->CoreType == CoreBuffType::Frenzy || core->OnHuge()) game_.player.Config.AutoBattleEnabled = true;
    if (act().weapon != 0) {
      game_.player.Config.AutoBattleEnabled = true;
      // With 150 frames between rolls, they fall on times 149 and 299 of the 360 that an act
      // performs.
      if (time % betweenRolls == betweenRolls - 1) hero.ActorInputModule.SendActionCmdEvent(CommandID::Roll, {});
    }
    // One effect every 60 frames: the first at time 0, the second at time 60, each on all the
    // monsters. Once the effects have run out, `step` lies past their end and nothing happens.
    const auto step = static_cast<std::size_t>(time / betweenEffects);
    if (time % betweenEffects != 0 || step >= act().effects.size()) return;
    for (BaseActor* monster : actors_.GetCampActors(EntityCamp::Enemy))
      SkillEffect::Event(&hero, monster, act().effects[step]);
  }

  void healMonsters() {
    for (BaseActor* monster : actors_.GetCampActors(EntityCamp::Enemy)) {
      monster->ActorAIModule.SetAIGroupID(0);
      // The missing health is the damage of this frame. A monster at 100380 of 100500 adds 120 and
      // is full again.
      dealt_ += monster->data.MaxHP() - std::exchange(monster->data.CurHp, monster->data.MaxHP());
    }
  }

  // Declared first because `actors_` and `acts_` are initialized from it.
  Sandbox game_;
  ActorManager& actors_ = game_.battle.actors;
  AxesInput moveStick_{InputID::MoveStick0};
  engine::Ref<engine::Label> caption_;
  std::vector<SkillAct> acts_;
  std::size_t current_ = 0;
  int frame_ = 0, dealt_ = 0;  // in the current act
  std::vector<std::string> dealtByAct_;
  std::string report_;
};

}  // namespace

std::unique_ptr<TestScene> openSkillsScene(engine::Engine& engine, const TestSceneDef& def) {
  return std::make_unique<SkillsScene>(engine, def);
}

}  // namespace game
