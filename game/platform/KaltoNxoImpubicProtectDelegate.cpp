/*
 * Sorts the SDK's answers about minors by number and gives each to its static receiver. Callback
 * ignores numbers outside its range, takes the values out of the answer's "data" and passes on
 * what that receiver's signature asks for. The template configuration is the exception: it is
 * first read into a shared object, which the receiver then gets.
 */
#include "game/platform/KaltoNxoImpubicProtectDelegate.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "game/platform/SdkAnswer.h"
#include "game/platform/anti_addiction/KaltoNxoImpubicProtectConfig.h"

namespace game {

namespace {
enum ResulType {
  // The rest count up from here, so REMAIN_TIME_TIPS is 9009. The order must stay, and Callback's
  // range check relies on the first and last.
  INDENTIIFY_USER = 9001,
  PLAYTIME_CONSUME,
  PLAYTIME_OVER,
  VERIFY_PAYMENT,
  QUERY_REMAINING_TIME,
  QUERY_REMAINING_COST,
  QUERY_TEMPLETE_CONFIG,
  CREATE_SYSTEM,
  REMAIN_TIME_TIPS
};
}  // namespace

void KaltoNxoImpubicProtectDelegate::Callback(int flag, int resultCode, const std::string& msg,
                                              const Json& obj) {
  if (flag < INDENTIIFY_USER || flag > REMAIN_TIME_TIPS) return;
  const SdkAnswer answer(obj);
  const Json nothing;
  // Without "data" the fields are read from a null value, so the receiver is still told the
  // result.
  const SdkAnswer data = answer.Has("data") ? answer.Object("data") : SdkAnswer(nothing);
  switch (flag) {
    case INDENTIIFY_USER:
      return Tell(indentifyUserDelegate, resultCode, data.Int("type"), data.Int("level"),
                  data.Int("age"));
    case PLAYTIME_CONSUME:
      // This receiver gets the two times but neither the result code nor the message.
      return Tell(consumePlaytimeDelegate, data.Int("played_time"), data.Int("remaining_time"));
    case PLAYTIME_OVER:
      return Tell(playtimeOverDelegate, resultCode, msg, data.Int("played_time"));
    case VERIFY_PAYMENT:
      return Tell(verifyPaymentDelegate, resultCode, msg);
    case QUERY_REMAINING_TIME:
      return Tell(queryRemainingTimeDelegate, resultCode, msg, data.Int("remaining_time"));
    case QUERY_REMAINING_COST:
      return Tell(queryRemainingCostDelegate, resultCode, msg, data.Int("remaining_cost"));
    case QUERY_TEMPLETE_CONFIG: {
      // With no receiver set, the shared configuration keeps its former values.
      if (!queryTempleteConfigDelegate) return;
      KaltoNxoImpubicProtectConfig& config = KaltoNxoImpubicProtectConfig::Instance();
      // Has comes first because operator[] on a const Json must not be given an absent key.
      config.Read(data, answer.Has("data") ? obj["data"].dump() : "");
      return Tell(queryTempleteConfigDelegate, resultCode, msg, config);
    }
    case CREATE_SYSTEM:
      return Tell(createImpubicProtectSystemDelegate, resultCode, msg);
    case REMAIN_TIME_TIPS:
      Log::Info("===========KaltoNxoSDK_ResulType_REMAIN_TIME_TIPS==========");
      return Tell(remainTimeTipsDelegate, data.Text("title"), data.Text("content"));
    default:
      return;
  }
}

}  // namespace game
