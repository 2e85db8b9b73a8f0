// Each file here feeds arbitrary bytes to one reader, which may reject them but must neither crash nor hang. A new
// fuzzer is a file with these two functions and a line in cmake/fuzz.cmake.
//
//   fuzz_readers --seconds 60           runs mutations of the seeds
//   fuzz_readers fuzz_readers.input     reruns one input; a crash leaves its input in this file
//
// Built with clang, the same files make coverage-guided libFuzzer programs, which have their own options
// (-max_total_time=60).
#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

// Returns valid inputs for the fuzzer to mutate.
std::vector<std::string> seedInputs();
