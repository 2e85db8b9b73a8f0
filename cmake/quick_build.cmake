# Most of a build is spent on parsing the same headers again and again. So the sources of a folder are compiled as
# one unity batch, and all targets share two precompiled headers: one for the game, and one for the tests. These hold
# only headers of libraries, so that no change of ours rebuilds them.
#
# A precompiled header is valid only under the flags with which it was made. Flags therefore belong on `our_code` or
# `test_code` (see compiler.cmake), not on single targets.

function(_precompile target)
  set(empty ${CMAKE_BINARY_DIR}/precompiled/${target}.cpp)
  file(CONFIGURE OUTPUT ${empty} CONTENT "")
  add_library(${target} OBJECT ${empty})
  target_link_libraries(${target} PRIVATE our_code)
  target_precompile_headers(${target} PRIVATE
    <algorithm> <array> <cassert> <chrono> <cmath> <cstdint> <filesystem> <functional> <limits> <map> <memory>
    <optional> <span> <string> <string_view> <unordered_map> <utility> <vector>
    <fmt/format.h> <glm/gtc/quaternion.hpp> <glm/mat4x4.hpp> <glm/vec2.hpp> <glm/vec3.hpp> <glm/vec4.hpp>
    ${ARGN})
endfunction()

if(QUICK_BUILD)
  _precompile(game_headers)
  if(BUILD_TESTS)
    _precompile(test_headers <fstream> <gmock/gmock.h> <gtest/gtest.h>)
    target_link_libraries(test_headers PRIVATE test_code)
  endif()
endif()

# use_precompiled_headers(TARGET [FOR_TESTS])
function(use_precompiled_headers target)
  cmake_parse_arguments(arg "FOR_TESTS" "" "" ${ARGN})
  if(NOT QUICK_BUILD)
    return()
  elseif(arg_FOR_TESTS)
    target_precompile_headers(${target} REUSE_FROM test_headers)
  else()
    target_precompile_headers(${target} REUSE_FROM game_headers)
  endif()
endfunction()

# One batch for each folder: adding a file never changes which of the others are compiled together.
function(use_unity_batches target)
  set_target_properties(${target} PROPERTIES UNITY_BUILD ${QUICK_BUILD} UNITY_BUILD_MODE GROUP)
  get_target_property(sources ${target} SOURCES)
  foreach(source ${sources})
    cmake_path(GET source PARENT_PATH folder)
    cmake_path(GET folder FILENAME group)
    set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${group})
  endforeach()
endfunction()
