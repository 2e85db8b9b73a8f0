/*
 * Plays a UIFX effect on a widget stage and judges it by isPlaying() and by the vertices it
 * builds. The fixture makes the effect from JSON with a burst emitter and a rate emitter, and the
 * tests then step the stage and look again.
 */
#include "ui/widgets/ui_fx.h"

#include <gtest/gtest.h>

#include "engine/canvas/canvas_layer.h"
#include "engine/core/allocations.h"
#include "support/widget_stage.h"

namespace game {
namespace {

class UIFXTest : public testing::Test {
 protected:
  UIFX& add(const std::string& fields = "") {
    // The extra fields land inside the UIFX component after its particles, so they must begin with
    // a comma.
    return *stage
                .add(
                    "{'name': 'Flash', 'components': [{'type': 'Element'}, {'type': 'UIFX', 'particles': "
                    "[{'burst': 8,"
                    " 'life': 0.5, 'size': 1, 'speed': 1}, {'rate': 10, 'duration': 0.3, 'life': 0.5}]" +
                    fields + "}]}")
                .get<UIFX>();
  }
  std::size_t verticesOf(const UIFX& effect) {
    engine::GraphicMesh mesh;
    effect.build(mesh, {}, 1, stage.engine.canvas.tools());
    return mesh.vertices.size();
  }

  WidgetStage stage;
};

TEST_F(UIFXTest, ItPlaysWhenShownAndEndsByItself) {
  UIFX& effect = add();
  stage.run(2);
  EXPECT_GE(verticesOf(effect), 8u * 4);
  // The second emitter ends last: 0.3 of emission plus 0.5 of life is 0.8, within the 1 passed
  // here.
  stage.pass(1);
  EXPECT_FALSE(effect.isPlaying());
  EXPECT_EQ(verticesOf(effect), 0u);
  effect.object().setActive(false);
  effect.object().setActive(true);
  EXPECT_TRUE(effect.isPlaying());
}

TEST_F(UIFXTest, ItCanWaitForItsCall) {
  UIFX& effect = add(", 'playsWhenShown': false");
  stage.run(2);
  EXPECT_FALSE(effect.isPlaying());
  effect.Play();
  stage.run(2);
  EXPECT_GT(verticesOf(effect), 0u);
  effect.Stop();
  EXPECT_EQ(verticesOf(effect), 0u);
}

TEST_F(UIFXTest, AtRestNothingIsLaidOutOrAllocated) {
  add();
  stage.pass(2);
  const auto& layer = *stage.layer.get<engine::CanvasLayer>();
  const int layouts = layer.layouts();
  // Read last, so that nothing but the run lies between the two counts.
  const long before = engine::allocations();
  stage.run(60);
  EXPECT_EQ(engine::allocations(), before);
  EXPECT_EQ(layer.layouts(), layouts);
}

}  // namespace
}  // namespace game
