// The advertisements of a platform without an SDK: posters for the Tinker's wares, shown in turn. A poster covers
// the game for five seconds, in which no frame of the game runs. Skipping it pays nothing.
//
// It belongs to the platform, like its LocalAdvertisements, and shows something only while a game runs.
#pragma once

#include "engine/scene/ref.h"
#include "services/advertisement_sdk.h"

namespace engine {
class Engine;
}

namespace game {

class Posters {
 public:
  static constexpr float showTime = 5;  // in seconds
  static constexpr float restTime = 8;  // until the next one is ready

  Posters(engine::Engine& engine, LocalAdvertisements& sdk);
  ~Posters();
  Posters(const Posters&) = delete;
  Posters& operator=(const Posters&) = delete;

  const engine::ObjectRef& shown() const { return poster_; }  // the copy of the template "UI/Poster", if any

 private:
  void open(LocalAdvertisements::Over over);
  bool Update();  // returns whether a poster takes this frame
  void showTimeLeft() const;
  void close(bool isWatched);

  engine::Engine& engine_;
  LocalAdvertisements& sdk_;
  LocalAdvertisements::Over over_;
  engine::ObjectRef layer_, poster_;
  std::size_t turn_ = 0;
  float time_ = 0;  // since the poster was opened
  bool isSkipped_ = false;
  bool isPressHasty_ = false;  // the last press on the skip button was aimed at what lay there before
};

}  // namespace game
