// Counts what a test program or a benchmark allocates, for code that must not. It hooks into the program's memory,
// as weak symbols: several files of one program may include it.
#pragma once

#include <atomic>
#include <cstdlib>
#include <new>

namespace engine {

inline std::atomic<long> allocationCount = 0;
inline long allocations() { return allocationCount; }

}  // namespace engine

#ifdef __SANITIZE_ADDRESS__

// The sanitizer keeps its own operators, which see a mismatch of new and delete, and calls this.
extern "C" [[gnu::weak]] void __sanitizer_malloc_hook(const volatile void*, std::size_t) {
  ++engine::allocationCount;
}

#else

// The other forms of new come here as well. Not inlined, or the compiler takes malloc and delete for a mismatch.
[[gnu::noinline, gnu::weak]] void* operator new(std::size_t size) {
  ++engine::allocationCount;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline, gnu::weak]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline, gnu::weak]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

#endif
