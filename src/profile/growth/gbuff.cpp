#include "profile/growth/gbuff.h"

#include <algorithm>
#include <string_view>
#include <utility>

#include "framework/resources_manager.h"
#include "framework/tables/rows/growth_tables.h"
#include "services/data_report.h"

namespace game {
namespace {

struct GBuffKind {
  std::string_view name;
  int ResGlobalBuff::*exp, ResGlobalBuff::*value;
};

const GBuffKind& kindOf(GBuffType type) {
  using R = ResGlobalBuff;
  static constexpr GBuffKind kinds[] = {{"DamageEnhance", &R::DEExp, &R::DEValue},
                                        {"HurtReduce", &R::HRExp, &R::HRValue},
                                        {"Movespeed", &R::MSExp, &R::MSValue},
                                        {"Attackspeed", &R::ASExp, &R::ASValue},
                                        {"Time", &R::TimeExp, &R::TimeValue}};
  return kinds[static_cast<std::size_t>(type)];
}

}  // namespace

GBuff::GBuff(GBuffType type, State state, std::function<void()> changed)
    : type_(type), state_(state), changed_(std::move(changed)) {
  RefreshLevelData();
}

int GBuff::requiredExp(GBuffType type, const ResGlobalBuff& level) { return level.*kindOf(type).exp; }

void GBuff::RefreshLevelData() {
  const ResGlobalBuff* row = ResourcesManager::Instance().GetResGlobalBuff(state_.Level);
  value_ = row ? row->*kindOf(type_).value : 0;
  requireExp_ = row ? requiredExp(type_, *row) : 0;
}

int GBuff::GetRemainCharge() const { return isPermanent() ? permanentCharge : state_.charge; }

float GBuff::GetLevelDuration() const {
  return isPermanent() ? 1 : static_cast<float>(state_.curExp) / static_cast<float>(requireExp_);
}

void GBuff::Charge(int chargeTick, bool overcover) {
  const bool wasOn = IsOn();
  const std::int64_t kept = overcover ? 0 : state_.charge;
  state_.charge = static_cast<int>(std::clamp<std::int64_t>(kept + chargeTick, 0, permanentCharge));
  if (!wasOn && IsOn()) changed_();
}

int GBuff::drain(std::int64_t seconds) {
  if (isPermanent() || !IsOn()) return 0;
  const int used = static_cast<int>(std::min<std::int64_t>(seconds, state_.charge));
  state_.charge -= used;
  if (!IsOn()) changed_();
  return used;
}

void GBuff::UpdateForIngame(std::int64_t seconds) {
  const std::int64_t used = std::int64_t{state_.secCounter} + drain(seconds);
  state_.curExp += static_cast<int>(used / secondsPerExp);
  state_.secCounter = static_cast<int>(used % secondsPerExp);
  while (!isPermanent() && state_.curExp >= requireExp_) OnLevelup();
}

void GBuff::OnLevelup() {
  state_.curExp -= requireExp_;
  ++state_.Level;
  RefreshLevelData();
  if (GetRemainCharge() > 0) changed_();
  DataReport::Instance().ReportGlobalBuffLevelup(kindOf(type_).name, state_.Level);
}

}  // namespace game
