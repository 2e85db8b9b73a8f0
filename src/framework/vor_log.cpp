/*
 * Filters log lines by channel and level, then formats them and hands them to the engine's log.
 * The configuration is read again for each line, so a changed setting applies from the next one.
 */
#include "framework/vor_log.h"

#include <fmt/format.h>

#include "engine/core/log.h"
#include "framework/game_config.h"

namespace game {

const VorLog& VorLog::Overall() {
  // This is built on the first call, so the configuration must be ready by then.
  static const VorLog overall = [] {
    const auto local = static_cast<std::size_t>(GameConfig::Instance().localName);
    engine::logWarning("++++++++++Local logger is {}++++++++++", engine::EnumNames<LogName>::names[local]);
    return VorLog(LogName::Overrall);
  }();
  return overall;
}

bool VorLog::isWritten() const {
  const GameConfig& config = GameConfig::Instance();
  // Outside Local the channel doesn't matter: All admits every one, and any other level none.
  if (config.outPutLevel != LogOutPutLevel::Local) return config.outPutLevel == LogOutPutLevel::All;
  return name_ == LogName::Overrall || name_ == config.localName;
}

void VorLog::LogByLevel(Level level, fmt::string_view text, fmt::format_args args) const {
  using enum engine::LogLevel;
  // Level is the index, so the order must match its enumerators. Important goes out as Info.
  constexpr engine::LogLevel levels[] = {Info, Warning, Error, Info};
  const engine::LogLevel written = levels[static_cast<std::size_t>(level)];
  // Both checks come before the formatting, so a suppressed line costs no string.
  if (!isWritten() || !engine::logsLevel(written)) return;
  const std::string line = fmt::vformat(text, args);
  engine::writeLog(written, level == Level::Important ? fmt::format("<color=#00EEEE>{}</color>", line) : line);
}

}  // namespace game
