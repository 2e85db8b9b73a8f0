// One running effect: its object in the scene, and what lives under it. Nodes are used again for the next play of
// the same effect, so nobody keeps a pointer to one across frames: keep the id and ask the EffectManager each
// time.
#pragma once

#include <vector>

#include "engine/particles/particle_system.h"
#include "engine/scene/object.h"
#include "presentation/effects/effect_info.h"

namespace game {

class EffectBatcher;

class EffectNode {
 public:
  EffectNode(const EffectInfo& info, engine::Scene& scene);
  ~EffectNode();
  EffectNode(const EffectNode&) = delete;
  EffectNode& operator=(const EffectNode&) = delete;

  int id() const { return id_; }
  const EffectInfo& info() const { return info_; }

  // None when it was destroyed, with its parent perhaps; the effect then ends in the next frame. The children of
  // the effect are children of it, by their names.
  engine::Object* effectObj() const { return parts_.front().object.get(); }

  // Relative to the parent.
  void setPos(engine::Vec3 pos);
  void setScale(engine::Vec3 scale);
  void setRotation(engine::Quat rotation);

  // How fast it ages and everything in it moves, on top of the speed of the game.
  void SetSpeed(float speed) { speed_ = speed; }

  // For an end that isn't abrupt: stop it, and remove it once all its fading particles are dead. For an effect
  // that can neither fade nor hide this answers that they are, and the log says so.
  void StopParticleEmitting();
  bool IsAllParticleDeath() const;
  bool IsExistDissipationOrHideComp() const;

  std::size_t liveParticles() const;

 private:
  friend class EffectManager;

  struct Part {
    const EffectPart& info;
    engine::ObjectRef object;
    std::vector<engine::ParticleSystem> particles;
    std::vector<engine::Trail> trails;
    float age = 0;         // since it was shown
    bool isShown = false;  // as far as was noticed: what is switched on begins in the next present()

    bool isOver() const;
    void notice(std::uint64_t seed);  // begins anew when it has been switched on
    void advance(float seconds);
    void draw(EffectBatcher& painter) const;
  };

  std::uint64_t seedOf(const Part& part) const;
  void play(int id, float lifeTimeS, engine::Object* parent);
  void age(float seconds) { age_ += seconds * speed_; }
  bool isFinished() const;
  void present(float seconds);
  void draw(EffectBatcher& painter) const;

  const EffectInfo& info_;
  std::vector<Part> parts_;  // that of the effect itself first
  int id_ = -1;
  float lifeTimeS_ = -1;
  float age_ = 0;
  float speed_ = 1;
};

}  // namespace game
