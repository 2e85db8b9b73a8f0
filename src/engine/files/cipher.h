// Encrypts short texts with AES-256 in ECB mode and PKCS#7 padding, encoded as Base64 without line breaks. The key
// is derived from a password and a salt with PBKDF2 (HMAC-SHA1). This deters casual edits of a save file, but does
// not protect against anyone who has the program.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Cipher {
 public:
  Cipher(std::string_view password, std::string_view salt, int rounds);

  std::string encrypt(std::string_view text) const;
  // Returns nullopt if the text is truncated, malformed or encrypted with another key. There is no authentication,
  // though: a change in the middle yields garbage there, and so does one wrong key in 256. The caller must
  // validate the result.
  std::optional<std::string> decrypt(std::string_view base64) const;

  // Returns the first 16 characters of the text, whatever is wrong with the rest; with another key they are
  // garbage. It returns an empty string if there are not so many, or if the beginning is no Base64.
  std::string beginningOf(std::string_view base64) const;

  const std::array<std::uint8_t, 32>& key() const { return key_; }

 private:
  std::array<std::uint8_t, 32> key_{};
};

}  // namespace engine
