// Writes one JSON text, piece by piece in the order given: the save file, event lines, reports.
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
  JsonWriter& value(double number);  // the shortest text that reads back the same; never a NaN (0 instead)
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
