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
  // All later events belong to this account.
  virtual void login(std::string_view unionID) = 0;
};

// Appends lines such as {"event":"D_StageReward","properties":{"StageID":2}} to a file. After a login they also
// name the account: {"user":"u7","event":...}.
class AnalyticsFile final : public AnalyticsSink {
 public:
  explicit AnalyticsFile(const std::filesystem::path& path);
  void track(std::string_view event, std::string_view properties) override;
  void login(std::string_view unionID) override;

 private:
  std::ofstream file_;
  std::string user_;  // as JSON
};

class AnalyticsMemory final : public AnalyticsSink {
 public:
  struct Event {
    std::string name;
    std::string properties;
    friend bool operator==(const Event&, const Event&) = default;
  };
  std::vector<Event> events;
  std::string unionID;
  void track(std::string_view event, std::string_view properties) override {
    events.push_back({std::string(event), std::string(properties)});
  }
  void login(std::string_view id) override { unionID = id; }
};

}  // namespace game
