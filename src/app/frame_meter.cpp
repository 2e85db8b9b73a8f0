#include "app/frame_meter.h"

#include <fmt/format.h>

#include <algorithm>

namespace game {
namespace {

double threadCpuMs() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

}  // namespace

void FrameMeter::begin() {
  begin_ = std::chrono::steady_clock::now();
  cpuBegin_ = std::clock();
  mainBegin_ = threadCpuMs();
}

void FrameMeter::end(int frame) {
  const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - begin_;
  samples_.push_back({frame, taken.count(), 1000 * static_cast<double>(std::clock() - cpuBegin_) / CLOCKS_PER_SEC,
                      threadCpuMs() - mainBegin_});
}

std::string FrameMeter::summary() const {
  if (samples_.empty()) return {};
  std::vector<Sample> sorted = samples_;
  const auto percentiles = [&](double Sample::*time) {
    std::ranges::sort(sorted, {}, time);
    const auto at = [&](std::size_t percent) { return sorted[sorted.size() * percent / 100].*time; };
    return fmt::format(
        "median {:.2f} ms, 90th percentile {:.2f} ms, 99th percentile {:.2f} ms, longest {:.2f} ms\n", at(50),
        at(90), at(99), sorted.back().*time);
  };
  std::string text = fmt::format("{} frames: {}", sorted.size(), percentiles(&Sample::ms));
  constexpr std::size_t listed = 5;
  for (std::size_t i = 1; i <= std::min(listed, sorted.size()); ++i) {
    const Sample& sample = sorted[sorted.size() - i];
    text += fmt::format("  frame {}: {:.2f} ms, {:.2f} ms of CPU time\n", sample.frame, sample.ms, sample.cpuMs);
  }
  text += "CPU time of all threads: " + percentiles(&Sample::cpuMs);
  text += "CPU time of the main thread: " + percentiles(&Sample::mainMs);
  return text;
}

}  // namespace game
