// A JSON text, parsed once into flat memory. A Value is a lightweight view into its Document and knows its line
// number, so that every message about content can point to it. A missing value reads as a null Value, so lookups
// can be chained without checks. A Value is valid as long as its Document exists.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Document;
struct DocumentNode;  // one value in memory, see document.cpp

class Value {
 public:
  enum class Kind : std::uint8_t { Null, Bool, Number, Text, List, Record };

  Value() = default;

  Kind kind() const;
  explicit operator bool() const { return kind() != Kind::Null; }
  bool isNumber() const { return kind() == Kind::Number; }
  bool isText() const { return kind() == Kind::Text; }
  bool isList() const { return kind() == Kind::List; }
  bool isRecord() const { return kind() == Kind::Record; }

  // Each returns `otherwise` if the value is of another kind.
  bool boolean(bool otherwise = false) const;
  double number(double otherwise = 0) const;
  std::string_view text(std::string_view otherwise = {}) const;
  std::optional<long long> integer() const;  // exact even beyond a double's precision; nullopt for 2.5

  std::size_t size() const;                      // of a list or a record
  Value operator[](std::size_t index) const;     // linear time: use an iterator for long lists
  Value operator[](std::string_view key) const;  // of a record; the last of duplicate keys wins
  std::string_view key() const;                  // this value's key in its record

  int line() const;               // from 1; 0 for null
  std::string_view file() const;  // of its document; empty for a missing value

  // Iterates over the entries of a list or the members of a record, in text order.
  class Iterator {
   public:
    Iterator(const Document* document, std::uint32_t node) : document_(document), node_(node) {}
    Value operator*() const { return {document_, node_}; }
    Iterator& operator++();
    friend bool operator==(const Iterator&, const Iterator&) = default;

   private:
    const Document* document_;
    std::uint32_t node_;
  };
  Iterator begin() const;
  Iterator end() const;

 private:
  friend class Document;
  friend class Iterator;
  Value(const Document* document, std::uint32_t node) : document_(document), node_(node) {}
  const DocumentNode& node() const;
  const Document* document_ = nullptr;
  std::uint32_t node_ = 0;
};

class Document {
 public:
  // `file` is used only in messages. Returns null if the text is not valid JSON. The message ("words.json:12:
  // ...") is then stored in `problem` if given, and logged as an error otherwise.
  static std::shared_ptr<const Document> parse(std::string_view text, std::string file,
                                               std::string* problem = nullptr);
  ~Document();

  Value root() const;
  const std::string& file() const { return file_; }

 private:
  friend class Value;
  friend class Value::Iterator;
  Document();
  std::string file_;
  std::vector<DocumentNode> nodes_;
  std::string texts_;  // all strings and keys, concatenated
};

}  // namespace engine
