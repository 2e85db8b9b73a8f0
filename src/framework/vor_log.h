// A log with a channel for each developer, and one for lines that concern everybody. A developer sees his own
// channel and the overall one:
//
//   VorLog::Vw.LogWarning("{} cells are free", count);
//   ./play --set localName=VW
//
// Lines that are neither warnings nor errors are printed only by tools that run without the whole game.
#pragma once

#include <fmt/core.h>

#include "framework/log_name.h"

namespace game {

class VorLog {
 public:
  static const VorLog Qrn, Dkw, Pmv, Vw;
  static const VorLog& Overall();  // its first use says in a warning whose channel is written

  template <class... Args>
  void Log(fmt::format_string<Args...> text, Args&&... args) const {
    LogByLevel(Level::Log, text, fmt::make_format_args(args...));
  }
  template <class... Args>
  void LogWarning(fmt::format_string<Args...> text, Args&&... args) const {
    LogByLevel(Level::Warning, text, fmt::make_format_args(args...));
  }
  template <class... Args>
  void LogError(fmt::format_string<Args...> text, Args&&... args) const {
    LogByLevel(Level::Error, text, fmt::make_format_args(args...));
  }
  template <class... Args>
  void LogImportant(fmt::format_string<Args...> text, Args&&... args) const {  // in a colour of its own
    LogByLevel(Level::Important, text, fmt::make_format_args(args...));
  }

 private:
  enum class Level { Log, Warning, Error, Important };

  explicit constexpr VorLog(LogName name) : name_(name) {}
  bool isWritten() const;
  void LogByLevel(Level level, fmt::string_view text, fmt::format_args args) const;

  LogName name_;
};

inline constexpr VorLog VorLog::Qrn{LogName::QRN};
inline constexpr VorLog VorLog::Dkw{LogName::DKW};
inline constexpr VorLog VorLog::Pmv{LogName::PMV};
inline constexpr VorLog VorLog::Vw{LogName::VW};

}  // namespace game
