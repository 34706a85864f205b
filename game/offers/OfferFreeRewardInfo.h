#pragma once
#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// A box that stands among the store's offers and costs nothing: coins, and energy or boosts, as
// much as the zoo is worth. There is one each time that the offers change.
class OfferFreeRewardInfo {
 public:
  void Init();
  bool IsFreeRewardEnable() const { return IsCoinEnable() || IsEnergyEnable() || IsBoostEnable(); }
  bool HasOpenRewardBox() const;
  bool HasRewardGoods() const;  // the player has taken what was in it

  void UpdateOpenRewardBox();  // it opens: how much it brings is decided
  int GetCoinValue() const;
  int GetEnergyValue() const;
  int GetBoostValue() const;
  void TakeGoods();  // once

 private:
  struct Part {
    bool enable = false;
    int percent = 0;  // of what a cruise brings
    int base = 0;     // the least amount
    void Read(const Json& block);
  };
  bool IsCoinEnable() const { return coin.enable; }
  bool IsEnergyEnable() const;
  bool IsBoostEnable() const;

  Part coin, energy;
};

}  // namespace game
