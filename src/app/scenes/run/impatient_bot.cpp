/*
 * Runs a frame-by-frame bot that alternates between a hammering mood and a polite one, and sends
 * its input through the engine. Each Update advances the finger first, then may change the mood,
 * then deals with a waiting offer, and only after that hammers or plays politely. Both moods share
 * the finger, the one held direction key and framesLeft_, which times the mood as well as the
 * presses within it. The finger takes one tap at a time, so code that wants to tap checks first
 * that it isn't busy.
 */
#include "app/scenes/run/impatient_bot.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <span>
#include <vector>

#include "actors/actor_manager.h"
#include "actors/base_actor.h"
#include "app/scenes/panel_answers.h"
#include "combat/interactables/base_interactable.h"
#include "combat/interactables/interactable_manager.h"
#include "engine/canvas/pointer_target.h"
#include "engine/engine.h"
#include "framework/game_manager.h"
#include "profile/player.h"
#include "ui/panels/base_ui.h"
#include "ui/ui_manager.h"

namespace game {

using engine::Key;
using EventKind = engine::InputEvent::Kind;

namespace {

// J stands here twice, so a uniform draw picks it in 2 of 8 cases and the other keys in 1 of 8.
constexpr Key hammered[] = {Key::J, Key::J, Key::K, Key::L, Key::Enter, Key::Space, Key::Digit2, Key::Escape};
constexpr int controllerButtons = 4;
constexpr int pause = 30;  // in frames, before it touches something politely

std::vector<engine::PointerTarget*> targetsBelow(std::span<engine::Object* const> objects) {
  std::vector<engine::PointerTarget*> targets;
  for (const engine::Object* object : objects) object->collect(targets, true);
  return targets;
}

}  // namespace

ImpatientBot::ImpatientBot(engine::Engine& engine, std::uint64_t seed)
    : engine_(engine), random_(seed), politeSelf_(engine), finger_(engine) {}

void ImpatientBot::Update(int signsOfProgress) {
  finger_.Update();
  // Hammering ends when its frames are used up, but politeness also needs a sign newer than its
  // beginning. Until one comes, framesLeft_ runs on below zero. The bot starts polite with 0
  // frames, so the first sign of progress sets it hammering.
  if (--framesLeft_ < 0 && (!isPolite_ || signsOfProgress > signsBefore_)) changeMood(signsOfProgress);
  if (!finger_.isBusy() && answerOffer()) return;
  if (!isPolite_) return hammer();
  // The remainder is also 0 at -30 and -60, so windows are still looked for while a polite mood
  // runs over its time.
  if (!finger_.isBusy() && framesLeft_ % pause == 0 && closeWindow()) return;
  followLight();
  politeSelf_.Update();
}

// The first lesson asks the player to lead the hero into a light, which is the only object of its room.
void ImpatientBot::followLight() {
  constexpr float near = 0.3f;
  const RunState& run = GameManager::Instance().Player->run;
  const BaseActor* hero = GameManager::Instance().ActorManager->PlayerActor();
  const auto& objects = GameManager::Instance().InteractableManager->Interactables();
  // Outside the lesson this releases the key on every polite frame, so followLight never leaves
  // the hero walking.
  if (!hero || objects.empty() || !hero->entrance.IsInGuideStudying() || run.level > 1 || run.room > 0)
    return hold(Key::None);
  const engine::Vec3 way = objects.front()->position() - hero->position();
  // Sideways comes first: with way.x = 0.5 it holds D, and once x is within 0.3 it goes on along z
  // with W or S.
  if (std::abs(way.x) > near) return hold(way.x > 0 ? Key::D : Key::A);
  hold(way.z > 0 ? Key::W : Key::S);
}

void ImpatientBot::changeMood(int signsOfProgress) {
  constexpr int shortest = 60, longest = 480;  // in frames
  isPolite_ = !isPolite_;
  framesLeft_ = random_.range(shortest, longest);
  signsBefore_ = signsOfProgress;

  // One hammering mood in three walks. A polite mood gets Key::None, which releases what the last
  // one held.
  constexpr Key directions[] = {Key::W, Key::A, Key::S, Key::D};
  constexpr int slowestPress = 20;
  const bool walks = !isPolite_ && random_.range(0, 2) == 0;
  hold(walks ? directions[random_.range(0, static_cast<int>(std::size(directions)))] : Key::None);
  way_ = static_cast<Way>(random_.range(0, static_cast<int>(Way::Count)));
  favourite_ = random_.range(0, static_cast<int>(std::size(hammered)));
  // The upper bound of range is exclusive, so this gives 2 to 19. It must not be 0, since hammer
  // divides by it.
  framesPerPress_ = random_.range(2, slowestPress);
}

void ImpatientBot::hammer() {
  // With 7 frames per press, it presses when framesLeft_ is 21, 14, 7 and 0.
  if (framesLeft_ % framesPerPress_ != 0) return;
  if (way_ == Way::Keys) return tapKey();
  if (way_ == Way::Controller) return tapController();
  if (finger_.isBusy()) return;
  engine::Object* controls = &UIManager::Instance().GetUI(PanelType::PlayerAttack)->object();
  // While the attack controls are hidden, this way falls back to any target in the scene.
  const bool wantsControls = way_ == Way::Controls && controls->activeInHierarchy();
  const auto targets = targetsBelow(wantsControls ? std::span(&controls, 1) : engine_.scene.roots());
  if (!targets.empty())
    finger_.tap(targets[static_cast<std::size_t>(random_.range(0, static_cast<int>(targets.size())))]->object());
}

void ImpatientBot::tapKey() {
  // One press in three is drawn afresh from the whole list, and may hit the favourite again.
  const bool strays = random_.range(0, 3) == 0;
  const Key key = hammered[strays ? random_.range(0, static_cast<int>(std::size(hammered))) : favourite_];
  engine_.input.post({.kind = EventKind::KeyDown, .key = key});
  engine_.input.post({.kind = EventKind::KeyUp, .key = key});
}

void ImpatientBot::tapController() {
  const bool flicks = random_.range(0, 4) == 0;
  if (flicks) {
    // The stick goes back to its centre in the same frame, or it would stay tilted after the
    // flick.
    const engine::Vec2 way{random_.range(-1.0f, 1.0f), random_.range(-1.0f, 1.0f)};
    engine_.input.post({.kind = EventKind::Stick, .position = way, .stick = engine::Stick::Right});
    engine_.input.post({.kind = EventKind::Stick, .position = {0, 0}, .stick = engine::Stick::Right});
    return;
  }
  // The favourite is an index from 0 to 7, so the remainder spreads it evenly over four buttons: 2
  // and 6 both give button 2.
  const int button = favourite_ % controllerButtons;
  engine_.input.post({.kind = EventKind::ButtonDown, .button = button});
  engine_.input.post({.kind = EventKind::ButtonUp, .button = button});
}

// Posts events only on a change, so it can be called every frame. The old key goes up before the
// new one goes down, so that this method holds one direction at most.
void ImpatientBot::hold(Key direction) {
  if (direction == held_) return;
  if (held_ != Key::None) engine_.input.post({.kind = EventKind::KeyUp, .key = held_});
  held_ = direction;
  if (held_ != Key::None) engine_.input.post({.kind = EventKind::KeyDown, .key = held_});
}

// Small windows over a page have no name among the panels, but a button to close them.
bool ImpatientBot::closeWindow() {
  const std::vector<engine::PointerTarget*> targets = targetsBelow(engine_.scene.roots());
  // Stops at the first "Close" whose tap succeeds; if a tap fails, the next one is tried.
  return std::ranges::any_of(targets, [this](const engine::PointerTarget* target) {
    return target->object().name() == "Close" && finger_.tap(target->object());
  });
}

// Answers what would end the run, in either mood.
bool ImpatientBot::answerOffer() {
  const PanelAnswer* answer = frontPanelAnswer();
  if (!answer || (answer->panel != PanelType::SureTipWindow && answer->panel != PanelType::Resurrection)) {
    waited_ = 0;
    return false;
  }
  // True on the frames between keeps Update from hammering or playing on while the offer is open.
  // The count isn't reset after a tap, so an offer that stays gets another at 60, 90 and so on.
  if (++waited_ % pause != 0) return true;
  PanelAnswer own = *answer;
  own.part = answer->panel == PanelType::Resurrection ? "Sheet/Watch" : "Sheet/Cancel";
  if (const engine::Object* button = partOf(own)) finger_.tap(*button);
  return true;
}

}  // namespace game
