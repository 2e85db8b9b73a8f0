/*
 * Turns text into encrypted Base64 and back with OpenSSL. The constructor derives the key once,
 * and the other methods only read it. Encrypting pads and encrypts the text, then encodes it;
 * decrypting takes the same steps in reverse, and a failure in either step gives nullopt.
 * Password, salt and rounds are not stored in the output, so all three must be the same to read a
 * text again.
 */
#include "engine/files/cipher.h"

#include <openssl/evp.h>

#include <cassert>
#include <memory>

namespace engine {
namespace {

// One deleter serves both kinds of context, so each is freed on the early returns too.
struct FreeContext {
  void operator()(EVP_CIPHER_CTX* context) const { EVP_CIPHER_CTX_free(context); }
  void operator()(EVP_ENCODE_CTX* context) const { EVP_ENCODE_CTX_free(context); }
};
using CipherContext = std::unique_ptr<EVP_CIPHER_CTX, FreeContext>;
using Base64Context = std::unique_ptr<EVP_ENCODE_CTX, FreeContext>;

const unsigned char* bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
unsigned char* bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }
int sizeOf(std::string_view text) { return static_cast<int>(text.size()); }

// With padding, decryption fails if the data is empty, is no multiple of 16 bytes or ends in
// invalid padding.
std::optional<std::string> crypt(std::string_view text, const std::uint8_t* key, bool encrypts,
                                 bool isPadded = true) {
  const CipherContext context(EVP_CIPHER_CTX_new());
  // Padding adds 1 to 16 bytes, so 16 bytes of text become 32.
  std::string result(text.size() + EVP_MAX_BLOCK_LENGTH, '\0');
  int size = 0, rest = 0;
  if (!EVP_CipherInit_ex(context.get(), EVP_aes_256_ecb(), nullptr, key, nullptr, encrypts) ||
      !EVP_CIPHER_CTX_set_padding(context.get(), isPadded) ||
      !EVP_CipherUpdate(context.get(), bytes(result), &size, bytes(text), sizeOf(text)) ||
      !EVP_CipherFinal_ex(context.get(), bytes(result) + size, &rest))
    return std::nullopt;
  result.resize(static_cast<std::size_t>(size + rest));
  return result;
}

std::string toBase64(std::string_view data) {
  // For example, 16 bytes need (16 + 2) / 3 * 4 = 24 characters.
  std::string text((data.size() + 2) / 3 * 4 + 1, '\0');  // the encoder appends a null terminator
  // The returned length excludes the terminator, so this cuts it off.
  text.resize(static_cast<std::size_t>(EVP_EncodeBlock(bytes(text), bytes(data), sizeOf(data))));
  return text;
}

std::optional<std::string> fromBase64(std::string_view text) {
  const Base64Context context(EVP_ENCODE_CTX_new());
  std::string data(text.size() / 4 * 3 + 3, '\0');
  int size = 0, rest = 0;
  EVP_DecodeInit(context.get());
  // The final call fails if an incomplete group of four characters is left over.
  if (EVP_DecodeUpdate(context.get(), bytes(data), &size, bytes(text), sizeOf(text)) < 0 ||
      EVP_DecodeFinal(context.get(), bytes(data) + size, &rest) < 0)
    return std::nullopt;
  data.resize(static_cast<std::size_t>(size + rest));
  return data;
}

}  // namespace

Cipher::Cipher(std::string_view password, std::string_view salt, int rounds) {
  [[maybe_unused]] const int made =
      PKCS5_PBKDF2_HMAC_SHA1(password.data(), sizeOf(password), bytes(salt), sizeOf(salt), rounds,
                             static_cast<int>(key_.size()), key_.data());
  assert(made);
}

std::string Cipher::encrypt(std::string_view text) const {
  const std::optional<std::string> data = crypt(text, key_.data(), true);
  assert(data);
  return toBase64(*data);
}

std::optional<std::string> Cipher::decrypt(std::string_view base64) const {
  const std::optional<std::string> data = fromBase64(base64);
  return data ? crypt(*data, key_.data(), false) : std::nullopt;
}

std::string Cipher::beginningOf(std::string_view base64) const {
  // 24 characters decode to at most 18 bytes: one cipher block and two bytes of the next, which
  // are cut off below.
  constexpr std::size_t block = 16, encodedBlock = 24;
  std::optional<std::string> data = fromBase64(base64.substr(0, encodedBlock));
  if (!data || data->size() < block) return "";
  data->resize(block);
  // ECB decrypts each block on its own. Padding is off because it stands only at the end of the
  // whole text, so checking it here would reject longer texts.
  return crypt(*data, key_.data(), false, false).value_or("");
}

}  // namespace engine
