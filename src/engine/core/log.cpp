#include "engine/core/log.h"

#include <algorithm>
#include <cstdio>

namespace engine {
namespace {

#ifdef NDEBUG
LogLevel lowest = LogLevel::Warning;
#else
LogLevel lowest = LogLevel::Info;
#endif
LogRecorder* recorder = nullptr;
int errors = 0;

const char* nameOf(LogLevel level) {
  switch (level) {
    case LogLevel::Debug:
      return "debug";
    case LogLevel::Info:
      return "info";
    case LogLevel::Warning:
      return "warning";
    case LogLevel::Notice:
      return "notice";
    case LogLevel::Error:
      return "error";
  }
  return "";
}

}  // namespace

void setLogLevel(LogLevel level) { lowest = level; }

bool logsLevel(LogLevel level) { return level >= (recorder ? recorder->level_ : lowest); }

void writeLog(LogLevel level, std::string_view line) {
  if (!logsLevel(level)) return;
  errors += level == LogLevel::Error;
  if (recorder)
    recorder->lines_.push_back({level, std::string(line)});
  else
    fmt::print(stderr, "{}: {}\n", nameOf(level), line);
}

int errorsLogged() { return errors; }

void formatLog(LogLevel level, fmt::string_view text, fmt::format_args args) {
  if (logsLevel(level)) writeLog(level, fmt::vformat(text, args));
}

LogRecorder::LogRecorder(LogLevel level) : level_(level), outer_(recorder) { recorder = this; }
LogRecorder::~LogRecorder() { recorder = outer_; }

bool LogRecorder::contains(std::string_view part) const {
  return std::ranges::any_of(lines_, [&](const Line& line) { return line.text.find(part) != std::string::npos; });
}

int LogRecorder::count(LogLevel level) const {
  return static_cast<int>(std::ranges::count(lines_, level, &Line::level));
}

}  // namespace engine
