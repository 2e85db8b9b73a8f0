/*
 * Picks the motion class for a row's funcType and supplies the defaults that the motions share. A
 * motion that doesn't override IsFinishRunningTask() ends at the time limit or the hit limit,
 * whichever comes first.
 */
#include "combat/flying/fo_motion.h"

#include "combat/flying/flying_object.h"
#include "combat/flying/fo_catapult_comp.h"
#include "combat/flying/fo_parabola_comp.h"
#include "combat/flying/fo_trace_comp.h"
#include "framework/game_manager.h"
#include "framework/tables/rows/objects/object_tables.h"

namespace game {

std::unique_ptr<FoBaseFuncComp> FoBaseFuncComp::CreateNewComp(FlyingObject& subject) {
  switch (subject.data.res.funcType) {
    case ResBulletFuncType::Catapult:
      return std::make_unique<FoCatapultComp>(subject);
    case ResBulletFuncType::Trace:
      return std::make_unique<FoTraceComp>(subject);
    case ResBulletFuncType::Parabola:
      return std::make_unique<FoParabolaComp>(subject);
    case ResBulletFuncType::Normal:
    case ResBulletFuncType::Rebound:  // flies straight, too
      break;
  }
  // Reached by the cases that break, and also by a funcType value that matches no case.
  return std::make_unique<FoBaseFuncComp>(subject);
}

bool FoBaseFuncComp::IsFinishRunningTask() const { return subjectFO.IsTimeOut() || subjectFO.IsTriggerOut(); }

ActorManager& FoBaseFuncComp::actors() { return *GameManager::Instance().ActorManager; }

}  // namespace game
