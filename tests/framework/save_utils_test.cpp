/*
 * Exercises saving on a real folder: which files exist after each step, which of them a load
 * accepts, and how writing recovers from failures. The fixture's load() and save() build a new
 * SaveUtils per call, so state passes between them only through files. Tests about retries and the
 * stored device name keep one object instead, since its memory is what matters there. Failures
 * come from truncated files, folders placed in the way of temporary files, and a child process
 * killed while it saves.
 */
#include "framework/save_utils.h"

#include <gmock/gmock.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <csignal>
#include <new>
#include <random>
#include <thread>

#include "engine/core/log.h"
#include "engine/data/fields.h"
#include "engine/files/files.h"
#include "framework/save_folder.h"

namespace game {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::IsEmpty;

// ballast only adds length to the file; the tests compare nothing but coins.
struct Purse {
  int coins = 0;
  std::vector<int> ballast;

  static const engine::Fields& fields() {
    static const engine::Fields list =
        engine::Fields::of<Purse>({{"coins", &Purse::coins, {}}, {"ballast", &Purse::ballast, {}}});
    return list;
  }
};

class SaveUtilsTest : public testing::Test {
 protected:
  // Tells a failed load from a readable save without coins, which gives 0.
  static constexpr int none = -1;
  static constexpr const char* salt = "FernPigeon";

  // Loads the save as a newly started game would, and hides the warnings about damaged files.
  int load(std::string_view device = "test-device") {
    const engine::LogRecorder log;
    SaveUtils saves(folder_.path(), device, salt);
    const std::optional<Purse> purse = saves.LoadFromJson<Purse>();
    hasLostSave = saves.hasLostSave();
    return purse ? purse->coins : none;
  }
  void save(int coins) {
    EXPECT_TRUE(SaveUtils(folder_.path(), "test-device", salt).SaveToJson(Purse{coins, {}}));
  }

  void cutInHalf(const char* name) { fs::resize_file(path(name), fs::file_size(path(name)) / 2); }
  fs::path path(const char* name) const { return folder_.path() / name; }
  // Sorted, because a folder is listed in no fixed order while ElementsAre compares by position. A
  // leftover temporary file would show up here too.
  std::vector<std::string> names() const {
    std::vector<std::string> names;
    for (const auto& entry : fs::directory_iterator(folder_.path())) names.push_back(entry.path().filename());
    std::ranges::sort(names);
    return names;
  }

