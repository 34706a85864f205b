#pragma once
#include "game/store/AdToIAP_Bar.h"

namespace game {

// Twice the visitors of one cruise. A video brings them in all editions: they are no longer sold,
// but a player who has paid gets them.
class AdToIAP_Ticket : public AdToIAP_Singleton<AdToIAP_Ticket> {
  COMPONENT(AdToIAP_Ticket, AdToIAP_Singleton<AdToIAP_Ticket>)
 public:
  AdToIAP_Type AdToIAP_GetType() const override { return AdToIAP_Type::Ad; }
  bool OnIapCallBack() override;
  int ChectIsDoubleTicket(int families) const;  // twice as many when that was bought
  void useDoubleChance();                       // and saves

 private:
  CloudBool IsHasDouble{"bIsHasDouble", PersistenceType::Latest};
};

}  // namespace game
