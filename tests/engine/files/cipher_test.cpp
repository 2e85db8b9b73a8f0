/*
 * Checks a cipher that turns a text into Base64 and back with a key made from its constructor
 * arguments. decrypt() returns nothing for input it can't read, while beginningOf() reads just the
 * first 16 bytes and so also works on a cut text. The same text and key give the same result each
 * time, which lets one test compare against fixed values.
 */
#include "engine/files/cipher.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace engine {
namespace {

using testing::Optional;

class CipherTest : public testing::Test {
 protected:
  const Cipher cipher{"test-device", "FernPigeon", 1000};
};

// Existing save files must stay readable.
TEST_F(CipherTest, KeyAndCiphertextAreStable) {
  std::string key;
  for (const std::uint8_t byte : cipher.key()) key += fmt::format("{:02x}", byte);
  EXPECT_EQ(key, "e260ac79742023629cb994919e6117437273a549c060cb048e17c9491f38cea5");
  EXPECT_EQ(cipher.encrypt(R"({"a":1})"), "AR9TbLkWoZo8F7YLEuCnag==");
}

TEST_F(CipherTest, ReadsBackWhatItWrote) {
  // The sizes pass 16, 32 and 48, so texts that end just before, on and just after a block
  // boundary are covered, and the empty text too.
  for (std::size_t size = 0; size <= 49; ++size) {
    const std::string text(size, 'x');
    EXPECT_THAT(cipher.decrypt(cipher.encrypt(text)), Optional(text));
  }
  std::string text = "{\"name\":\"凤凰\"}";
  // Zero bytes must survive, both as content and at the very end.
  text += std::string(100000, '\0');
  const std::string secret = cipher.encrypt(text);
  EXPECT_EQ(secret.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/="),
            std::string::npos);
  EXPECT_THAT(cipher.decrypt(secret), Optional(text));
}

TEST_F(CipherTest, RejectsAnotherKeyAndTruncatedTexts) {
  const std::string secret = cipher.encrypt(R"({"gold":1200,"heroes":[1001,1002],"level":7})");
  EXPECT_FALSE(Cipher("other-device", "FernPigeon", 1000).decrypt(secret));
  // Size 0 is included: even an empty text encrypts to something, so an empty secret is an error.
  for (std::size_t size = 0; size < secret.size(); ++size)
    EXPECT_FALSE(cipher.decrypt(secret.substr(0, size))) << size;
  for (const char* text : {"", "=", "====", "not a save", "{\"a\":1}", "AR9TbLkWoZo8F7YLEuCnag", "\xff\xfe"})
    EXPECT_FALSE(cipher.decrypt(text)) << text;
}

TEST_F(CipherTest, TheBeginningIsReadableWhateverFollows) {
  const std::string secret = cipher.encrypt(R"({"gold":1200,"heroes":[1001,1002],"level":7})");
  // 24 Base64 characters hold 18 bytes, enough for the first 16. 31 is no multiple of 4, so the
  // cut may fall inside a group.
  for (const std::size_t size : {std::size_t{24}, std::size_t{31}, secret.size()})
    EXPECT_EQ(cipher.beginningOf(secret.substr(0, size)), R"({"gold":1200,"he)");
  // This text is shorter than a block, so only its own 7 characters are compared.
  EXPECT_EQ(cipher.beginningOf("AR9TbLkWoZo8F7YLEuCnag==").substr(0, 7), R"({"a":1})");
  EXPECT_EQ(Cipher("other-device", "FernPigeon", 1000).beginningOf(secret).find("{"), std::string::npos);
  for (const char* text : {"", "AAAA", "not a save, but long enough"}) EXPECT_EQ(cipher.beginningOf(text), "");
}

TEST_F(CipherTest, AChangedTextNeverReadsAsTheOldOne) {
  const std::string text = R"({"gold":1200,"heroes":[1001,1002],"level":7})";
  const std::string secret = cipher.encrypt(text);
  for (std::size_t i = 0; i < secret.size(); ++i)
    for (const char other : {'A', 'z', '=', '-', '\n', '\0'}) {
      std::string changed = secret;
      changed[i] = other;
      // If the character was already there, nothing has changed and the text must still be read.
      // Otherwise both a failure and a different text are accepted.
      EXPECT_EQ(cipher.decrypt(changed) == text, changed == secret) << i;
    }
}

}  // namespace
}  // namespace engine
