#include "app/scenes/fight/fight_tally.h"

#include <algorithm>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "framework/timer.h"

namespace game {

void FightTally::Update(const ActorManager& actors) {
  ++frames;
  seconds += Timer::Instance().DeltaTime();
  for (const auto& actor : actors.Actors()) {
    const ActorData& data = actor->data;
    const int HP = std::max(data.CurHp, 0);
    auto seen = std::ranges::find(seen_, data.Uid, &Seen::uid);
    if (seen == seen_.end()) seen = seen_.insert(seen_.end(), {data.Uid, data.MaxHP()});
    (data.IsPlayer ? taken : dealt) += std::max(seen->HP - HP, 0);
    if (!data.IsPlayer && HP == 0 && seen->HP > 0) ++kills;
    seen->HP = HP;
  }
}

}  // namespace game
