// One file here feeds one kind of reader with whatever bytes come: it may answer nothing, but must neither crash
// nor hang. A new reader is a file with these two functions and a line in cmake/fuzz.cmake.
//
//   fuzz_readers --seconds 60           tries broken forms of the seeds
//   fuzz_readers fuzz_readers.input     runs one input again: a crash leaves it there
//
// Built with clang, the same files make a libFuzzer program, which finds its way by coverage and has options of
// its own (-max_total_time=60).
#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size);

// Good inputs, from which the broken ones are made.
std::vector<std::string> seedInputs();
