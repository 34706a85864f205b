/*
 * Opens the leaderboards and sends scores through the Android account caller. Both calls return
 * nothing, so the game doesn't learn here whether they worked.
 */
#pragma once
#include <cstdint>
#include <string>

#include "game/platform/AndroidCaller.h"

namespace game {

// The leaderboards of the player's shop.
struct KaltoNxoLeaderboard {
  static void leaderboardsOpen() { KaltoNxoAccountForAndroid.Call("leaderboardsOpen"); }
  static void updateScore(const std::string& scoreId, int64_t score) {
    KaltoNxoAccountForAndroid.Call("updateScore", scoreId, score);
  }
  static int64_t highScoreForLeaderboard(const std::string& /*identifier*/) { return 0; }
};

}  // namespace game
