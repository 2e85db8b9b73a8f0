// The encryption of small texts: AES-256 in ECB mode with PKCS#7 padding, carried as Base64 without line breaks,
// under a key that PBKDF2 (HMAC-SHA1) makes from a word and a salt. It keeps a save file from casual edits and
// is no protection against anybody who has the program.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Cipher {
 public:
  Cipher(std::string_view word, std::string_view salt, int rounds);

  std::string encrypt(std::string_view text) const;
  // None when the text was changed, cut off, or made under another key.
  std::optional<std::string> decrypt(std::string_view base64) const;

  const std::array<std::uint8_t, 32>& key() const { return key_; }

 private:
  std::array<std::uint8_t, 32> key_{};
};

}  // namespace engine
