// The save reader: a file with any content, and under the right key a profile with any text.
#include <fstream>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "framework/save_utils.h"
#include "fuzz/fuzz.h"
#include "profile/player_save.h"

namespace {

constexpr const char* device = "test-device";
constexpr const char* salt = "salt";

// What is unreadable is kept aside, so each try has a folder of its own.
void load(std::string_view content) {
  const engine::TemporaryFolder folder;
  std::ofstream(folder.path() / "Save00", std::ios::binary) << content;
  game::SaveUtils(folder.path(), device, salt).LoadFromJson<game::PlayerSave>();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const engine::LogRecorder log;
  const std::string_view input(reinterpret_cast<const char*>(data), size);
  static const engine::Cipher cipher(device, salt, 1000);
  load(input);
  load(cipher.encrypt(input));
  return 0;
}

std::vector<std::string> seedInputs() {
  game::PlayerSave save;
  save.PlayDate = "20260105";
  save.Talents = {101, 202};
  engine::JsonWriter text;
  game::PlayerSave::fields().write(&save, text);
  return {text.text(), engine::Cipher(device, salt, 1000).encrypt(text.text()),
          R"({"MaxStage": 2, "QSOn": true})"};
}
