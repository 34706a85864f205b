#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/Json.h"
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game::UXLO {

NAMED_ENUM(PaymentType, Subscription, OneTime, Multiple)

// A product as the recommendations' service knows it, with the times at which the player looked at
// it and bought it. Keep one for each product: what belongs together carries the same group.
struct Bundle {
  // Milliseconds; the start counts from 1970 UTC, and the duration is 0 until it has ended.
  struct Span {
    int64_t duration = 0, startTime = 0;
  };

  Bundle() = default;
  Bundle(std::string id, double price, std::string currency, PaymentType type,
         std::string displayPrice, std::string data);

  void ViewOpen();  // forgets the purchase before it
  void ViewClose();
  void PurchaseStart();
  void PurchaseComplete();
  void PurchaseAbort() { PurchaseComplete(); }
  void ResetState();
  std::string ToString() const;
  std::string Serialize() const;  // as the service reads it

  std::optional<std::string> eventGroupId;  // of one view and the purchase that follows
  std::string bundleId;
  double price = 0;
  std::string currency;
  PaymentType paymentType{};
  std::string displayPrice, data;
  std::optional<Span> viewEvent, purchaseEvent;
};

// A product that this player may like.
struct BundleRecommendation {
  std::string BundleId;
  float Probability = 0;
};

}  // namespace game::UXLO
