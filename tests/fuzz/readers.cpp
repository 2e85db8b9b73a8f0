// Fuzzes the JSON parser and the field readers. Whatever was read must survive a round trip through saving.
#include <cstdio>
#include <cstdlib>

#include "engine/data/sample_record.h"
#include "fuzz/fuzz.h"

namespace engine {
namespace {

// Also reads back what was saved, so both records pass through the same field readers.
SampleRecord readSample(const Document& document, Findings& findings) {
  SampleRecord record;
  SampleRecord::fields().read(&record, document.root(), findings);
  return record;
}

// Writes the record, parses the text again and compares field by field. A text that no longer
// parses counts as a change too. The abort makes the fuzzer treat a difference like a crash.
void mustSurviveSaving(const SampleRecord& record) {
  JsonWriter writer;
  SampleRecord::fields().write(&record, writer);
  const auto saved = Document::parse(writer.text(), "saved");
  Findings findings("saved");
  // The cast binds the returned temporary to a reference so that its address can be taken; it
  // lives until the whole condition has been evaluated.
  if (saved &&
      SampleRecord::fields().equal(&record, &static_cast<const SampleRecord&>(readSample(*saved, findings))))
    return;
  std::printf("changed by saving: %s\n", writer.text().c_str());
  std::abort();
}

}  // namespace
}  // namespace engine

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  std::string problem;
  const auto document = Document::parse({reinterpret_cast<const char*>(data), size}, "input", &problem);
  // Rejecting malformed text is a correct result, so only parsed input goes on to the round trip.
  if (!document) return 0;
  Findings findings("input");
  findings.keepsReferences = true;
  mustSurviveSaving(readSample(*document, findings));
  return 0;
}

// The seeds cover short and long forms of the same fields, comments, null and unknown names. The
// coins are 2^53 + 1, which a double cannot hold, so a detour through double would change them.
std::vector<std::string> seedInputs() {
  return {
      R"({"id": 7, "flag": true, "coins": 9007199254740993, "ratio": 0.5, "seconds": -1.5e-7, "text": "h\u00e9 \"",
"size": [1, 2], "position": [1, 2.5, 3], "border": [0, 0, 1e9, 0], "rotation": [90, 180, 5], "color": "#FF8800cc",
"layer": "Front", "numbers": [1, 2, 3], "flags": [true, 0], "words": ["a", ""], "rows": [[1], [], [2, 3]]})",
      R"({"id": 8, // a comment
"curve": [[0, 1], [0.5, 2, 0, -1], [1, 0]], "color": [1, 0.5, 0], "layer": 1,
"part": {"name": "a", "count": 3, "times": [0, 1]}, "parts": [{"name": "b"}, {"count": 2}],
"prices": {"a": 1, "b": 2.5}, "named": {"a": {"times": [1]}}})",
      R"({"id": 9, "curve": {"constant": 4}, "text": null})",
      R"({"id": 10, "curve": {"linear": [1, 2]}, /* over
lines */ "unknown": [[[[{"a": []}]]]]})",
  };
}
