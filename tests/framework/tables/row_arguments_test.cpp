#include "framework/tables/row_arguments.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(RowArgumentsTest, ArgumentsAreReadAsFloatIntegerOrText) {
  const RowArguments args = {"250.9", "-1.5", "900002", "default", "20000001"};
  EXPECT_EQ(args.number(0), 250.9f);
  EXPECT_EQ(args.integer(0), 250);
  EXPECT_EQ(args.integer(1), -1);
  EXPECT_EQ(args.integer(4), 20000001);  // a float would lose the last digit
  EXPECT_EQ(args.text(3), "default");
  EXPECT_EQ(args.integer(3, 7), 7);
  EXPECT_EQ(args.number(9, 0.5f), 0.5f);
  EXPECT_EQ(args.text(9), "");
}

TEST(RowArgumentsTest, APatternReportsTheFirstMismatch) {
  const struct {
    std::string_view pattern;
    RowArguments args;
    std::string_view fault;
  } cases[] = {
      {"", {"more", "than needed"}, ""},
      {"nni", {"1", "0.5", "1"}, ""},
      {"nni", {"1", "0.5"}, "args[2] is missing"},
      {"nni", {"1", "", "1"}, "args[1] is not a number"},
      {"nni", {"1", "0.5", "1.0"}, "args[2] is not an integer"},
      {"p", {"0"}, "args[0] must be above 0"},
      {"t", {"default"}, ""},
      {"n?n", {"1"}, ""},
      {"n?n", {"1", "x"}, "args[1] is not a number"},
      {"n?n", {"1", "x", "more"}, ""},
      {"*in", {}, ""},
      {"*in", {"3", "0.5", "7", "20"}, ""},
      {"*in", {"3", "0.5", "7"}, "args[3] is missing"},
      {"nn*n", {"1", "0", "2", "x"}, "args[3] is not a number"},
  };
  for (const auto& [pattern, args, fault] : cases)
    EXPECT_EQ(args.faultWith(pattern), fault) << pattern << " with " << args.size();
}

}  // namespace
}  // namespace game
