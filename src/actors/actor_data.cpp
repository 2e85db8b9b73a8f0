/*
 * Turns a table row into live attributes and keeps the actor's HP in step with them. The
 * constructor and Reset() load the row; after that, scale() multiplies the base values of a
 * monster, while RefreshLevelAttribute() replaces those of the hero. Temporary modifiers are set
 * and removed separately from the base values. CurHp is a plain number beside the attributes, so
 * the methods that change MaxHP must also adjust it, either by a refill or through keepHPRatio().
 */
#include "actors/actor_data.h"

#include <algorithm>

#include "framework/event_system.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/actor_tables.h"
#include "framework/util/math_utils.h"
#include "profile/player.h"

namespace game {
namespace {

using Id = EntityAttributeMap;

const ResAnimationConfig* animationOf(int id) {
  return ResourcesManager::Instance().SOLoader.findRow<ResAnimationConfigSO>(id);
}

// Depends on the enum listing the elements consecutively, in the order of ResElementType: two
// steps after PhysicsEnhance must be the enhancement of element 2.
Id after(Id id, int steps) { return static_cast<Id>(static_cast<int>(id) + steps); }

}  // namespace

// The row is kept by reference, so it must outlive the actor.
ActorData::ActorData(const ResActor& row)
    : EntityData(EntityType::Actor),
      res(row),
      sleepAniConfig(animationOf(row.sleepAniConfigID)),
      reviveAniConfig(animationOf(row.reviveAniConfigID)),
      moveAniConfig(animationOf(row.moveAniConfigID)),
      onHurtAniConfig(animationOf(row.onHurtAniConfigID)),
      deathAniConfig(animationOf(row.deathAniConfigID)) {
  ResId = row.id;
  Reset();
}

void ActorData::Reset() {
  // Assigns only the ActorState part; the row and the animation pointers stay. It has to come
  // first, since it would wipe the lifetime, speed and HP set below.
  static_cast<ActorState&>(*this) = {};
  CollidedFoUids.reserve(8);  // Otherwise the first homing shot to touch the actor would allocate.
  Uid = -1;
  Camp = EntityCamp::None;
  InitDisplayFilter(game::DisplayFilter::NormalWalkFilter);
  setRowAttributes();
  lifeTime = res.lifetime;
  // The speed and the HP are read from the attributes, so these must be filled by now.
  RealMoveSpeed = MoveSpeed();
  CurHp = MaxHP();
}

void ActorData::setRowAttributes() {
  // Gives each listed id an entry of 0, so that one for which the row has no value can still be
  // read.
  for (const Id id : attributeIds) attributes.add(id, 0);
  attributes.add(Id::Attack, res.atk);
  attributes.add(Id::Defense, res.def);
  attributes.add(Id::MaxHP, static_cast<float>(res.hp));
  attributes.add(Id::Movespeed, res.movespeed);
  attributes.add(Id::Attackspeed, res.attackspeed);
  attributes.add(Id::CritRatio, res.critRatio);
  attributes.add(Id::CritDamage, res.critDamage);
  attributes.add(Id::HurtReduce, res.hurtReduce);
  attributes.add(Id::DamageEnhance, res.damageEnhance);
  // The element is also the index into the row's two arrays, which therefore need an entry for
  // each element up to and including Poison.
  for (int element = 0; element <= static_cast<int>(ResElementType::Poison); ++element) {
    attributes.add(after(Id::PhysicsEnhance, element), res.eleDamageEnhance[element]);
    attributes.add(after(Id::PhysicsReduce, element), res.eleHurtReduce[element]);
  }
  attributes.add(Id::SizeX, res.size.x);
  attributes.add(Id::SizeY, res.size.y);
  attributes.add(Id::SizeZ, res.size.z);
  attributes.add(Id::Radius, res.radius);
  attributes.add(Id::GoldDrop, res.goldDrop);
  attributes.add(Id::DiamondDrop, res.diamondDrop);
  attributes.add(Id::HpDropRate, static_cast<float>(res.hpDropRate));
  attributes.add(Id::CardDropRate, static_cast<float>(res.cardDropRate));
  const Id items[] = {Id::EvoDrop, Id::PrimalDrop, Id::SwordDrop};
  // The row may list fewer than three items: with two, SwordDrop stays at 0. Further entries are
  // ignored.
  for (std::size_t i = 0; i < std::min(std::size(items), res.itemDrop.size()); ++i)
    attributes.add(items[i], static_cast<float>(res.itemDrop[i]));
}

void ActorData::SetAttrModified(int source, Id id, AttributeModifiedType type, int group, float value) {
  // Must be read before the modifier is applied, as the ratio needs both the old and the new
  // maximum.
  const int oldMaxHP = MaxHP();
  if (type == AttributeModifiedType::Flat)
    GetAttribute(id).SetFlatModified(source, value);
  else
    GetAttribute(id).SetRatioModified(source, value, group);
  if (id == Id::MaxHP) keepHPRatio(oldMaxHP);
}

// A flat modifier is found by its source alone, a ratio by source and group, so pass the same
// values as when it was set.
void ActorData::RemoveAttrModified(int source, Id id, AttributeModifiedType type, int group) {
  const int oldMaxHP = MaxHP();
  if (type == AttributeModifiedType::Flat)
    GetAttribute(id).RemoveFlatModified(source);
  else
    GetAttribute(id).RemoveRatioModified(source, group);
  if (id == Id::MaxHP) keepHPRatio(oldMaxHP);
}

// Uses single precision, like all game values: 130 / 100 * 50 truncates to 65 in float, but to 64 if a double is
// mixed in. A lower maximum never kills the actor.
void ActorData::keepHPRatio(int oldMaxHP) {
  const int maxHP = MaxHP();
  // There is no ratio to an old maximum of 0, so the HP is filled instead of dividing by zero.
  if (oldMaxHP == 0) {
    CurHp = maxHP;
    return;
  }
  const float ratio = static_cast<float>(maxHP) / static_cast<float>(oldMaxHP);
  const int hp = truncated(ratio * static_cast<float>(CurHp));
  // If the maximum rises from 100 to 150, 40 HP become 60. If it falls from 100 to 30, 2 HP would
  // become 0.6 and truncate to 0, so they are raised to 1. An actor at 0 stays at 0.
  CurHp = CurHp > 0 ? std::max(hp, 1) : hp;
}

void ActorData::scale(const ResChapterMonsterAdj* chapter, const ResLevelMonsterAdj* level,
                      const ResRoomMonsterAdj* room) {
  // These stand in for null rows, which works as long as the factors of a default row are 1.
  static const ResChapterMonsterAdj sameChapter;
  static const ResLevelMonsterAdj sameLevel;
  static const ResRoomMonsterAdj sameRoom;
  const ResChapterMonsterAdj& c = chapter ? *chapter : sameChapter;
  const ResLevelMonsterAdj& l = level ? *level : sameLevel;
  const ResRoomMonsterAdj& r = room ? *room : sameRoom;

  // Multiplies the present base value, so a second call would compound: a factor of 2 applied
  // twice gives 4. Call scale() once per life.
  const auto times = [this](Id id, float factor) { setBase(id, factor * attributes[id].BaseValue()); };
  times(Id::Attack, c.atk * l.atk * r.atk);
  times(Id::Defense, c.def);
  times(Id::MaxHP, c.hp * l.hp * r.hp);
  const Id drops[] = {Id::GoldDrop, Id::EvoDrop, Id::PrimalDrop, Id::SwordDrop};
  for (std::size_t i = 0; i < std::size(drops); ++i) times(drops[i], c.drop[i] * l.drop[i] * r.drop[i]);
  CurHp = MaxHP();
}

void ActorData::RefreshLevelAttribute(bool refillsHP) {
  // In this mode the hero keeps his other values and his HP, and no event is posted.
  if (GameConfig::Instance().isTestForEdit) {
    setBase(Id::Attackspeed, 1);
    return;
  }
  const int oldMaxHP = MaxHP();
  const Player& player = *GameManager::Instance().Player;
  const auto bonus = [&](GBuffType type) { return static_cast<float>(player.GlobalBuff.GetBuffValue(type)); };
  const auto heroes = [&](Id id) { return player.Heroes.GetAttribute(static_cast<int>(id)); };

  for (const Id id : {Id::Attack, Id::Defense, Id::MaxHP, Id::CritRatio, Id::CritDamage}) setBase(id, heroes(id));
  // The bonus is a percentage: a speed of 4 with a bonus of 25 gives 4 * 125 / 100 = 5. For
  // DamageEnhance and HurtReduce below, the bonus is added instead.
  setBase(Id::Movespeed, heroes(Id::Movespeed) * (bonus(GBuffType::Movespeed) + 100) / 100);
  setBase(Id::Attackspeed, heroes(Id::Attackspeed) * (bonus(GBuffType::Attackspeed) + 100) / 100);
  setBase(Id::DamageEnhance, heroes(Id::DamageEnhance) + bonus(GBuffType::DamageEnhance));
  setBase(Id::HurtReduce, heroes(Id::HurtReduce) + bonus(GBuffType::HurtReduce));
  // Starts at 1, so the two physics attributes themselves are not replaced.
  for (int element = 1; element <= static_cast<int>(ResElementType::Poison); ++element)
    for (const Id physics : {Id::PhysicsEnhance, Id::PhysicsReduce})
      setBase(after(physics, element), heroes(after(physics, element)));

  if (!refillsHP)
    keepHPRatio(oldMaxHP);
  else if (CurHp > 0)  // A dead hero is not revived.
    CurHp = MaxHP();
  // Posted last, so that listeners read the finished attributes and HP.
  if (res.actorType == ResActorType::Hero) EventSystem::Instance().PostEvent(EventType::REFRESH_ACTORDATA);
}

// DamageEnhance is taken with its fraction here, unlike in the getter of that name: 12.7 stays
// 12.7 instead of becoming 12.
CacheSourceData ActorData::GetCacheSourceData(ResElementType element) const {
  return {.CacheCamp = Camp,
          .CacheAttackVal = Attack(),
          .CacheCritRatioVal = CritRatio(),
          .CacheCritDamageVal = CritDamage(),
          .CacheDamageEnhanceVal = valueOf(Id::DamageEnhance),
          .CacheElementEnhanceValue = GetElementEnhanceValue(element),
          .CacheEnityType = Type,
          .IsPlayer = IsPlayer};
}

void ActorData::SetMoveDirection(engine::Vec3 direction) {
  // A vector close to zero has no usable direction, and normalizing it would divide by almost
  // nothing. It is stored as exactly zero.
  const bool isNone = JVMathUtils::IsApproximateEqual(direction, engine::Vec3(0));
  MoveDirection = isNone ? engine::Vec3(0) : engine::normalized(direction);
}

}  // namespace game
