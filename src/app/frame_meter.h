// Measures how long frames take, from input to the finished image, for the switch --times.
#pragma once

#include <chrono>
#include <ctime>
#include <string>
#include <vector>

namespace game {

class FrameMeter {
 public:
  void begin();
  void end(int frame);  // A frame that is never ended doesn't count.

  // Returns the percentiles and the longest frames, in lines, or nothing if no frame was measured.
  std::string summary() const;

 private:
  struct Sample {
    int frame;
    double ms;
    double cpuMs;   // on all cores; far less than `ms` means that the machine was busy with something else
    double mainMs;  // the main thread's share of it, which more cores can't shorten
  };

  std::chrono::steady_clock::time_point begin_;
  std::clock_t cpuBegin_ = 0;
  double mainBegin_ = 0;
  std::vector<Sample> samples_;
};

}  // namespace game
