// The chapter card that is shown while a run loads: the chapter's number, its name and a piece of the story. It
// stays for at least two seconds of frame time, and until the run has started.
#pragma once

#include <functional>

#include "engine/core/callbacks.h"
#include "engine/scene/component.h"
#include "engine/scene/ref.h"

namespace engine {
class Label;
}

namespace game {

class GameSceneLoadPanel final : public engine::Component {
 public:
  engine::Ref<engine::Label> chapterNum;
  engine::Ref<engine::Label> chapterName;
  engine::Ref<engine::Label> storyText;

  // The data that the panel gets from higher layers.
  struct Run {
    int stage = 0;               // the chapter that is loading
    int maxStage = 0;            // the highest unlocked chapter
    bool isStoryReaded = false;  // this chapter's story has been shown before
  };
  struct Hooks {
    std::function<Run()> run;
    std::function<void(int stage)> ReadStory;  // called when the chapter's story is shown
  };
  Hooks hooks;

  void created() override;
  void frame() override;
  void hidden() override;
  static const engine::Fields& fields();

 private:
  void Init();
  void showStory(const Run& run);

  static constexpr float waitTime = 2;
  float nowTime_ = 0;
  bool gameStart_ = false;
  engine::Registration started_;
};

}  // namespace game
