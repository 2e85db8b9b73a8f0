/*
 * Checks reading one argument as float, integer or text, and the fallback when it is missing or no
 * number.
 */
#include "framework/tables/row_arguments.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(RowArgumentsTest, ArgumentsAreReadAsFloatIntegerOrText) {
  const RowArguments args = {"250.9", "-1.5", "900002", "default", "20000001"};
  EXPECT_EQ(args.number(0), 250.9f);
  EXPECT_EQ(args.integer(0), 250);
  // Cut toward zero; rounding down would give -2.
  EXPECT_EQ(args.integer(1), -1);
  EXPECT_EQ(args.integer(4), 20000001);  // a float would lose the last digit
  EXPECT_EQ(args.text(3), "default");
  EXPECT_EQ(args.integer(3, 7), 7);
  EXPECT_EQ(args.number(9, 0.5f), 0.5f);
  EXPECT_EQ(args.text(9), "");
}

}  // namespace
}  // namespace game
