#include "game/store/AdToIAP_Ticket.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(AdToIAP_Ticket)

bool AdToIAP_Ticket::OnIapCallBack() {
  NotBuilt("AdToIAP_Ticket::OnIapCallBack");
  return false;
}

void AdToIAP_Ticket::PickUpPassengers() { engine::NotBuilt("AdToIAP_Ticket::PickUpPassengers"); }

int AdToIAP_Ticket::ChectIsDoubleTicket(int families) const {
  engine::NotBuilt("AdToIAP_Ticket::ChectIsDoubleTicket");
  return families;
}

void AdToIAP_Ticket::useDoubleChance() { engine::NotBuilt("AdToIAP_Ticket::useDoubleChance"); }

}  // namespace game
