// Log lines in four levels. They go to the standard error stream; a LogRecorder keeps them as well, so
// that tests can ask what was said. A debug line is formatted only while somebody listens to that level.
#pragma once

#include <fmt/core.h>

#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class LogLevel { Debug, Info, Warning, Error };

// Lines below this level are dropped. Debug builds start at Info, others at Warning.
void setLogLevel(LogLevel level);
bool logsLevel(LogLevel level);
void writeLog(LogLevel level, std::string_view line);

template <class... Args>
void logLine(LogLevel level, fmt::format_string<Args...> text, Args&&... args) {
  if (logsLevel(level)) writeLog(level, fmt::format(text, std::forward<Args>(args)...));
}
template <class... Args>
void logDebug(fmt::format_string<Args...> text, Args&&... args) {
  logLine(LogLevel::Debug, text, std::forward<Args>(args)...);
}
template <class... Args>
void logInfo(fmt::format_string<Args...> text, Args&&... args) {
  logLine(LogLevel::Info, text, std::forward<Args>(args)...);
}
template <class... Args>
void logWarning(fmt::format_string<Args...> text, Args&&... args) {
  logLine(LogLevel::Warning, text, std::forward<Args>(args)...);
}
template <class... Args>
void logError(fmt::format_string<Args...> text, Args&&... args) {
  logLine(LogLevel::Error, text, std::forward<Args>(args)...);
}

// While it lives, it keeps every line at `level` or above and silences the standard error stream.
// Recorders nest: the newest one hears the lines.
class LogRecorder {
 public:
  struct Line {
    LogLevel level;
    std::string text;
  };
  explicit LogRecorder(LogLevel level = LogLevel::Info);
  ~LogRecorder();
  LogRecorder(const LogRecorder&) = delete;
  LogRecorder& operator=(const LogRecorder&) = delete;

  const std::vector<Line>& lines() const { return lines_; }
  bool heard(std::string_view part) const;  // some line contains `part`
  int count(LogLevel level) const;

 private:
  friend void writeLog(LogLevel, std::string_view);
  friend bool logsLevel(LogLevel);
  LogLevel level_;
  LogRecorder* outer_;
  std::vector<Line> lines_;
};

}  // namespace engine
