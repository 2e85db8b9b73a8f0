// A player who has never seen the game, and has only one finger. He does what the tutorial's cover leaves him to
// do, walks to its marker, and takes cards. While nobody asks him for anything, the hero fights by himself.
#pragma once

#include "engine/core/math.h"
#include "engine/scene/object.h"
#include "ui/panels/panel_type.h"

namespace engine {
class Engine;
}

namespace game {

class Newcomer {
 public:
  explicit Newcomer(engine::Engine& engine) : engine_(engine) {}

  void Update();  // call once per frame

 private:
  void touch();
  void followTutorial();
  void takeCard();
  void tap(engine::Vec2 pixel);
  void tap(PanelType panel, std::string_view part);
  void drag(engine::Vec2 from, engine::Vec2 to, int frames);

  engine::Engine& engine_;
  int frame_ = 0;  // since the finger came down, or since it was lifted
  int lifts_ = 0;  // in that many frames; 0 while the finger is up
  engine::Vec2 from_{0, 0}, to_{0, 0};
};

}  // namespace game
