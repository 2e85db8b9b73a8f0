// Plays the point effects of the game by their names: hit sparks, dust, warnings, glows. Rules wait for an
// effect's end, so they all age and die in a run without a window too. Belongs to the running game: the Game state
// updates it once a frame before the actors, the frame's end calls present(), and a cleared stage Reset().
//
//   const int id = effects.playEffect("Fx_hit_light", {.pos = place});
//   if (EffectNode* node = effects.GetEffectNode(id)) node->setPos(next);
//
// Ids never repeat; one that has ended is simply not found. Played objects wait in pools for the next play.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/callbacks.h"
#include "presentation/effects/effect_batcher.h"
#include "presentation/effects/effect_node.h"

namespace game {

// Where and how long. What is not said is taken from the effect's own definition.
struct EffectPlace {
  engine::Object* parent = nullptr;  // none: the world
  std::optional<engine::Vec3> pos{};
  engine::Vec3 addedPos{0, 0, 0};
  std::optional<engine::Vec3> scale{};
  engine::Vec3 scaledBy{1, 1, 1};
  std::optional<engine::Quat> rotation{};
  engine::Vec3 addedEuler{0, 0, 0};  // degrees, axis by axis
  float lifeTimeS = -1;
};

class EffectManager {
 public:
  EffectManager(engine::Scene& scene, engine::Assets& assets) : scene_(scene), assets_(assets), painter_(assets) {}
  ~EffectManager();

  void Init();
  void Update();   // ages the effects and ends those whose time is over
  void present();  // moves what they consist of, when all has moved that they hang on
  void draw(engine::RenderQueue& picture);
  void Reset();  // ends all

  int playEffect(std::string_view name, const EffectPlace& place = {});  // -1: there is none of this name
  void playEffects(std::span<const std::string> names, const EffectPlace& place,
                   std::vector<int>& ids);  // adds them

  EffectNode* GetEffectNode(int id);  // none when it has ended; good until the next frame
  const EffectInfo* GetEffectInfo(std::string_view name) const;
  void removeEffect(int id);

  // The same of an EffectNode; one that has ended is dead.
  void StopParticleEmitting(int id);
  bool IsAllParticleDeath(int id);
  bool IsExistDissipationComp(int id);

  std::size_t liveParticles() const;  // of all that run

 private:
  using Node = std::unique_ptr<EffectNode>;

  std::vector<Node>::iterator find(int id);
  Node makeNode(const EffectInfo& info);
  static Node take(std::vector<Node>& from, std::vector<Node>::iterator at);
  void recycle(Node node);
  void OnTimeScaleChange();

  engine::Scene& scene_;
  engine::Assets& assets_;
  EffectBatcher painter_;
  engine::ObjectRef root_;         // "VFX"
  engine::ObjectRef objPoolRoot_;  // hidden, with all that wait
  std::map<std::string, EffectInfo, std::less<>> infos_;
  std::vector<Node> running_;  // by id, as they were played
  std::vector<Node> idle_;     // for the next play of the same effect
  engine::Registration timeScaleChanged_;
  int nextId_ = 5;  // 0 to 4 are never given: an id that nobody has set meets no effect
};

}  // namespace game
