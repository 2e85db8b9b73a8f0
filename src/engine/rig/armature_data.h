// A paper puppet as data, shared by everyone who wears it: bones, the pictures that hang on them, and animations.
// Lengths are hundredths of a world unit, x to the right, y up, degrees against the clock; the puppet stands on
// (0, 0) and looks to the right.
//
//   {"page": "Rigs/acorn_page",   one picture with all pieces, in the bundle "common". It has not the name of this
//                                 file, since NAME.json beside NAME.png is where a picture has its notes
//    "bones": [{"name": "root"},
//              {"name": "back", "parent": "root", "at": [0, 41], "turn": 0, "scale": [1, 1]}],
//    "slots": [{"name": "head", "bone": "head", "display": "head"}],          in drawing order, back to front
//    "displays": [{"name": "head", "rect": [4, 4, 210, 180],                on the page: left, top, width, height
//                  "pivot": [105, 20], "pixels": 2}],                       the joint in it; pixels a length
//    "animations": [{"name": "idle", "length": 1.6, "loop": true,
//                    "hit": 0.2, "speed": 3.5,     for action tables: seconds until the blow lands; world units a
//                                                  second at which the feet of a walk stand still on the floor
//                    "bones": {"head": {"turn": [[0, 0], [0.8, 3], [1.6, 0]], "x": [], "y": [], "sx": [],
//                                       "sy": []}},
//                    "slots": {"blade": {"alpha": [[0, 1]], "display": [[0, "blade"], [0.2, "blur"]]}}}]}
//
// Keys of an animation are added to the resting pose (scales are multiplied with it). Between keys the value runs
// smoothly; a key may carry how: [time, value, "line"], [time, value, "hold"].
#pragma once
