/*
 * Hashes the whole text in one call and writes each hash byte as two digits.
 */
#include "engine/files/checksum.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <openssl/sha.h>

#include <array>

namespace engine {

std::string checksumOf(std::string_view content) {
  std::array<unsigned char, SHA256_DIGEST_LENGTH> hash{};
  SHA256(reinterpret_cast<const unsigned char*>(content.data()), content.size(), hash.data());
  // The width of 2 keeps leading zeros: byte 10 becomes 0a.
  return fmt::format("{:02x}", fmt::join(hash, ""));
}

}  // namespace engine
