// A loaded level with its environment and the hero in it. The StageManager creates one for each level, and clears
// it before the next.
#pragma once

namespace game {

struct LevelDef;

class BaseStage {
 public:
  void LoadStage(const LevelDef& level);
  void Update();
  void Clear();     // before the next level; the hero stays
  void ClearAll();  // when the run is left

 private:
  void initPlayer();
  void clearWorld(bool keepsHero);
};

}  // namespace game
