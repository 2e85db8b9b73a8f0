// The loot and healing that a dead actor gives the player.
#include <algorithm>
#include <cmath>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "actors/states/actor_state_death.h"
#include "engine/scene/object.h"
#include "entities/buffs/battle_misc.h"
#include "framework/game_manager.h"
#include "framework/util/random_utils.h"
#include "presentation/audio_manager.h"

namespace game {
namespace {

constexpr int DROP_HP = 900002;
constexpr int DROP_CARD = 900003;

}  // namespace

void ActorStateDeath::drop() {
  ActorData& data = Subject.data;
  const engine::Object& from = *Subject.EntityGO.get();
  FightHUD& hud = Subject.manager.hud();

  const int gold = truncated(std::ceil(data.valueOf(EntityAttributeMap::GoldDrop)));
  const int emblems = data.EvolutionEmblemDrop();
  if (gold > 0 || emblems > 0) hud.PushMoneyIcons(gold, emblems, from, data.res.actorType);

  const auto maybeDrop = [&](EntityAttributeMap percent, int effect) {
    if (data.valueOf(percent) >= static_cast<float>(RandomUtils::GetRandom(1, 101)))
      SkillEffect::Event(&Subject, nullptr, effect);
  };
  maybeDrop(EntityAttributeMap::HpDropRate, DROP_HP);
  maybeDrop(EntityAttributeMap::CardDropRate, DROP_CARD);

  const int primal = data.PrimusHorn(), sword = data.SwordHorn();
  if (gold > 0 || emblems > 0 || primal > 0 || sword > 0) AudioManager::Instance().PlaySound("drop_normal");
  if (primal > 0) hud.PushHorns(HornType::Primal, primal, from);
  if (sword > 0) hud.PushHorns(HornType::Sword, sword, from);
}

void ActorStateDeath::healPlayerOfParasite() {
  BaseActor* hero = Subject.manager.PlayerActor();
  if (!hero || !Subject.BuffManager.isParasitized()) return;
  const int percent = GameManager::Instance().Misc->Parasitic.ParasticHeathRegen();
  const float heal = hero->data.valueOf(EntityAttributeMap::MaxHP) * static_cast<float>(percent) / 100;
  hero->reactions.OnHeal(std::max(floored(heal), 1), SkillEffect::NoneExt);
}

}  // namespace game
