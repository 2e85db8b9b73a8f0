// Measures loading all tables with 1.5 MB of rows, which should take under 50 ms because the player waits for it,
// and a single row lookup, because a fight makes thousands of them.
#include <benchmark/benchmark.h>

#include "engine/data/fields.h"
#include "framework/loaded_tables.h"
#include "framework/tables/all_tables.h"

namespace game {
namespace {

constexpr std::size_t bytes = 1'500'000;

// Writes a valid value for the field. Lists get two entries unless the rule fixes their length.
void writeSample(const engine::FieldType& type, const engine::FieldRule& rule, const void* ordinary, int number,
                 engine::JsonWriter& to) {
  if (type.entry && type.name == "list") {
    to.beginList();
    for (int i = 0; i < (rule.count < 0 ? 2 : rule.count); ++i)
      writeSample(*type.entry, rule, nullptr, number, to);
    to.endList();
  } else if (&type == &engine::fieldType<int>()) {
    to.value(static_cast<int>(std::clamp<double>(number, rule.min, rule.max)));
  } else if (&type == &engine::fieldType<float>()) {
    to.value(std::clamp(1.25, rule.min, rule.max));
  } else if (&type == &engine::fieldType<std::string>()) {
    to.value("Fx_character_skill_thunder");
  } else {
    type.write(ordinary, to);
  }
}

template <class Row>
std::string sampleRows(std::size_t size) {
  std::string rows = "[\n";
  for (int number = 1; rows.size() < size; ++number) {
    const Row ordinary;
    engine::JsonWriter row;
    row.beginRecord();
    for (const engine::Field& field : Row::fields()) {
      row.key(field.name);
      writeSample(*field.type, field.rule, field.of(&ordinary), number, row);
    }
    rows += (number > 1 ? ",\n" : "") + row.endRecord().text();
  }
  return rows + "\n]\n";
}

struct FullContent : Content {
  FullContent() { fill(AllTables()); }

  template <class... T>
  void fill(TableList<T...>) {
    (write(T::RowType::table, sampleRows<typename T::RowType>(bytes / sizeof...(T))), ...);
  }
};

void loadTables(benchmark::State& state) {
  const FullContent content;
  engine::Assets assets(content.folder());
  assets.open("design");
  for (auto _ : state) {
    const TableFiles files = readTables(assets);
    for (const engine::Findings& findings : files.findings)
      if (!findings.empty()) state.SkipWithError(findings.entries()[0].what.c_str());
  }
  state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * bytes));
}
BENCHMARK(loadTables)->Unit(benchmark::kMillisecond);

void findRow(benchmark::State& state) {
  const FullContent content;
  const LoadedTables tables(content);
  int id = 0;
  for (auto _ : state) benchmark::DoNotOptimize(tables.manager.GetResSkillEffect(id = id % 100 + 1));
}
BENCHMARK(findRow);

}  // namespace
}  // namespace game
