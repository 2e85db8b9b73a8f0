// One running effect: its scene object and its parts. Nodes are pooled and reused for the same effect, so never
// keep a pointer to one across frames. Keep the id and ask the EffectManager each time.
#pragma once

#include <vector>

#include "engine/particles/particle_system.h"
#include "engine/particles/trail.h"
#include "engine/scene/ref.h"

namespace engine {
class Object;
}

namespace game {

class EffectBatcher;
struct EffectInfo;
struct EffectPart;

class EffectNode {
 public:
  EffectNode(const EffectInfo& info, engine::Scene& scene);
  ~EffectNode();
  EffectNode(const EffectNode&) = delete;
  EffectNode& operator=(const EffectNode&) = delete;

  int id() const { return id_; }
  const EffectInfo& info() const { return info_; }

  // Returns null if the object was destroyed, perhaps with its parent; the effect then ends in the next frame. The
  // effect's children are child objects with the same names.
  engine::Object* effectObj() const { return parts_.front().object.get(); }

  // Relative to the parent.
  void setPos(engine::Vec3 pos);
  void setScale(engine::Vec3 scale);
  void setRotation(engine::Quat rotation);

  void SetLifeTimeS(float lifeTimeS) { lifeTimeS_ = lifeTimeS; }  // counted from its start; see EffectInfo
  void Show(bool isActive) { isVisible_ = isActive; }             // a hidden effect goes on unseen
  bool isVisible() const { return isVisible_; }

  // Scales how fast the effect ages and moves, on top of the game's time scale.
  void SetSpeed(float speed) { speed_ = speed; }
  float speed() const { return speed_; }

  // To end an effect gradually, stop it and remove it once all its fading particles are dead. For an effect that
  // can neither fade nor hide, IsAllParticleDeath() returns true and logs an error.
  void StopParticleEmitting();
  bool IsAllParticleDeath() const;
  bool IsExistDissipationOrHideComp() const;

  std::size_t liveParticles() const;
  bool hasAreaAt(engine::Vec3 point, bool isHazard) const;

 private:
  friend class EffectManager;

  struct Part {
    const EffectPart& info;
    engine::ObjectRef object;
    std::vector<engine::ParticleSystem> particles;
    std::vector<engine::Trail> trails;
    float age = 0;         // seconds since it was shown
    bool isShown = false;  // as last checked; an activated part starts in the next present()

    bool isOver() const;
    void notice(std::uint64_t seed);  // restarts the part if its object has become active
    void advance(float seconds);
    void draw(EffectBatcher& batcher) const;
  };

  std::uint64_t seedOf(const Part& part) const;
  void play(int id, float lifeTimeS, engine::Object* parent);
  void age(float seconds) { age_ += seconds * speed_; }
  bool isFinished() const;
  void present(float seconds);
  void draw(EffectBatcher& batcher) const;

  const EffectInfo& info_;
  std::vector<Part> parts_;  // the effect's root part is first
  int id_ = -1;
  float lifeTimeS_ = -1;
  float age_ = 0;
  float speed_ = 1;
  bool isVisible_ = true;
};

}  // namespace game
