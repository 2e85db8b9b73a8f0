// Plays the camera effect of a hit, a skill or a boss's entrance, by the id of a ResScreenEffect row. It starts
// immediately: an action calls it after the row's delay, and the others don't wait.
#pragma once

namespace game {

// The duration of the caller's action. A zoom without its own time lasts that long, measured from its start.
struct ScreenEffectExt {
  float stayTimeS = 0;
};

namespace ScreenEffect {

inline constexpr ScreenEffectExt NoneExt{};  // a zoom lasts one second
inline ScreenEffectExt GetScreenExt(float timeS) { return {timeS}; }

void Event(int effectID, ScreenEffectExt ext = NoneExt);

}  // namespace ScreenEffect
}  // namespace game
