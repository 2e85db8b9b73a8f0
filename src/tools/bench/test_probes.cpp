/*
 * Drives the trigger managers by hand, moves a cube by keys and logs a component check. The
 * trigger probe creates its triggers on the first frame, while its area comes and goes by the
 * operations. The cube's keys are stored as names: firstFrame() reports the unknown ones, and
 * frame() looks them up again at each use.
 */
#include "tools/bench/test_probes.h"

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/engine.h"
#include "engine/scene/component_type.h"
#include "framework/game_manager.h"
#include "tools/host/workshop.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_image.h"
#include "world/triggers/game_trigger_manager.h"
#include "world/triggers/trigger_area_manager.h"

namespace game {

// --- triggers

void TestForGameTrigger::firstFrame() {
  for (const std::string& name : triggerSOs) GameManager::Instance().triggerMgr->CreateGameTrigger(name);
}

void TestForGameTrigger::CreateArea() {
  if (!GameManager::Instance().areaMgr->CreateArea(areaSO)) engine::logError("There is no area {}.", areaSO);
}
void TestForGameTrigger::CloseArea() { GameManager::Instance().areaMgr->RemoveArea(areaSO); }

// Only the first string is logged, and an empty list is allowed. The scene interaction panel is
// closed in either case.
void TestForGameTrigger::onTest(const std::vector<std::string>& datas) {
  engine::logInfo("on test{}", datas.empty() ? "" : datas.front());
  UIManager::Instance().CloseUI(PanelType::SceneInteraction);
}

void TestForGameTrigger::draw(engine::Gizmos& gizmos) {
  for (const auto& area : GameManager::Instance().areaMgr->areas()) {
    // An area's position is flat: its y is the world's z.
    const engine::Vec3 at{area->pos.x, 0, area->pos.y};
    gizmos.color = {1, 0, 0, 0.6f};
    if (area->aType == TriggerAreaType::Rect) gizmos.box(at, {area->size.x, 0.1f, area->size.y});
    gizmos.color = {0, 1, 0, 0.6f};
    // A circle keeps its radius in size.x, whereas a rectangle uses both parts of size as its
    // extents.
    if (area->aType == TriggerAreaType::Circle) gizmos.sphere(at, area->size.x);
  }
}

const engine::Fields& TestForGameTrigger::fields() {
  using T = TestForGameTrigger;
  static const engine::Fields list = engine::Fields::of<T>({
      {"triggerSOs", &T::triggerSOs, "the triggers that are created"},
      {"areaSO", &T::areaSO, "the trigger area that the commands create and remove"},
  });
  return list;
}

std::span<const engine::Operation> TestForGameTrigger::operations() {
  using T = TestForGameTrigger;
  // The onTest command is bound to testWith(), which wraps its single text into the list that
  // onTest() takes.
  static constexpr engine::Operation list[] = {{"CreateArea", engine::call<&T::CreateArea>},
                                               {"CloseArea", engine::call<&T::CloseArea>},
                                               {"onTest", engine::call<&T::testWith>}};
  return list;
}

// --- the cube

void TestForCubeMove::firstFrame() {
  // An unknown name is only reported. The other keys go on working.
  for (const std::string& name : {btn_move, btn_replay, btn_stop})
    if (engine::keyNamed(name) == engine::Key::None) engine::logError("There is no key {}.", name);
}

void TestForCubeMove::frame() {
  const engine::Input& input = Workshop::Instance().input();
  const auto isPressed = [&](const std::string& name) { return input.pressed(engine::keyNamed(name)); };
  if (isPressed(btn_move)) isMove = true;
  // Stop is tested after move, so it wins when both are pressed in the same frame, and the cube
  // doesn't take another step.
  if (isPressed(btn_stop))
    isMove = false;
  else if (isMove)
    object().transform.position.x += speed;
  // Runs after the step, so the cube is exactly at the origin in this frame. isMove stays as it
  // was: a moving cube with a speed of 1 is at x = 1 one frame later.
  if (isPressed(btn_replay)) object().transform.position = {0, 0, 0};
}

const engine::Fields& TestForCubeMove::fields() {
  using T = TestForCubeMove;
  static const engine::Fields list = engine::Fields::of<T>({
      {"speed", &T::speed, "units per frame"},
      {"btn_move", &T::btn_move, "the key that starts it"},
      {"btn_replay", &T::btn_replay, "the key that puts it back"},
      {"btn_stop", &T::btn_stop, "the key that stops it"},
  });
  return list;
}

void TestCode::firstFrame() {
  engine::logInfo("TestCode: cmp is BaseImage [{}]", object().get<BaseImage>() ? "True" : "False");
}

}  // namespace game
