// What can be done with the camera, as content says it. Each kind is a list in a file of its own, found by id and
// never changed in play. Times are in seconds, angles in degrees, distances in world units. Curves are stretched
// over the time that they belong to, however long they were drawn.
#pragma once

#include <string>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/data/fields.h"
#include "engine/world/virtual_camera.h"
#include "framework/tables/table.h"

namespace game {

// Something heavy hits the ground: the camera trembles.
struct CameraQuake {
  static constexpr std::string_view path = "SO/CameraSO/CameraQuakeSO.json";
  static const engine::Fields& fields();
  int id = 0;
  std::string name;
  engine::Curve decayCurve = engine::Curve::linear(1, 0);
  std::vector<engine::NoiseWave> noiseSO;
  float time = 0;
  float frequency = 1;
  float range = 1;
  int index = 0;  // a higher one takes the place of one that still runs
};

// The picture rolls from side to side.
struct CameraShake {
  static constexpr std::string_view path = "SO/CameraSO/CameraShakeSO.json";
  static const engine::Fields& fields();
  int id = 0;
  std::string name;
  float maxRoll = 0;
  engine::Curve decayCurve = engine::Curve::linear(1, 0);  // must end at 0: the last roll stays
  engine::Curve changeCurve;                               // one swing
  float time = 0.5f;
  int number = 1;  // of swings
  int index = 0;
};

// The camera comes nearer or draws back for a while.
struct CameraZoom {
  static constexpr std::string_view path = "SO/CameraSO/CameraZoomSO.json";
  static const engine::Fields& fields();
  int id = 0;
  std::string name;
  float offSetZoom = 0;
  engine::Curve enterCurve = engine::Curve::linear(0, 1);
  float enterTime = 0;
  engine::Curve exitCurve = engine::Curve::linear(1, 0);
  float exitTime = 0;
  int index = 0;
  int group = 0;  // one zoom at a time in each; those of different groups add up
};

// The camera leaves the player to show something else.
struct CameraLook {
  static constexpr std::string_view path = "SO/CameraSO/CameraLookSO.json";
  static const engine::Fields& fields();
  int id = 0;
  std::string name;
  float offsetRotation = 0;
  float offsetZoom = 0;
  float enterTime = 0;
  float exitTime = 0;
  engine::Curve rotationEnterCurve = engine::Curve::linear(0, 1);
  engine::Curve rotationExitCurve = engine::Curve::linear(1, 0);
  engine::Curve zoomEnterCurve = engine::Curve::linear(0, 1);
  engine::Curve zoomExitCurve = engine::Curve::linear(1, 0);
  int index = 0;
  float moveSpeed = 5;
  float delayTime = 0;  // after it has arrived, before it says so
};

// How the picture makes room for what lies before the player when he turns.
struct CameraOffsetSO {
  static constexpr std::string_view path = "SO/CameraSO/CameraOffsetSO.json";
  static const engine::Fields& fields();
  float XOffset = 0;
  float YOffset = 0;
  engine::Curve deviationCurve = engine::Curve::linear(0, 1);
  float time = 0;
};

template <class Row>
using CameraTable = Table<Row, &Row::id>;

// `label` names the table where an id stands in it twice.
template <class Row>
CameraTable<Row> readCameraTable(engine::Assets& assets, std::string_view label);

}  // namespace game
