/*
 * Tests how the text arguments of a table row become a struct, guided by the struct's fields()
 * list of types, limits and references. One list serves three uses: readArguments fills the
 * struct, faultOf describes what makes a row unusable, and ArgumentCheck, wrapped by check(), also
 * reports doubtful values and references to other tables. The small structs below each cover a
 * kind of argument, such as optional, limited, repeated or referring ones.
 */
#include "framework/tables/arguments.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/data/fields.h"

namespace game {
// Leaves out 1, so that a number between two choices can still be none of them.
enum class Side { Left = 0, Right = 2 };
}
template <>
struct engine::EnumNames<game::Side> {
  // Indexed by the enum's value; the empty name marks the gap at 1.
  static constexpr std::string_view names[] = {"Left", "", "Right"};
};

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Numbers {
  float first = 0, second = 0;
  static const engine::Fields& fields() {
    static const engine::Fields list =
        engine::Fields::of<Numbers>({{"first", &Numbers::first, {}}, {"second", &Numbers::second, {}}});
    return list;
  }
};

struct Change {
  // A position among the fields of Numbers, so only 0 and 1 are in range.
  SlotOf<Numbers> slot;
  float amount = 0;
  static const engine::Fields& fields() {
    static const engine::Fields list = engine::Fields::of<Change>(
        {{"slot", &Change::slot, {}, requiredArgument}, {"amount", &Change::amount, {}, requiredArgument}});
    return list;
  }
};

struct Shot {
  float speed = 0;
  Side side{};
  bool isBig = false;
  // The only argument of Shot that may be left out; 7 shows that the default was kept.
  int count = 7;
  static const engine::Fields& fields() {
    static const engine::Fields list =
        engine::Fields::of<Shot>({{"speed", &Shot::speed, {}, {.min = 0.5, .required = true}},
                                  {"side", &Shot::side, {}, requiredArgument},
                                  {"isBig", &Shot::isBig, {}, requiredArgument},
                                  {"count", &Shot::count, {}, {.refersTo = "basket"}}});
    return list;
  }
};

template <class T>
struct Named {
  std::string_view name;
  // Takes the arguments after name, as many at a time as T needs: with Change, four arguments give
  // two pairs.
  Repeated<T> rest;
  static const engine::Fields& fields() {
    static const engine::Fields list =
        engine::Fields::of<Named>({{"name", &Named::name, {}, requiredArgument},
                                   {"rest", &Named::rest, {}, {.required = true, .refersTo = "id"}}});
    return list;
  }
};

// Returns each finding and reference of the content check as one line.
template <class T>
std::vector<std::string> check(const RowArguments& args) {
  const ArgumentCheck found("Row 1", T::fields(), args);
  std::vector<std::string> lines;
  for (const auto& fault : found.faults) lines.push_back(fault.where + ": " + fault.what);
  for (const auto& reference : found.references)
    lines.push_back(fmt::format("{}: to {} {}", reference.where, reference.kind, reference.name));
  return lines;
}

TEST(ArgumentsTest, AStructIsFilledByPosition) {
  // The 3.9 for count becomes 3, as the fraction is cut off and not rounded.
  const auto shot = readArguments<Shot>({"2.5", "2", "1", "3.9"});
  EXPECT_EQ(std::tuple(shot.speed, shot.side, shot.isBig, shot.count), std::tuple(2.5f, Side::Right, true, 3));
  EXPECT_EQ(readArguments<Shot>({"2.5", "2", "1"}).count, 7);
  EXPECT_EQ(readArguments<Shot>({"2.5", "2", "1", "3", "9"}).count, 7);  // Something else follows.
  EXPECT_EQ(readArguments<Numbers>({"5", "2", "9"}).first, 5);           // The first one counts all the same.

  const RowArguments ids{"a", "20000001", "5"}, pairs{"b", "1", "0.5", "0", "-4"};
  const auto list = readArguments<Named<int>>(ids);
  EXPECT_EQ(list.name, "a");
  std::vector<int> rest;
  for (const int id : list.rest) rest.push_back(id);
  EXPECT_THAT(rest, ElementsAre(20000001, 5));  // A float would lose the last digit.
  std::vector<std::pair<int, float>> changes;
  for (const auto& [slot, amount] : readArguments<Named<Change>>(pairs).rest)
    changes.emplace_back(slot.number, amount);
  EXPECT_THAT(changes, ElementsAre(std::pair(1, 0.5f), std::pair(0, -4.0f)));
}

// The game ignores what is only doubtful, but the content check doesn't.
TEST(ArgumentsTest, AFaultNamesItsArgument) {
  // fault is what faultOf returns, doubt what the content check alone reports. Both are empty for
  // a valid row, such as the first one, where a count of -1 gives no reference either.
  const struct {
    RowArguments args;
    std::string_view fault, doubt;
  } cases[] = {
      {{"2", "0", "0", "-1"}, "", ""},
      {{"2", "0"}, "isBig is missing", ""},
      {{"fast", "0", "0"}, "speed needs a number, has \"fast\"", ""},
      {{"0", "0", "0"}, "speed 0 is below 0.5", ""},
      {{"2", "0", "1.0"}, "isBig needs an integer, has 1.0", ""},
      {{"2", "1", "0"}, "", "side: 1 is none of its choices"},
      {{"2", "0", "2"}, "", "isBig: needs 0 or 1, has 2"},
      {{"2", "0", "0", "1.5"}, "", "count: needs an integer, has 1.5"},
  };
  for (const auto& [args, fault, doubt] : cases) {
    SCOPED_TRACE(fault.empty() ? doubt : fault);
    EXPECT_EQ(faultOf(Shot::fields(), args), fault);
    const std::vector<std::string> lines = check<Shot>(args);
    // For a fault it is enough that the check reports something too, but a doubt must be the only
    // line.
    if (doubt.empty())
      EXPECT_EQ(lines.empty(), fault.empty());
    else
      EXPECT_THAT(lines, ElementsAre(fmt::format("Row 1, {}", doubt)));
  }
  // Only the surplus is reported, with no reference to basket 1, just as readArguments leaves
  // count at its default when a fifth argument follows.
  EXPECT_THAT(check<Shot>({"2", "0", "0", "1", "1"}), ElementsAre("Row 1: takes at most 4 arguments, has 5"));
  // The repeated part starts a second struct member by member: 0 fills slot, and nothing is left
  // for amount.
  EXPECT_EQ(faultOf(Named<Change>::fields(), {"a", "0"}), "amount is missing");
  EXPECT_THAT(check<Named<Change>>({"a", "2", "5"}), ElementsAre("Row 1, slot: 2 is beyond the last position, 1"));
}

TEST(ArgumentsTest, EachReferenceNamesItsArgument) {
  EXPECT_THAT(check<Shot>({"2", "0", "0", "12"}), ElementsAre("Row 1, count: to basket 12"));
  EXPECT_THAT(check<Shot>({"2", "0", "0", "0"}), IsEmpty());  // It may be left out, so 0 means none.
  // Unlike count, rest is required, so here 0 is an id like 12 and each value gives its own
  // reference.
  EXPECT_THAT(check<Named<int>>({"a", "0", "12"}), ElementsAre("Row 1, rest: to id 0", "Row 1, rest: to id 12"));
}

}  // namespace
}  // namespace game
