// The content records of camera effects. Each kind is a list in its own file, looked up by id and immutable. Times
// are in seconds, angles in degrees and distances in world units. A curve is stretched over the duration that it
// belongs to, whatever its own length.
#pragma once

#include <string>
#include <vector>

#include "engine/world/virtual_camera.h"
#include "framework/tables/table.h"

namespace engine {
class Assets;
}

namespace game {

// Shakes the camera's position, as for a heavy impact.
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
  int index = 0;  // priority: a higher one replaces a running one
};

// Rolls the camera from side to side.
struct CameraShake {
  static constexpr std::string_view path = "SO/CameraSO/CameraShakeSO.json";
  static const engine::Fields& fields();
  int id = 0;
  std::string name;
  float maxRoll = 0;
  engine::Curve decayCurve = engine::Curve::linear(1, 0);  // must end at 0, because the last roll is kept
  engine::Curve changeCurve;                               // one swing
  float time = 0.5f;
  int number = 1;  // of swings
  int index = 0;
};

// Moves the camera closer or farther away for a while.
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
  int group = 0;  // one zoom runs per group; zooms of different groups add up
};

// A close-up: the camera leaves the hero to show something else.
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
  float delayTime = 0;  // between the arrival and the look's callback
};

// How the camera shifts to show more of what is in front of the hero when the hero turns around.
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

// `label` names the table in the error about a duplicate id.
template <class Row>
CameraTable<Row> readCameraTable(engine::Assets& assets, std::string_view label);

}  // namespace game
