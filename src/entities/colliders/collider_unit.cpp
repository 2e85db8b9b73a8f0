/*
 * Describes the authored collider data as tables of fields and loads it from files. Each fields()
 * function builds its table on the first call and returns the same one afterwards. An entry ties a
 * key in the file to a member, with a help text and sometimes limits. A box file is requested
 * through CustomizedColliderSO::load(), and AssetKind::load() parses its bytes and fills the units
 * through these tables. GetBreakedSkillConfig() is a lookup on the loaded data.
 */
#include "entities/colliders/collider_unit.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/data/fields.h"

namespace game {

const engine::Fields& BreakedSkillConfig::fields() {
  using B = BreakedSkillConfig;
  // A function-local static is initialized once, even if several threads call this, and the
  // returned reference stays valid afterwards. The other tables work the same way.
  static const engine::Fields list = engine::Fields::of<B>({
      {"breakageCount", &B::breakageCount, "the number of breaks that this entry applies to"},
      {"effectIds", &B::effectIds, "the skill effects that run on that break", {.refersTo = "ResSkillEffect"}},
  });
  return list;
}

const engine::Fields& WeakBreakageConfig::fields() {
  using W = WeakBreakageConfig;
  // A singleBreakHpRate of 0.05 on an owner with 2000 max HP means 100 damage per break. The
  // minimum of -1 for rebootCountDown admits the value for "never".
  static const engine::Fields list = engine::Fields::of<W>({
      {"maxBreakageCount", &W::maxBreakageCount, "the number of breaks that destroys it", {.min = 1}},
      {"singleBreakHpRate",
       &W::singleBreakHpRate,
       "damage per break, as a fraction of max HP",
       {.min = 0, .max = 1}},
      {"rebootCountDown", &W::rebootCountDown, "milliseconds until it recovers; -1: never", {.min = -1}},
      {"replaceSO", &W::replaceSO, "the rig's replacement display, shown when it is destroyed"},
      {"breakedSkillConfigList", &W::breakedSkillConfigList, "the effects of its breaks"},
  });
  return list;
}

const BreakedSkillConfig* WeakBreakageConfig::GetBreakedSkillConfig(int breakedCount) const {
  // Without this check, back() below would be undefined for an empty list.
  if (breakedSkillConfigList.empty()) return nullptr;
  // The match must be exact, and the first of several equal entries wins. With entries for 1 and 3
  // breaks, 1 gives the first entry, while 2 and 5 both give the last. The fallback is the last in
  // file order, not the nearest count, so the order in the file matters. The result points into
  // the list and is valid only as long as the list is.
  const auto found = std::ranges::find(breakedSkillConfigList, breakedCount, &BreakedSkillConfig::breakageCount);
  return found != breakedSkillConfigList.end() ? &*found : &breakedSkillConfigList.back();
}

const engine::Fields& BaseColliderUnit::fields() {
  using U = BaseColliderUnit;
  // Hit boxes and hurt boxes share this table; the layer is chosen only when the collider is
  // created. The keys are plain strings, so renaming a member doesn't rename its key in the files.
  // A hit box with times 200 and 350 is active for 150 milliseconds of the action.
  static const engine::Fields list = engine::Fields::of<U>({
      {"shape", &U::shape, "a rectangle, or a sector of a circle"},
      {"rectSize", &U::rectSize, "Rect: length, width, and rotation in degrees (hit boxes only)"},
      {"circleSize", &U::circleSize, "Arc: radius, angle (360: full circle), start angle from forward"},
      {"anchorBoneName", &U::anchorBoneName, "the bone that it is attached to"},
      {"anchorOffset", &U::anchorOffset, "the offset from the bone: forward, up the screen"},
      {"anchorStableOffset", &U::anchorStableOffset,
       "an offset that is mirrored when the owner faces left, but never rotated with it"},
      {"heightFilter", &U::heightFilter, "hit box: which heights it reaches; see CollisionConfigSO"},
      {"campFilter", &U::campFilter, "hit box: which camps it hits"},
      {"startTimeMS", &U::startTimeMS, "hit box: active from this action time; -1: always"},
      {"endTimeMS", &U::endTimeMS, "hit box: active until this action time; -1: always"},
      {"hitGroupID", &U::hitGroupID, "hit box: the boxes of one group together hit only once"},
      {"isScanner", &U::isScanner, "hit box: only reports targets that enter and leave"},
      {"hurtBoxType", &U::hurtBoxType, "hurt box: Weak makes it a weak point"},
      {"heightType", &U::heightType, "hurt box: its height type"},
      {"hurtRatio", &U::hurtRatio, "hurt box: the damage multiplier", {.min = 0}},
      {"directAngle", &U::directAngle, "weak point: its facing, in degrees from forward"},
      {"rangeAngle", &U::rangeAngle, "weak point: how many degrees off its facing it can be hit from"},
      {"weakBreakageConfig", &U::weakBreakageConfig, "weak point: how it breaks"},
  });
  return list;
}

const engine::Fields& CustomizedColliderSO::fields() {
  // The root of a box file is therefore an object with this key, not a bare list.
  static const engine::Fields list = engine::Fields::of<CustomizedColliderSO>({
      {"customizedColliders", &CustomizedColliderSO::customizedColliders, "the hit boxes or hurt boxes"},
  });
  return list;
}

std::shared_ptr<const CustomizedColliderSO> CustomizedColliderSO::load(engine::Assets& assets,
                                                                       std::string_view templateName,
                                                                       std::string_view boxName) {
  // Bodies and attacks differ only in the box name: "acorn" with the constant body gives
  // SO/CollidersSOs/acorn/hurt_SO.json.
  return assets.load<CustomizedColliderSO>(engine::Assets::builtin,
                                           fmt::format("{}/{}/{}.json", folder, templateName, boxName));
}

const engine::Fields& CollisionConfigSO::fields() {
  // GetCollisionFilter() picks one of these two sets by the hit box's heightFilter, and
  // CollidersFilter() looks up the hurt box's height type in it.
  static const engine::Fields list = engine::Fields::of<CollisionConfigSO>({
      {"Grounding", &CollisionConfigSO::Grounding, "the height types that ground attacks can hit"},
      {"Flying", &CollisionConfigSO::Flying, "the height types that flying attacks can hit"},
  });
  return list;
}

}  // namespace game

namespace engine {

std::shared_ptr<const game::CustomizedColliderSO> AssetKind<game::CustomizedColliderSO>::load(
    std::string_view bytes, const AssetSource& from) {
  const auto document = Document::parse(bytes, from.file());
  // Only a document that can't be parsed gives null. Findings about single fields are logged
  // below, and the boxes are returned all the same.
  if (!document) return nullptr;
  auto boxes = std::make_shared<game::CustomizedColliderSO>();
  Findings findings(from.file());
  game::CustomizedColliderSO::fields().read(boxes.get(), document->root(), findings);
  findings.logAll();
  return boxes;
}

}  // namespace engine
