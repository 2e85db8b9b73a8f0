#include "profile/player_power.h"

#include <algorithm>

#include "framework/event_system.h"
#include "framework/timer.h"
#include "profile/player_res.h"
#include "profile/player_save.h"

namespace game {

void PlayerPower::Init() {
  value_ = MaxPowerValue;
  lastUpdateTick_ = Timer::Instance().RealTick();
}

void PlayerPower::read(const PlayerSave& from) {
  value_ = from.Power;
  lastUpdateTick_ = from.PowerTick;
  while (refillOnePoint()) continue;
  countDown();
}

void PlayerPower::write(PlayerSave& to) const {
  to.Power = value_;
  to.PowerTick = lastUpdateTick_;
}

void PlayerPower::Update() {
  const std::int64_t now = Timer::Instance().RealTick();
  if (isFull() || now == lastCheck_) return;
  lastCheck_ = now;
  while (refillOnePoint()) postChange();
  countDown();
}

void PlayerPower::moveBack(std::int64_t seconds) {
  lastUpdateTick_ = std::max<std::int64_t>(lastUpdateTick_ - seconds, 0);
  while (refillOnePoint()) postChange();
  countDown();
}

void PlayerPower::AddPower(int value) {
  value_ = static_cast<int>(std::clamp<std::int64_t>(std::int64_t{value_} + value, 0, PlayerRes::maxAmount));
  postChange();
}

bool PlayerPower::RemovePower(int value) {
  if (value < 0 || value_ < value) return false;
  if (value == 0) return true;
  // Spending from above the limit keeps the old time, so the time spent there counts towards the next points.
  if (value_ == MaxPowerValue) lastUpdateTick_ = Timer::Instance().RealTick();
  value_ -= value;
  tillNextRefill_ = PowerRegenRate;
  postChange();
  return true;
}

std::int64_t PlayerPower::TickTillFullRefill() const {
  return isFull() ? 0 : tillNextRefill_ + std::int64_t{PowerRegenRate} * (MaxPowerValue - value_ - 1);
}

// Returns false if no point is due.
bool PlayerPower::refillOnePoint() {
  if (isFull() || Timer::Instance().RealTick() < lastUpdateTick_ + PowerRegenRate) return false;
  ++value_;
  lastUpdateTick_ += PowerRegenRate;
  return true;
}

void PlayerPower::countDown() {
  tillNextRefill_ = isFull() ? 0 : lastUpdateTick_ + PowerRegenRate - Timer::Instance().RealTick();
}

void PlayerPower::postChange() const { EventSystem::Instance().PostEvent(EventType::POWER_REFRESH, {value_}); }

}  // namespace game
