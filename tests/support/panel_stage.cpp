/*
 * Writes the test's panels and the list that names them as content files, then starts a game on
 * that content. Each panel's id and name come from its PanelType, so the list and the template
 * files agree.
 */
#include "support/panel_stage.h"

#include <fmt/format.h>

#include <algorithm>

namespace game {

PanelContent::PanelContent(const PanelTexts& panels) {
  const auto write = [this](const std::string& path, std::string text) {
    // Replaces every single quote, so a panel's text cannot contain an apostrophe.
    std::ranges::replace(text, '\'', '"');
    content.writeFile(path, text);
  };
  std::string rows;
  for (const auto& [panel, text] : panels) {
    const std::string name(engine::EnumNames<PanelType>::names[static_cast<std::size_t>(panel)]);
    rows += fmt::format("{}{{'id': {}, 'UIname': '{}'}}", rows.empty() ? "" : ", ", idOf(panel), name);
    write("ui/UI/" + name + ".json", text);
  }
  write("builtin/SO/UISO/uiso.json", "{'UIDatas': [" + rows + "]}");
}

// The base that writes the files is built before TestGame, which loads them.
PanelStage::PanelStage(const PanelTexts& panels, double frameTime)
    : PanelContent(panels), TestGame(content, {.step = frameTime}) {}

// Zero or negative seconds run no frame.
void PanelStage::run(float seconds) {
  for (float time = 0; time < seconds; time += engine.clock->frameTime()) frame();
}

}  // namespace game
