/*
 * Runs an Assets store against a temporary content folder that the fixture fills and later
 * removes. A test writes its files, builds Assets on content(), opens a bundle by name, then
 * reads, lists or loads from it; the builtin bundle is used without an open() call. The Note kind
 * turns bytes into text and counts its loads, which makes cache hits visible. BundleTest repeats
 * its cases on a folder and on a zip with equal contents, and the later tests cover closing,
 * cycles, replaced files and damaged input.
 */
#include "engine/assets/assets.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/assets/document_asset.h"
#include "engine/assets/stored_zip.h"
#include "engine/core/log.h"

namespace engine {

struct Note {
  std::string text;
};

// Counts the actual loads. A note "@path" loads another note while it is being loaded.
template <>
struct AssetKind<Note> {
  // Static, so the count outlives a test; the fixture's constructor sets it back to 0.
  static inline int made = 0;
  static std::shared_ptr<const Note> load(std::string_view bytes, const AssetSource& from) {
    ++made;
    if (bytes.starts_with('@')) {
      // Loads through the same Assets and bundle while the outer load is still running. A null
      // result becomes the text "nothing", so the outer note itself still exists.
      const auto other = from.assets.load<Note>(from.bundle, bytes.substr(1));
      return std::make_shared<Note>(Note{other ? other->text : "nothing"});
    }
    return std::make_shared<Note>(Note{std::string(bytes)});
  }
};

namespace {

using testing::ElementsAre;

class AssetsTest : public testing::Test {
 protected:
  AssetsTest() {
    // mkdtemp() overwrites the six X characters in place, so it needs a writable string.
    std::string name = testing::TempDir() + "assetsXXXXXX";
    folder = mkdtemp(name.data());
    // Lies beside the content folder and really exists, so a path that fails to reach it was
    // refused and not merely missing.
    write("secret.txt", "not for the game");
    write("content/builtin/word.txt", "always there");
    AssetKind<Note>::made = 0;
  }
  ~AssetsTest() override { std::filesystem::remove_all(folder); }

  void write(const std::filesystem::path& file, const std::string& text) {
    std::filesystem::create_directories((folder / file).parent_path());
    // The temporary stream closes at the end of the statement, so the bytes are in the file before
    // write() returns. Binary mode keeps zip data unchanged.
    std::ofstream(folder / file, std::ios::binary) << text;
  }
  std::filesystem::path content() const { return folder / "content"; }

