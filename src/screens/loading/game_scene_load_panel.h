// The chapter card that is shown while a run loads: the chapter's number, its name and a piece of the story, and
// the hero on the way to the door. It stays for at least two seconds of frame time, and until the run has started.
#pragma once

#include <functional>

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class GameSceneLoadPanel final : public engine::Component {
 public:
  engine::Ref<engine::Image> picture;
  engine::Ref<engine::Label> chapterNum;
  engine::Ref<engine::Label> chapterName;
  engine::Ref<engine::Label> storyText;

  std::function<void(int chapter)> ReadStory;  // called when it shows a chapter's story for the first time

  void created() override;
  void frame() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  void Init();
  void showStory();

  static constexpr float waitTime = 2;
  float nowTime_ = 0;
  bool gameStart_ = false;
  engine::Registration started_;
};

}  // namespace game
