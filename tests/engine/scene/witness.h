// A component that writes down each of its moments: "door shown". `react` may do something in them.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/scene.h"

namespace engine {

using Diary = std::vector<std::string>;

class Witness : public Component {
 public:
  using Reaction = std::function<void(Witness&, std::string_view moment)>;

  // The diary is held by reference, so it must outlive the witness, including its `destroyed`
  // note. Several witnesses can share one diary, which then shows the order of moments across
  // objects.
  explicit Witness(Diary& diary, Reaction react = {}) : diary_(diary), react_(std::move(react)) {}

  void created() override { note("created"); }
  void shown() override { note("shown"); }
  void firstFrame() override { note("firstFrame"); }
  void frame() override { note("frame"); }
  void animate() override { note("animate"); }
  void lateFrame() override { note("lateFrame"); }
  void hidden() override { note("hidden"); }
  void destroyed() override { note("destroyed"); }

 private:
  // The line is written before the reaction runs, so whatever the reaction sets off is noted after
  // the moment that caused it.
  void note(std::string_view moment) {
    diary_.push_back(object().name() + " " + std::string(moment));
    if (react_) react_(*this, moment);
  }
  Diary& diary_;
  Reaction react_;
};

// Takes the steps in a fixed order with `free` last, so objects are still there for `lateFrame`.
inline void wholeFrame(Scene& scene, float time = 1.0f / 60) {
  scene.frame(time);
  scene.animate();
  scene.lateFrame();
  scene.free();
}

}  // namespace engine
