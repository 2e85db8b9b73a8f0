// A sample: puts a message record together, as a network protocol would. Nothing is sent.
#pragma once

#include <memory>
#include <string>

namespace game {

struct Header {
  int cmdID = 0;
  std::string timestamp;
  int uid = 0;
};

struct Body {
  virtual ~Body() = default;
};

struct MsgBody final : Body {
  explicit MsgBody(std::string text) : message(std::move(text)) {}
  std::string message;
};

struct Package {
  Header header;
  std::unique_ptr<Body> body;
};

class PackageBuilder {
 public:
  static constexpr int MSG = 1;  // the command of a text message
  int GenerateUID() { return uid_++; }
  Package GetMessagePkg(std::string message);  // with the local time, in its short form

 private:
  int uid_ = 1;
};

}  // namespace game
