// Where the analytics events go: in the game, to a file with one JSON line per event.
#pragma once

#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>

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

}  // namespace game
