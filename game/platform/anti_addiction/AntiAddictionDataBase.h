#pragma once
#include <string>

#include "game/platform/anti_addiction/KaltoNxoAntiAddiction.h"

namespace game {

// What the anti-addiction service wants the player to read.
struct AntiAddictionDataBase {
  KaltoNxoEventAction eventAction = KaltoNxoEventAction::ResumeGame;
  int errorCode = 0;  // why, in the service's numbers
  std::string message, describe;
  bool IsBanPay = false;  // a payment was not allowed

  bool IsTimeOver() const { return eventAction == KaltoNxoEventAction::EndGame; }
};

}  // namespace game
