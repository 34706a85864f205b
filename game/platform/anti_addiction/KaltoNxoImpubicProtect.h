#pragma once
#include <cstdint>

#include "engine/core/Names.h"
#include "game/platform/KaltoNxoImpubicProtectDelegate.h"

namespace game {

NAMED_ENUM(Indentify, Disabled, PlayerInfo, RealName, Channel)
NAMED_ENUM(VerifiedStatus, StopGame, ResumeGame, ForeignIP)

// The minor protection that is part of the publisher's SDK: its own clock, and its rules. The game
// itself asks the anti-addiction service; this stands ready for shops that want the other. A
// question without a callback leaves the one that waits.
struct KaltoNxoImpubicProtect {
  using Answers = KaltoNxoImpubicProtectDelegate;

  static void IndentifyUser(const std::string& playerId,
                            decltype(Answers::indentifyUserDelegate) userDelegate);
  static void CreateImpubicProtectSystem(int age, Answers::Result createSystemDelegate);
  static void StartPlaytimeKeeper(decltype(Answers::consumePlaytimeDelegate) consumeDelegate,
                                  Answers::NumberResult overDelegate,
                                  decltype(Answers::remainTimeTipsDelegate) remainTimedelegate);
  static void SetPlaytimeNotifyTime(int64_t seconds);
  static void VerifyPaymentAmount(double price, Answers::Result verifyDelegate);
  static void QueryPlayerRemainingTime(Answers::NumberResult remainTimedelegate);
  static void QueryPlayerRemainingCost(Answers::NumberResult costDelegate);
  static void QueryImpubicProtectConfig(
      decltype(Answers::queryTempleteConfigDelegate) configDelegate);
};

}  // namespace game
