// The presentation side of ActorAction: the visual effects and the sound of its animation row, and its screen
// effects.
#include "actors/actions/actor_action.h"
#include "actors/base_actor.h"
#include "engine/scene/object.h"
#include "framework/game_manager.h"
#include "framework/resources_manager.h"
#include "framework/timer.h"
#include "presentation/audio_manager.h"
#include "presentation/camera/screen_effect.h"
#include "presentation/effects/effect_manager.h"
#include "presentation/effects/effect_node.h"

namespace game {
namespace {

EffectNode* nodeOf(int effect) { return GameManager::Instance().EffectManager->GetEffectNode(effect); }

// Reads one of the lists that run parallel to the effect names. Content may leave those lists short.
template <class T>
T entryOf(const std::vector<T>& list, std::size_t index) {
  return index < list.size() ? list[index] : T{};
}

}  // namespace

void ActorAction::UpdateBaseVfx() {
  if (!IsInActing()) return;
  for (std::size_t i = 0; i < animation_.baseEffectSOName.size(); ++i) {
    const auto due = static_cast<float>(entryOf(animation_.baseEffectDelay, i));
    if (due > state_.vfxPlayedMS && due <= state_.timeMS) playBaseVfx(i);
  }
  state_.vfxPlayedMS = state_.timeMS;

  for (const BaseVfx& played : state_.baseVfxs)
    if (entryOf(animation_.baseEffectIsFollowLogicDirect, played.index)) follow(played.id);

  if (!state_.isPlaySFX && static_cast<float>(animation_.baseSFXDelay) <= state_.timeMS * state_.speed) {
    state_.isPlaySFX = true;
    AudioManager::Instance().PlaySound(animation_.baseSFXPath);
  }
}

void ActorAction::playBaseVfx(std::size_t index) {
  EffectPlace place = subject_.onBody();
  if (animation_.baseEffectResVfxCoordSystem == ResVfxCoordSystem::World) {
    place = placeInWorld();
  } else if (const std::string& part = entryOf(animation_.baseEffectParents, index); !part.empty()) {
    const engine::Object* body = subject_.ActorController.objects().BodyGO.get();
    if (engine::Object* found = body ? body->child(part) : nullptr) place.parent = found;
  }
  const int id = subject_.PlayEffect(animation_.baseEffectSOName[index], place);
  if (id == -1) return;
  state_.baseVfxs.push_back({id, index});
  if (EffectNode* node = nodeOf(id)) node->SetSpeed(state_.speed);
}

// Places an effect at the actor, along the attack direction; or over the hit box and scaled to it.
EffectPlace ActorAction::placeInWorld() const {
  EffectPlace place{.addedPos = subject_.position(),
                    .rotation = engine::rotationTowards(subject_.facing.GetActorHitDirect())};
  const CustomizedColliderSO* boxes = subject_.ActorColliderHub.boxesOf(action_.id);
  if (!boxes || boxes->customizedColliders.empty()) return place;
  const BaseColliderUnit& unit = boxes->customizedColliders.front();
  const ColliderStruct box =
      subject_.ActorColliderHub.UpdateColliderStructByColliderUnit(unit, CollisionLayer::HitLayer);
  if (animation_.baseEffectPosType == ResBaseEffectPosType::HitBox)
    return {.addedPos = {box.center.x, subject_.position().y, box.center.y},
            .scale = engine::Vec3(box.RealSize.x),
            .rotation = engine::identityRotation};
  if (unit.shape == ColliderShape::Rect) place.rotation = engine::rotationFromEuler({0, box.RotateAngle, 0});
  return place;
}

void ActorAction::follow(int effect) const {
  const EffectNode* node = nodeOf(effect);
  engine::Object* object = node ? node->effectObj() : nullptr;
  if (!object) return;
  object->transform.setWorldPosition(subject_.position());
  object->transform.setWorldRotation(engine::rotationTowards(subject_.facing.GetActorHitDirect()));
}

// The effects either end with the action or keep playing until ActionManager::ClearCurAction().
void ActorAction::RemoveBaseVFX() {
  for (const BaseVfx& played : state_.baseVfxs) {
    if (animation_.isVFXLifeSameAction) {
      subject_.RemoveEffect(played.id);
    } else if (EffectNode* node = nodeOf(played.id)) {
      node->SetSpeed(1);
      subject_.ActionManager.AddCachePreActionsVfxID(played.id);
    }
  }
  state_.baseVfxs.clear();
}

void ActorAction::OnScreenEffects(int screenEffectID) {
  if (screenEffectID == -1) return;
  const ResScreenEffect* row = ResourcesManager::Instance().GetResScreenEffect(screenEffectID);
  if (!row) return;
  const float stayTime = (action_.preStateTimeMS + action_.useStateTimeMS) / 1000;
  if (row->delayExcuteTime == 0) return ScreenEffect::Event(screenEffectID, ScreenEffect::GetScreenExt(stayTime));
  state_.screenStructs.push_back(
      {screenEffectID, stayTime, std::min(row->delayExcuteTime, action_.allStateRealTimeMS / 1000)});
}

void ActorAction::UpdateScreenEffects() {
  for (ScreenStruct& waiting : state_.screenStructs) {
    waiting.DelayTime -= Timer::Instance().DeltaTime();
    if (waiting.DelayTime <= 0)
      ScreenEffect::Event(waiting.ScreenID, ScreenEffect::GetScreenExt(waiting.StayTime));
  }
  std::erase_if(state_.screenStructs, [](const ScreenStruct& waiting) { return waiting.DelayTime <= 0; });
}

}  // namespace game
