#include "game/ads_analytics/uxlo/Bundle.h"

#include <fmt/format.h>

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/core/Clock.h"

namespace game::UXLO {

static int64_t Now() { return Clock::UtcMicros() / 1000; }
static std::optional<Bundle::Span> Begun() { return Bundle::Span{0, Now()}; }
static void End(std::optional<Bundle::Span>& span) {
  if (span) span->duration = Now() - span->startTime;
}

Bundle::Bundle(std::string id, double price, std::string currency, PaymentType type,
               std::string displayPrice, std::string data)
    : bundleId(std::move(id)),
      price(price),
      currency(std::move(currency)),
      paymentType(type),
      displayPrice(std::move(displayPrice)),
      data(std::move(data)) {}

void Bundle::ViewOpen() {
  viewEvent = Begun();
  purchaseEvent.reset();
  eventGroupId = std::to_string(viewEvent->startTime) + ":" + bundleId;
}
void Bundle::ViewClose() { End(viewEvent); }
void Bundle::PurchaseStart() { purchaseEvent = Begun(); }
void Bundle::PurchaseComplete() { End(purchaseEvent); }
void Bundle::ResetState() {
  eventGroupId.reset();
  viewEvent.reset();
  purchaseEvent.reset();
}

std::string Bundle::ToString() const {
  return fmt::format(
      "BundleId: {} Price: {} Currency: {} PaymentType: {} DisplayPrice: {} Data: {}", bundleId,
      price, currency, engine::ToString(paymentType), displayPrice, data);
}

std::string Bundle::Serialize() const {
  Json all = {{"bundle_id", bundleId},         {"price", price},
              {"currency", currency},          {"payment_type", engine::ToString(paymentType)},
              {"display_price", displayPrice}, {"data", data}};
  if (price == std::floor(price)) all["price"] = static_cast<int64_t>(price);
  const auto add = [&](const char* name, const std::optional<Span>& span) {
    if (!span) return;
    all[fmt::format("bundle_{}_start_time", name)] = span->startTime;
    all[fmt::format("bundle_{}_duration", name)] = span->duration;
  };
  add("view", viewEvent);
  add("purchase", purchaseEvent);
  return WriteJson(all);
}

}  // namespace game::UXLO
