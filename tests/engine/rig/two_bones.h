// A minimal armature whose poses are easy to compute: an arm on a root. Each animation moves the arm in one way.
#pragma once

namespace engine {

inline constexpr char twoBones[] = R"({
  "bones": [{"name": "root"}, {"name": "arm", "parent": "root", "at": [100, 200]}],
  "slots": [{"name": "body", "bone": "root", "display": "square"}, {"name": "hand", "bone": "arm", "display": "square"}],
  "displays": [{"name": "square", "rect": [0, 0, 1, 1], "pivot": [0, 1], "pixels": 0.01},
               {"name": "broken", "rect": [0, 0, 1, 1], "pivot": [1, 0], "pixels": 0.01}],
  "animations": [
    {"name": "idle", "length": 1, "loop": true, "bones": {"arm": {"x": [[0, 100, "line"], [1, 200]]}}},
    {"name": "walk", "length": 1, "loop": true, "bones": {"arm": {"y": [[0, 100]]}}},
    {"name": "normalAttack01", "length": 0.5, "bones": {"arm": {"x": [[0, 0, "line"], [0.5, 500]]}}},
    {"name": "dead", "length": 1, "bones": {"arm": {"x": [[0, 0, "hold"], [0.5, 100, "line"], [1, 300]]},
                                            "root": {"sy": [[0, 1, "line"], [1, 0.5]]}},
                                  "slots": {"hand": {"alpha": [[0, 1, "line"], [1, 0]],
                                                     "display": [[0, "square"], [0.5, "broken"]]}}}]
})";

}  // namespace engine
