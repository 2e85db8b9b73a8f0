/*
 * Drives a fuzzer without libFuzzer: it either mutates the seeds until the time is up or runs the
 * given files once. Each mutated input is written to disk before it runs, so whatever kills the
 * process leaves its input behind. A crash, an abort or the alarm ends the whole program;
 * returning normally is the only sign of success.
 */
#include <fcntl.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <cstring>
#include <fstream>
#include <iterator>
#include <random>

#include "fuzz/fuzz.h"

namespace {

// The generator has its default seed, so the same seeds give the same sequence of inputs in each
// run. There must be at least one seed, because pick() indexes the list unchecked.
class Mutator {
 public:
  explicit Mutator(std::vector<std::string> seeds) : seeds_(std::move(seeds)) {}

  // Returns a seed with one to eight random mutations.
  std::string next() {
    std::string text = pick();
    for (std::size_t changes = 1 + below(8); changes > 0; --changes) change(text);
    return text;
  }

 private:
  std::size_t below(std::size_t end) { return end > 0 ? random_() % end : 0; }
  const std::string& pick() { return seeds_[below(seeds_.size())]; }

  // The position may equal the size, which is valid for insert, erase and resize but not for
  // changing a byte, hence the check in the first case. The length stays within the text and 64
  // bytes: at position 8 of 10 it is 0 to 2.
  void change(std::string& text) {
    const std::size_t at = below(text.size() + 1), length = below(std::min<std::size_t>(text.size() - at, 64) + 1);
    switch (below(6)) {
      case 0:  // flip a bit
        if (at < text.size()) text[at] = static_cast<char>(text[at] ^ (1 << below(8)));
        break;
      case 1:  // insert a random byte
        text.insert(at, 1, static_cast<char>(below(256)));
        break;
      case 2:
        text.erase(at, length);
        break;
      case 3:  // duplicate a slice, sometimes many times
        text.insert(at, repeated(text.substr(at, length)));
        break;
      case 4: {  // insert a slice of a seed
        const std::string& other = pick();
        text.insert(at, other.substr(below(other.size() + 1), below(64)));
        break;
      }
      case 5:
        text.resize(at);
        break;
    }
  }

  // One time in ten the piece appears 300 times, which adds up to 19200 bytes and can nest
  // brackets deeply.
  std::string repeated(const std::string& piece) {
    std::string all;
    for (std::size_t times = below(10) == 0 ? 300 : 1; times > 0; --times) all += piece;
    return all;
  }

  std::vector<std::string> seeds_;
  std::mt19937 random_;
};

// Each call replaces the alarm of the previous run. The signal is not handled, so it ends the
// process.
void run(const std::string& input) {
  alarm(10);  // a longer run counts as a hang
  LLVMFuzzerTestOneInput(reinterpret_cast<const std::uint8_t*>(input.data()), input.size());
}

std::string contentOf(const char* file) {
  std::ifstream stream(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

// Keeps the current input on disk. The file is opened once, because recreating it for each input would dominate
// the run time.
class KeptInput {
 public:
  explicit KeptInput(std::string path)
      : path_(std::move(path)), file_(open(path_.c_str(), O_RDWR | O_CREAT, 0644)) {}
  // Runs only when fuzzing ends normally; a crash or the alarm skips it, and the file stays.
  ~KeptInput() {
    close(file_);
    std::remove(path_.c_str());
  }
  // Overwrites from the start and then cuts the file, or the tail of a longer earlier input would
  // remain. A failed open also shows up here, as writing to descriptor -1 fails.
  void keep(const std::string& input) {
    const bool kept = pwrite(file_, input.data(), input.size(), 0) == static_cast<ssize_t>(input.size()) &&
                      ftruncate(file_, static_cast<off_t>(input.size())) == 0;
    if (!kept) std::perror(path_.c_str()), std::exit(1);
  }

 private:
  std::string path_;
  int file_;
};

void fuzz(std::chrono::seconds time, const std::string& path) {
  const auto end = std::chrono::steady_clock::now() + time;
  KeptInput kept(path);
  // The seeds run unchanged before the time is looked at, so even 0 seconds tests them.
  for (const std::string& seed : seedInputs()) run(seed);
  Mutator mutator(seedInputs());
  long count = 0;
  for (; std::chrono::steady_clock::now() < end; ++count) {
    const std::string input = mutator.next();
    kept.keep(input);
    run(input);
  }
  std::printf("%ld inputs, none of them crashed\n", count);
}

}  // namespace

int main(int count, char** arguments) {
  if (count == 3 && std::strcmp(arguments[1], "--seconds") == 0) {
    fuzz(std::chrono::seconds(std::atoi(arguments[2])), std::string(arguments[0]) + ".input");
    return 0;
  }
  for (int i = 1; i < count; ++i) run(contentOf(arguments[i]));
  if (count == 1) std::fprintf(stderr, "%s --seconds N, or files to run again\n", arguments[0]);
  return count == 1 ? 2 : 0;
}
