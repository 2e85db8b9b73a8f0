// Logging with five levels. Lines go to stderr, or to a LogRecorder so that tests can inspect them. A line is
// formatted only if its level is enabled.
#pragma once

#include <fmt/core.h>

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A notice is for the player too, though nothing has failed: a save was repaired, for example.
enum class LogLevel { Debug, Info, Warning, Notice, Error };

// Lines below this level are dropped. Debug builds start at Info, others at Warning.
void setLogLevel(LogLevel level);
bool logsLevel(LogLevel level);
void writeLog(LogLevel level, std::string_view line);
int errorsLogged();  // since the program began

void formatLog(LogLevel level, fmt::string_view text, fmt::format_args args);

template <class... Args>
void logDebug(fmt::format_string<Args...> text, Args&&... args) {
  formatLog(LogLevel::Debug, text, fmt::make_format_args(args...));
}
template <class... Args>
void logInfo(fmt::format_string<Args...> text, Args&&... args) {
  formatLog(LogLevel::Info, text, fmt::make_format_args(args...));
}
template <class... Args>
void logWarning(fmt::format_string<Args...> text, Args&&... args) {
  formatLog(LogLevel::Warning, text, fmt::make_format_args(args...));
}
template <class... Args>
void logNotice(fmt::format_string<Args...> text, Args&&... args) {
  formatLog(LogLevel::Notice, text, fmt::make_format_args(args...));
}
template <class... Args>
void logError(fmt::format_string<Args...> text, Args&&... args) {
  formatLog(LogLevel::Error, text, fmt::make_format_args(args...));
}

// While it exists, it records every line at `level` or above, and nothing goes to stderr. Recorders nest: the
// newest one receives the lines.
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
  bool contains(std::string_view part) const;  // whether any line contains `part`
  int count(LogLevel level) const;

 private:
  friend void writeLog(LogLevel, std::string_view);
  friend bool logsLevel(LogLevel);
  LogLevel level_;
  LogRecorder* outer_;
  std::vector<Line> lines_;
};

}  // namespace engine
