// The visual effects that stay on a flying object or an emitter while it runs, such as a trail. Some fade out when
// they are stopped, and the entity waits for them before it returns to the pool.
#pragma once

#include <span>
#include <string>
#include <vector>

namespace game {

class BaseEntity;

class PermanentEffects {
 public:
  void play(BaseEntity& owner, std::span<const std::string> names);
  void StopParticlesEmitting() const;
  bool isFaded() const;
  void Reset();  // Forgets the effects. The owner removes them.

 private:
  std::vector<int> PernamentVfxIds_;
  bool IsPerVfxsExistDissipationComp_ = false;  // one of the effects fades out when stopped
};

}  // namespace game
