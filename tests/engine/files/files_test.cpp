/*
 * Checks reading and replacing files on a real file system, in a temporary folder that each test
 * gets for itself. replaceFile() prepares the content under the name with "_tmp" added, keeps the
 * old file as the backup if one is asked for, and then renames. The tests disturb these steps with
 * leftovers, a pipe, a full disk and a killed process, and then compare the folder's list of names
 * and the contents. After a failure the old file has to be there, with nothing added.
 */
#include "engine/files/files.h"

#include <fcntl.h>
#include <gmock/gmock.h>
#include <pwd.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "engine/core/log.h"
#include "support/full_disk.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::Optional;

class FilesTest : public testing::Test {
 protected:
  std::vector<std::string> names() const {
    std::vector<std::string> names;
    for (const auto& entry : fs::directory_iterator(folder.path())) names.push_back(entry.path().filename());
    // A directory is listed in no particular order, but ElementsAre compares the order too.
    std::ranges::sort(names);
    return names;
  }

  // Must stay above the two paths, because members are initialised in this order and both are
  // built from it.
  const TemporaryFolder folder;
  const fs::path save = folder.path() / "save";
  const fs::path backup = folder.path() / "save_bak";
};

TEST_F(FilesTest, AReplacedFileStaysAsTheBackup) {
  EXPECT_TRUE(replaceFile(save, "first", backup));
  // There was no old file, so there is nothing to back up.
  EXPECT_THAT(names(), ElementsAre("save"));
  for (const char* content : {"second", "third"}) {
    const std::optional<std::string> old = readFile(save);
    EXPECT_TRUE(replaceFile(save, content, backup));
    EXPECT_THAT(names(), ElementsAre("save", "save_bak"));
    EXPECT_THAT(readFile(save), Optional(std::string(content)));
    EXPECT_EQ(readFile(backup), old);
  }
  // Without a backup path the existing backup is left alone, so it still holds "second" and not
  // "third". An empty file also reads as an empty string, not as a failure.
  EXPECT_TRUE(replaceFile(save, ""));
  EXPECT_THAT(readFile(save), Optional(std::string()));
  EXPECT_THAT(readFile(backup), Optional(std::string("second")));
}

TEST_F(FilesTest, LeftoversOfAnInterruptedWriteDontMatter) {
  replaceFile(save, "first");
  // Both names now mean the same file. Writing into it in place would change the backup as well,
  // so the new content has to go into a file of its own.
  fs::create_hard_link(save, backup);  // interrupted after the backup, before the rename
  // The leftover is longer than the new text, so its end would show up if it were only overwritten
  // from the start.
  std::ofstream(save.string() + "_tmp") << "half of a much longer tex";
  std::ofstream(backup.string() + "_tmp") << "other";
  EXPECT_TRUE(replaceFile(save, "second", backup));
  EXPECT_THAT(names(), ElementsAre("save", "save_bak"));
  EXPECT_THAT(readFile(save), Optional(std::string("second")));
  EXPECT_THAT(readFile(backup), Optional(std::string("first")));
}

TEST_F(FilesTest, APipeInTheWayIsReplaced) {
  const fs::path pipe = save.string() + "_tmp";
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
  const int reader = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);  // Without one, a writer would wait for ever.
  EXPECT_TRUE(replaceFile(save, "text"));
  EXPECT_THAT(names(), ElementsAre("save"));
  EXPECT_THAT(readFile(save), Optional(std::string("text")));
  close(reader);
}

TEST_F(FilesTest, AFailureChangesNothing) {
  // The parent folder is missing, and it is not created on the way.
  EXPECT_FALSE(replaceFile(folder.path() / "missing" / "save", "text"));
  EXPECT_FALSE(readFile(folder.path() / "missing"));
  EXPECT_FALSE(readFile(folder.path()));
  const fs::path pipe = folder.path() / "pipe";
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
  EXPECT_FALSE(readFile(pipe)) << "it would wait for a writer";
  // Removed so that it isn't among the names listed below.
  fs::remove(pipe);

  replaceFile(save, "old");
  const fs::path full = folder.path() / "full";  // a folder with content can't become the backup
  fs::create_directories(full / "inside");
  // This fails at the backup, when the new content may already be written. The names show that no
  // temporary file stays behind.
  EXPECT_FALSE(replaceFile(save, "new", full));
  EXPECT_THAT(names(), ElementsAre("full", "save"));
  EXPECT_THAT(readFile(save), Optional(std::string("old")));
}

