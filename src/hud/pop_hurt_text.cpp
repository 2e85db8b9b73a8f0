/*
 * Sets the text of a popping number and starts its animation. DefaultUpdate() draws one duration
 * and two random offsets, turns the offsets into world space through the camera, and hands
 * SceneUIManager separate tweens for movement, scale and alpha. Nothing here runs per frame: the
 * tweens do the rest, and the movement tween is given overEvent to report the end.
 */
#include "hud/pop_hurt_text.h"

#include "engine/canvas/image.h"
#include "engine/canvas/text/label.h"
#include "engine/data/fields.h"
#include "engine/scene/ref_field.h"
#include "framework/util/random_utils.h"
#include "hud/numerals.h"
#include "presentation/camera/camera_manager.h"
#include "ui/tweens/scene_ui_manager.h"

namespace game {

void PopHurtText::setText(std::string_view text) {
  // Numerals skips characters other than digits and x, so words need a Label. Without either, the
  // call does nothing.
  if (auto* digits = dynamic_cast<Numerals*>(fontText.get()))
    digits->setText(text);
  else if (auto* label = dynamic_cast<engine::Label*>(fontText.get()))
    label->setText(text);
}

// `between` holds two opposite corners of the range.
static engine::Vec3 randomOffset(engine::Vec4 between, bool reverse) {
  // Reversing negates the drawn x and leaves y alone: with the default targetVec2, x from -1 to 2
  // becomes -2 to 1, while y stays within 1.2 to 3.
  const float x = RandomUtils::GetRandom(between.x, between.z);
  const float y = RandomUtils::GetRandom(between.y, between.w);
  return CameraManager::Instance().ResultProjectVec3({reverse ? -x : x, y, 0});
}

// Mirrors a movement that would leave the screen at the left or right.
static engine::Vec3 keptOnScreen(engine::Vec3 offset, engine::Vec3 start) {
  const CameraManager& camera = CameraManager::Instance();
  const float width = camera.view().screen.x, margin = width * 0.06f;
  const float x = camera.view().toPixel(start + offset).x;
  const engine::Vec3 right = camera.RightProjectVec3();
  // Subtracting the sideways part twice flips it and keeps the rest, provided `right` has unit
  // length: 2 right and 1 up becomes 2 left and 1 up. On a screen 1000 wide, an end point at x =
  // 950 is past the limit of 940 and gets mirrored.
  return x > margin && x < width - margin ? offset : offset - 2 * glm::dot(offset, right) * right;
}

void PopHurtText::DefaultUpdate(engine::Vec3 position, bool reverse) {
  SceneUIManager& tweens = SceneUIManager::Instance();
  const float time = RandomUtils::GetRandom(costTime.x, costTime.y);
  // Both ends of the movement include this offset, so targetVec2 is measured from the shifted
  // start and not from `position`.
  const engine::Vec3 start = position + randomOffset(startVec2, reverse);
  tweens.UpdateMovingVec3({.g = &object(),
                           .startVec3 = start,
                           .targetVec3 = start + keptOnScreen(randomOffset(targetVec2, reverse), start),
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
  // Each part fades by itself, over the same duration as the movement; parts that are not set are
  // skipped.
  for (engine::Graphic* part : {fontText.get(), static_cast<engine::Graphic*>(prefixText.get()),
                                static_cast<engine::Graphic*>(critImage.get())})
    if (part) tweens.UpdateAlpha(*part, AlphaCurve, time);
}

const engine::Fields& PopHurtText::fields() {
  static const engine::Fields list = engine::Fields::of<PopHurtText>({
      {"fontText", &PopHurtText::fontText, "the Numerals or Label that shows the number or mark"},
      {"prefixText", &PopHurtText::prefixText, "the label for the element's name"},
      {"critImage", &PopHurtText::critImage, "an image that fades with the text"},
      {"startVec2", &PopHurtText::startVec2, "the random start offset in world units: x and y from, x and y to"},
      {"targetVec2", &PopHurtText::targetVec2, "the random movement from the start, in the same form"},
      {"costTime", &PopHurtText::costTime, "the range of the random duration, in seconds"},
      {"XCurve", &PopHurtText::XCurve, "the progress of the horizontal movement"},
      {"YCurve", &PopHurtText::YCurve, "the progress of the vertical movement"},
      {"AlphaCurve", &PopHurtText::AlphaCurve, "the alpha over time"},
      {"startScale", &PopHurtText::startScale, "the scale where ScaleCurve is 0"},
      {"targetScale", &PopHurtText::targetScale, "the scale where ScaleCurve is 1"},
      {"ScaleCurve", &PopHurtText::ScaleCurve, "the blend from startScale to targetScale"},
      {"overEvent", &PopHurtText::overEvent, "fired at the end; it must close the effect"},
      {"followMaster", &PopHurtText::followMaster, "whether it starts at the actor or at its HP bar"},
  });
  return list;
}

}  // namespace game
