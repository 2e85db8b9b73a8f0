// Small probes: a trigger and its area, a cube that keys move, and the kind of an image.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/data/fields_fwd.h"
#include "tools/host/overlay_view.h"

namespace engine {
struct Operation;
}

namespace game {

// Creates triggers in the current room, and draws all trigger areas.
class TestForGameTrigger final : public OverlayView {
 public:
  std::vector<std::string> triggerSOs;
  std::string areaSO;

  void CreateArea();
  void CloseArea();
  void onTest(const std::vector<std::string>& datas);

  void firstFrame() override;
  static const engine::Fields& fields();
  static std::span<const engine::Operation> operations();

 private:
  void draw(engine::Gizmos& gizmos) override;
  void testWith(std::string_view text) { onTest({std::string(text)}); }
};

class TestForCubeMove final : public engine::Component {
 public:
  float speed = 1;  // units per frame
  std::string btn_move = "L", btn_replay = "O", btn_stop = "P";
  bool isMove = false;
  void firstFrame() override;  // names the keys that don't exist
  void frame() override;
  static const engine::Fields& fields();
};

// Logs whether the image of its object is a BaseImage.
class TestCode final : public engine::Component {
 public:
  void firstFrame() override;
};

struct TestSO {
  std::optional<int> ID;
};

struct structTest {
  explicit structTest(int a) : B(a) {}
  int A = 0, B;
};

}  // namespace game
