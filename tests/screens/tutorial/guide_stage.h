// A game on its own content, but with the test's own rows of the tutorial. The screen has a pixel per canvas unit.
// Each row is {chapter, step} and then its other columns as JSON, with single quotes.
#pragma once

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <algorithm>
#include <string>
#include <vector>

#include "app/sandbox.h"
#include "engine/canvas/element.h"
#include "framework/tables/content.h"
#include "screens/tutorial/guide_finger.h"
#include "screens/tutorial/guide_mask.h"
#include "screens/tutorial/guide_panel.h"
#include "screens/tutorial/guide_text.h"
#include "support/widget_stage.h"
#include "ui/widgets/base_button.h"

namespace game {

struct GuideRow {
  int chapter = 0, step = 0;
  std::string columns{};
};

struct GuideContent {
  explicit GuideContent(const std::vector<GuideRow>& rows) {
    namespace fs = std::filesystem;
    const fs::path built = CONTENT_FOLDER;
    for (const char* bundle : {"design", "builtin"})
      fs::copy(built / bundle, content.folder() / bundle,
               fs::copy_options::recursive | fs::copy_options::overwrite_existing);
    for (const char* bundle : {"common", "ui", "audio"})
      fs::create_directory_symlink(built / bundle, content.folder() / bundle);
    std::string table;
    for (const GuideRow& row : rows)
      table += fmt::format("{}{{'chapterID': {}, 'stepID': {}{}{}}}", table.empty() ? "[" : ",\n", row.chapter,
                           row.step, row.columns.empty() ? "" : ", ", row.columns);
    std::ranges::replace(table, '\'', '"');
    content.write("ResGuide", table + "]");
  }
  Content content;
};

struct GuideStage : GuideContent, WidgetStage {
  explicit GuideStage(const std::vector<GuideRow>& rows, const TestGameDef& def = {})
      : GuideContent(rows), WidgetStage(content, def) {
    engine.canvas.setScreen(1080, 1920);
  }

  GuideManager& guide() { return sandbox.guide; }
  GuidePanel& panel() { return *ui.GetUI<GuidePanel>(PanelType::GuidePanel); }
  bool isShown(int chapter, int number) {
    return guide().IsInGuideTheStep(chapter, number) && ui.UIisOpen(PanelType::GuidePanel);
  }
  GuideStep saved() const { return {player.CurGuideChapterID(), player.CurGuideStepID()}; }

  void tap(engine::Vec2 pixel) {
    run(framesUntilButtonsListen);
    play(engine::InputScript().press(pixel).wait(2).release().wait(2));
  }
  using WidgetStage::tap;

  // A button with a target of the tutorial for these steps, in the middle of the screen. It is hidden.
  BaseButton& target(const std::string& chapters, const std::string& steps, engine::Vec2 position = {0, 0}) {
    const std::string text = fmt::format(
        "{{'name': 'Target', 'active': false, 'components': [{{'type': 'Element', 'position': [{}, {}], 'size': "
        "[200, 100]}}, {{'type': 'Image'}}, {{'type': 'BaseHotSpot', 'button': ''}}, {{'type': 'BaseButton'}}, "
        "{{'type': 'GuideClickTargetComp', 'ChapterIDs': {}, 'StepIDs': {}}}], 'children': [{{'name': 'Normal', "
        "'components': [{{'type': 'ButtonStateSlot', 'stateType': 'Normal'}}]}}, {{'name': 'Disabled', "
        "'components': [{{'type': 'ButtonStateSlot', 'stateType': 'Disabled'}}]}}]}}",
        position.x, position.y, chapters, steps);
    return *add(text).get<BaseButton>();
  }
};

}  // namespace game
