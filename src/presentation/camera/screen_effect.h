// What a hit, a skill or a master's entrance does to the picture, by the id of a row of ResScreenEffect. Runs at
// once: whoever calls has waited for the row's delay.
#pragma once

namespace game {

// How long the caller's own doing takes: a zoom without a time of its own stays as long, counted from its start.
struct ScreenEffectExt {
  float stayTimeS = 0;
};

namespace ScreenEffect {

inline constexpr ScreenEffectExt NoneExt{};  // a second
inline ScreenEffectExt GetScreenExt(float timeS) { return {timeS}; }

void Event(int effectID, ScreenEffectExt ext = NoneExt);

}  // namespace ScreenEffect
}  // namespace game
