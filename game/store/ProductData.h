#pragma once
#include <string>

#include "game/platform/KaltoNxoProductData.h"

namespace game {

// A row of the catalogue.
struct ProductData {
  std::string orderId;      // which ShopRefresh gave the present purchase, for the reports
  double defaultPrice = 0;  // of our own table; what the player has spent is counted in it
  std::string defaultDisplayPrice;
  KaltoNxoProductData product;  // as the shop knows it, once it has answered
  bool IsSupprotMicropayment = false;
  static constexpr int MICROPAYMENT = 30;

  void SetProduct(const KaltoNxoProductData& record);
  bool HasCoin() const;  // or energy
};

}  // namespace game
