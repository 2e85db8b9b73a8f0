#include "progression/rogue_card.h"

#include <algorithm>

#include "actors/base_actor.h"
#include "entities/buffs/base_buff.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "profile/player.h"

namespace game {

RogueCard::RogueCard(int uid, const ResRogueCard& row)
    : Name(row.name),
      Description(row.desc),
      Id(row.id),
      EngineCard(row.engineCard),
      Group(row.group),
      Quality(static_cast<RogueCardQuality>(row.quality)),
      Rank(row.rank),
      Level(row.level),
      IconPath(row.iconPath),
      BuffIDs(row.buffID),
      Type(row.type),
      Tag(row.tag),
      ExclusiveCardIDs(row.exclusiveCardIDs),
      ChapterRequire(row.chapterRequire),
      preCards(row.GetPreCardsID()),
      Weight(row.weight),
      Priority(row.priority),
      uid_(uid) {}

bool RogueCard::IsAvailable() const { return GameManager::Instance().Player->maxStage() >= ChapterRequire; }

bool RogueCard::PreCardSatisfied(std::span<const int> cardsList) const {
  return std::ranges::all_of(preCards, [&](const std::vector<int>& anyOf) {
    return std::ranges::find_first_of(anyOf, cardsList) != anyOf.end();
  });
}

bool RogueCard::excludes(const RogueCard& other) const {
  return std::ranges::find(ExclusiveCardIDs, other.Id) != ExclusiveCardIDs.end();
}

void RogueCard::OnApply(BaseActor* target) {
  if (!target) return;
  for (const int id : BuffIDs) {
    const ResBuff* row = ResourcesManager::Instance().GetResBuff(id);
    if (!row) return;
    if (const BaseBuff* buff = target->reactions.AddBuff(target, *row)) buffUid_.push_back(buff->Uid);
  }
}

void RogueCard::OnUnapply(BaseActor* target) {
  if (target && !target->IsDead())
    for (const int uid : buffUid_) target->BuffManager.removeBuffByUid(uid);
  forgetBuffs();
}

}  // namespace game
