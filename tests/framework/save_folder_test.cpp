/*
 * Tests the folder that holds the saves and a persistent device identifier. Opening it either
 * succeeds or throws a message with which the game would end, and whatever is already on disk must
 * survive a refusal. An open SaveFolder keeps others out until it is destroyed, so the tests
 * mostly use short-lived temporaries.
 */
#include "framework/save_folder.h"

#include <gmock/gmock.h>
#include <sys/stat.h>

#include <optional>
#include <stdexcept>

namespace game {
namespace {

class SaveFolderTest : public testing::Test {
 protected:
  // Returns the message with which a game would end.
  static std::string refusalOf(const std::filesystem::path& path) {
    // An empty result means that the folder was accepted. The object is destroyed on return, so
    // the folder is free again for the next attempt.
    try {
      const SaveFolder opened(path);
      return "";
    } catch (const std::runtime_error& error) {
      return error.what();
    }
  }

  // The order matters: each of the next two paths is built from the member above it.
  const engine::TemporaryFolder temporary;
  const std::filesystem::path folder = temporary.path();
  const std::filesystem::path deviceFile = folder / "device";
};

TEST_F(SaveFolderTest, TheIdentifierIsPersistentAndBlanksAroundItDoNotCount) {
  ASSERT_TRUE(SaveFolder(folder).storeDevice());
  const std::string device = SaveFolder(folder).device();
  EXPECT_EQ(device.size(), 32u);
  EXPECT_EQ(engine::readFile(deviceFile), device);
  EXPECT_NE(SaveFolder(folder / "other").device(), device);

  const std::string edited = " " + device + "\r\n";
  ASSERT_TRUE(engine::replaceFile(deviceFile, edited));
  EXPECT_EQ(SaveFolder(folder).device(), device);
  // Storing succeeds without rewriting the file, so the added blanks are still there afterwards.
  EXPECT_TRUE(SaveFolder(folder).storeDevice());
  EXPECT_EQ(engine::readFile(deviceFile), edited);
}

TEST_F(SaveFolderTest, AnUnreadableIdentifierIsReportedAndKept) {
  // The last text has the right length of 32 but a blank in the middle, so checking the length
  // alone wouldn't be enough.
  for (const char* damage : {"", "\n", "0123456789abcdef", "0123456789abcdef 123456789abcdef"}) {
    ASSERT_TRUE(engine::replaceFile(deviceFile, damage));
    EXPECT_THAT(refusalOf(folder), testing::HasSubstr("device is damaged")) << damage;
    EXPECT_EQ(engine::readFile(deviceFile), damage);
  }
  std::filesystem::remove(deviceFile);
  // The link exists but its target doesn't, which must be reported as unreadable and not be taken
  // for a first start.
  std::filesystem::create_symlink("on/a/disk/that/is/gone", deviceFile);
  EXPECT_THAT(refusalOf(folder), testing::HasSubstr("can't be read"));
}

TEST_F(SaveFolderTest, NoNewIdentifierIsMadeWhileSavesExist) {
  // The backup alone is enough to refuse a new identifier.
  for (const char* save : {"Save00", "Save00_bak"}) {
    ASSERT_TRUE(engine::replaceFile(folder / save, "progress"));
    EXPECT_THAT(refusalOf(folder), testing::HasSubstr("device is missing"));
    EXPECT_TRUE(std::filesystem::remove(folder / save));
    // With the save removed the folder is empty, so the refused attempt left no identifier behind.
    EXPECT_TRUE(std::filesystem::is_empty(folder));
  }
}

TEST_F(SaveFolderTest, ASaveThatCannotBeOpenedIsReportedAndKept) {
  ASSERT_TRUE(SaveFolder(folder).storeDevice());
  for (const std::string save : {"Save00", "Save00_bak"}) {
    std::filesystem::create_symlink("on/a/disk/that/is/gone", folder / save);
    EXPECT_THAT(refusalOf(folder), testing::HasSubstr(save + " can't be read"));
    EXPECT_TRUE(std::filesystem::remove(folder / save));
    ASSERT_EQ(mkfifo((folder / save).c_str(), 0600), 0);  // Reading it would wait for a writer.
    EXPECT_THAT(refusalOf(folder), testing::HasSubstr(save + " can't be read"));
    EXPECT_TRUE(std::filesystem::remove(folder / save));
  }
}

TEST_F(SaveFolderTest, OnlyOneGameAtATimeMayUseIt) {
  std::optional<SaveFolder> first(folder);
  EXPECT_THAT(refusalOf(folder), testing::HasSubstr("already running"));
  first.reset();
  EXPECT_EQ(refusalOf(folder), "");
}

TEST_F(SaveFolderTest, AFolderThatCannotBeCreatedIsReported) {
  // A regular file stands where a parent folder is needed, so creating the path below it has to
  // fail.
  ASSERT_TRUE(engine::replaceFile(folder / "file", ""));
  EXPECT_THAT(refusalOf(folder / "file" / "saves"), testing::HasSubstr("can't be created"));
}

}  // namespace
}  // namespace game
