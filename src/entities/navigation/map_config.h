// The height types of navigation cells, and which of them each kind of movement may enter. Colliders use the same
// height types.
#pragma once

#include <cstdint>
#include <initializer_list>

#include "framework/tables/rows/action_tables.h"
#include "framework/tables/sparse_names.h"

namespace game {

// Edge and Cliff can never be entered. Every type except Normal is also an obstacle for local avoidance.
enum class HeightType : std::uint8_t {
  Normal = 2,
  Land = 4,
  ShortWall = 8,
  HighWall = 16,
  Edge = 32,
  Cliff = 64,
};

// A set of height types. Content writes it as a list of names.
class HeightTypes {
 public:
  constexpr HeightTypes() = default;
  constexpr HeightTypes(std::initializer_list<HeightType> types) {
    for (const HeightType type : types) add(type);
  }
  constexpr void add(HeightType type) { bits_ |= static_cast<unsigned>(type); }
  constexpr bool has(HeightType type) const { return bits_ & static_cast<unsigned>(type); }
  friend bool operator==(const HeightTypes&, const HeightTypes&) = default;

 private:
  unsigned bits_ = 0;
};

// It is read from `path` when the game starts.
struct MapConfigSO {
  static constexpr std::string_view path = "SO/CollisionMapSOs/MapConfigSO.json";
  static const engine::Fields& fields();

  HeightTypes NormalWalkFilter{HeightType::Normal};
  HeightTypes RollFilter{HeightType::Normal};
  HeightTypes FlashFilter{HeightType::Normal};
  HeightTypes FlyFilter{HeightType::Normal};

  HeightTypes GetDisplayFilter(DisplayFilter displayFilter) const;
};

}  // namespace game

template <>
struct engine::EnumNames<game::HeightType> {
  using enum game::HeightType;
  static constexpr auto names = game::sparseNames<Cliff>({{Normal, "Normal"},
                                                          {Land, "Land"},
                                                          {ShortWall, "ShortWall"},
                                                          {HighWall, "HighWall"},
                                                          {Edge, "Edge"},
                                                          {Cliff, "Cliff"}});
};

template <>
struct engine::FieldKind<game::HeightTypes> {
  static const FieldType type;
};
