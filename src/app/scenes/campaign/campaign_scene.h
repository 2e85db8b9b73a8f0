// The whole game, played by a ScriptedPlayer from a new profile, or from that of --save, until the last chapter is
// won. --show 101,2 ends at that step of the tutorial. The report is one line of JSON; its `runs` are all those of
// the profile.
#pragma once

#include "app/scenes/test_scene.h"

namespace game {

std::unique_ptr<TestScene> openCampaignScene(engine::Engine& engine, const TestSceneDef& def);

}  // namespace game
