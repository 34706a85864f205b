/*
 * Builds receipts from the shop's answers, reading Android's and iOS's under their own key names
 * and leaving the other platform's fields empty.
 */
#include "game/platform/KaltoNxoIAPReceipt.h"

#include <nlohmann/json.hpp>

#include "game/platform/SdkAnswer.h"

namespace game {

KaltoNxoIAPReceipt KaltoNxoIAPReceipt::CreateReveipt_android(const Json& value) {
  // dump() keeps the quotes around a value that is itself text, so an object's text is not
  // unwrapped here.
  const Json read = SdkAnswer::Parse(value.dump());
  const SdkAnswer answer(read);
  return {.channelProductId = answer.Text("productId"),
          .purchaseData = answer.Text("purchaseData"),
          .signature = answer.Text("signature")};
}

KaltoNxoIAPReceipt KaltoNxoIAPReceipt::CreateReveip_ios(const Json& value) {
  const Json read = SdkAnswer::Parse(TextOf(value));
  const SdkAnswer answer(read);
  return {.channelProductId = answer.Text("productIdentifier"),
          .transactionIdentifier = answer.Text("transactionIdentifier"),
          .transactionReceipt = answer.Text("transactionReceipt")};
}

}  // namespace game
