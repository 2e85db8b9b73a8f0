#include "app/content/verify_content.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <stdexcept>

#include "engine/assets/stored_zip.h"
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
    ASSERT_NO_THROW(verifyContent(content.folder()));
    std::filesystem::remove_all(content.folder() / name);
    if (damage) content.writeFile(name, damage);
    try {
      verifyContent(content.folder());
      ADD_FAILURE() << name << " was accepted";
    } catch (const std::runtime_error& error) {
      EXPECT_THAT(error.what(), testing::HasSubstr(name + " is "));
    }
  }
}

TEST(VerifyContent, NamesTheZipOfAShippedBundle) {
  const struct {
    std::string zip;
    std::string damage;  // empty to remove it
    std::string file;    // inside the zip, if the message names one
  } cases[] = {{"builtin.zip", "", ""},
               {"builtin.zip", engine::storedZip({{"checksums.json", "{"}}), "checksums.json in "},
               {"ui.zip", "", ""},
               {"ui.zip", "no zip", ""},
               {"ui.zip", engine::storedZip({{"UI/Other.json", "[1]"}}), "UI/Panel.json in "},
               {"ui.zip", engine::storedZip({{"UI/Panel.json", "[2]"}}), "UI/Panel.json in "}};
  const engine::LogRecorder quiet;
  const std::string checksums = fmt::format(R"({{"ui/UI/Panel.json": "{}"}})", engine::checksumOf("[1]"));
  for (const auto& [zip, damage, file] : cases) {
    Content content;
    std::filesystem::remove(content.folder() / "builtin");
    content.writeFile("builtin.zip", engine::storedZip({{"checksums.json", checksums}}));
    content.writeFile("ui.zip", engine::storedZip({{"UI/Panel.json", "[1]"}}));
    ASSERT_NO_THROW(verifyContent(content.folder()));
    std::filesystem::remove(content.folder() / zip);
    if (!damage.empty()) content.writeFile(zip, damage);
    EXPECT_THAT([&] { verifyContent(content.folder()); },
                testing::ThrowsMessage<std::runtime_error>(
                    testing::StartsWith(file + (content.folder() / zip).string() + " is ")));
  }
}

}  // namespace
}  // namespace game
