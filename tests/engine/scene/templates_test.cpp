/*
 * Checks how templates are found in bundle folders on disk: by bundle and name, with includes that
 * fall back to "builtin", and built once and then shared. The fixture writes JSON files into a
 * temporary folder and removes it afterwards, so Assets works on real files.
 */
#include "engine/scene/templates.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"

namespace engine {
namespace {

struct TemplatesTest : testing::Test {
  TemplatesTest() {
    // mkdtemp() replaces the six X in place, so it needs a writable string.
    std::string name = testing::TempDir() + "templatesXXXXXX";
    folder = mkdtemp(name.data());
    write("builtin/Shared/Label.json", R"({"name": "Label"})");
    write("builtin/Shared/Frame.json", R"({"name": "Frame"})");
    write("ui/Shared/Frame.json", R"({"name": "Golden frame"})");
    write("ui/Window.json", R"({"name": "Window", "children": [{"include": "Shared/Label"},
                                {"include": "Shared/Frame"}, {"include": "Shared/None"}]})");
  }
  ~TemplatesTest() override { std::filesystem::remove_all(folder); }

  void write(const std::filesystem::path& file, std::string_view text) const {
    std::filesystem::create_directories((folder / file).parent_path());
    std::ofstream(folder / file) << text;
  }
  std::filesystem::path folder;
};

TEST_F(TemplatesTest, FindsEachInItsBundleAndBuildsItOnce) {
  Assets assets(folder);
  ComponentTypes types;
  Templates templates(assets, types);
  LogRecorder log;
  EXPECT_FALSE(templates.find("ui", "Window"));  // the bundle is closed, so the miss is not cached
  assets.open("ui");
  const auto window = templates.find("ui", "Window");
  ASSERT_TRUE(window);
  EXPECT_EQ(templates.find("ui", "Window"), window);
  // One warning after two successful lookups: the second returned the stored template and did not
  // build it again.
  EXPECT_EQ(log.count(LogLevel::Warning), 1);
  EXPECT_TRUE(log.contains("Window.json:2: Window: include: there is no such template: \"Shared/None\""));
  EXPECT_FALSE(templates.find("ui", "None"));
  EXPECT_FALSE(templates.find("ui", "Shared/Label"));  // only includes fall back to "builtin"

  Scene scene;
  const Object& copy = window->copy(scene);
  EXPECT_TRUE(copy.child("Label"));
  // Both bundles have a Shared/Frame; that of "ui", the including bundle, wins.
  EXPECT_TRUE(copy.child("Golden frame"));
}

}  // namespace
}  // namespace engine
