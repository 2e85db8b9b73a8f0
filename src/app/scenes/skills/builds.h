// Five typical hands of cards at the end of a run, each filled up to three skills with all their upgrades. They
// are the hardest cases for the frame time, and for the rule that a fight must stay readable.
#pragma once

#include <string_view>

namespace game {

struct Build {
  std::string_view name;
  std::string_view skills;  // as combineSkillActs() takes them; the numbers are the buffs of other cards
};

inline constexpr Build builds[] = {
    {"hedgehog", "nutburst+,pinwheel+,ghost_seed+,growth_spurt+,104121"},        // with Rootwork
    {"storm", "blade_wave+,chain_spark+,lightning_rod+,cinder_shower+,104111"},  // with Coal Heart
    {"bonfire", "nutburst,weedkiller+,smudge_pot+,coal_rain+,104131"},           // with Powder Keg
    {"rockery", "nutburst,growth_spurt+,flint_spikes+,chain_spark+,104141"},     // with Mason
    {"clockwork",
     "blade_wave+,full_wind+,ghost_seed+,coal_rain+,104021,104022,104023,104031,104071"},  // with haste
};

}  // namespace game
