/*
 * Lets a cell be read and written as a list of two integers, by handing the work to the field type
 * of std::vector<int>.
 */
#include "world/data/cell.h"

#include <vector>

#include "engine/data/fields.h"

namespace engine {

struct CellField {
  static bool read(game::Cell& cell, Value from, const FieldRule& rule, std::string_view field,
                   Findings& findings) {
    FieldRule pairRule = rule;
    // The caller's rule stays in force except for its count. Exactly two entries make pair[0] and
    // pair[1] valid below.
    pairRule.count = 2;
    std::vector<int> pair;
    if (!fieldType<std::vector<int>>().read(&pair, from, pairRule, field, findings)) return false;
    cell = {pair[0], pair[1]};
    return true;
  }
  static void write(const game::Cell& cell, JsonWriter& to) {
    const std::vector<int> pair{cell.x, cell.y};
    fieldType<std::vector<int>>().write(&pair, to);
  }
};
constinit const FieldType FieldKind<game::Cell>::type =
    plainType<game::Cell, CellField::read, CellField::write>("list [x, y] of integers");

}  // namespace engine
