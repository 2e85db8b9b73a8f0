// A TestGame whose only panels are those that the test writes.
#pragma once

#include <map>
#include <string>

#include "engine/engine.h"
#include "framework/tables/content.h"
#include "support/load_log.h"
#include "support/test_game.h"
#include "ui/ui_manager.h"

namespace game {

// The template of each panel, as JSON. Single quotes stand for double quotes.
using PanelTexts = std::map<PanelType, std::string>;

struct PanelContent {
  explicit PanelContent(const PanelTexts& panels);
  Content content;
};

struct PanelStage : LoadLog, PanelContent, TestGame {
  explicit PanelStage(const PanelTexts& panels, double frameTime = 1.0 / 60);

  void run(float seconds);  // rounded up to whole frames
};

}  // namespace game
