#pragma once
#include <string>

#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

class SdkAnswer;

NAMED_ENUM(TodayType, Unknow, Workday, Holiday)

// What a rule is for: players of these ages, while it is open.
struct ImpubicTemplate {
  bool open = false;
  int ageMin = 0, ageMax = 0;
};
struct PlaytimeTemplete : ImpubicTemplate {
  int playtime = 0;
};
struct Playhourstemplete : ImpubicTemplate {
  std::string timeStart, timeEnd;
};
struct PaymentTemplate : ImpubicTemplate {
  double amountMaxPer = 0, amountMaxTotal = 0;
  std::string currency;
  int totalInterval = 0;
  std::string totalIntervalUnit;
};

// The rules for minors, as the service has told them last.
struct KaltoNxoImpubicProtectConfig {
  PlaytimeTemplete playtimeTemplete;
  Playhourstemplete playhourstemplete;
  PaymentTemplate paymentTemplate;
  TodayType todayType = TodayType::Unknow;
  std::string json;  // all that it said

  static KaltoNxoImpubicProtectConfig& Instance();
  void Read(const SdkAnswer& data, const std::string& text);
};

}  // namespace game
