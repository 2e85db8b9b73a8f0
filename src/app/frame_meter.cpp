#include "app/frame_meter.h"

#include <fmt/format.h>

#include <algorithm>

namespace game {

void FrameMeter::begin() {
  begin_ = std::chrono::steady_clock::now();
  cpuBegin_ = std::clock();
}

void FrameMeter::end(int frame) {
  const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - begin_;
  samples_.push_back(
      {frame, taken.count(), 1000 * static_cast<double>(std::clock() - cpuBegin_) / CLOCKS_PER_SEC});
}

std::string FrameMeter::summary() const {
  if (samples_.empty()) return {};
  std::vector<Sample> sorted = samples_;
  std::ranges::sort(sorted, {}, &Sample::ms);
  const auto percentile = [&](std::size_t percent) { return sorted[sorted.size() * percent / 100].ms; };
  std::string text = fmt::format(
      "{} frames: median {:.2f} ms, 90th percentile {:.2f} ms, 99th percentile {:.2f} ms, longest {:.2f} ms\n",
      sorted.size(), percentile(50), percentile(90), percentile(99), sorted.back().ms);
  constexpr std::size_t listed = 5;
  for (std::size_t i = 1; i <= std::min(listed, sorted.size()); ++i) {
    const Sample& sample = sorted[sorted.size() - i];
    text += fmt::format("  frame {}: {:.2f} ms, {:.2f} ms of CPU time\n", sample.frame, sample.ms, sample.cpuMs);
  }
  return text;
}

}  // namespace game
