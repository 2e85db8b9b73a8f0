#include "framework/tables/rows/objects/flight_params.h"

#include <fmt/format.h>

#include "framework/tables/rows/objects/object_tables.h"

namespace game {
namespace {

std::string lacking(std::string_view column, const std::vector<float>& params, std::size_t count) {
  if (params.size() >= count) return "";
  return fmt::format("{} needs {} or more entries, has {}", column, count, params.size());
}

}  // namespace

std::string faultOfFlight(const ResFlyingObject& row) {
  switch (row.funcType) {
    case ResBulletFuncType::Catapult:
      return lacking("catapultParams", row.catapultParams, 1);
    case ResBulletFuncType::Trace:
      return lacking("traceParams", row.traceParams, 5);
    case ResBulletFuncType::Parabola:
      if (!(row.lifetime > 0)) return "a Parabola lands when its lifetime ends, so lifetime must be above 0";
      return lacking("parabolaParams", row.parabolaParams, 1);
    case ResBulletFuncType::Normal:
    case ResBulletFuncType::Rebound:
      break;
  }
  return "";
}

}  // namespace game
