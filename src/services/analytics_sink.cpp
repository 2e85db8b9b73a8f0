#include "services/analytics_sink.h"

#include "engine/core/log.h"
#include "engine/data/json_writer.h"

namespace game {

AnalyticsFile::AnalyticsFile(const std::filesystem::path& path) : file_(path, std::ios::app) {
  if (!file_) engine::logError("{}: can't be written, so analytics events are lost", path.string());
}

void AnalyticsFile::track(std::string_view event, std::string_view properties) {
  file_.clear();  // If the disk was full, the lines that are still in the buffer are written once it has room.
  file_ << '{';
  if (!user_.empty()) file_ << R"("user":)" << user_ << ',';
  file_ << R"("event":")" << event << '"';
  if (!properties.empty()) file_ << R"(,"properties":)" << properties;
  file_ << "}" << std::endl;  // Flush, so that the events survive if the game is killed.
}

void AnalyticsFile::login(std::string_view unionID) { user_ = engine::JsonWriter().value(unionID).text(); }

}  // namespace game
