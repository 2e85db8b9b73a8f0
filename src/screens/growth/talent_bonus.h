// What talents add to a hero's attributes, as screens show it: in percent.
#pragma once

namespace engine {
class Label;
}

namespace game {

// Haste is stored as a fraction, and all else in percent.
float percentOfBonus(int attribute, double value);

// Shows what the weapon's talents add to that attribute, as in "12%". The label stands in a row of its own;
// without a bonus, the row is hidden and the function returns false.
bool showTalentBonus(engine::Label& label, int attribute, int weaponID);

}  // namespace game
