// Fuzzes the save reader, with the input as the raw file and as a correctly encrypted profile.
#include <fstream>

#include "engine/core/log.h"
#include "engine/data/json_writer.h"
#include "engine/files/files.h"
#include "framework/save_utils.h"
#include "fuzz/fuzz.h"
#include "profile/player_save.h"

namespace {

struct Game {
  const engine::TemporaryFolder folder;
  const engine::Cipher cipher{"test-device", "salt", 1000};
  game::SaveUtils saves{folder.path(), "test-device", "salt"};

  void load(std::string_view content) {
    std::ofstream(folder.path() / "Save00", std::ios::binary) << content;
    saves.LoadFromJson<game::PlayerSave>();
    std::filesystem::remove(folder.path() / "Save00_unreadable");
  }
};

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const engine::LogRecorder log;
  const std::string_view input(reinterpret_cast<const char*>(data), size);
  static Game game;
  game.load(input);
  game.load(game.cipher.encrypt(input));
  return 0;
}

std::vector<std::string> seedInputs() {
  game::PlayerSave save;
  save.PlayDate = "20260105";
  save.Talents = {101, 202};
  engine::JsonWriter text;
  game::PlayerSave::fields().write(&save, text);
  return {text.text(), engine::Cipher("test-device", "salt", 1000).encrypt(text.text()),
          R"({"MaxStage": 2, "QSOn": true})"};
}
