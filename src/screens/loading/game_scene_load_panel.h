// The chapter's card while a run is made ready: its number, its name and a piece of the story. It stays for two
// seconds of frame time at least, and until the run has begun.
#pragma once

#include <functional>

#include "engine/canvas/text/label.h"
#include "engine/core/callbacks.h"
#include "engine/scene/object.h"

namespace game {

class GameSceneLoadPanel final : public engine::Component {
 public:
  engine::Ref<engine::Label> chapterNum;
  engine::Ref<engine::Label> chapterName;
  engine::Ref<engine::Label> storyText;

  // What it asks of the floors above.
  struct Run {
    int stage = 0;               // the chapter that is made ready
    int maxStage = 0;            // the highest one that is open
    bool isStoryReaded = false;  // of this chapter
  };
  struct Hooks {
    std::function<Run()> run;
    std::function<void(int stage)> ReadStory;  // its story was shown
    std::function<void()> over;                // the card is gone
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