  std::filesystem::path folder;
};

// Gives "none" for a null note, which differs from the "nothing" of a note whose nested load
// failed.
std::string textOf(const std::shared_ptr<const Note>& note) { return note ? note->text : "none"; }

// The same bundle as a folder and as a zip file.
class BundleTest : public AssetsTest, public testing::WithParamInterface<bool> {
 protected:
  BundleTest() {
    // The names are chosen for their edge cases: "ab/no.txt" shares a prefix with folder "a" but
    // is not in it, "two.v2.txt" has two dots, and "B.txt" tests how capitals sort.
    const std::map<std::string, std::string> files = {{"a/one.txt", "1"},
                                                      {"a/b/two.v2.txt", "2"},
                                                      {"a/B.txt", "3"},
                                                      {"ab/no.txt", "4"},
                                                      {"data.json", "{\"a\": 5}"}};
    if (GetParam()) write("content/ui.zip", storedZip(files));
    if (!GetParam())
      for (const auto& [name, text] : files) write("content/ui/" + name, text);
  }
};

TEST_P(BundleTest, GivesTheSameAssetsByPath) {
  Assets assets(content());
  ASSERT_TRUE(assets.open("ui"));
  // Opening a bundle that is already open succeeds too.
  EXPECT_TRUE(assets.open("ui"));
  EXPECT_EQ(textOf(assets.load<Note>("ui", "a/one.txt")), "1");
  EXPECT_EQ(textOf(assets.load<Note>("ui", "a/none.txt")), "none");
  EXPECT_EQ(textOf(assets.load<Note>("ui", "a")), "none");
  EXPECT_EQ(assets.load<Document>("ui", "data.json")->root()["a"].number(), 5);
}

TEST_P(BundleTest, ListsFoldersInAFixedOrder) {
  Assets assets(content());
  assets.open("ui");
  // Subfolders are included and the order is by character code: 'B' is 0x42, 'b' is 0x62 and 'o'
  // is 0x6F.
  EXPECT_THAT(assets.list("ui", "a"), ElementsAre("a/B.txt", "a/b/two.v2.txt", "a/one.txt"));
  EXPECT_EQ(assets.list("ui", "a/"), assets.list("ui", "a"));
  EXPECT_EQ(assets.list("ui", "").size(), 5u);
  EXPECT_TRUE(assets.list("ui", "missing").empty());
  std::vector<std::string> names;
  for (const auto& [name, note] : assets.loadFolder<Note>("ui", "a")) names.push_back(name + "=" + note->text);
  // A name is the file name without its folders and its last extension, so "a/b/two.v2.txt"
  // becomes "two.v2".
  EXPECT_THAT(names, ElementsAre("B=3", "two.v2=2", "one=1"));
}

TEST_P(BundleTest, RefusesPathsThatLeaveIt) {
  Assets assets(content());
  assets.open("ui");
  // Joining an absolute path to a folder with std::filesystem drops the folder, so this form needs
  // its own refusal.
  const std::string absolute = (folder / "secret.txt").string();
  // Seen from content/ui, the first three lead to files that exist. "/a/one.txt" names a file
  // inside the bundle, yet its leading slash makes it invalid.
  for (const std::string& path : {std::string("../builtin/word.txt"), std::string("a/../../builtin/word.txt"),
                                  std::string("../../secret.txt"), std::string("..\\builtin\\word.txt"), absolute,
                                  std::string("/a/one.txt"), std::string("..")}) {
    EXPECT_FALSE(assets.read("ui", path)) << path;
    EXPECT_FALSE(assets.load<Note>("ui", path)) << path;
    EXPECT_TRUE(assets.list("ui", path).empty()) << path;
  }
  for (std::string_view bundle : {"..", "", ".", "../content/ui", "ui/a", "/", "missing"})
    EXPECT_FALSE(assets.open(bundle)) << bundle;
}

INSTANTIATE_TEST_SUITE_P(Forms, BundleTest, testing::Bool(),
                         [](const auto& form) { return form.param ? "Zip" : "Folder"; });

TEST_F(AssetsTest, ReadsEachAssetOnceAndRemembersMisses) {
  write("content/ui/one.txt", "1");
  Assets assets(content());
  EXPECT_FALSE(assets.load<Note>("ui", "one.txt"));  // the bundle is closed, so this miss must not be cached
  assets.open("ui");
  const auto first = assets.load<Note>("ui", "one.txt");
  EXPECT_EQ(textOf(first), "1");
  // Compares the pointers, not the texts: both calls must return the same object.
  EXPECT_EQ(assets.load<Note>("ui", "one.txt"), first);
  EXPECT_EQ(AssetKind<Note>::made, 1);

  EXPECT_FALSE(assets.load<Note>("ui", "late.txt"));
  // The miss just before is remembered, so the file stays invisible although it now exists.
  write("content/ui/late.txt", "too late");
  EXPECT_FALSE(assets.load<Note>("ui", "late.txt"));
}

TEST_F(AssetsTest, ABundleClosesOnceNobodyUsesItsAssets) {
  write("content/ui/one.txt", "1");
  write("content/ui/two.txt", "2");
  Assets assets(content());
  assets.open("ui");
  auto first = assets.load<Note>("ui", "one.txt");
  // The result is dropped at once, so only `first` keeps an asset in use when close() is called.
  assets.load<Note>("ui", "two.txt");
  EXPECT_FALSE(assets.load<Note>("ui", "three.txt"));
  EXPECT_FALSE(assets.close("ui"));
  // A refused close() leaves the bundle open and its cache intact.
  EXPECT_EQ(assets.load<Note>("ui", "one.txt"), first);
  first = nullptr;
  EXPECT_TRUE(assets.close("ui"));
  EXPECT_FALSE(assets.load<Note>("ui", "one.txt"));

  // This name was remembered as a miss before the bundle closed. Loading it after reopening shows
  // that closing forgets misses as well.
  write("content/ui/three.txt", "3");
  assets.open("ui");
  EXPECT_EQ(textOf(assets.load<Note>("ui", "three.txt")), "3");
  EXPECT_FALSE(assets.close(Assets::builtin));
}

TEST_F(AssetsTest, CyclicAssetsDoNotRecurseForever) {
  write("content/builtin/a.txt", "@b.txt");
  write("content/builtin/b.txt", "@a.txt");
  Assets assets(content());
  // Loading a.txt loads b.txt, which asks for a.txt again. That inner load gives null, so b
  // becomes "nothing" and a copies its text.
  EXPECT_EQ(textOf(assets.load<Note>("builtin", "a.txt")), "nothing");
}

TEST_F(AssetsTest, EachInstanceStartsWithAnEmptyCache) {
  write("content/ui/one.txt", "1");
  for (int game = 0; game < 3; ++game) {
    Assets assets(content());
    EXPECT_FALSE(assets.isOpen("ui"));
    EXPECT_TRUE(assets.isOpen(Assets::builtin));
    EXPECT_TRUE(assets.open("ui"));
    EXPECT_EQ(textOf(assets.load<Note>("ui", "one.txt")), "1");
  }
  EXPECT_EQ(AssetKind<Note>::made, 3);
}

TEST_F(AssetsTest, ABundleThatIsReplacedWhileTheGameRunsStaysReadable) {
  write("content/ui.zip", storedZip({{"one.txt", "1"}, {"two.txt", "2"}}));
  Assets assets(content());
  ASSERT_TRUE(assets.open("ui"));
  // a.txt sorts before one.txt, so its 5000 bytes shift the data that follows. Old offsets applied
  // to the new file would not give "1".
  write("content/new", storedZip({{"a.txt", std::string(5000, 'x')}, {"one.txt", "new"}}));
  std::filesystem::rename(content() / "new", content() / "ui.zip");
  EXPECT_EQ(assets.read("ui", "one.txt"), "1");
  std::filesystem::remove(content() / "ui.zip");
  EXPECT_EQ(assets.read("ui", "two.txt"), "2");
  EXPECT_TRUE(assets.close("ui"));
}

TEST_F(AssetsTest, DamagedBundlesAreLogged) {
  const std::string zip = storedZip({{"one.txt", std::string(5000, 'x')}, {"two.txt", "2"}});
  // storedZip() puts the directory and the end record last, so the first half holds neither.
  write("content/short.zip", zip.substr(0, zip.size() / 2));
  write("content/text.zip", "this is no bundle");
  write("content/empty.zip", "");
  Assets assets(content());
  for (std::string_view bundle : {"short", "text", "empty"}) {
    // A new recorder for each bundle, so an earlier message cannot satisfy the check.
    LogRecorder log;
    EXPECT_FALSE(assets.open(bundle));
    EXPECT_TRUE(log.contains(std::string(bundle) + ".zip: ")) << bundle;
  }
}

TEST_F(AssetsTest, AFolderWithoutANameDoesNotMakeTheListEndless) {
  write("content/ui.zip", storedZip({{"a/b.txt", "1"}, {"a//c.txt", "2"}}));
  Assets assets(content());
  ASSERT_TRUE(assets.open("ui"));
  EXPECT_THAT(assets.list("ui", ""), ElementsAre("a/b.txt"));
}

TEST_F(AssetsTest, ATruncatedFileIsLoggedAndReadsAsMissing) {
  // The bundle's directory claims 256 MB more than there is.
  std::string zip = storedZip({{"one.txt", std::string(5000, 'x')}, {"two.txt", "2"}});
  // 5000 is 0x1388, stored with the lowest byte first. The explicit length 4 is needed because the
  // literal contains zero bytes.
  const std::string length("\x88\x13\0\0", 4);
  // Finds both sizes of one.txt in its own header and in the directory. Setting the top byte to
  // 0x10 turns 0x1388 into 0x10001388.
  for (std::size_t at = 0; (at = zip.find(length, at)) != zip.npos; at += 4) zip[at + 3] = 0x10;
  write("content/ui.zip", zip);
  Assets assets(content());
  ASSERT_TRUE(assets.open("ui"));
  LogRecorder log;
  EXPECT_FALSE(assets.read("ui", "one.txt"));
  EXPECT_TRUE(log.contains("ui/one.txt: "));
  EXPECT_EQ(assets.read("ui", "two.txt"), "2");
}

TEST_F(AssetsTest, InvalidJsonIsLoggedAndReadsAsMissing) {
  write("content/builtin/words.json", "{\"a\": 1,\n\"b\": }");
  Assets assets(content());
  LogRecorder log;
  EXPECT_FALSE(assets.load<Document>("builtin", "words.json"));
  EXPECT_TRUE(log.contains("builtin/words.json:2: ")) << log.lines().size();
}

}  // namespace
}  // namespace engine
