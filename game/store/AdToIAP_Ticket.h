#pragma once
#include "game/core/Singleton.h"

namespace game {

// Sells what the video of a cruise would give, in the Chinese editions.
class AdToIAP_Ticket : public Singleton<AdToIAP_Ticket> {
  COMPONENT(AdToIAP_Ticket, Singleton<AdToIAP_Ticket>)
 public:
  bool OnIapCallBack();  // it was bought; false when it cannot be given
  void PickUpPassengers();
  int ChectIsDoubleTicket(int families) const;  // twice as many when that was bought
  void useDoubleChance();                       // and saves
};

}  // namespace game
