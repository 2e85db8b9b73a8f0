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
  // None when the text was cut off, made under another key, or is none of ours. Nothing seals it, though: a change
  // in its middle gives garbage there, and of the wrong keys one in 256 does. Who reads the text must check it.
  std::optional<std::string> decrypt(std::string_view base64) const;

  const std::array<std::uint8_t, 32>& key() const { return key_; }

 private:
  std::array<std::uint8_t, 32> key_{};
};

}  // namespace engine
