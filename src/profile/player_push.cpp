#include "profile/player_push.h"

#include <algorithm>

#include "engine/core/log.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/offer_tables.h"
#include "framework/timer.h"
#include "framework/util/random_utils.h"
#include "profile/player.h"

namespace game {
namespace {

std::int64_t nextDayStart() {
  constexpr int secondsPerDay = 86400;
  return Timer::Instance().GetDayStartTick() + secondsPerDay;
}

}  // namespace

PushGift::PushGift(const ResPushGift& row, PlayerRes& res)
    : ID(row.id),
      Name(row.name),
      Icon(row.icon),
      ShowIcon(row.showIcon),
      Desc(row.desc),
      Quality(row.quality),
      Reward(toReward(row.reward)),
      StyleID(row.styleID),
      Duration(row.duration * 60),
      res_(res) {}

void PushGift::Update() {
  Duration -= static_cast<int>(std::min<std::int64_t>(Timer::Instance().DeltaRealTick(), Duration));
}

void PushGift::GetReward() {
  if (isPaid_) return;
  isPaid_ = true;
  Duration = 0;
  res_.add(Reward);
}

void PlayerPush::Init() {
  gifts_.clear();
  lastPushTick_ = Timer::Instance().RealTick();
  dailyPushTick_ = Timer::Instance().GetDayStartTick();
  dayPushDone_ = false;
}

void PlayerPush::read(const PlayerSave& from) {
  Init();
  if (from.PushGiftTick == 0) return;
  lastPushTick_ = from.PushGiftTick;
  dailyPushTick_ = from.PushGiftDayTick;
  dayPushDone_ = from.pushGiftDayDone;
}

void PlayerPush::write(PlayerSave& to) const {
  to.PushGiftTick = lastPushTick_;
  to.PushGiftDayTick = dailyPushTick_;
  to.pushGiftDayDone = dayPushDone_;
  to.PushGiftID = gifts_.empty() ? -1 : gifts_.front()->ID;
}

void PlayerPush::Update() {
  if (player_.maxStage() < unlockStage) return;
  if (Timer::Instance().RealTick() >= dailyPushTick_) dayPushDone_ = false;
  for (const auto& gift : gifts_) gift->Update();
  if (std::erase_if(gifts_, [](const auto& gift) { return gift->IsDone(); }) > 0) hooks.removed();
}

void PlayerPush::moveBack(std::int64_t seconds) {
  lastPushTick_ = std::max<std::int64_t>(lastPushTick_ - seconds, 0);
  dailyPushTick_ = std::min(dailyPushTick_, nextDayStart());
}

void PlayerPush::TryToPushGift() {
  const Timer& timer = Timer::Instance();
  if (!gifts_.empty() || (dayPushDone_ && timer.RealTick() <= lastPushTick_ + PushInterval)) return;
  const ResPushGift* row = drawGift();
  if (!row) return engine::logError("空礼包");

  lastPushTick_ = timer.RealTick();
  if (!dayPushDone_) dailyPushTick_ = nextDayStart();
  dayPushDone_ = true;
  const auto gift = std::make_shared<game::PushGift>(*row, player_.Res);
  gifts_.push_back(gift);
  hooks.offered(*gift);
}

bool PlayerPush::isTooEarly() const {
  const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResPushGiftSO>();
  const auto isLater = [this](const ResPushGift& row) { return row.stage > player_.maxStage(); };
  return table && !table->rows().empty() && std::ranges::all_of(table->rows(), isLater);
}

// Each group puts forward its best gift that the player has reached. Returns one of those, or null.
const ResPushGift* PlayerPush::drawGift() const {
  const auto* table = ResourcesManager::Instance().SOLoader.GetSO<ResPushGiftSO>();
  if (!table) return nullptr;
  std::vector<const ResPushGift*> pool;
  for (const ResPushGift& row : table->rows()) {
    if (row.stage > player_.maxStage()) continue;
    const auto rival = std::ranges::find(pool, row.group, &ResPushGift::group);
    if (rival == pool.end())
      pool.push_back(&row);
    else if (row.stage > (*rival)->stage)
      *rival = &row;
  }
  if (pool.empty()) return nullptr;
  return pool[static_cast<std::size_t>(RandomUtils::GetRandom(0, static_cast<int>(pool.size())))];
}

}  // namespace game
