#include "app/scenes/fight/fight_duel.h"

#include <fmt/format.h>

#include <stdexcept>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "entities/skill_effect.h"
#include "ui/ui_manager.h"

namespace game {

bool FightDuel::isOver() const { return hasSpawned_ && actors_.GetCampActors(EntityCamp::Enemy).empty(); }

void FightDuel::Update() {
  const BaseActor* hero = actors_.PlayerActor();
  if (hasSpawned_ || !hero || !hero->IsRunning()) return;
  if (UIManager::Instance().UIisOpen(PanelType::GameSceneLoad)) return;  // The card would hide the entrance.
  hasSpawned_ = true;
  constexpr int chapter = 2;
  if (actors_.CreateEnemyActor({.enemyID = monster_, .pos = {0.5f, 0.5f}, .angle = 180, .chapterID = chapter}) ==
      -1)
    throw std::runtime_error(fmt::format("There is no monster {}.", monster_));
  if (!actors_.FindBoss()) return;
  constexpr int parkHero = 40201, bossEntrance = 10601;
  for (const int effect : {parkHero, bossEntrance}) SkillEffect::Event(nullptr, nullptr, effect);
}

}  // namespace game
