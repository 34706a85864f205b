#pragma once
#include <string>

#include "engine/core/Fields.h"

namespace game {

// A tour that is sold, alone or in a pack: coins, and visitors with full pockets. They stand in
// "Kalto/Config/Tours", the smallest first.
struct BoughtTour {
  std::string pack;    // a word in the ids of all products with this tour
  float visits = 0;    // its coins are what so many visits to the zoo pay
  int leastCoins = 0;  // while the zoo is small
  int visitors = 0;
  int size = 0;  // 1 for the smallest

  const char* level() const;                           // what reports call it
  static const BoughtTour* Of(const std::string& id);  // of a pack or a product; null: it has none

  int Coins(float more = 0) const;  // 0.5: half as many again
  // Gives what was paid for, and returns how many coins came. A restored tour brings nothing: its
  // coins have been spent. isSale: the camera jumps to the visitors, and then stays where it is.
  int Give(const std::string& purchaseId, const std::string& sourceType, bool isSale = false,
           float more = 0) const;
  void Invite(bool isSale) const;  // the visitors, once the player is in the zoo
};
RECORD(BoughtTour, pack, visits, leastCoins, visitors)

}  // namespace game
