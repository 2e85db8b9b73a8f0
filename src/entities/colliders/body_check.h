// The content check of actor bodies; it returns one line per fault. Every body needs hurt boxes and every attack
// needs hit boxes. The rig must have every bone that a collider is attached to, every replacement display of a
// weak point and every animation that the actor plays, and the template must have every part that its effects
// attach to.
#pragma once

#include <string>
#include <vector>

namespace engine {
class Assets;
class Templates;
}  // namespace engine

namespace game {

struct Tables;

std::vector<std::string> checkBodies(engine::Assets& assets, engine::Templates& templates, const Tables& tables);

}  // namespace game
