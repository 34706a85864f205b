#pragma once
#include <string>

#include "game/store/SubscribeAddType.h"
#include "game/store/SubscribePlusType.h"

namespace game {

// One benefit of a subscription.
struct SubscribeAddModel {
  int value = 0;         // percent, a number of things, or what multiplies tickets
  std::string strValue;  // the coin pack that comes with each period
  SubscribeAddType addType = SubscribeAddType::Replace;

  // In the player's words: the benefit, and what it comes to. Either may be empty.
  std::string GetInfoStr(SubscribePlusType type) const;
  std::string GetInfoNoteStr(SubscribePlusType type) const;
};

// The term of a benefit.
std::string SubscribeTerm(SubscribePlusType type);

}  // namespace game
