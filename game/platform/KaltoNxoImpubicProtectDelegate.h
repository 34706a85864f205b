#pragma once
#include <functional>
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

struct KaltoNxoImpubicProtectConfig;

// Takes the answers about minors, 9001 to 9009, out of those of the publisher's SDK.
struct KaltoNxoImpubicProtectDelegate {
  using Result = std::function<void(int resultCode, const std::string& msg)>;
  using NumberResult = std::function<void(int resultCode, const std::string& msg, int number)>;

  // How the player was identified, whether it may play, and its age.
  static inline std::function<void(int resultCode, int indentify, int verifiedStatus, int age)>
      indentifyUserDelegate;
  static inline std::function<void(int playedTime, int remainingTime)> consumePlaytimeDelegate;
  static inline std::function<void(const std::string& title, const std::string& content)>
      remainTimeTipsDelegate;
  static inline Result createImpubicProtectSystemDelegate, verifyPaymentDelegate;
  static inline NumberResult playtimeOverDelegate, queryRemainingTimeDelegate,
      queryRemainingCostDelegate;
  static inline std::function<void(int resultCode, const std::string& msg,
                                   const KaltoNxoImpubicProtectConfig& config)>
      queryTempleteConfigDelegate;

  static void Callback(int flag, int resultCode, const std::string& msg, const Json& obj);
};

}  // namespace game