  const engine::TemporaryFolder folder_;
  bool hasLostSave = false;  // at the last load()
};

TEST_F(SaveUtilsTest, ThePreviousSaveBecomesTheBackup) {
  EXPECT_EQ(load(), none);
  EXPECT_FALSE(hasLostSave);
  save(1);
  EXPECT_THAT(names(), ElementsAre("Save00"));
  save(2);
  EXPECT_THAT(names(), ElementsAre("Save00", "Save00_bak"));
  EXPECT_EQ(load(), 2);
}

TEST_F(SaveUtilsTest, TheFileFormatIsStable) {
  // A fixed text, so a change to the key, cipher or encoding makes load() return none. The content
  // has no coins, so the expected 0 is the default of Purse.
  ASSERT_TRUE(engine::replaceFile(path("Save00"), "AR9TbLkWoZo8F7YLEuCnag=="));  // {"a":1}
  EXPECT_EQ(load(), 0);
}

TEST_F(SaveUtilsTest, ADamagedSaveIsReplacedByItsBackup) {
  const engine::Cipher cipher("test-device", "FernPigeon", 1000);
  // The last three are encrypted properly and differ in their content: JSON that breaks off, text
  // in place of a number, and an array in place of an object.
  const std::string damages[] = {"",
                                 "no Base64!",
                                 "AAAA",
                                 cipher.encrypt("{\"coins\": 3"),
                                 cipher.encrypt("{\"coins\": \"many\"}"),
                                 cipher.encrypt("[]")};
  for (const std::string& damage : damages) {
    // Two saves are needed each time: 1 becomes the backup that the load falls back to once the 2
    // is damaged.
    save(1);
    save(2);
    ASSERT_TRUE(engine::replaceFile(path("Save00"), damage));
    EXPECT_EQ(load(), 1) << damage;
    EXPECT_FALSE(hasLostSave);
    // The backup has moved into the place of Save00, and the damaged file was set aside with its
    // bytes unchanged.
    EXPECT_THAT(names(), ElementsAre("Save00", "Save00_unreadable"));
    EXPECT_EQ(engine::readFile(path("Save00_unreadable")), damage);
    EXPECT_EQ(load(), 1);
    fs::remove(path("Save00"));
    // If this stayed, the next damaged file would get a numbered name and the list of names above
    // would not match.
    fs::remove(path("Save00_unreadable"));
  }
}

TEST_F(SaveUtilsTest, UnreadableFilesAreNeverOverwritten) {
  save(1);
  save(2);
  cutInHalf("Save00");
  cutInHalf("Save00_bak");
  // Shows which file gets the plain name: the newer save is set aside first, its backup as number
  // 2.
  const std::optional<std::string> newest = engine::readFile(path("Save00"));
  EXPECT_EQ(load(), none);
  EXPECT_TRUE(hasLostSave);
  EXPECT_THAT(names(), ElementsAre("Save00_unreadable", "Save00_unreadable2"));
  EXPECT_EQ(engine::readFile(path("Save00_unreadable")), newest);
  save(3);
  // A save made under another device name can't be read either, so it is set aside under the next
  // free number.
  EXPECT_EQ(load("other device"), none);
  EXPECT_THAT(names(), ElementsAre("Save00_unreadable", "Save00_unreadable2", "Save00_unreadable3"));
}

TEST_F(SaveUtilsTest, ABackupWithoutASaveIsLoadedInPlace) {
  save(1);
  fs::rename(path("Save00"), path("Save00_bak"));
  EXPECT_EQ(load(), 1);
  EXPECT_THAT(names(), ElementsAre("Save00_bak"));
}

TEST_F(SaveUtilsTest, AMissingFolderIsReported) {
  engine::LogRecorder log;
  SaveUtils saves(path("missing"), "test-device", salt);
  EXPECT_FALSE(saves.SaveToJson(Purse{}));
  EXPECT_TRUE(log.contains("can't be saved"));
  EXPECT_FALSE(saves.LoadFromJson<Purse>());
}

TEST_F(SaveUtilsTest, AFailedSaveIsReportedOnceAndTriedAgain) {
  const engine::LogRecorder log(engine::LogLevel::Warning);
  SaveUtils saves(folder_.path(), "test-device", salt);
  // Splits the time into two updates, so the retry has to add up time across frames. Then it reads
  // back what was really stored.
  const auto storedAfter = [&](float seconds) {
    saves.Update(seconds / 2);
    saves.Update(seconds / 2);
    return saves.LoadFromJson<Purse>().value().coins;
  };
  EXPECT_TRUE(saves.SaveToJson(Purse{1, {}}));
  fs::create_directories(path("Save00_tmp/full"));  // makes writing fail, as a full disk would
  EXPECT_FALSE(saves.SaveToJson(Purse{2, {}}));
  // The newer failure replaces the older one: the retry below stores 3, and 2 never appears.
  EXPECT_FALSE(saves.SaveToJson(Purse{3, {}}));
  EXPECT_EQ(storedAfter(SaveUtils::retryInterval), 1);
  EXPECT_EQ(log.lines().size(), 1u);

  fs::remove_all(path("Save00_tmp"));
  // The way is clear now, but the interval lacks one second, so the old value remains. The next
  // second completes it.
  EXPECT_EQ(storedAfter(SaveUtils::retryInterval - 1), 1);
  EXPECT_EQ(storedAfter(1), 3);
  EXPECT_TRUE(log.contains("can be saved again"));
  EXPECT_TRUE(saves.SaveToJson(Purse{4, {}}));
  EXPECT_EQ(storedAfter(100), 4);  // The failed save has been forgotten.
}

TEST_F(SaveUtilsTest, NoSaveIsWrittenUnderAKeyThatIsNotStored) {
  const engine::LogRecorder log;
  std::string device;
  {
    fs::create_directories(path("device_tmp/full"));  // makes writing "device" fail, as a full disk would
    const SaveFolder folder(folder_.path());
    SaveUtils saves(folder, salt);
    device = folder.device();
    // A save whose device name isn't on disk could not be opened after a restart, so it is
    // refused.
    EXPECT_FALSE(saves.SaveToJson(Purse{1, {}}));
    fs::remove_all(path("device_tmp"));
    EXPECT_THAT(names(), IsEmpty());
    EXPECT_TRUE(saves.SaveToJson(Purse{2, {}}));

    ASSERT_TRUE(engine::replaceFile(path("device"), "changed while the game runs"));
    // Other content in the device file blocks saving, but a missing file doesn't: the next save
    // writes the name back, which is why a new SaveFolder finds it below.
    EXPECT_FALSE(saves.SaveToJson(Purse{3, {}}));
    fs::remove(path("device"));
    EXPECT_TRUE(saves.SaveToJson(Purse{4, {}}));
  }
  EXPECT_EQ(SaveFolder(folder_.path()).device(), device);
  EXPECT_EQ(load(device), 4);
}

TEST_F(SaveUtilsTest, TheKeyOfAnotherMachineChangesNoFileAndTheRightOneStillHelps) {
  std::string device;
  {
    const SaveFolder folder(folder_.path());
    SaveUtils saves(folder, salt);
    device = folder.device();
    for (const int coins : {1, 2}) EXPECT_TRUE(saves.SaveToJson(Purse{coins, std::vector<int>(9)}));
  }
  // Opens the folder as a new start would, with the device name read from its file. A load that
  // finds nothing readable counts as 0 coins.
  const auto open = [this] {
    return SaveUtils(SaveFolder(folder_.path()), salt).LoadFromJson<Purse>().value_or(Purse{}).coins;
  };
  const auto filesBefore = std::pair(engine::readFile(path("Save00")), engine::readFile(path("Save00_bak")));
  ASSERT_TRUE(engine::replaceFile(path("device"), std::string(32, 'a')));
  // If neither the save nor the backup can be read, the key is taken to be wrong, so opening
  // throws instead of setting the files aside.
  EXPECT_THROW(open(), std::runtime_error);
  EXPECT_THAT(names(), ElementsAre("Save00", "Save00_bak", "device"));
  EXPECT_EQ(std::pair(engine::readFile(path("Save00")), engine::readFile(path("Save00_bak"))), filesBefore);

  ASSERT_TRUE(engine::replaceFile(path("device"), device));
  EXPECT_EQ(open(), 2);
  const engine::LogRecorder log;
  for (const int left : {1, 0}) {  // A damaged save is no sign of another key, even if it is the only one.
    // The first round damages 2, and the backup with 1 takes its place. The second damages that
    // one, and no backup is left.
    cutInHalf("Save00");
    EXPECT_EQ(open(), left);
  }
}

class KilledGameTest : public SaveUtilsTest, public testing::WithParamInterface<unsigned> {};
// Range leaves out its end, so the seeds are 1 to 4, with 50 kills each.
INSTANTIATE_TEST_SUITE_P(Seeds, KilledGameTest, testing::Range(1u, 5u));

// A child process saves 1, 2, 3, ... in a loop and publishes the last completed value in shared memory. It is
// killed at a random time. The next load must find the last completed save or the one that was being written.
TEST_P(KilledGameTest, KeepsItsLastSave) {
  using Count = std::atomic<int>;
  // Must be shared: fork() copies ordinary memory, and the parent would never see the child's
  // progress.
  void* const shared = mmap(nullptr, sizeof(Count), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  Count& complete = *new (shared) Count(0);
  const auto wait = [](unsigned microseconds) {
    std::this_thread::sleep_for(std::chrono::microseconds(microseconds));
  };
  std::mt19937 random(GetParam());
  for (int round = 0; round < 50; ++round) {
    const int before = complete;
    const pid_t game = fork();
    if (game == 0) {
      SaveUtils saves(folder_.path(), "test-device", salt);
      Purse purse{complete, std::vector<int>(1000, 7)};
      // The child must not leave this loop, or it would go on with the parent's part of the test.
      while (true) {
        ++purse.coins;
        // Published only after the save has returned, so the file can be one ahead of the counter
        // but not behind it.
        if (saves.SaveToJson(purse)) complete = purse.coins;
      }
    }
    // Makes sure that this child has completed a save before it is killed, but gives up after
    // 100000 waits of 0.1 ms, about ten seconds.
    for (int tries = 0; complete == before && tries < 100000; ++tries) wait(100);
    wait(random() % 10000);
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
    const int found = load();
    // If 41 was published, the child may have stored 42 and died before publishing it, so both are
    // right.
    ASSERT_TRUE(found == complete || found == complete + 1) << found << " after " << complete;
    ASSERT_FALSE(fs::exists(path("Save00_unreadable")));
    complete = found;
  }
  munmap(shared, sizeof(Count));
}

}  // namespace
}  // namespace game
