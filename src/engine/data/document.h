// A JSON text, read once into flat memory. A Value is a light view into its Document and knows its line, so
// that every complaint about content can name the place. What is missing reads as a null Value: look-ups
// chain without tests. Values are good as long as their Document.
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

  // Each answers `otherwise` when this is of another kind.
  bool boolean(bool otherwise = false) const;
  double number(double otherwise = 0) const;
  std::string_view text(std::string_view otherwise = {}) const;
  std::optional<long long> whole() const;  // exactly, also where a double is too coarse; none for 2.5

  std::size_t size() const;                      // of a list or a record
  Value operator[](std::size_t index) const;     // counts its way there: walk long lists by iterator
  Value operator[](std::string_view key) const;  // of a record; the last one of equal keys
  std::string_view key() const;                  // under which this stands in its record

  int line() const;               // from 1; 0 for null
  std::string_view file() const;  // of its document; empty for what is missing

  // for (Value child : value): the entries of a list or the members of a record, in their order.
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
  // `file` is only for messages. None when the text is no JSON: then `problem`, if given, says what and where
  // ("words.json:12: ..."), and otherwise an error line is logged.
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
  std::string texts_;  // all texts and keys, one after the other
};

}  // namespace engine
