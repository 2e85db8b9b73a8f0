/*
 * Checks how a part of a scene is picked by name or path: an unknown name makes the opening throw
 * an error that contains it, and a path that leads nowhere gives null.
 */
#include <gmock/gmock.h>

#include <stdexcept>

#include "app/scenes/find_part.h"
#include "app/scenes/test_scene.h"
#include "engine/engine.h"

namespace game {
namespace {

TEST(ShownPart, AWrongNameIsAnErrorThatNamesIt) {
  const struct {
    std::string scene, show;
  } cases[] = {{"menus", "Nowhere"}, {"run", "Nowhere"}, {"tutorial", "first,1"}, {"campaign", "101"}};
  for (const auto& one : cases) {
    engine::Engine engine({.content = CONTENT_FOLDER});
    EXPECT_THAT([&] { openTestScene(one.scene, engine, {.show = one.show}); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(one.show)))
        << one.scene;
  }
}

TEST(ShownPart, ANumberInAPathCountsTheChildren) {
  engine::Scene scene;
  engine::Object& panel = scene.create("Panel");
  engine::Object& row = scene.create("Row", &scene.create("List", &panel));
  // "Row" is the only child of "List", so index 0 finds it, while 1 and -1 are out of range.
  EXPECT_EQ(findPart(panel, "List/0"), &row);
  EXPECT_EQ(findPart(panel, "0/Row"), &row);
  for (const char* path : {"List/1", "List/-1"}) EXPECT_EQ(findPart(panel, path), nullptr) << path;
}

}  // namespace
}  // namespace game
