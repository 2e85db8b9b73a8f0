// Loads a table like those the game reads at startup: 2,000 rows of 30 fields, one row per line, 1.5 MB in all. It
// must take less than 50 ms.
#include <benchmark/benchmark.h>

#include "engine/data/fields.h"

namespace engine {
namespace {

// Times three steps on one generated table: parsing the JSON text, reading the parsed entries into
// records, and writing records as text. Row::fields ties each JSON key to a member of Row and
// serves both directions, so readingRecords reads back what table wrote. The first two benchmarks
// call table once before their loop, while for writingRecords it is the work itself.
struct Row {
  int id = 0, kind = 0, level = 0, next = 0, price = 0, limit = 0, camp = 0, sound = 0, effect = 0;
  float height = 0, radius = 0, speed = 0, delay = 0, chance = 0, weight = 0, start = 0, end = 0;
  bool visible = true, solid = false, boss = false;
  std::string name, note, sprite;
  Vec2 size{0, 0};
  Vec3 place{0, 0, 0}, box{0, 0, 0};
  std::vector<int> skills, drops;
  std::vector<float> times;
  std::vector<std::vector<int>> waves;
  static const Fields& fields();
};

const Fields& Row::fields() {
  // Built on the first call and shared afterwards. A new member of Row needs an entry here, or it
  // is neither written nor read.
  static const Fields list = Fields::of<Row>({
      {"id", &Row::id, "", {.required = true}},
      {"name", &Row::name, ""},
      {"kind", &Row::kind, ""},
      {"level", &Row::level, "", {.min = 0}},
      {"next", &Row::next, "", {.refersTo = "rows"}},
      {"price", &Row::price, ""},
      {"limit", &Row::limit, ""},
      {"camp", &Row::camp, ""},
      {"sound", &Row::sound, ""},
      {"effect", &Row::effect, ""},
      {"height", &Row::height, ""},
      {"radius", &Row::radius, ""},
      {"speed", &Row::speed, ""},
      {"delay", &Row::delay, ""},
      {"chance", &Row::chance, "", {.min = 0, .max = 1}},
      {"weight", &Row::weight, ""},
      {"start", &Row::start, ""},
      {"end", &Row::end, ""},
      {"visible", &Row::visible, ""},
      {"solid", &Row::solid, ""},
      {"boss", &Row::boss, ""},
      {"note", &Row::note, ""},
      {"sprite", &Row::sprite, "", {.refersTo = "sprite"}},
      {"size", &Row::size, ""},
      {"place", &Row::place, ""},
      {"box", &Row::box, ""},
      {"skills", &Row::skills, ""},
      {"drops", &Row::drops, ""},
      {"times", &Row::times, ""},
      {"waves", &Row::waves, ""},
  });
  return list;
}

std::string table() {
  std::string text = "[\n";
  for (int id = 0; id < 2000; ++id) {
    Row row;
    row.id = 100000 + id;
    row.name = "\u4e2d\u6587\u540d\u5b57 and a name for it";
    row.note = std::string(150, 'n');
    row.sprite = "Actors/Monsters/monster_picture_of_this_row";
    // These run from 0 to 1999, so level respects its minimum of 0, just as chance below stays
    // between 0 and 1. A value outside its rule could end up as a finding in readingRecords.
    row.kind = row.level = row.price = row.sound = row.effect = id;
    row.height = row.radius = row.speed = row.start = 1.25f;
    row.chance = 0.333f;
    row.place = row.box = {1.5f, 0, -20.75f};
    row.skills = row.drops = {10001, 10002, 10003, 10004};
    row.times = {0, 0.5f, 1.5f};
    row.waves = {{1, 2, 3}, {4, 5, 6}};
    JsonWriter line;
    Row::fields().write(&row, line);
    // JSON allows no comma before the closing bracket: id 1998 still gets one, id 1999 closes the
    // list instead.
    text += line.text() + (id < 1999 ? ",\n" : "\n]\n");
  }
  return text;
}

void parsing(benchmark::State& state) {
  const std::string text = table();
  for (auto _ : state) benchmark::DoNotOptimize(Document::parse(text, "table.json"));
  state.counters["MB"] = static_cast<double>(text.size()) / 1e6;
}
BENCHMARK(parsing)->Unit(benchmark::kMillisecond);

void readingRecords(benchmark::State& state) {
  const std::string text = table();
  // Parsed once outside the loop, so that only the filling of records is timed.
  const auto document = Document::parse(text, "table.json");
  for (auto _ : state) {
    Findings findings("table.json");
    std::vector<Row> rows;
    // Space for all entries up front spares the vector from moving rows, with their strings and
    // lists, as it grows.
    rows.reserve(document->root().size());
    for (Value entry : document->root()) Row::fields().read(&rows.emplace_back(), entry, findings);
    if (!findings.empty()) state.SkipWithError("the table has faults");
    benchmark::DoNotOptimize(rows);
  }
}
BENCHMARK(readingRecords)->Unit(benchmark::kMillisecond);

void writingRecords(benchmark::State& state) {
  // This includes filling each Row and joining the lines, not just the JSON writer.
  for (auto _ : state) benchmark::DoNotOptimize(table());
}
BENCHMARK(writingRecords)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
