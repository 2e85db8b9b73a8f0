// Returns the SHA-256 hash of `content`, as 64 lowercase hexadecimal digits.
#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string checksumOf(std::string_view content);

}  // namespace engine
