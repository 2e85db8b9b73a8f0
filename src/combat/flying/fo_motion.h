// How a flying object moves, and when its flight is over. This one flies straight on, until its time is over or it
// has struck often enough; a way of its own is a class that derives from it and a line in CreateNewComp(). Owned
// by the object, for all its flights.
#pragma once

#include <memory>

namespace game {

class ActorManager;
class BaseActor;
class FlyingObject;

class FoBaseFuncComp {
 public:
  static std::unique_ptr<FoBaseFuncComp> CreateNewComp(FlyingObject& subject);  // as its row says

  explicit FoBaseFuncComp(FlyingObject& subject) : subjectFO(subject) {}
  virtual ~FoBaseFuncComp() = default;
  FoBaseFuncComp(const FoBaseFuncComp&) = delete;
  FoBaseFuncComp& operator=(const FoBaseFuncComp&) = delete;

  virtual void Init() {}    // a flight begins; whoever sends it out may still say where to
  virtual void Update() {}  // every frame of it, before its box is placed
  virtual bool IsFinishRunningTask() const;
  virtual void OnCollidedWithActor(BaseActor& /*struck*/) {}  // when all effects of the hit have run
  virtual void OnTriggeredEnd() {}                            // it has left him, or is over

 protected:
  static ActorManager& actors();

  FlyingObject& subjectFO;
};

}  // namespace game
