// A base class for fixtures, listed before TestGame so that `log` also records the warnings of loading.
#pragma once

#include "engine/core/log.h"

namespace game {

struct LoadLog {
  engine::LogRecorder log{engine::LogLevel::Warning};
};

}  // namespace game
