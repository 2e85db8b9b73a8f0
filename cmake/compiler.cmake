# How our own code is compiled, everywhere alike.
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)
if(NOT CMAKE_BUILD_TYPE)
  set(CMAKE_BUILD_TYPE Release)
endif()

set(CMAKE_CXX_FLAGS_RELEASE "-O2 -DNDEBUG")

add_library(our_code INTERFACE)
target_include_directories(our_code INTERFACE ${PROJECT_SOURCE_DIR}/src)
target_link_libraries(our_code INTERFACE fmt::fmt glm::glm)
# Results of float arithmetic must be the same on every machine: no contraction into fused operations.
target_compile_options(our_code INTERFACE -Wall -Wextra -Wshadow -Wnon-virtual-dtor -Woverloaded-virtual
                       -ffp-contract=off)
# A unity batch includes our sources, so GCC takes them for headers, in which anonymous namespaces would be a mistake.
target_compile_options(our_code INTERFACE $<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>)
# GCC 12 reports false positives inside std::string when it optimises.
target_compile_options(our_code INTERFACE
  $<$<CONFIG:Release>:-Wno-stringop-overflow -Wno-array-bounds -Wno-restrict -Wno-maybe-uninitialized>)
if(WARNINGS_ARE_ERRORS)
  target_compile_options(our_code INTERFACE -Werror)
endif()

if(SANITIZE)
  add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=all -fno-omit-frame-pointer -g1 -O1)
  add_link_options(-fsanitize=address,undefined)
  if(CMAKE_CXX_COMPILER_ID MATCHES Clang)
    add_compile_options(-fsanitize=fuzzer-no-link)  # for the fuzzers; everywhere, because of the precompiled headers
  endif()
endif()

# The tests' own code runs once, so optimising it would cost more time than it saves.
if(BUILD_TESTS)
  add_library(test_code INTERFACE)
  target_link_libraries(test_code INTERFACE GTest::gmock)
  target_compile_options(test_code INTERFACE -O0)
endif()

find_program(CCACHE ccache)
if(CCACHE AND NOT CMAKE_CXX_COMPILER_LAUNCHER)
  # Precompiled headers can only be cached when ccache doesn't mind their time stamps.
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env
      CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
  add_compile_options(-fpch-preprocess)
endif()

find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()
