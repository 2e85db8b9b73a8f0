#include "presentation/camera/camera_records.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "framework/builtin_record.h"

namespace game {
namespace {

constexpr engine::FieldRule keyRule{.required = true};
constexpr engine::FieldRule notNegative{.min = 0};
constexpr engine::FieldRule angle{.min = -360, .max = 360};

template <class Row>
struct CameraList {
  static constexpr std::string_view path = Row::path;
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<CameraList>({{"list", &CameraList::list, "its rows"}});
    return list;
  }
  std::vector<Row> list;
};

}  // namespace

template <class Row>
CameraTable<Row> readCameraTable(engine::Assets& assets, std::string_view label) {
  std::vector<Row> rows = readBuiltin<CameraList<Row>>(assets).list;
  std::vector<int> ids;
  ids.reserve(rows.size());
  for (const Row& row : rows) ids.push_back(row.id);
  std::ranges::sort(ids);
  if (std::ranges::adjacent_find(ids) != ids.end()) engine::logError("{}so内有重复id", label);
  return CameraTable<Row>(std::move(rows));
}
template CameraTable<CameraQuake> readCameraTable(engine::Assets&, std::string_view);
template CameraTable<CameraShake> readCameraTable(engine::Assets&, std::string_view);
template CameraTable<CameraZoom> readCameraTable(engine::Assets&, std::string_view);
template CameraTable<CameraLook> readCameraTable(engine::Assets&, std::string_view);

const engine::Fields& CameraQuake::fields() {
  using R = CameraQuake;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", keyRule},
      {"name", &R::name, "a label for authors"},
      {"decayCurve", &R::decayCurve, "the strength over its duration"},
      {"noiseSO", &R::noiseSO, "the noise layers that are summed"},
      {"time", &R::time, "seconds; a lower priority is ignored until then", notNegative},
      {"frequency", &R::frequency, "multiplies the frequencies of the noise", {.min = 0, .max = 100}},
      {"range", &R::range, "multiplies the amplitudes of the noise"},
      {"index", &R::index, "priority; a higher one replaces a running quake"},
  });
  return list;
}

const engine::Fields& CameraShake::fields() {
  using R = CameraShake;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", keyRule},
      {"name", &R::name, "a label for authors"},
      {"maxRoll", &R::maxRoll, "degrees of the widest swing", angle},
      {"decayCurve", &R::decayCurve, "the amplitude of the swings over its duration; must end at 0"},
      {"changeCurve", &R::changeCurve, "one swing, from -1 to 1"},
      {"time", &R::time, "its duration, in seconds", {.min = 0.01}},
      {"number", &R::number, "the number of swings", {.min = 1}},
      {"index", &R::index, "priority; a higher one replaces a running shake"},
  });
  return list;
}

const engine::Fields& CameraZoom::fields() {
  using R = CameraZoom;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", keyRule},
      {"name", &R::name, "a label for authors"},
      {"offSetZoom", &R::offSetZoom, "added to the distance; negative values zoom in"},
      {"enterCurve", &R::enterCurve, "the fraction of the zoom while entering, from 0 to 1"},
      {"enterTime", &R::enterTime, "seconds to enter", notNegative},
      {"exitCurve", &R::exitCurve, "the fraction of the zoom while exiting, from 1 to 0"},
      {"exitTime", &R::exitTime, "seconds to exit", notNegative},
      {"index", &R::index, "priority; an equal or higher one replaces the running zoom of its group"},
      {"group", &R::group, "one zoom runs per group; groups add up"},
  });
  return list;
}

const engine::Fields& CameraLook::fields() {
  using R = CameraLook;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", keyRule},
      {"name", &R::name, "a label for authors"},
      {"offsetRotation", &R::offsetRotation, "added to the pitch; this also affects aiming", angle},
      {"offsetZoom", &R::offsetZoom, "added to the distance"},
      {"enterTime", &R::enterTime, "seconds to enter", notNegative},
      {"exitTime", &R::exitTime, "seconds to exit", notNegative},
      {"rotationEnterCurve", &R::rotationEnterCurve, "the fraction of the pitch while entering, from 0 to 1"},
      {"rotationExitCurve", &R::rotationExitCurve, "the fraction of the pitch while exiting, from 1 to 0"},
      {"zoomEnterCurve", &R::zoomEnterCurve, "the fraction of the zoom while entering, from 0 to 1"},
      {"zoomExitCurve", &R::zoomExitCurve, "the fraction of the zoom while exiting, from 1 to 0"},
      {"index", &R::index, "for the author's own numbering"},
      {"moveSpeed", &R::moveSpeed, "towards the target, in world units per second", {.min = 0.01}},
      {"delayTime", &R::delayTime, "seconds between the arrival and the look's callback", notNegative},
  });
  return list;
}

const engine::Fields& CameraOffsetSO::fields() {
  using R = CameraOffsetSO;
  static const engine::Fields list = engine::Fields::of<R>({
      {"XOffset", &R::XOffset, "how far the view's centre is in front of the hero"},
      {"YOffset", &R::YOffset, "how far the view's centre is above the hero"},
      {"deviationCurve", &R::deviationCurve, "progress of the move to the other side, from 0 to 1"},
      {"time", &R::time, "seconds that the move takes", notNegative},
  });
  return list;
}

}  // namespace game
