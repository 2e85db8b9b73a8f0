// The authored definition of a collider: a rectangle or an arc on the ground, attached to a bone, for an owner
// that faces right. The "builtin" bundle holds lists of them: SO/CollidersSOs/acorn/hurt_SO.json has the hurt
// boxes of "acorn", and next to it is one file of hit boxes per attack, named in the action's row. The lists are
// immutable. Code that uses a unit must keep its list alive.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/asset_kind.h"
#include "entities/entity_types.h"
#include "entities/navigation/map_config.h"

namespace engine {
class Assets;
}

namespace game {

enum class CollisionLayer { HitLayer = 0, HurtLayer = 1 };  // hit boxes attack, hurt boxes take hits
enum class HeightFilter { Grounding = 0, Flying = 1 };
enum class CampFilter { Opposite = 0, Ally = 1, Both = 2, PlayerOnly = 3 };
enum class ColliderShape { Rect = 0, Arc = 1 };

// The effects that run when a weak point has broken a given number of times.
struct BreakedSkillConfig {
  static const engine::Fields& fields();
  int breakageCount = 0;
  std::vector<int> effectIds{};
};

struct WeakBreakageConfig {
  static const engine::Fields& fields();
  int maxBreakageCount = 1;     // it is destroyed after this many breaks
  float singleBreakHpRate = 0;  // the damage that causes one break, as a fraction of the owner's max HP
  float rebootCountDown = -1;   // milliseconds until it recovers; -1 means never
  std::string replaceSO{};      // the rig's replacement display, shown when it is destroyed
  std::vector<BreakedSkillConfig> breakedSkillConfigList{};

  // Returns the entry for this number of breaks, otherwise the last entry, or null if there are none.
  const BreakedSkillConfig* GetBreakedSkillConfig(int breakedCount) const;
};

struct BaseColliderUnit {
  static const engine::Fields& fields();

  // --- shape ---
  ColliderShape shape = ColliderShape::Rect;
  engine::Vec3 rectSize{0, 0, 0};    // length (forward), width, and a rotation that only hit boxes use
  engine::Vec3 circleSize{0, 0, 0};  // radius, angle (360 or more is a full circle) and start angle
  std::string anchorBoneName = "root";
  engine::Vec2 anchorOffset{0, 0};        // forward and up the screen; rotates with the owner
  engine::Vec2 anchorStableOffset{0, 0};  // mirrored when the owner faces left, but never rotated with it

  // --- hit boxes only ---
  game::HeightFilter heightFilter = game::HeightFilter::Grounding;
  game::CampFilter campFilter = game::CampFilter::Opposite;
  float startTimeMS = -1;  // in action time; -1 means always active
  float endTimeMS = -1;
  int hitGroupID = 0;      // of one owner's hit boxes in the same group, only the first one hits
  bool isScanner = false;  // reports targets that enter and leave instead of hitting them

  // --- hurt boxes only ---
  game::HurtBoxType hurtBoxType = game::HurtBoxType::Normal;
  game::HeightType heightType = game::HeightType::Normal;
  float hurtRatio = 1;    // damage multiplier
  float directAngle = 0;  // the direction in which a weak point faces
  float rangeAngle = 0;   // how many degrees off that direction an attack may come from
  game::WeakBreakageConfig weakBreakageConfig{};
};

struct CustomizedColliderSO {
  static constexpr std::string_view folder = "SO/CollidersSOs";
  static constexpr std::string_view body = "hurt_SO";
  static const engine::Fields& fields();
  std::vector<BaseColliderUnit> customizedColliders;

  // Returns null if there is no such file.
  static std::shared_ptr<const CustomizedColliderSO> load(engine::Assets& assets, std::string_view templateName,
                                                          std::string_view boxName);
};

// Defines which heights a hit box can reach. The file is read once, when the game starts.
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
