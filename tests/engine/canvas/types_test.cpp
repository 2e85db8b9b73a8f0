#include "engine/canvas/types.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas/arrange.h"
#include "engine/canvas/canvas_stage.h"
#include "engine/data/field_type.h"
#include "engine/scene/component_type.h"
#include "engine/scene/template.h"

namespace engine {
namespace {

TEST(CanvasTypesTest, TemplatesKnowAllComponents) {
  const auto document = Document::parse(R"({
    "components": [
      {"type": "Element", "anchorMin": [0, 0], "anchorMax": [1, 1], "size": [-20, -40], "alpha": 0.5},
      {"type": "Image", "color": "#ff0000", "touchable": true, "fillKind": "Vertical", "fill": 0.5, "blend": "Add"},
      {"type": "ScrollView", "horizontal": true}],
    "children": [{
      "components": [
        {"type": "Element"}, {"type": "FitContent", "height": false},
        {"type": "Arrange", "direction": "Row", "padding": [1, 2, 3, 4], "stretch": true}],
      "children": [{
        "components": [
          {"type": "Element"},
          {"type": "Label", "text": "two words", "align": "Right", "edge": {"width": 0, "drop": 3, "color": "#000000"}}]
      }]
    }]})",
                                        "sample.json");
  ASSERT_TRUE(document);
  ComponentTypes types;
  addCanvasTypes(types);
  Findings findings("sample.json");
  const auto sample = Template::build(*document, types, {}, findings);
  EXPECT_TRUE(findings.empty()) << findings.entries().front().where << ": " << findings.entries().front().what;

  CanvasStage stage;
  Object& copy = sample->copy(stage.scene, &stage.layer.object());
  const DrawList list = stage.drawn();
  EXPECT_EQ(rectOf(*copy.get<Element>()), (Rect{-530, -940, 1060, 1880}));
  ASSERT_EQ(list.batches().size(), 2u);
  EXPECT_EQ(list.batches()[0].state.blend, Blend::Add);
  EXPECT_EQ(list.vertices()[0].color, 0x800000FFu - 0x01000000u);
  EXPECT_EQ(list.batches()[1].indexCount, 2 * 8 * 6u);  // eight glyphs and their shadows
}

TEST(CanvasPreload, SpritesAreSubmittedOnceUnseenAndALargeOneGetsItsOwnFrame) {
  const auto document = Document::parse(R"({"name": "Panel", "active": false,
      "components": [{"type": "Element"}, {"type": "Image", "sprite": "first"}],
      "children": [{"name": "Second", "components": [{"type": "Element"}, {"type": "Image", "sprite": "second"}]},
                   {"name": "Again", "components": [{"type": "Element"}, {"type": "Image", "sprite": "first"}]}]})",
                                        "panel.json");
  ComponentTypes types;
  addCanvasTypes(types);
  Findings findings("panel.json");
  CanvasStage stage;
  for (const char* name : {"first", "second"}) stage.content.addSprite(name, 400, 300);
  stage.canvas.preloadSprites(*Template::build(*document, types, {}, findings));
  EXPECT_TRUE(stage.canvas.tools().sprites.empty());  // a headless run never draws

  for (const char* name : {"second", "first"}) {
    const DrawList list = stage.drawn();
    ASSERT_EQ(list.batches().size(), 1u);
    EXPECT_EQ(list.batches()[0].state.texture, stage.canvas.tools().sprite(name).get());
    EXPECT_EQ(list.vertices()[0].color, 0u);
  }
  EXPECT_TRUE(stage.drawn().batches().empty());
}

}  // namespace
}  // namespace engine
