// A component that logs each of its lifecycle callbacks ("door shown"). `react` runs inside each callback.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/scene.h"

namespace engine {

using CallLog = std::vector<std::string>;

class LifecycleSpy : public Component {
 public:
  using Reaction = std::function<void(LifecycleSpy&, std::string_view callback)>;

  explicit LifecycleSpy(CallLog& callLog, Reaction react = {}) : callLog_(callLog), react_(std::move(react)) {}

  void created() override { note("created"); }
  void shown() override { note("shown"); }
  void firstFrame() override { note("firstFrame"); }
  void frame() override { note("frame"); }
  void animate() override { note("animate"); }
  void lateFrame() override { note("lateFrame"); }
  void hidden() override { note("hidden"); }
  void destroyed() override { note("destroyed"); }

 private:
  void note(std::string_view callback) {
    callLog_.push_back(object().name() + " " + std::string(callback));
    if (react_) react_(*this, callback);
  }
  CallLog& callLog_;
  Reaction react_;
};

inline void runFrame(Scene& scene, float time = 1.0f / 60) {
  scene.frame(time);
  scene.animate();
  scene.lateFrame();
  scene.free();
}

}  // namespace engine
