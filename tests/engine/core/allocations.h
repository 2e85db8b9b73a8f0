// Counts heap allocations, for tests and benchmarks of code that must not allocate. The allocator hooks are weak
// symbols, so several files of one program may include this header.
#pragma once

#include <atomic>
#include <cstdlib>
#include <new>

namespace engine {

inline std::atomic<long> allocationCount = 0;
inline long allocations() { return allocationCount; }

}  // namespace engine

#ifdef __SANITIZE_ADDRESS__

// The sanitizer keeps its own operators, which detect mismatched new and delete, and calls this hook.
extern "C" [[gnu::weak]] void __sanitizer_malloc_hook(const volatile void*, std::size_t) {
  ++engine::allocationCount;
}

#else

// The other forms of new forward to this one. If inlined, the compiler would report malloc and delete as a
// mismatch.
[[gnu::noinline, gnu::weak]] void* operator new(std::size_t size) {
  ++engine::allocationCount;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline, gnu::weak]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline, gnu::weak]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

#endif
