/*
 * Stateless helpers that find the hero, decide whether a control may act, style canvas objects and
 * turn a finger's position into an aim. They reach the game through its managers on each call and
 * keep no reference to the hero, so a change of hero needs no update here.
 */
#include "screens/controls/control_tools.h"

#include <algorithm>
#include <limits>
#include <string>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/element.h"
#include "engine/canvas/image.h"
#include "framework/game_manager.h"
#include "framework/timer.h"
#include "framework/ui_load_path.h"
#include "framework/util/vector_utils.h"
#include "screens/tutorial/guide_manager.h"
#include "ui/ui_manager.h"
#include "ui/widgets/base_button.h"

namespace game {

// --- the hero and the tutorial

BaseActor* controlledHero() { return GameManager::Instance().ActorManager->PlayerActor(); }

bool isHeroInStep(ActorEntrance::TutorialStep step) {
  const BaseActor* hero = controlledHero();
  return hero && hero->entrance.isInTutorialStep(step);
}

// While game time runs the answer is yes. While it is stopped, the hero must be in this lesson's
// step and the guide must be asking for an action.
bool reachesHero(ActorEntrance::TutorialStep lessonOfControl) {
  const bool isAskedFor = isHeroInStep(lessonOfControl) && GuideManager::Instance().isAskingToAct();
  return isAskedFor || !Timer::Instance().isStopped();
}

// --- the canvas

engine::Vec2 toCanvasUnits(engine::Vec2 pixel) { return pixel / UIManager::Instance().GetUIScaleFactor(); }

void setShown(const engine::ObjectRef& object, bool isShown) {
  if (object) object->setActive(isShown);
}

void setControlScale(const engine::Object& control, float scale) {
  if (auto* element = control.get<engine::Element>()) element->setScale({scale, scale});
}

void showSquare(const engine::Object& object, std::string_view sprite, float radius) {
  if (auto* image = object.get<engine::Image>()) image->setSprite(sprite);
  // The radius is half a side: 50 gives a square of 100 by 100.
  if (auto* element = object.get<engine::Element>()) element->setSize({2 * radius, 2 * radius});
}

// Relies on setSiblingIndex taking an index that is too large as the last place.
void bringToFront(engine::Object& control) { control.setSiblingIndex(std::numeric_limits<int>::max()); }

void setUsable(BaseButton* button, bool isUsable) {
  // Acts only when the button has to enter or leave Disabled. A Pressed button that is usable is
  // left alone, which matters because BaseCDUI calls this in each frame and would otherwise end
  // the press.
  if (button && isUsable == (button->nowState() == ButtonStateType::Disabled))
    button->setNowState(isUsable ? ButtonStateType::Normal : ButtonStateType::Disabled);
}

bool setSkillIcon(engine::Image& image, std::string_view name) {
  const std::string sprite = UILoadPath::SkillIconPath + name;
  // An empty name is tested by itself, because the path would then hold only the prefix. The
  // sprite is looked up before it is set, so a failure keeps the old icon.
  if (name.empty() || !UIManager::Instance().canvas().tools().sprite(sprite)) return false;
  image.setSprite(sprite);
  return true;
}

// --- aiming

engine::Vec2 offsetFrom(const engine::Object& control, engine::Vec2 pixel) {
  const auto* element = control.get<engine::Element>();
  engine::Vec2 pivot;
  // The local point {0, 0} is the pivot, which scaling doesn't move. Without an element or a pixel
  // position, the result is a zero offset.
  if (!element || !UIManager::Instance().canvas().toPixel(*element, {0, 0}, pivot)) return {0, 0};
  return toCanvasUnits(pixel - pivot);
}

void pointArrow(engine::Element& arrow, const engine::Element& range, engine::Vec2 aim, float shortest) {
  // With a range 300 wide, the longest arrow is 150. If `shortest` is 40, an aim of length 200
  // gives 150 and one of length 10 gives 40. Should the radius be below `shortest`, `shortest`
  // wins.
  const float longest = range.size().x / 2;
  arrow.setSize({arrow.size().x, std::max(shortest, std::min(glm::length(aim), longest))});
  arrow.setRotation(VectorUtils::GetVectorPlatAngle(aim));
}

void showAimOnFloor(engine::Vec2 aim) {
  BaseActor* hero = controlledHero();
  if (!hero) return;
  hero->markers.StartShowDragSkillVfx();
  // The aim's y becomes z, since the floor lies in x and z.
  hero->markers.SetShowDragPos({aim.x, 0, aim.y});
}

void hideAimOnFloor() {
  if (BaseActor* hero = controlledHero()) hero->markers.EndShowDragSkillVfx();
}

}  // namespace game