TEST_F(FilesTest, AFullDiskLeavesTheOldFile) {
  replaceFile(save, "old");
  {
    // The limit ends with this block, before the folder is examined. The text is a hundred times
    // larger than the given 1000.
    const game::FullDisk disk(1000);
    EXPECT_FALSE(replaceFile(save, std::string(100000, 'x'), backup));
  }
  EXPECT_THAT(names(), ElementsAre("save"));
  EXPECT_THAT(readFile(save), Optional(std::string("old")));
}

// A child process saves in a tight loop and is killed after a different delay in each round.
TEST_F(FilesTest, AKilledWriterLeavesCompleteFiles) {
  // One repeated letter makes any mixture or cut visible: a whole file is known from its first
  // letter and its length. isWhole() checks for an empty file first, since front() needs a
  // character.
  const auto content = [](char letter) { return std::string(300000, letter); };
  const auto isWhole = [&](const fs::path& path) {
    const std::optional<std::string> found = readFile(path);
    return found && !found->empty() && *found == content(found->front());
  };
  replaceFile(save, content('a'));
  for (int round = 0; round < 60; ++round) {
    const pid_t writer = fork();
    if (writer == 0) {
      // The child never leaves this loop, so it can't go on to run the rest of the test.
      for (int i = round;; ++i) replaceFile(save, content(static_cast<char>('a' + i % 26)), backup);
    }
    // The delays grow from 0.5 ms in round 0 to 500 + 59 * 567 = 33953 microseconds in the last
    // one, so the kill hits different steps of a write.
    std::this_thread::sleep_for(std::chrono::microseconds(500 + round * 567));
    kill(writer, SIGKILL);
    // Waits until the child is really gone, so that nothing is written during the checks.
    waitpid(writer, nullptr, 0);
    ASSERT_TRUE(isWhole(save)) << round;
    ASSERT_TRUE(!fs::exists(backup) || isWhole(backup)) << round;
  }
  // Without a backup no round would have got as far as replacing a file, and the checks above
  // would have proved little.
  EXPECT_TRUE(fs::exists(backup));
}

TEST_F(FilesTest, TemporaryFoldersAreRemovedWithTheirContent) {
  fs::path path;
  {
    const TemporaryFolder other;
    path = other.path();
    EXPECT_NE(path, folder.path());
    fs::create_directories(path / "a" / "b");
    EXPECT_TRUE(replaceFile(path / "a" / "file", "text"));
  }
  EXPECT_FALSE(fs::exists(path));
}

TEST_F(FilesTest, ThePlayerFolderFollowsXdg) {
  const std::string data = getenv("XDG_DATA_HOME") ? getenv("XDG_DATA_HOME") : "";
  const std::string home = getenv("HOME") ? getenv("HOME") : "";
  setenv("HOME", folder.path().c_str(), 1);
  setenv("XDG_DATA_HOME", (folder.path() / "data").c_str(), 1);
  // This only uses EXPECT, so the environment is restored at the end even if a check fails.
  EXPECT_EQ(playerFolder("game"), folder.path() / "data/game");
  EXPECT_TRUE(fs::is_directory(folder.path() / "data/game"));
  for (const char* useless : {"", "not/absolute"}) {
    // An empty or relative path counts as not set, and the folder below HOME is used.
    setenv("XDG_DATA_HOME", useless, 1);
    EXPECT_EQ(playerFolder("game"), folder.path() / ".local/share/game");
  }
  unsetenv("HOME");
  // Without HOME the user's real home folder comes from the password database. The name of the
  // temporary folder keeps this one apart from real data.
  const std::string name = "test-" + folder.path().filename().string();
  const fs::path own = playerFolder(name);
  EXPECT_EQ(own, fs::path(getpwuid(getuid())->pw_dir) / ".local/share" / name);
  fs::remove(own);
  setenv("HOME", home.c_str(), 1);
  // If it was not set before, it is now empty, which playerFolder() treats the same way.
  setenv("XDG_DATA_HOME", data.c_str(), 1);
}

}  // namespace
}  // namespace engine
