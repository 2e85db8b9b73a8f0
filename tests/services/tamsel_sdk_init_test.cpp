/*
 * Tests the start of the SDK from the boot scene and what the game does with the answers.
 * TamselSDKInit waits two seconds of scene time, starts the SDK and tries again after certain
 * failures. Once the SDK has started, it lets the game begin through TamselService, whose
 * callbacks the tests merely count. The last test feeds the service the answers of its checks
 * directly.
 */
#include "services/tamsel_sdk_init.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "services/fake_sdk.h"

namespace game {
namespace {

class TamselSDKInitTest : public testing::Test {
 protected:
  // Advances in frames of 0.1 s. Adding 0.5 before the cast rounds to the nearest count, so a
  // product slightly below 19 still gives 19 frames.
  void pass(float seconds) {
    for (int frames = static_cast<int>(seconds * 10 + 0.5f); frames > 0; --frames) scene_.frame(0.1f);
  }
  void fail(int code) { sdk_.events({.kind = AdvertisementEvent::StartFailed, .code = code, .message = "no"}); }

  engine::LogRecorder log_;
  FakeSdk sdk_;
  int entries_ = 0;
  // Declared before the scene and the component that use it, and after the counter its callback
  // changes.
  const TamselService service_{[this] { ++entries_; }};
  engine::Scene scene_;
  engine::Object& object_ = scene_.create("boot");
  TamselSDKInit& init_ = object_.add<TamselSDKInit>(sdk_, service_);
};

TEST_F(TamselSDKInitTest, TheSdkStartsOnceAfterTwoSeconds) {
  pass(1.9f);
  EXPECT_EQ(sdk_.starts, 0);
  pass(0.1f);
  EXPECT_EQ(sdk_.starts, 1);
  // Without an answer the SDK is not started a second time, however long it takes.
  pass(100);
  EXPECT_EQ(sdk_.starts, 1);
  sdk_.emit(AdvertisementEvent::Started);
  EXPECT_EQ(entries_, 1);
  // The user id "u1" exists only after one start, so the ids must be read after it.
  EXPECT_TRUE(log_.contains("deviceID = d--installID =  i--ssID = s--userUniqueID=u1"));
}

TEST_F(TamselSDKInitTest, RetriesWithExponentialBackoff) {
  pass(2);
  // The pause doubles with each failure. Each is checked 0.2 s before and after its end: for a
  // pause of 1 s there is no new start at 0.8 s, but one at 1.2 s.
  for (const float pause : {1.0f, 2.0f, 4.0f}) {
    const int starts = sdk_.starts;
    fail(-1);
    pass(pause - 0.2f);
    EXPECT_EQ(sdk_.starts, starts);
    pass(0.4f);
    EXPECT_EQ(sdk_.starts, starts + 1);
  }
  sdk_.emit(AdvertisementEvent::Started);
  EXPECT_EQ(sdk_.toasts.size(), 3u);
  EXPECT_EQ(entries_, 1);
}

TEST_F(TamselSDKInitTest, AnyOtherFailureIsFinal) {
  pass(2);
  // Code -1 is retried, as the test above shows, while this code must lead to no further start,
  // even after 200 s.
  fail(5);
  pass(200);
  EXPECT_EQ(sdk_.starts, 1);
  EXPECT_EQ(entries_, 0);
  EXPECT_TRUE(log_.contains("Init Fail errCode = 5, errMessage = no"));
}

TEST_F(TamselSDKInitTest, TheBootSceneMayBeDestroyedWhileTheSdkStarts) {
  // The component is gone before the SDK answers, so the late event must no longer reach it. The
  // references object_ and init_ must not be used from here on.
  object_.destroy();
  scene_.free();
  sdk_.emit(AdvertisementEvent::Started);
  EXPECT_EQ(entries_, 0);
}

TEST(TamselServiceTest, TheGameStartsOrEndsWithTheAnswerOfACheck) {
  using Service = const TamselService&;
  // Each row holds an answer, how often it lets the game begin or end, and a text it must log. An
  // answer without a verified name does neither, so both of its counts are 0.
  const struct {
    std::function<void(Service)> answer;
    int entries, ends;
    std::string log;
  } cases[] = {
      {[](Service to) { to.checkDeviceRealNameSuccess(false, true); }, 1, 0, "是否成年：false, 是否实名：true"},
      {[](Service to) { to.checkDeviceRealNameSuccess(true, false); }, 0, 0, "是否实名：false"},
      {[](Service to) { to.checkDeviceRealNameFail(3, "no"); }, 0, 1, "error id:3, error message:no"},
      {[](Service to) { to.realNameSuccess(true); }, 1, 0, "realNameSuccess, 是否成年：true"},
      {[](Service to) { to.realNameFail(3, "no"); }, 0, 1, "RealNameVerified OnFail:3,errMsg:no"},
      {[](Service to) { to.QueryDevicePrivacyInfoSuccess("{}"); }, 1, 0, "设备信息为 : {}"},
      {[](Service to) { to.QueryDevicePrivacyInfoFail(3, "no"); }, 0, 1, "errorCode = 3, errorMessage = no"},
  };
  for (const auto& [answer, entries, ends, text] : cases) {
    SCOPED_TRACE(text);
    const engine::LogRecorder log;
    int entered = 0, ended = 0;
    // The service is a temporary that lives until the end of this statement, so the answer has to
    // arrive within the call.
    TamselService([&] { ++entered; }, [&] { ++ended; }).CheckDeviceRealName(answer);
    EXPECT_EQ(entered, entries);
    EXPECT_EQ(ended, ends);
    EXPECT_TRUE(log.contains(text));
  }
}

}  // namespace
}  // namespace game
