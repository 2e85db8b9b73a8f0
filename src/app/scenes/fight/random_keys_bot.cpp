#include "app/scenes/fight/random_keys_bot.h"

#include <iterator>
#include <limits>

namespace game {
namespace {

using engine::Key;

void setKey(engine::Input& input, Key key, bool isDown) {
  using enum engine::InputEvent::Kind;
  input.post({.kind = isDown ? KeyDown : KeyUp, .key = key});
}

void tapKey(engine::Input& input, Key key) {
  setKey(input, key, true);
  setKey(input, key, false);
}

}  // namespace

void RandomKeysBot::Update(engine::Input& input) {
  if (--framesLeft_ < 0) changePattern(input);
  constexpr int framesPerKey = 10;
  if (framesLeft_ % framesPerKey != 0) return;
  if (pattern_ == Pattern::TapAttack) tapKey(input, Key::J);
  if (pattern_ != Pattern::Mash) return;
  constexpr Key buttons[] = {Key::J, Key::J, Key::K, Key::L};
  if (random_.range(0, 2) == 0)
    steer(input, true);
  else
    tapKey(input, buttons[random_.range(0, static_cast<int>(std::size(buttons)))]);
}

void RandomKeysBot::letGo(engine::Input& input) {
  steer(input, false);
  framesLeft_ = 0;
}

// A pattern that never ends turns a monster that is stuck into a time-out. A change of pattern might free it.
void RandomKeysBot::changePattern(engine::Input& input) {
  constexpr int shortest = 30, longest = 480, oneEndlessIn = 8;
  pattern_ = static_cast<Pattern>(random_.range(0, static_cast<int>(Pattern::Count)));
  const bool isEndless = random_.range(0, oneEndlessIn) == 0;
  framesLeft_ = isEndless ? std::numeric_limits<int>::max() : random_.range(shortest, longest);
  steer(input, pattern_ == Pattern::Hold);
}

void RandomKeysBot::steer(engine::Input& input, bool isMoving) {
  for (const Key key : {Key::W, Key::A, Key::S, Key::D}) setKey(input, key, isMoving && random_.range(0, 2) == 0);
}

}  // namespace game
