#include "presentation/camera/screen_effect.h"

#include "engine/core/log.h"
#include "engine/core/number_text.h"
#include "framework/resources_manager.h"
#include "framework/tables/rows/effect_tables.h"
#include "presentation/camera/camera_manager.h"

namespace game::ScreenEffect {
namespace {

// Returns nullopt if the row's arguments are not numbers.
std::optional<float> stayTime(const ResScreenEffect& effect, ScreenEffectExt ext) {
  constexpr float usual = 1;
  if (effect.args.size() == 3) {
    const std::optional<int> isOwn = engine::parseInt(effect.args[1]);
    if (!isOwn) return std::nullopt;
    return *isOwn == 1 ? engine::parseFloat(effect.args[2]) : usual;
  }
  return ext.stayTimeS == 0 || ext.stayTimeS == -1 ? usual : ext.stayTimeS;
}

void zoom(int id, const ResScreenEffect& effect, ScreenEffectExt ext) {
  const std::optional<float> stay = stayTime(effect, ext);
  if (!stay) return;
  CameraManager& camera = CameraManager::Instance();
  const CameraZoom* data = camera.GetCameraZoom(id);
  camera.ScreenZoom(id, *stay - (data ? data->enterTime : 0));
}

}  // namespace

void Event(int effectID, ScreenEffectExt ext) {
  const ResScreenEffect* effect = ResourcesManager::Instance().GetResScreenEffect(effectID);
  if (!effect) return engine::logError("ScreenEffect.Event: Invalid ResScreenEffect [{}]. ", effectID);
  if (effect->type == ResScreenType::None)
    return engine::logError("ScreenEffect.Event: Undefined Type [{}]. ", static_cast<int>(effect->type));

  const std::optional<int> id =
      effect->args.empty() ? std::nullopt : engine::parseTruncatedInt(effect->args.front());
  if (!id) return;
  if (effect->type == ResScreenType::CameraEffectQuake) return CameraManager::Instance().ScreenQuake(*id);
  if (effect->type == ResScreenType::CameraEffectShake) return CameraManager::Instance().ScreenShake(*id);
  zoom(*id, *effect, ext);
}

}  // namespace game::ScreenEffect
