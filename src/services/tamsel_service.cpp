/*
 * Maps each answer of the SDK's checks to one of two callbacks, loadEntry_ or quit(), and logs it
 * first.
 */
#include "services/tamsel_service.h"

#include "engine/core/log.h"

namespace game {

using engine::logError, engine::logInfo;

void TamselService::CheckDeviceRealName(const std::function<void(const TamselService&)>& ask) const {
  logInfo("CheckDeviceRealName");
  // `ask` gets this service so that it can deliver its answer here. It must not be empty, or the
  // call throws.
  ask(*this);
}
void TamselService::checkDeviceRealNameSuccess(bool isAdult, bool isVerified) const {
  logInfo("checkDeviceRealNameSuccess, 是否成年：{}, 是否实名：{}", isAdult, isVerified);
  // Only isVerified decides; isAdult is just logged. An unverified owner neither enters the game
  // nor ends it, so the boot scene stays until another answer arrives.
  if (isVerified)
    loadEntry_();
  else
    logInfo("是否实名：{}", isVerified);
}
void TamselService::checkDeviceRealNameFail(int id, std::string_view message) const {
  logError("checkDeviceRealNameFail：error id:{}, error message:{}", id, message);
  // Has no effect if the service was created without a `quit` callback.
  quit();
}

void TamselService::realNameSuccess(bool isAdult) const {
  logInfo("realNameSuccess, 是否成年：{}", isAdult);
  loadEntry_();
}
void TamselService::realNameFail(int errNo, std::string_view errMsg) const {
  logError("realNameFail:RealNameVerified OnFail:{},errMsg:{}", errNo, errMsg);
  quit();
}

void TamselService::QueryDevicePrivacyInfoSuccess(std::string_view info) const {
  logInfo("QueryDevicePrivacyInfoSuccess: 获取设备隐私信息成功---,设备信息为 : {}", info);
  loadEntry_();
}
void TamselService::QueryDevicePrivacyInfoFail(int id, std::string_view message) const {
  logError("QueryDevicePrivacyInfoFail:获取设备隐私信息失败 errorCode = {}, errorMessage = {}", id, message);
  quit();
}

}  // namespace game
