/*
 * Tests lookups in a table by its two-part key and by further indices that a derived struct adds
 * over the same rows.
 */
#include "framework/tables/table.h"

#include <gmock/gmock.h>

#include <string>

namespace game {
namespace {

using testing::ElementsAre;

struct Level {
  int id = 0;
  int level = 0;
  std::string name;
};

struct Levels : Table<Level, &Level::id, &Level::level> {
  using Table::Table;
  // Can use rows() here because the base class is constructed before the members.
  Index<Level, std::string_view> byName{rows(), &Level::name};
  // A key function that returns nullopt keeps its row out of the index.
  Index<Level, int> highLevels{
      rows(), [](const Level& row) { return row.level > 1 ? std::optional(row.level) : std::nullopt; }};
};

std::vector<std::string> namesOf(std::span<const Level* const> rows) {
  std::vector<std::string> names;
  for (const Level* row : rows) names.push_back(row->name);
  return names;
}

TEST(Table, FindsTheFirstOfEqualRowsAndAllOfThemInTableOrder) {
  const Levels table({{2, 1, "b"}, {1, 2, "first"}, {1, 1, "a"}, {1, 2, "second"}, {1, 2, "third"}});
  ASSERT_TRUE(table.find(1, 2));
  EXPECT_EQ(table.find(1, 2)->name, "first");
  EXPECT_THAT(namesOf(table.rowsOf(1, 2)), ElementsAre("first", "second", "third"));
  EXPECT_FALSE(table.find(2, 2));
  EXPECT_FALSE(table.find(3, 0));
  EXPECT_TRUE(table.rowsOf(2, 2).empty());
}

TEST(Table, OtherIndicesMayLeaveRowsOut) {
  const Levels table({{1, 3, "c"}, {1, 1, "a"}, {1, 2, "b"}, {2, 2, "d"}, {2, 9, "e"}});
  EXPECT_EQ(table.byName.first("b"), &table.rows()[2]);
  EXPECT_FALSE(table.byName.first("x"));
  EXPECT_FALSE(table.highLevels.first(1));
  // Ordered by level, then by table order: b and d share level 2, and c has 3. The 9 of e is above
  // the limit, and a was left out of the index.
  EXPECT_THAT(namesOf(table.highLevels.upTo(3)), ElementsAre("b", "d", "c"));
  EXPECT_TRUE(table.highLevels.upTo(1).empty());
}

}  // namespace
}  // namespace game
