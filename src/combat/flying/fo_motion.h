// A flying object's motion: how it moves, and when its flight ends. This base class flies straight until the
// lifetime or the limit of hits is reached. To add a motion, derive from it and add a case to CreateNewComp().
// Owned by the object and reused for all its flights.
#pragma once

#include <memory>

namespace game {

class ActorManager;
class BaseActor;
class FlyingObject;

class FoBaseFuncComp {
 public:
  static std::unique_ptr<FoBaseFuncComp> CreateNewComp(FlyingObject& subject);  // by the row's funcType

  explicit FoBaseFuncComp(FlyingObject& subject) : subjectFO(subject) {}
  virtual ~FoBaseFuncComp() = default;
  FoBaseFuncComp(const FoBaseFuncComp&) = delete;
  FoBaseFuncComp& operator=(const FoBaseFuncComp&) = delete;

  virtual void Init() {}    // Called at launch; the target may still be set afterwards.
  virtual void Update() {}  // Called every frame, before the hit box is updated.
  virtual bool IsFinishRunningTask() const;
  virtual void OnCollidedWithActor(BaseActor& /*hitActor*/) {}  // Called after the hit's effects have run.
  virtual void OnTriggeredEnd() {}                              // Called when the contact or the flight ends.

 protected:
  static ActorManager& actors();

  FlyingObject& subjectFO;
};

}  // namespace game
