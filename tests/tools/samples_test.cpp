#include <gmock/gmock.h>

#include "tools/samples/language_samples.h"
#include "tools/samples/sequence_samples.h"

namespace game {
namespace {

using testing::ElementsAre;

struct SamplesTest : testing::Test {
  std::vector<std::string> linesOf(void (LanguageSamples::*sample)()) {
    engine::LogRecorder log;
    (samples.*sample)();
    std::vector<std::string> lines;
    for (const auto& line : log.lines()) lines.push_back(line.text);
    return lines;
  }
  LanguageSamples samples;
};

TEST_F(SamplesTest, LogWhatTheyProduce) {
  using T = LanguageSamples;
  EXPECT_THAT(linesOf(&T::EnumerableTestA), ElementsAre("9", "7", "5", "3", "1"));
  EXPECT_THAT(linesOf(&T::LINQTestA), ElementsAre());
  EXPECT_THAT(linesOf(&T::WeakType), ElementsAre("First", "Second", "Third", "Fir", "Sec", "Thi", "1", "2", "3"));
  EXPECT_THAT(linesOf(&T::IterationSample), ElementsAre("d", "e", "a", "b", "c"));
  EXPECT_THAT(linesOf(&T::Extensions), ElementsAre("Where Called.", "Selected Called. "));
  EXPECT_THAT(linesOf(&T::CountWithTimeLimit),
              ElementsAre("Received 1", "Received 2", "Received 3", "Received 4", "Returning", "Stopping!"));
  const auto squares = linesOf(&T::EnumerableTestB);
  ASSERT_EQ(squares.size(), 11u);
  EXPECT_EQ(squares[1], "{ x = -1, square = 1 }");
  EXPECT_THAT(linesOf(&T::Overloads), ElementsAre("int", "double", "int", "4", "0.5"));
}

TEST_F(SamplesTest, ASequenceWhoseTimeIsOverIsEmptyAndStopsOnce) {
  engine::LogRecorder log;
  {
    CountWithTimeLimit sequence(std::chrono::steady_clock::now());
    for (const int value : sequence) ADD_FAILURE() << value;
  }
  EXPECT_EQ(log.count(engine::LogLevel::Error), 1);
}

TEST_F(SamplesTest, PackagesAreNumbered) {
  PackageBuilder builder;
  for (const int uid : {1, 2, 3}) {
    const Package package = builder.GetMessagePkg("hello");
    EXPECT_EQ(package.header.uid, uid);
    EXPECT_EQ(package.header.cmdID, 1);
    EXPECT_EQ(dynamic_cast<const MsgBody&>(*package.body).message, "hello");
  }
}

}  // namespace
}  // namespace game
