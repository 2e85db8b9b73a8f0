#include "profile/advertisement_rewards.h"

#include "framework/resources_manager.h"
#include "profile/player.h"

namespace game {

int GetRewardGold(const Player& player) {
  const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(player.maxStage());
  return row ? row->ADGold : 0;
}

int GetRewardEvolutionEmblem(const Player& player) {
  const auto* row = ResourcesManager::Instance().GetResChapterMonsterAdj(player.maxStage());
  return row ? row->ADStone : 0;
}

}  // namespace game
