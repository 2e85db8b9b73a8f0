// Plays the game's point effects by name: hit sparks, dust, warnings, glows. Gameplay waits for some effects to
// end, so they also age and end in a headless run. Owned by the running game: the Game state calls Update() once
// per frame before the actors, present() is called at the end of the frame, and Reset() when a stage is cleared.
//
//   const int id = effects.playEffect("Fx_hit_light", {.pos = position});
//   if (EffectNode* node = effects.GetEffectNode(id)) node->setPos(next);
//
// Ids are never reused, so an effect that has ended is simply not found. Finished effects are pooled.
#pragma once

#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/callbacks.h"
#include "presentation/effects/effect_batcher.h"
#include "presentation/effects/effect_info.h"
#include "presentation/effects/effect_node.h"
#include "presentation/effects/effect_place.h"

namespace engine {
class Assets;
}

namespace game {

class EffectManager {
 public:
  EffectManager(engine::Scene& scene, engine::Assets& assets) : scene_(scene), assets_(assets), batcher_(assets) {}
  ~EffectManager();

  void Init();
  void Update();   // ages the effects and ends those that have expired
  void present();  // advances particles and trails; call after their parents have moved
  void draw(engine::RenderQueue& queue);
  void Reset();  // ends all effects

  int playEffect(std::string_view name, const EffectPlace& place = {});  // returns -1 for an unknown name
  void playEffects(std::span<const std::string> names, const EffectPlace& place,
                   std::vector<int>& ids);  // appends to `ids`
  // Plays copies of an effect out of sight and without its sound. After a second they wait in the pool.
  void PrePlayNode(std::string_view name, int count);

  EffectNode* GetEffectNode(int id);  // null if it has ended; valid until the next frame
  const EffectInfo* GetEffectInfo(std::string_view name) const;
  void removeEffect(int id);

  // These forward to the EffectNode. An effect that has ended counts as dead.
  void setEffectPos(int id, engine::Vec3 pos);
  void setEffectScale(int id, engine::Vec3 scale);
  void setEffectRotation(int id, engine::Quat rotation);
  void SetEffectSpeed(int id, float speed);
  void StopParticleEmitting(int id);
  bool IsAllParticleDeath(int id);
  bool IsExistDissipationComp(int id);

  std::size_t liveParticles() const;  // in all running effects
  // Whether a warning or another floor area lies there, or only one with the stripes of a hazard.
  bool hasAreaAt(engine::Vec3 point, bool isHazard = false) const;

 private:
  using Node = std::unique_ptr<EffectNode>;

  std::vector<Node>::iterator find(int id);
  const EffectInfo* infoOf(std::string_view name) const;  // logs an unknown name
  int play(const EffectInfo& info, const EffectPlace& place);
  Node makeNode(const EffectInfo& info);
  static Node take(std::vector<Node>& from, std::vector<Node>::iterator at);
  void recycle(Node node);
  void OnTimeScaleChange();

  engine::Scene& scene_;
  engine::Assets& assets_;
  EffectBatcher batcher_;
  engine::ObjectRef root_;         // "VFX"
  engine::ObjectRef objPoolRoot_;  // the inactive parent of pooled effects
  std::map<std::string, EffectInfo, std::less<>> infos_;
  std::vector<Node> running_;                          // sorted by id
  std::vector<Node> idle_;                             // the pool; a node is reused for the same effect
  std::unordered_map<const EffectInfo*, int> copies_;  // of each effect, in running_
  engine::Registration timeScaleChanged_;
  int nextId_ = 5;  // 0 to 4 are never used, so an unset id matches no effect
};

}  // namespace game
