#include "hud/pop_hurt_text.h"

#include "framework/util/random_utils.h"
#include "hud/numerals.h"
#include "presentation/camera/camera_manager.h"
#include "ui/tweens/scene_ui_manager.h"

namespace game {

void PopHurtText::setText(std::string_view text) {
  if (auto* digits = dynamic_cast<Numerals*>(fontText.get()))
    digits->setText(text);
  else if (auto* label = dynamic_cast<engine::Label*>(fontText.get()))
    label->setText(text);
}

// `between`: two corners.
static engine::Vec3 randomStep(engine::Vec4 between, bool reverse) {
  const float x = RandomUtils::GetRandom(between.x, between.z);
  const float y = RandomUtils::GetRandom(between.y, between.w);
  return CameraManager::Instance().ResultProjectVec3({reverse ? -x : x, y, 0});
}

// What would leave the screen at its side goes the other way.
static engine::Vec3 kept(engine::Vec3 way, engine::Vec3 start) {
  const CameraManager& camera = CameraManager::Instance();
  const float width = camera.view().screen.x, margin = width * 0.06f;
  const float x = camera.view().toPixel(start + way).x;
  const engine::Vec3 right = camera.RightProjectVec3();
  return x > margin && x < width - margin ? way : way - 2 * glm::dot(way, right) * right;
}

void PopHurtText::DefaultUpdate(engine::Vec3 position, bool reverse) {
  SceneUIManager& tweens = SceneUIManager::Instance();
  const float time = RandomUtils::GetRandom(costTime.x, costTime.y);
  const engine::Vec3 start = position + randomStep(startVec2, reverse);
  tweens.UpdateMovingVec3({.g = &object(),
                           .startVec3 = start,
                           .targetVec3 = start + kept(randomStep(targetVec2, reverse), start),
                           .costTime = time,
                           .XCurve = &XCurve,
                           .YCurve = &YCurve,
                           .overEvent = {this, &overEvent}});
  tweens.UpdateScale({.targetObject = &object(),
                      .startScale = {startScale, 1},
                      .targetScale = {targetScale, 1},
                      .XCurve = &ScaleCurve,
                      .YCurve = &ScaleCurve,
                      .CostTime = time});
  for (engine::Graphic* part : {fontText.get(), static_cast<engine::Graphic*>(prefixText.get()),
                                static_cast<engine::Graphic*>(critImage.get())})
    if (part) tweens.UpdateAlpha(*part, AlphaCurve, time);
}

const engine::Fields& PopHurtText::fields() {
  static const engine::Fields list = engine::Fields::of<PopHurtText>({
      {"fontText", &PopHurtText::fontText, "the number, or the words of a mark"},
      {"prefixText", &PopHurtText::prefixText, "the element's name"},
      {"critImage", &PopHurtText::critImage, "fades with the text"},
      {"startVec2", &PopHurtText::startVec2, "where it sets off: from x and y to x and y, steps in the room"},
      {"targetVec2", &PopHurtText::targetVec2, "how far it goes from there"},
      {"costTime", &PopHurtText::costTime, "seconds, from and to"},
      {"XCurve", &PopHurtText::XCurve, "its way across the screen"},
      {"YCurve", &PopHurtText::YCurve, "and upwards"},
      {"AlphaCurve", &PopHurtText::AlphaCurve, "how clear it is"},
      {"startScale", &PopHurtText::startScale, "its size where ScaleCurve is 0"},
      {"targetScale", &PopHurtText::targetScale, "and where it is 1"},
      {"ScaleCurve", &PopHurtText::ScaleCurve, "from one size to the other"},
      {"overEvent", &PopHurtText::overEvent, "it has arrived: must close the effect"},
      {"followMaster", &PopHurtText::followMaster, "sets off from the fighter or from his bar"},
  });
  return list;
}

}  // namespace game
