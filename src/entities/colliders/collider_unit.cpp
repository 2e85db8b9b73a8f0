#include "entities/colliders/collider_unit.h"

#include <fmt/format.h>

#include <algorithm>

namespace game {

const engine::Fields& BreakedSkillConfig::fields() {
  using B = BreakedSkillConfig;
  static const engine::Fields list = engine::Fields::of<B>({
      {"breakageCount", &B::breakageCount, "after so many breaks"},
      {"effectIds", &B::effectIds, "these effects run", {.refersTo = "ResSkillEffect"}},
  });
  return list;
}

const engine::Fields& WeakBreakageConfig::fields() {
  using W = WeakBreakageConfig;
  static const engine::Fields list = engine::Fields::of<W>({
      {"maxBreakageCount", &W::maxBreakageCount, "it is gone after so many breaks", {.min = 1}},
      {"singleBreakHpRate", &W::singleBreakHpRate, "the share of HP that one break costs", {.min = 0, .max = 1}},
      {"rebootCountDown", &W::rebootCountDown, "milliseconds until it is back; -1: never", {.min = -1}},
      {"replaceSO", &W::replaceSO, "the piece of the puppet that changes when it is gone"},
      {"breakedSkillConfigList", &W::breakedSkillConfigList, "what its breaks do"},
  });
  return list;
}

const BreakedSkillConfig* WeakBreakageConfig::GetBreakedSkillConfig(int breakedCount) const {
  if (breakedSkillConfigList.empty()) return nullptr;
  const auto found = std::ranges::find(breakedSkillConfigList, breakedCount, &BreakedSkillConfig::breakageCount);
  return found != breakedSkillConfigList.end() ? &*found : &breakedSkillConfigList.back();
}

const engine::Fields& BaseColliderUnit::fields() {
  using U = BaseColliderUnit;
  static const engine::Fields list = engine::Fields::of<U>({
      {"shape", &U::shape, "Rect or Arc"},
      {"rectSize", &U::rectSize, "of a Rect: length ahead, width across, turn in degrees (only of blows)"},
      {"circleSize", &U::circleSize, "of an Arc: radius, angle (360: all round), degrees from ahead to its start"},
      {"anchorBoneName", &U::anchorBoneName, "the bone on which it hangs"},
      {"anchorOffset", &U::anchorOffset, "from there: ahead, up the screen"},
      {"anchorStableOffset", &U::anchorStableOffset, "the same, but it never turns"},
      {"heightFilter", &U::heightFilter, "of a blow: how high it reaches, see CollisionConfigSO"},
      {"campFilter", &U::campFilter, "of a blow: whom it strikes"},
      {"startTimeMS", &U::startTimeMS, "of a blow: from this time of the action; -1: always"},
      {"endTimeMS", &U::endTimeMS, "of a blow: up to this time of the action; -1: always"},
      {"hitGroupID", &U::hitGroupID, "of a blow: boxes of one group strike only once together"},
      {"isScanner", &U::isScanner, "tells who comes and goes, and strikes nobody"},
      {"hurtBoxType", &U::hurtBoxType, "of a body: Weak is a weak point"},
      {"heightType", &U::heightType, "of a body: how high it is"},
      {"hurtRatio", &U::hurtRatio, "of a body: times the damage", {.min = 0}},
      {"directAngle", &U::directAngle, "of a weak point: where it looks, in degrees from ahead"},
      {"rangeAngle", &U::rangeAngle, "of a weak point: how far beside that it can be struck from"},
      {"weakBreakageConfig", &U::weakBreakageConfig, "of a weak point: how it breaks"},
  });
  return list;
}

const engine::Fields& CustomizedColliderSO::fields() {
  static const engine::Fields list = engine::Fields::of<CustomizedColliderSO>({
      {"customizedColliders", &CustomizedColliderSO::customizedColliders, "the boxes"},
  });
  return list;
}

std::shared_ptr<const CustomizedColliderSO> CustomizedColliderSO::load(engine::Assets& assets,
                                                                       std::string_view templateName,
                                                                       std::string_view boxName) {
  return assets.load<CustomizedColliderSO>(engine::Assets::builtin,
                                           fmt::format("{}/{}/{}.json", folder, templateName, boxName));
}

const engine::Fields& CollisionConfigSO::fields() {
  static const engine::Fields list = engine::Fields::of<CollisionConfigSO>({
      {"Grounding", &CollisionConfigSO::Grounding, "what blows on the ground can strike"},
      {"Flying", &CollisionConfigSO::Flying, "what blows through the air can strike"},
  });
  return list;
}

}  // namespace game

namespace engine {

std::shared_ptr<const game::CustomizedColliderSO> AssetKind<game::CustomizedColliderSO>::load(
    std::string_view bytes, const AssetSource& from) {
  const auto document = Document::parse(bytes, from.file());
  if (!document) return nullptr;
  auto boxes = std::make_shared<game::CustomizedColliderSO>();
  Findings findings(from.file());
  game::CustomizedColliderSO::fields().read(boxes.get(), document->root(), findings);
  findings.logAll();
  return boxes;
}

}  // namespace engine
