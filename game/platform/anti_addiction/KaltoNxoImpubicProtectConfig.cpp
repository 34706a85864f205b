#include "game/platform/anti_addiction/KaltoNxoImpubicProtectConfig.h"

#include "game/core/KaltoNumbersUtils.h"
#include "game/platform/SdkAnswer.h"

namespace game {

KaltoNxoImpubicProtectConfig& KaltoNxoImpubicProtectConfig::Instance() {
  static KaltoNxoImpubicProtectConfig config;
  return config;
}

template <class T>
static void ReadTemplate(const SdkAnswer& data, const char* key, T& rule,
                         void (*readMore)(const SdkAnswer& answer, T& rule)) {
  if (!data.Has(key)) return;
  const SdkAnswer answer = data.Object(key);
  rule = {};
  rule.open = answer.Bool("open");
  rule.ageMin = answer.Int("min_age");
  rule.ageMax = answer.Int("max_age");
  readMore(answer, rule);
}

void KaltoNxoImpubicProtectConfig::Read(const SdkAnswer& data, const std::string& text) {
  json = text;
  todayType = static_cast<TodayType>(data.Int("today_type"));
  ReadTemplate<PlaytimeTemplete>(
      data, "template_playtime", playtimeTemplete,
      [](const SdkAnswer& a, PlaytimeTemplete& rule) { rule.playtime = a.Int("playtime"); });
  ReadTemplate<Playhourstemplete>(data, "template_playhours", playhourstemplete,
                                  [](const SdkAnswer& a, Playhourstemplete& rule) {
                                    rule.timeStart = a.Text("start_time");
                                    rule.timeEnd = a.Text("end_time");
                                  });
  ReadTemplate<PaymentTemplate>(
      data, "template_payment", paymentTemplate, [](const SdkAnswer& a, PaymentTemplate& rule) {
        rule.amountMaxPer = KaltoNumbersUtils::ToDouble(a.Text("amountMaxPer"));
        rule.amountMaxTotal = KaltoNumbersUtils::ToDouble(a.Text("amountMaxTotal"));
        rule.currency = a.Text("currency");
        rule.totalInterval = a.Int("totalInterval");
        rule.totalIntervalUnit = a.Text("totalIntervalUnit");
      });
}

}  // namespace game
