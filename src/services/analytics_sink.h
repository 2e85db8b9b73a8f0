// Destinations for analytics events: a file with one JSON line per event, or an in-memory list for tests.
#pragma once

#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class AnalyticsSink {
 public:
  virtual ~AnalyticsSink() = default;
  // `properties` is a JSON object, or empty if the event has no properties.
  virtual void track(std::string_view event, std::string_view properties) = 0;
};

// Appends lines such as {"event":"D_StageReward","properties":{"StageID":2}} to a file.
class AnalyticsFile final : public AnalyticsSink {
 public:
  explicit AnalyticsFile(const std::filesystem::path& path);
  void track(std::string_view event, std::string_view properties) override;

 private:
  std::ofstream file_;
};

class AnalyticsMemory final : public AnalyticsSink {
 public:
  struct Event {
    std::string name;
    std::string properties;
    friend bool operator==(const Event&, const Event&) = default;
  };
  std::vector<Event> events;
  void track(std::string_view event, std::string_view properties) override {
    events.push_back({std::string(event), std::string(properties)});
  }
};

}  // namespace game
