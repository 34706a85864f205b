#pragma once
#include <string>

#include "engine/core/Json.h"
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(ProductTypeEnum, NonConsumables, Consumables, Auto_Subscription, None_Auto_Subscription)

// A product as the shop reports it, or an order of one.
struct KaltoNxoProductData {
  std::string orderId;  // of orders only
  std::string productId, marketId;
  std::string priceDisplay;  // in the words of the player's country
  double price = 0;
  std::string currency;
  std::string productName, description;
  int coin = 0;
  ProductTypeEnum productType = ProductTypeEnum::NonConsumables;

  static KaltoNxoProductData Create(const Json& answer);
};

}  // namespace game
