/*
 * Finds how long a sound lasts by walking its container and dividing a size by a rate. soundLength
 * picks the walker from the first bytes. oggLength hops from page to page for the last sample
 * position, wavLength from chunk to chunk until the data. Both end in checked, which turns the
 * quotient into a length or a problem, and load builds a Sound only from a length.
 */
#include "engine/sound/sound_length.h"

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/sound/mixer.h"

namespace engine {
namespace {

constexpr double longest = 3600;  // seconds; only a damaged header claims more

// Reads a little-endian number of `size` bytes. The caller has checked the bounds.
std::uint64_t littleEndian(std::string_view bytes, std::size_t at, std::size_t size) {
  // Starts at the highest byte, so each shift makes room for the next lower one: 80 BB gives 0xBB,
  // then 0xBB80, which is 48000.
  std::uint64_t number = 0;
  for (std::size_t i = size; i-- > 0;) number = number << 8 | static_cast<std::uint8_t>(bytes[at + i]);
  return number;
}

SoundLength checked(double units, double unitsPerSecond) {
  // A rate of 0 gives 0 seconds instead of a division by zero, and so ends as a problem.
  const double seconds = unitsPerSecond > 0 ? units / unitsPerSecond : 0;
  if (!(seconds > 0)) return {.problem = "holds no sound"};
  if (seconds > longest) return {.problem = "claims to last for hours"};
  return {.seconds = static_cast<float>(seconds)};
}

// An Ogg file is a sequence of pages. Each holds the position of its last sample; the first holds the rate.
SoundLength oggLength(std::string_view bytes) {
  constexpr std::size_t head = 27;
  constexpr std::uint64_t noPosition = ~std::uint64_t{0};
  std::uint64_t rate = 0, stream = 0, last = 0;
  for (std::size_t at = 0; at < bytes.size();) {
    const std::string_view page = bytes.substr(at);
    // Must come before the read of byte 26. As a page has at least 27 bytes, `at` grows in every
    // round and the loop ends.
    if (page.size() < head) return {.problem = "is cut off"};
    if (!page.starts_with("OggS")) return {.problem = "is damaged"};
    const std::size_t parts = littleEndian(page, 26, 1);
    std::size_t size = head + parts;
    if (page.size() < size) return {.problem = "is cut off"};
    // The table after the head lists the sizes of the parts. Two parts of 255 and 10 bytes make a
    // page of 27 + 2 + 265 = 294 bytes.
    for (std::size_t i = 0; i < parts; ++i) size += littleEndian(page, head + i, 1);
    if (page.size() < size) return {.problem = "is cut off"};

    if (at == 0) {
      const std::string_view first = page.substr(head + parts, size - head - parts);
      if (first.size() < 16 || !first.starts_with("\x01vorbis")) return {.problem = "is no Vorbis sound"};
      rate = littleEndian(first, 12, 4);
      stream = littleEndian(page, 14, 4);
    }
    const std::uint64_t position = littleEndian(page, 6, 8);
    // A page on which no packet ends has no position, and other streams in the file count on their
    // own, so neither may replace `last`.
    if (position != noPosition && littleEndian(page, 14, 4) == stream) last = position;
    at += size;
  }
  return checked(static_cast<double>(last), static_cast<double>(rate));
}

// A WAV file is a sequence of chunks: "fmt " holds the rate, "data" holds the samples.
SoundLength wavLength(std::string_view bytes) {
  constexpr std::size_t head = 8;
  std::uint64_t bytesPerSecond = 0;
  for (std::size_t at = 12; at + head <= bytes.size();) {
    const std::string_view name = bytes.substr(at, 4);
    // substr clamps to the end of the file, so a data chunk that claims too much counts only the
    // bytes present.
    const std::string_view chunk = bytes.substr(at + head, littleEndian(bytes, at + 4, 4));
    if (name == "fmt " && chunk.size() >= 16) {
      const std::uint64_t kind = littleEndian(chunk, 0, 2), block = littleEndian(chunk, 12, 2);
      const bool plain = kind == 1 || kind == 3 || kind == 0xFFFE;  // PCM, IEEE float, WAVE_FORMAT_EXTENSIBLE
      // Stereo with 16 bits has blocks of 4 bytes: 4 * 8 == 2 * 16.
      if (!plain || block * 8 != littleEndian(chunk, 2, 2) * littleEndian(chunk, 14, 2))
        return {.problem = "is compressed"};
      bytesPerSecond = littleEndian(chunk, 4, 4) * block;
    }
    // If no format came before, the rate is still 0 and the result is a problem.
    if (name == "data") return checked(static_cast<double>(chunk.size()), static_cast<double>(bytesPerSecond));
    // Chunks start at even offsets, so an odd size is followed by a padding byte.
    at += head + chunk.size() + chunk.size() % 2;
  }
  return {.problem = "is cut off"};
}

}  // namespace

SoundLength soundLength(std::string_view bytes) {
  if (bytes.starts_with("OggS")) return oggLength(bytes);
  if (bytes.starts_with("RIFF") && bytes.substr(0, 12).ends_with("WAVE")) return wavLength(bytes);
  return {.problem = "is neither Ogg nor WAV"};
}

std::shared_ptr<const Sound> AssetKind<Sound>::load(std::string_view bytes, const AssetSource& from) {
  const SoundLength length = soundLength(bytes);
  if (!length.problem.empty()) {
    logWarning("{}: {}", from.file(), length.problem);
    return nullptr;
  }
  return std::make_shared<const Sound>(Sound{std::string(bytes), length.seconds, from.file()});
}

}  // namespace engine
