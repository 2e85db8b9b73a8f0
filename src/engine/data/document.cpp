/*
 * Turns JSON text into one flat array of nodes plus one string that holds all keys and texts, and
 * implements the views that read them. The parser pulls characters through a Cursor, which
 * advances the line count held in the Builder, and reports each value to the Builder, which
 * appends nodes in text order. A Value is just a document pointer and a node index; its accessors
 * look the node up on each call, and iteration hops from sibling to sibling through `next`.
 */
#include "engine/data/document.h"

#include <fmt/format.h>

#include <cmath>
#include <iterator>
#include <nlohmann/json.hpp>
#include <utility>
#include <vector>

#include "engine/core/log.h"

namespace engine {

struct TextSpan {
  std::uint32_t start;
  std::uint32_t length;
};

// Nodes are stored in text order: the children of a list or record follow it, and `next` links siblings.
struct DocumentNode {
  Value::Kind kind = Value::Kind::Null;
  bool isInteger = false;  // the number is stored in `integer`
  std::uint32_t line = 0;
  std::uint32_t next = 0;  // the node after this one and all its descendants
  TextSpan key{};
  // `kind` tells which member is in use, and for numbers `isInteger` does; a Null node uses none.
  union {
    std::int64_t integer = 0;
    double number;
    bool flag;
    TextSpan text;
    std::uint32_t size;
  };
};

namespace {

// Limits nesting, so that code that recurses over a document cannot overflow the stack.
constexpr std::size_t maxDepth = 200;
// Offsets in a document are 32 bits wide.
constexpr std::size_t maxLength = std::size_t{1} << 30;

constexpr DocumentNode missing{};

// Feeds the text to the parser and counts lines. `line` is the line of the last character read, because the parser
// sees the end of a number only at the following character, which may be a newline.
struct Cursor {
  using iterator_category = std::input_iterator_tag;
  using value_type = char;
  using difference_type = std::ptrdiff_t;
  using pointer = const char*;
  using reference = const char&;

  const char* at;
  // Points to the counter outside the cursor, because the parser works on its own copy of the
  // cursor.
  std::uint32_t* line = nullptr;
  bool lineEnded = false;

  reference operator*() const { return *at; }
  Cursor& operator++() {
    *line += lineEnded;
    // A newline is only noted here and counted at the next step. In "[1\n]" the parser ends the
    // number on reading the newline, while `line` is still 1; reading the bracket makes it 2.
    lineEnded = *at == '\n';
    ++at;
    return *this;
  }
  friend bool operator==(const Cursor& a, const Cursor& b) { return a.at == b.at; }
};

// The SAX handler. Returning false stops the parser.
class Builder final : public nlohmann::json_sax<nlohmann::json> {
 public:
  Builder(std::vector<DocumentNode>& nodes, std::string& texts) : nodes_(nodes), texts_(texts) {}

  std::uint32_t line = 1;
  std::string problem;

  bool null() override { return add(Value::Kind::Null), true; }
  bool boolean(bool flag) override { return add(Value::Kind::Bool).flag = flag, true; }
  bool number_integer(std::int64_t number) override {
    DocumentNode& node = add(Value::Kind::Number);
    node.isInteger = true;
    node.integer = number;
    return true;
  }
  // The parser reports non-negative integers here and negative ones to number_integer(). A number
  // of 2^63 or more does not fit the signed member, so it is kept as a double and loses its exact
  // digits.
  bool number_unsigned(std::uint64_t number) override {
    if (std::in_range<std::int64_t>(number)) return number_integer(static_cast<std::int64_t>(number));
    return add(Value::Kind::Number).number = static_cast<double>(number), true;
  }
  bool number_float(double number, const std::string&) override {
    return add(Value::Kind::Number).number = number, true;
  }
  bool string(std::string& text) override {
    const TextSpan kept = keep(text);
    return add(Value::Kind::Text).text = kept, true;
  }
  bool binary(nlohmann::json::binary_t&) override { return false; }  // never occurs in JSON text

  bool start_object(std::size_t) override { return begin(Value::Kind::Record); }
  bool start_array(std::size_t) override { return begin(Value::Kind::List); }
  bool end_object() override { return end(); }
  bool end_array() override { return end(); }
  bool key(std::string& name) override { return key_ = keep(name), true; }

  bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception& error) override {
    // "[json.exception.parse_error.101] parse error at line 1, column 5: syntax error while ..."
    const std::string_view what = error.what();
    // The position is cut off because parse() adds its own line number. Errors without a position,
    // such as a number overflow, are cut after the bracketed id instead.
    const std::size_t prefix = what.find("] parse error at ");
    const std::size_t start = prefix == std::string_view::npos ? what.find("] ") : what.find(": ", prefix);
    problem = start == std::string_view::npos ? what : what.substr(start + 2);
    return false;
  }

