/*
 * Runs the content check on the folder that the build made and on small folders spoiled in one
 * place, where it must throw an error that names the culprit.
 */
#include "app/verify_content.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <stdexcept>

#include "engine/core/log.h"
#include "engine/files/checksum.h"
#include "framework/tables/content.h"

namespace game {
namespace {

TEST(VerifyContent, AcceptsWhatTheBuildHasMade) { EXPECT_NO_THROW(verifyContent(CONTENT_FOLDER)); }

TEST(VerifyContent, NamesTheMissingOrDamagedFile) {
  const struct {
    std::string name;
    const char* damage;  // null to remove it
  } cases[] = {{"builtin", nullptr},
               {"builtin/checksums.json", nullptr},
               {"builtin/checksums.json", "{"},
               {"ui", nullptr},
               {"ui/UI/Panel.json", nullptr},
               {"ui/UI/Panel.json", "[1"},
               {"ui/UI/Panel.json", "[2]"}};
  const engine::LogRecorder quiet;
  for (const auto& [name, damage] : cases) {
    Content content;
    content.writeFile("ui/UI/Panel.json", "[1]");
    content.writeFile("builtin/checksums.json",
                      fmt::format(R"({{"ui/UI/Panel.json": "{}"}})", engine::checksumOf("[1]")));
    // Passing first proves that the later error comes from the damage alone.
    ASSERT_NO_THROW(verifyContent(content.folder()));
    // This takes files and folders alike. "[2]" is then written as valid JSON, so just its
    // checksum can give it away.
    std::filesystem::remove_all(content.folder() / name);
    if (damage) content.writeFile(name, damage);
    try {
      verifyContent(content.folder());
      ADD_FAILURE() << name << " was accepted";
    } catch (const std::runtime_error& error) {
      // The " is " keeps a message about "builtin/checksums.json" from passing for the case
      // "builtin".
      EXPECT_THAT(error.what(), testing::HasSubstr(name + " is "));
    }
  }
}

}  // namespace
}  // namespace game
