#pragma once
#include <string>

#include "game/platform/KaltoNxoConstants.h"
#include "game/store/OfferPackType.h"

namespace game {

struct KaltoNxoIAPReceipt;
struct ProductData;

// What the services learn of a purchase.
void ReportPurchaseAsked(const ProductData& data, OfferPackType packType, PayType payType);
void ReportPurchaseAnswer(const ProductData& data, OfferPackType packType, PayEvent status);
void ReportPurchaseReceipt(const ProductData& data, const KaltoNxoIAPReceipt& receipt);
void ReportLevelOf(const std::string& purchase);  // the player's, when it was bought

}  // namespace game
