// Plays beams and chains between two places, by their names. Like point effects they age in a run without a window
// too, and rules wait for their end. The caller moves the ends and may remove a line before its time. Belongs to
// the running game: the Game state updates it before the actors, the frame's end calls present(), a cleared stage
// Reset().
//
//   line_ = lines.PlayEffect("Fx_character_lighting_linefx_2001");
//   lines.SetSourcePos(line_, hand), lines.SetTargetPos(line_, prey);
//   line_ = lines.RemoveEffect(line_);   // -1
//
// Ids never repeat. One that doesn't run, -1 too, is not active and nothing happens to it.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/callbacks.h"
#include "presentation/effects/effect_batcher.h"
#include "presentation/effects/line_effect_node.h"

namespace game {

class LineEffectManager {
 public:
  explicit LineEffectManager(engine::Assets& assets) : assets_(assets), painter_(assets) {}

  void Init();
  void Update();
  void present();
  void draw(engine::RenderQueue& picture);
  void Reset();

  int PlayEffect(std::string_view name);  // -1: there is none of this name
  void SetSourcePos(int id, engine::Vec3 pos);
  void SetTargetPos(int id, engine::Vec3 pos);
  void SetSpeed(int id, float speed);
  bool IsActive(int id) const { return find(id) != nullptr; }
  int RemoveEffect(int id);  // -1, for the caller to keep

 private:
  using Node = std::unique_ptr<LineEffectNode>;
  LineEffectNode* find(int id) const;
  template <class Ends>
  void endWhere(Ends ends);

  engine::Assets& assets_;
  EffectBatcher painter_;
  std::map<std::string, LineEffectSO, std::less<>> infos_;
  std::vector<Node> running_;
  std::vector<Node> idle_;  // for the next play of the same effect
  engine::Registration timeScaleChanged_;
  int nextId_ = 5;  // 0 to 4 are never given: an id that nobody has set meets no effect
};

}  // namespace game
