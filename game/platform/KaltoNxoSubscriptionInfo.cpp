/*
 * Builds a subscription record from one JSON object.
 */
#include "game/platform/KaltoNxoSubscriptionInfo.h"

#include "game/core/KaltoNumbersUtils.h"
#include "game/platform/SdkAnswer.h"

namespace game {

KaltoNxoSubscriptionInfo KaltoNxoSubscriptionInfo::Create(const Json& object) {
  const SdkAnswer answer(object);
  // Both times and the renewal flag are read as texts and then converted. Only purchase_date_ms
  // differs from the name of its field.
  return {.uniformProductId = answer.Text("uniformProductId"),
          .channelProductId = answer.Text("channelProductId"),
          .expiresTime = KaltoNumbersUtils::ToDouble(answer.Text("expiresTime")),
          .purchaseDateMs = KaltoNumbersUtils::ToDouble(answer.Text("purchase_date_ms")),
          .autoRenewing = KaltoNumbersUtils::ToBool(answer.Text("autoRenewing"))};
}

}  // namespace game