 private:
  // The new node counts towards the innermost open list or record. Its `next` is right for a value
  // without children; end() corrects it for the others. Taking the key also clears it, so the
  // entries of a list in a record do not inherit the list's key. The returned reference is valid
  // only until the next add(), which may move the nodes.
  DocumentNode& add(Value::Kind kind) {
    if (!open_.empty()) ++nodes_[open_.back()].size;
    DocumentNode& node = nodes_.emplace_back();
    node.kind = kind;
    node.line = line;
    node.next = static_cast<std::uint32_t>(nodes_.size());
    node.key = std::exchange(key_, {});
    return node;
  }

  bool begin(Value::Kind kind) {
    if (open_.size() == maxDepth) {
      problem = fmt::format("more than {} levels of lists and records", maxDepth);
      return false;
    }
    // Setting the size makes it the active union member before children increment it. The node is
    // opened only after add(), so that it counts towards its parent and not itself.
    add(kind).size = 0;
    open_.push_back(nodes_.size() - 1);
    return true;
  }

  // All descendants have been appended by now, so the next free index is where the following
  // sibling will go. In [1,[2,3],4] the inner list is node 2 and its entries are 3 and 4, so its
  // `next` becomes 5, the node of the 4.
  bool end() {
    nodes_[open_.back()].next = static_cast<std::uint32_t>(nodes_.size());
    open_.pop_back();
    return true;
  }

  TextSpan keep(std::string_view text) {
    const TextSpan span{static_cast<std::uint32_t>(texts_.size()), static_cast<std::uint32_t>(text.size())};
    texts_ += text;
    return span;
  }

  std::vector<DocumentNode>& nodes_;
  std::string& texts_;
  std::vector<std::size_t> open_;  // the lists and records that enclose the next value
  TextSpan key_{};                 // the key of the next value
};

}  // namespace

// Defined here because destroying the vector of nodes needs the complete DocumentNode, which the
// header only declares.
Document::Document() = default;
Document::~Document() = default;

std::shared_ptr<const Document> Document::parse(std::string_view text, std::string file, std::string* problem) {
  const std::shared_ptr<Document> document(new Document);
  document->file_ = std::move(file);

  Builder builder(document->nodes_, document->texts_);
  // Each value takes at least one character and decoding never lengthens a string, so this one
  // check keeps both node indices and text offsets within 32 bits.
  if (text.size() > maxLength) {
    builder.problem = "too long";
  } else {
    const Cursor begin{text.data(), &builder.line}, end{text.data() + text.size()};
    constexpr bool toTheEnd = true, comments = true;
    if (nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, toTheEnd, comments))
      return document;
  }
  const std::string message = fmt::format("{}:{}: {}", document->file_, builder.line, builder.problem);
  if (problem)
    *problem = message;
  else
    logError("{}", message);
  return nullptr;
}

Value Document::root() const { return {this, 0}; }

const DocumentNode& Value::node() const { return document_ ? document_->nodes_[node_] : missing; }

Value::Kind Value::kind() const { return node().kind; }

bool Value::boolean(bool otherwise) const { return kind() == Kind::Bool ? node().flag : otherwise; }

double Value::number(double otherwise) const {
  const DocumentNode& own = node();
  if (own.kind != Kind::Number) return otherwise;
  return own.isInteger ? static_cast<double>(own.integer) : own.number;
}

std::optional<long long> Value::integer() const {
  const DocumentNode& own = node();
  if (own.kind != Kind::Number) return std::nullopt;
  if (own.isInteger) return own.integer;
  constexpr double end = 0x1p63;
  // The range must be checked before the cast, which is undefined for values that do not fit. 2^63
  // itself is excluded, being one more than the largest long long, while -2^63 fits. So 2.0 gives
  // 2, and 2.5 gives nothing.
  if (std::trunc(own.number) != own.number || own.number < -end || own.number >= end) return std::nullopt;
  return static_cast<long long>(own.number);
}

std::string_view Value::text(std::string_view otherwise) const {
  if (kind() != Kind::Text) return otherwise;
  return std::string_view(document_->texts_).substr(node().text.start, node().text.length);
}

std::size_t Value::size() const { return isList() || isRecord() ? node().size : 0; }

Value Value::operator[](std::size_t index) const {
  if (index >= size()) return {};
  Iterator child = begin();
  while (index-- > 0) ++child;
  return *child;
}

// The loop does not stop at the first match, so a later duplicate replaces an earlier one. A key
// that is present with a null value also reads as false, but unlike a missing key it still has a
// line and a file.
Value Value::operator[](std::string_view key) const {
  Value found;
  if (isRecord())
    for (Value child : *this)
      if (child.key() == key) found = child;
  return found;
}

std::string_view Value::key() const {
  if (!document_) return {};
  return std::string_view(document_->texts_).substr(node().key.start, node().key.length);
}

int Value::line() const { return static_cast<int>(node().line); }

std::string_view Value::file() const {
  return document_ ? std::string_view(document_->file_) : std::string_view();
}

// The size check matters for a Value without a document: its end is index 0, so starting at 1
// would never meet it and would follow a null pointer.
Value::Iterator Value::begin() const { return size() > 0 ? Iterator(document_, node_ + 1) : end(); }
Value::Iterator Value::end() const { return {document_, node().next}; }

Value::Iterator& Value::Iterator::operator++() {
  node_ = document_->nodes_[node_].next;
  return *this;
}

}  // namespace engine
