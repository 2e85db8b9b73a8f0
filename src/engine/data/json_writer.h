// A streaming JSON writer, used for the save file, analytics events and reports.
#pragma once

#include <string>
#include <string_view>

namespace engine {

class JsonWriter {
 public:
  JsonWriter& beginRecord();
  JsonWriter& endRecord();
  JsonWriter& beginList();
  JsonWriter& endList();
  JsonWriter& key(std::string_view name);

  JsonWriter& value(std::string_view text);
  JsonWriter& value(const char* text) { return value(std::string_view(text)); }
  JsonWriter& value(double number);  // the shortest text that round-trips; NaN and infinity become 0
  JsonWriter& value(float number);
  JsonWriter& value(int number);
  JsonWriter& value(long long number);
  JsonWriter& value(bool flag);
  JsonWriter& null();

  template <class T>
  JsonWriter& member(std::string_view name, const T& content) {
    return key(name).value(content);
  }

  const std::string& text() const { return text_; }

 private:
  void separate();
  std::string text_;
  bool first_ = true;
};

}  // namespace engine
