// A box as its author writes it: a rectangle or an arc on the ground, hung on a bone, for somebody who looks to
// the right. Files of the bundle "builtin" hold lists of them: SO/CollidersSOs/acorn/hurt_SO.json the body of
// "acorn", and beside it one file for each of his blows, which the action's row names. They never change; who uses
// a unit keeps its list alive.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/data/fields.h"
#include "entities/entity_types.h"
#include "entities/navigation/map_config.h"

namespace game {

enum class CollisionLayer { HitLayer = 0, HurtLayer = 1 };  // what strikes, and what is struck
enum class HeightFilter { Grounding = 0, Flying = 1 };
enum class CampFilter { Opposite = 0, Ally = 1, Both = 2, PlayerOnly = 3 };
enum class ColliderShape { Rect = 0, Arc = 1 };

// What happens once a weak point has broken so many times.
struct BreakedSkillConfig {
  static const engine::Fields& fields();
  int breakageCount = 0;
  std::vector<int> effectIds{};
};

struct WeakBreakageConfig {
  static const engine::Fields& fields();
  int maxBreakageCount = 1;     // then it is gone
  float singleBreakHpRate = 0;  // the share of its owner's HP that one break costs
  float rebootCountDown = -1;   // milliseconds until it is back; -1: never
  std::string replaceSO{};      // the piece of the puppet that changes when it is gone
  std::vector<BreakedSkillConfig> breakedSkillConfigList{};

  // The entry for so many breaks, else the last one; none without entries.
  const BreakedSkillConfig* GetBreakedSkillConfig(int breakedCount) const;
};

struct BaseColliderUnit {
  static const engine::Fields& fields();

  // --- shape ---
  ColliderShape shape = ColliderShape::Rect;
  engine::Vec3 rectSize{0, 0, 0};    // length ahead, width across, and a turn for what strikes
  engine::Vec3 circleSize{0, 0, 0};  // radius, angle (360 or more: all round), and where that begins
  std::string anchorBoneName = "root";
  engine::Vec2 anchorOffset{0, 0};        // ahead and up the screen; turns with its owner
  engine::Vec2 anchorStableOffset{0, 0};  // the same for everybody, wherever he looks

  // --- of what strikes ---
  game::HeightFilter heightFilter = game::HeightFilter::Grounding;
  game::CampFilter campFilter = game::CampFilter::Opposite;
  float startTimeMS = -1;  // on the action's clock; -1: it is there all the time
  float endTimeMS = -1;
  int hitGroupID = 0;      // of one owner's boxes in one group only the first strikes
  bool isScanner = false;  // tells who comes and goes, and strikes nobody

  // --- of what is struck ---
  game::HurtBoxType hurtBoxType = game::HurtBoxType::Normal;
  game::HeightType heightType = game::HeightType::Normal;
  float hurtRatio = 1;    // times the damage
  float directAngle = 0;  // where a weak point looks,
  float rangeAngle = 0;   // and how far beside that a blow may come from
  game::WeakBreakageConfig weakBreakageConfig{};
};

struct CustomizedColliderSO {
  static constexpr std::string_view folder = "SO/CollidersSOs";
  static constexpr std::string_view body = "hurt_SO";
  static const engine::Fields& fields();
  std::vector<BaseColliderUnit> customizedColliders;

  // None when there is no such file.
  static std::shared_ptr<const CustomizedColliderSO> load(engine::Assets& assets, std::string_view templateName,
                                                          std::string_view boxName);
};

// How high blows reach. One file, read when the game starts.
struct CollisionConfigSO {
  static constexpr std::string_view path = "SO/CollisionMapSOs/CollisionConfigSO.json";
  static const engine::Fields& fields();
  HeightTypes Grounding{HeightType::Normal};
  HeightTypes Flying{HeightType::Normal};

  HeightTypes GetCollisionFilter(HeightFilter filter) const {
    return filter == HeightFilter::Flying ? Flying : Grounding;
  }
};

}  // namespace game

template <>
struct engine::EnumNames<game::HeightFilter> {
  static constexpr std::string_view names[] = {"Grounding", "Flying"};
};
template <>
struct engine::EnumNames<game::CampFilter> {
  static constexpr std::string_view names[] = {"Opposite", "Ally", "Both", "PlayerOnly"};
};
template <>
struct engine::EnumNames<game::ColliderShape> {
  static constexpr std::string_view names[] = {"Rect", "Arc"};
};
template <>
struct engine::EnumNames<game::HurtBoxType> {
  static constexpr std::string_view names[] = {"Normal", "Weak", "Repeat"};
};
template <>
struct engine::AssetKind<game::CustomizedColliderSO> {
  static std::shared_ptr<const game::CustomizedColliderSO> load(std::string_view bytes, const AssetSource& from);
};
