#include "tools/samples/message_package.h"

#include <ctime>

namespace game {

Package PackageBuilder::GetMessagePkg(std::string message) {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  char time[16];
  const std::size_t length = std::strftime(time, sizeof time, "%H:%M", &local);
  return {{.cmdID = MSG, .timestamp = std::string(time, length), .uid = GenerateUID()},
          std::make_unique<MsgBody>(std::move(message))};
}

}  // namespace game
