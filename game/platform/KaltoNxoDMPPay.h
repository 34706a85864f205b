/*
 * Holds the details of one payment for KaltoNxoAnalytics::onRechargeRequest, which sends them on
 * by position.
 */
#pragma once
#include <string>

#include "game/platform/KaltoNxoConstants.h"

namespace game {

// A payment as the analytics hear of it.
struct KaltoNxoDMPPay {
  static constexpr const char *DMP_CURRENCY_TYPE_CNY = "CNY", *DMP_CURRENCY_TYPE_USD = "USD",
                              *DMP_CURRENCY_TYPE_HKD = "HKD", *DMP_CURRENCY_TYPE_EUR = "EUR",
                              *DMP_CURRENCY_TYPE_TWD = "TWD";
  // The product's name stays behind: onRechargeRequest doesn't send it.
  std::string orderId, productId, productName;
  double productPrice = 0;
  std::string currencyType;
  double coin = 0;
  // A payment that names no channel is reported as 3.
  PayType payChannel = PayType::PayTypeChannel;
};

}  // namespace game
