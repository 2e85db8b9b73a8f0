// Helpers of the on-screen controls.
#pragma once

#include <string_view>

#include "actors/states/actor_entrance.h"
#include "engine/core/math.h"
#include "engine/scene/ref.h"

namespace engine {
class Element;
class Image;
}  // namespace engine

namespace game {

class BaseActor;
class BaseButton;

// --- the hero and the tutorial ---
BaseActor* controlledHero();  // null if there is none
bool isHeroInStep(ActorEntrance::TutorialStep step);

// Whether a finger that is lifted from a control still commands the hero. A panel that stops game time may have
// opened under it; only a step of the tutorial does so to ask for the control.
bool reachesHero(ActorEntrance::TutorialStep lessonOfControl);

// --- the canvas ---
engine::Vec2 toCanvasUnits(engine::Vec2 pixel);
void setShown(const engine::ObjectRef& object, bool isShown);
void setControlScale(const engine::Object& control, float scale);
void showSquare(const engine::Object& object, std::string_view sprite, float radius);
void bringToFront(engine::Object& control);
void setUsable(BaseButton* button, bool isUsable);  // A usable button that is pressed stays so.

// Shows the icon of a skill or a weapon. Returns false, and changes nothing, if there is no such icon.
bool setSkillIcon(engine::Image& image, std::string_view name);

// --- aiming ---
// Returns the way from a control's pivot to a pixel, in canvas units. It doesn't depend on the control's own
// scale, which changes while the control is pressed.
engine::Vec2 offsetFrom(const engine::Object& control, engine::Vec2 pixel);

// Turns an upward arrow along `aim` and makes it as long, but between `shortest` and the radius of `range`.
void pointArrow(engine::Element& arrow, const engine::Element& range, engine::Vec2 aim, float shortest);

void showAimOnFloor(engine::Vec2 aim);  // the indicator under the hero
void hideAimOnFloor();

}  // namespace game
