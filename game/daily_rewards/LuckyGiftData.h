#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/core/LazySprite.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// A row of "Kalto/Config/LuckyGiftData": what so many draws bring.
struct LuckyGiftRow {
  std::string id;  // with "_badge" for players who have badges
  LazySprite iconPath;
  int rewardArriveCount = 0;  // draws
  std::vector<int> coins;     // the least, and how many cruises
  std::vector<int> energy;    // the least and the most
  int ticketValue = 0;        // for boosted runs
  int badge = 0;
};
RECORD(LuckyGiftRow, id, iconPath, rewardArriveCount, coins, energy, ticketValue, badge)

class LuckyGiftData : public LuckyGiftRow {
 public:
  explicit LuckyGiftData(const LuckyGiftRow& row);
  static std::vector<LuckyGiftData> LoadLuckyGiftConfig();

  bool IsOffered() const;  // to this player
  bool IsReceived() const { return receiveStatus; }
  void ResetReceiveStatus() { receiveStatus = false; }
  void DoReceiveAwards();  // the caller saves

  // What it brings, as far as the player can use it. Coins and energy are known once it is taken.
  int Coin() const { return coin_; }
  int Energy() const;
  int Ticket() const;
  int Badge() const;

 private:
  void CalculateRewardValue();

  int coin_ = 0, energy_ = 0;
  CloudBool receiveStatus;
};

}  // namespace game
