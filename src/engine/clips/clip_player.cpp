/*
 * Turns a moving playhead into field values and operation calls. play() resolves the tracks into
 * bindings once and seeks to 0; animate() then advances the time, writes the pose through those
 * bindings, fires the events that are due and reports the end. pose() takes the same path through
 * bind() and apply(), but with bindings of its own. Callbacks may re-enter the player, so apply()
 * and fireEvents() compare run_ with its earlier value after calling out.
 */
#include "engine/clips/clip_player.h"

#include <algorithm>
#include <array>
#include <cassert>
#include <limits>

#include "engine/data/fields.h"
#include "engine/scene/member_name.h"
#include "engine/scene/scene.h"

namespace engine {
namespace {

// A shorter clip does not loop, because one frame could hold any number of rounds.
constexpr float shortestLoop = 0.01f;

const ComponentType* typeOf(const Component& component) {
  const ComponentTypes* types = component.scene().types();
  assert(types && "clips need a scene that knows the names of component types");
  return types ? types->of(component) : nullptr;
}

Component* findComponent(const Object& object, std::string_view typeName) {
  for (const auto& component : object.components())
    if (const ComponentType* type = typeOf(*component); type && type->name == typeName) return component.get();
  return nullptr;
}

void callOperation(const Object& object, const ClipEvent& event) {
  for (const auto& component : object.components()) {
    const ComponentType* type = typeOf(*component);
    const Operation* operation = type ? type->operation(event.call) : nullptr;
    if (operation) return operation->run(*component, event);
  }
}

}  // namespace

const Fields& ClipPlayer::fields() {
  static const Fields list = Fields::of<ClipPlayer>({
      {"clips", &ClipPlayer::clips, "the animation clips that it can play"},
  });
  return list;
}

std::span<const Operation> ClipPlayer::operations() {
  static constexpr Operation list[] = {{"Play", call<&ClipPlayer::play>}, {"Stop", call<&ClipPlayer::stop>}};
  return list;
}

// --- playback control

void ClipPlayer::play(std::string_view name) {
  const Clip* clip = clips.find(name);
  if (!clip && current_) return;
  speed = 1;
  // playing_ shares its vector with clips, so the pointer found above stays valid. An unknown name
  // gets an empty clip of length 0, which animate() ends in the next frame.
  playing_ = clip ? clips : ClipList{Clip{.name = std::string(name)}};
  current_ = clip ? clip : playing_.begin();
  bindings_.clear();
  bindings_.reserve(current_->tracks.size());
  bind(*current_, bindings_);
  seek(0);
}

void ClipPlayer::stop() {
  if (!current_) return;
  current_ = nullptr;
  ++run_;
}

void ClipPlayer::seek(float time) {
  if (!current_) return;
  ++run_;
  time_ = std::clamp(time, 0.0f, current_->length);
  // The first event at or after time_: with events at 0, 0.3 and 0.3, a seek to 0.3 gives 1, so
  // both later ones still fire.
  nextEvent_ = static_cast<std::size_t>(std::ranges::lower_bound(current_->events, time_, {}, &ClipEvent::at) -
                                        current_->events.begin());
  apply(bindings_, time_);
}

void ClipPlayer::pose(std::string_view name, float time) {
  const ClipList held = clips;
  const Clip* clip = held.find(name);
  if (!clip) return;
  // These are separate from bindings_, because another clip may be playing. They are on the stack, because a
  // callback may pose again, and because a fight poses often.
  std::array<std::byte, 2048> buffer;
  std::pmr::monotonic_buffer_resource memory(buffer.data(), buffer.size());
  Bindings bindings(&memory);
  bindings.reserve(clip->tracks.size());
  bind(*clip, bindings);
  apply(bindings, time);
}

// --- playing

void ClipPlayer::animate() {
  if (!current_ || speed <= 0) return;
  // Callbacks below may play another clip, which replaces playing_; this copy keeps the clip alive
  // until ended() has run.
  const ClipList held = playing_;
  const Clip& clip = *current_;
  const bool loops = clip.loop && clip.length >= shortestLoop;
  float head = time_ + scene().frameTime() * speed;
  int rounds = 0;
  // With length 1, time 0.9 and a step of 0.3, head goes from 1.2 to 0.2 with one round: the loop
  // below fires what is left of that round and starts the events over.
  for (; loops && head >= clip.length; ++rounds) head -= clip.length;
  const bool ends = !loops && head >= clip.length;
  time_ = ends ? clip.length : head;

  constexpr float allThatIsLeft = std::numeric_limits<float>::infinity();
  if (!apply(bindings_, time_)) return;
  for (; rounds > 0; --rounds) {
    if (!fireEvents(allThatIsLeft)) return;
    nextEvent_ = 0;
  }
  // At the end the limit is infinite, so events set later than the clip's length fire too.
  if (!fireEvents(ends ? allThatIsLeft : time_)) return;
  if (!ends) return;
  // Stops first, so that a listener sees nothing playing and a clip that it starts isn't stopped
  // here.
  stop();
  ended(clip);
}

bool ClipPlayer::fireEvents(float until) {
  const int run = run_;
  const std::vector<ClipEvent>& events = current_->events;
  while (nextEvent_ < events.size() && events[nextEvent_].at <= until) {
    // The index moves on before the operation runs, because that may play or seek and set a new
    // one.
    callOperation(object(), events[nextEvent_++]);
    if (run != run_) return false;
  }
  return true;
}

// --- applying tracks

void ClipPlayer::bind(const Clip& clip, Bindings& into) const {
  for (const ClipTrack& track : clip.tracks) {
    const MemberName name = MemberName::parse(track.target);
    const Object* target = name.path.empty() ? &object() : object().child(name.path);
    if (!target) continue;
    Binding binding{.track = &track, .object = target};
    if (!name.component.empty()) {
      binding.component = findComponent(*target, name.component);
      const ComponentType* type = binding.component ? typeOf(*binding.component) : nullptr;
      const Field* field = type && type->fields ? type->fields->find(name.member) : nullptr;
      if (!field) continue;
      binding.numbers = static_cast<float*>(field->of(type->record(*binding.component)));
      // Surplus curves are ignored, and numbers without a curve keep their value.
      binding.count = std::min(track.curves.size(), static_cast<std::size_t>(field->type->floats));
    }
    into.push_back(binding);
  }
  // Tracks on the same component share one notification, sent at the last of them.
  for (auto binding = into.begin(); binding != into.end(); ++binding)
    binding->isLastWrite = std::none_of(
        binding + 1, into.end(), [&](const Binding& later) { return later.component == binding->component; });
}

// Writes all values first and then notifies their owners, whose callbacks may do anything, even stop this clip.
bool ClipPlayer::apply(const Bindings& bindings, float time) {
  const int run = run_;
  const bool isPose = &bindings != &bindings_;  // a pose is always applied completely
  for (const Binding& binding : bindings)
    if (binding.component && binding.object)
      for (std::size_t i = 0; i < binding.count; ++i) binding.numbers[i] = binding.track->curves[i].at(time);

  for (const Binding& binding : bindings) {
    Object* target = binding.object.get();
    if (!target) continue;
    if (!binding.component)
      target->setActive(!binding.track->curves.empty() && binding.track->curves[0].at(time) >= 0.5f);
    else if (binding.isLastWrite)
      binding.component->fieldsChanged();
    // play() in a callback refills bindings_, so the loop must end before it touches the next
    // binding.
    if (run != run_ && !isPose) return false;
  }
  return true;
}

}  // namespace engine
