// Keeps the analytics events in a list.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "services/analytics_sink.h"

namespace game {

class AnalyticsMemory final : public AnalyticsSink {
 public:
  struct Event {
    std::string name;
    std::string properties;
    friend bool operator==(const Event&, const Event&) = default;
  };
  // Kept in order of arrival. Nothing here removes an entry.
  std::vector<Event> events;
  std::string unionID;
  // Copies both texts, because the views need not outlive the call.
  void track(std::string_view event, std::string_view properties) override {
    events.push_back({std::string(event), std::string(properties)});
  }
  // A later login replaces the earlier id.
  void login(std::string_view id) override { unionID = id; }
};

}  // namespace game
