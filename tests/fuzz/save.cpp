// Fuzzes the loading of a profile, with the input as the raw file and as a correctly encrypted record. Whatever is
// loaded must then give a rating and survive an update.
#include <fstream>

#include "app/sandbox.h"
#include "engine/assets/document_asset.h"
#include "engine/core/log.h"
#include "engine/data/json_writer.h"
#include "engine/engine.h"
#include "engine/files/files.h"
#include "framework/builtin_record.h"
#include "framework/save_config.h"
#include "fuzz/fuzz.h"
#include "profile/growth/rating.h"
#include "profile/player.h"
#include "support/test_game.h"

namespace {

// One game serves all inputs, since it is built only once, and its state carries over from one
// input to the next. The member order matters: the game needs the folder's path, and the cipher
// needs the game's device and assets.
struct Game {
  static Game& instance() {
    static Game game;
    return game;
  }

  const engine::TemporaryFolder folder;
  const game::TestGame test{{.step = engine::Clock::longestFrame, .saveFolder = folder.path()}};
  const engine::Cipher cipher{test.sandbox.services.saveFolder.device(),
                              game::readBuiltin<game::SaveConfigSO>(test.engine.assets).salt, 1000};

  void load(std::string_view content) const {
    // Removes what an earlier input may have left under these names, so that this load starts with
    // the new file alone.
    for (const char* name : {"Save00_bak", "Save00_unreadable"}) std::filesystem::remove(folder.path() / name);
    // The temporary stream closes at the end of this statement, so the content is complete on disk
    // before Init() runs.
    std::ofstream(folder.path() / "Save00", std::ios::binary) << content;
    game::Player& player = test.player;
    player.Init();
    for (const int weapon : player.Weapon.GetWeaponList()) game::GetPlayerPower(player, weapon);
    test.engine.frame();
    player.Push.TryToPushGift();
  }
};

}  // namespace

// Random bytes would hardly ever decrypt, so the second load encrypts them correctly first and
// thereby reaches the code behind the decryption.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const engine::LogRecorder log;
  const std::string_view input(reinterpret_cast<const char*>(data), size);
  const Game& game = Game::instance();
  game.load(input);
  game.load(game.cipher.encrypt(input));
  return 0;
}

// Starts from the shared player's record and gives it some progress, in plain and in encrypted
// form. The written records add extremes, such as the largest int as a level and a timestamp next
// to the smallest 64-bit value.
std::vector<std::string> seedInputs() {
  const Game& game = Game::instance();
  game::PlayerSave save = game.test.player.record();
  save.MaxStage = 3;
  save.Talents = {1001, 1101, 2001};
  save.GBDECharge = 600;
  engine::JsonWriter text;
  game::PlayerSave::fields().write(&save, text);
  return {text.text(), game.cipher.encrypt(text.text()), R"({"MaxStage": 2, "QSOn": true, "QSRogueCard": [1]})",
          R"({"MaxStage": 9, "HeroLevel": 2147483647, "SwordLevel": 1, "SelectedWeapon": 2, "Talents": [2103]})",
          R"({"MaxStage": 3, "Timestamp": -9223372036854775807, "GBDELevel": 4, "GBHRExp": 2147483647})"};
}
