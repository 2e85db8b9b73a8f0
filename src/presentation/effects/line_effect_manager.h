// Plays beams and chains between two positions, by name. Like point effects, they also age in a headless run,
// because gameplay waits for them to end. The caller moves the ends and may remove a line early. Owned by the
// running game: the Game state calls Update() before the actors, present() is called at the end of the frame, and
// Reset() when a stage is cleared.
//
//   line_ = lines.PlayEffect("Fx_character_lighting_linefx_2001");
//   lines.SetSourcePos(line_, source), lines.SetTargetPos(line_, target);
//   line_ = lines.RemoveEffect(line_);   // -1
//
// Ids are never reused. Calls with an id that isn't running, including -1, do nothing.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/callbacks.h"
#include "presentation/effects/effect_batcher.h"
#include "presentation/effects/line_effect_info.h"
#include "presentation/effects/line_effect_node.h"

namespace engine {
class Assets;
}

namespace game {

class LineEffectManager {
 public:
  explicit LineEffectManager(engine::Assets& assets) : assets_(assets), batcher_(assets) {}

  void Init();
  void Update();
  void present();
  void draw(engine::RenderQueue& queue);
  void Reset();

  // These return -1 for an unknown name. A line keeps what its effect defines unless it is given here.
  int PlayEffect(std::string_view name);
  int PlayEffect(std::string_view name, float lifeTimeS);
  int PlayEffect(std::string_view name, const LineShape& shape);
  void PrePlayNode(std::string_view name, int count);  // out of sight; after a second the lines wait in the pool
  void SetSourcePos(int id, engine::Vec3 pos);
  void SetTargetPos(int id, engine::Vec3 pos);
  void SetWidth(int id, float width);
  void SetSourceOffset(int id, engine::Vec3 offset);
  void SetTargetOffset(int id, engine::Vec3 offset);
  void SetSpeed(int id, float speed);
  void SetUnscaled(int id);  // moves on while game time is stopped
  bool IsActive(int id) const { return find(id) != nullptr; }
  int RemoveEffect(int id);  // returns -1, for the caller to store

 private:
  using Node = std::unique_ptr<LineEffectNode>;
  const LineEffectSO* infoOf(std::string_view name) const;  // logs an unknown name
  int play(const LineEffectSO& info, const LineShape& shape);
  LineEffectNode* find(int id) const;
  template <class Ends>
  void endWhere(Ends ends);

  engine::Assets& assets_;
  EffectBatcher batcher_;
  std::map<std::string, LineEffectSO, std::less<>> infos_;
  std::vector<Node> running_;
  std::vector<Node> idle_;  // the pool; a node is reused for the same effect
  engine::Registration timeScaleChanged_;
  int nextId_ = 5;  // 0 to 4 are never used, so an unset id matches no effect
};

}  // namespace game
