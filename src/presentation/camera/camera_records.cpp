#include "presentation/camera/camera_records.h"

#include "engine/core/log.h"
#include "framework/builtin_record.h"

namespace game {
namespace {

constexpr engine::FieldRule key{.required = true};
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
      {"id", &R::id, "the key", key},
      {"name", &R::name, "for authors"},
      {"decayCurve", &R::decayCurve, "its strength over its time"},
      {"noiseSO", &R::noiseSO, "the waves that make up the movement"},
      {"time", &R::time, "seconds, also until a lesser one may follow", notNegative},
      {"frequency", &R::frequency, "how much faster than the waves say", {.min = 0, .max = 100}},
      {"range", &R::range, "how much wider than the waves say"},
      {"index", &R::index, "a higher one takes the place of one that runs"},
  });
  return list;
}

const engine::Fields& CameraShake::fields() {
  using R = CameraShake;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", key},
      {"name", &R::name, "for authors"},
      {"maxRoll", &R::maxRoll, "degrees of the widest swing", angle},
      {"decayCurve", &R::decayCurve, "how wide the swings are over its time; must end at 0"},
      {"changeCurve", &R::changeCurve, "one swing, from -1 to 1"},
      {"time", &R::time, "seconds", {.min = 0.01}},
      {"number", &R::number, "of swings", {.min = 1}},
      {"index", &R::index, "a higher one takes the place of one that runs"},
  });
  return list;
}

const engine::Fields& CameraZoom::fields() {
  using R = CameraZoom;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", key},
      {"name", &R::name, "for authors"},
      {"offSetZoom", &R::offSetZoom, "added to the distance; below 0 it comes nearer"},
      {"enterCurve", &R::enterCurve, "its share on the way in, from 0 to 1"},
      {"enterTime", &R::enterTime, "seconds of the way in", notNegative},
      {"exitCurve", &R::exitCurve, "its share on the way out, from 1 to 0"},
      {"exitTime", &R::exitTime, "seconds of the way out", notNegative},
      {"index", &R::index, "one that is as high takes the place of one that runs in its group"},
      {"group", &R::group, "one zoom at a time in each; groups add up"},
  });
  return list;
}

const engine::Fields& CameraLook::fields() {
  using R = CameraLook;
  static const engine::Fields list = engine::Fields::of<R>({
      {"id", &R::id, "the key", key},
      {"name", &R::name, "for authors"},
      {"offsetRotation", &R::offsetRotation, "added to the tilt; the game aims by it too", angle},
      {"offsetZoom", &R::offsetZoom, "added to the distance"},
      {"enterTime", &R::enterTime, "seconds of the way in", notNegative},
      {"exitTime", &R::exitTime, "seconds of the way out", notNegative},
      {"rotationEnterCurve", &R::rotationEnterCurve, "the share of the tilt on the way in, from 0 to 1"},
      {"rotationExitCurve", &R::rotationExitCurve, "and on the way out, from 1 to 0"},
      {"zoomEnterCurve", &R::zoomEnterCurve, "the share of the distance on the way in"},
      {"zoomExitCurve", &R::zoomExitCurve, "and on the way out"},
      {"index", &R::index, "for the author's own numbering"},
      {"moveSpeed", &R::moveSpeed, "on the way to its target", {.min = 0.01}},
      {"delayTime", &R::delayTime, "seconds after it has arrived, before the game goes on", notNegative},
  });
  return list;
}

const engine::Fields& CameraOffsetSO::fields() {
  using R = CameraOffsetSO;
  static const engine::Fields list = engine::Fields::of<R>({
      {"XOffset", &R::XOffset, "how far the picture's middle lies before the player"},
      {"YOffset", &R::YOffset, "and above him"},
      {"deviationCurve", &R::deviationCurve, "the way from one side to the other, from 0 to 1"},
      {"time", &R::time, "seconds of that way", notNegative},
  });
  return list;
}

}  // namespace game
