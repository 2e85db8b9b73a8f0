#include "screens/tutorial/guide_effects.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/data/fields.h"
#include "entities/buffs/base_core_buff.h"
#include "entities/effect_kind.h"
#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/effect_type.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"

namespace game {
namespace {

using Lesson = ActorEntrance::TutorialStep;

struct GuideArguments {
  int chapter = 0, step = 0;
  static const engine::Fields& fields() {
    using A = GuideArguments;
    static const engine::Fields list = engine::Fields::of<A>({
        {"chapter",
         &A::chapter,
         "the chapterID of the lesson",
         {.required = true, .refersTo = "tutorial chapter"}},
        {"step", &A::step, "the stepID", requiredArgument},
    });
    return list;
  }
};

bool hasEnemy() {
  return std::ranges::any_of(GameManager::Instance().ActorManager->GetCampActors(EntityCamp::Enemy),
                             [](const BaseActor* enemy) { return !enemy->IsDead(); });
}

// The lesson asks for the first slot. A skill that cools down has been used already.
bool holdsSkill(const BaseActor& hero) {
  const auto core = hero.BuffManager.GetCoreBuffByIndex(1);
  return core && core->GetCharge() > 0;
}

// The arguments name the chapter and the step. A lesson that lacks its enemy or its skill is left out, and so is
// that of a hero who has just fallen: the player would wait for it with the game standing still.
void showStep(const EffectCall& call, bool isPossible) {
  GuideManager& guide = GuideManager::Instance();
  const auto args = readArguments<GuideArguments>(call.effect.args);
  guide.SetCurGuideData(args.chapter, args.step);
  isPossible ? guide.ShowGuideUI(false) : guide.skipChapter();
}

// Each needs a hero, and a newcomer.
template <auto act>
void onHero(const EffectCall& call, const GuideArguments&) {
  BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  if (hero && !GuideManager::Instance().IsFinishGuide()) act(*hero, call);
}

void startMove(BaseActor& hero, const EffectCall& call) {
  UIManager::Instance().PushUI(PanelType::PlayerMove);
  hero.entrance.startTutorialStep(Lesson::Move);
  showStep(call, true);
}

void endMove(BaseActor& hero, const EffectCall& call) {
  hero.entrance.endTutorialStep(Lesson::Move);
  showStep(call, true);
}

void startRoll(BaseActor& hero, const EffectCall& call) {
  UIManager::Instance().PushUI(PanelType::PlayerAttack);
  const bool isPossible = !hero.IsDead() && hasEnemy();
  if (isPossible) hero.entrance.startTutorialStep(Lesson::Roll);
  showStep(call, isPossible);
  EventSystem::Instance().PostEvent(EventType::HideSkillSlots);
}

void startUseSkill(BaseActor& hero, const EffectCall& call) {
  const bool isPossible = !hero.IsDead() && holdsSkill(hero);
  if (isPossible) hero.entrance.startTutorialStep(Lesson::UseSkill);
  showStep(call, isPossible);
}

void goDeep(BaseActor&, const EffectCall& call) { showStep(call, true); }

}  // namespace

void addGuideEffects(SkillEffectHandlers& handlers) {
  using enum ResEffectType;
  handlers.add({{StartGuideMove, effectKind(onHero<startMove>)},
                {EndGuideMove, effectKind(onHero<endMove>)},
                {StartGuideRoll, effectKind(onHero<startRoll>)},
                {StartGuideUseSkill, effectKind(onHero<startUseSkill>)},
                {StartGuideGoDeep, effectKind(onHero<goDeep>)}});
}

}  // namespace game
