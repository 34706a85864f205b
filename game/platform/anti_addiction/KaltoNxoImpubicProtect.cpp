#include "game/platform/anti_addiction/KaltoNxoImpubicProtect.h"

#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoNxoSDK.h"

namespace game {

template <class Callback>
static void Keep(Callback& place, Callback& given) {
  if (given) place = std::move(given);
}

template <class... A>
static void Ask(const char* method, const A&... arguments) {
  KaltoNxoImpubicProtectForAndroid.Call(method, arguments..., KaltoNxoSDK::SdkObjectName(),
                                        KaltoNxoSDK::SdkMethodName);
}

void KaltoNxoImpubicProtect::IndentifyUser(const std::string& playerId,
                                           decltype(Answers::indentifyUserDelegate) userDelegate) {
  Keep(Answers::indentifyUserDelegate, userDelegate);
  Ask("indentifyUser", playerId);
}
void KaltoNxoImpubicProtect::CreateImpubicProtectSystem(int age,
                                                        Answers::Result createSystemDelegate) {
  Keep(Answers::createImpubicProtectSystemDelegate, createSystemDelegate);
  Ask("createImpubicProtectSystem", age);
}
void KaltoNxoImpubicProtect::StartPlaytimeKeeper(
    decltype(Answers::consumePlaytimeDelegate) consumeDelegate, Answers::NumberResult overDelegate,
    decltype(Answers::remainTimeTipsDelegate) remainTimedelegate) {
  Keep(Answers::consumePlaytimeDelegate, consumeDelegate);
  Keep(Answers::playtimeOverDelegate, overDelegate);
  Keep(Answers::remainTimeTipsDelegate, remainTimedelegate);
  Ask("startPlaytimeKeeper");
}
void KaltoNxoImpubicProtect::SetPlaytimeNotifyTime(int64_t seconds) {
  KaltoNxoImpubicProtectForAndroid.Call("setPlaytimeNotifyTime", seconds);
}
void KaltoNxoImpubicProtect::VerifyPaymentAmount(double price, Answers::Result verifyDelegate) {
  Keep(Answers::verifyPaymentDelegate, verifyDelegate);
  Ask("verifyPaymentAmount", price);
}
void KaltoNxoImpubicProtect::QueryPlayerRemainingTime(Answers::NumberResult remainTimedelegate) {
  Keep(Answers::queryRemainingTimeDelegate, remainTimedelegate);
  Ask("queryPlayerRemainingTime");
}
void KaltoNxoImpubicProtect::QueryPlayerRemainingCost(Answers::NumberResult costDelegate) {
  Keep(Answers::queryRemainingCostDelegate, costDelegate);
  Ask("queryPlayerRemainingCost");
}
void KaltoNxoImpubicProtect::QueryImpubicProtectConfig(
    decltype(Answers::queryTempleteConfigDelegate) configDelegate) {
  Keep(Answers::queryTempleteConfigDelegate, configDelegate);
  Ask("queryImpubicProtectConfig");
}

}  // namespace game
