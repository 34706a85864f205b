#include "game/store/AdToIAP_Ticket.h"

#include "game/ads_analytics/ChinaAdToIapConstants.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/EventTimer.h"
#include "game/core/save/Cloud.h"

namespace game {

FIELDS(AdToIAP_Ticket)

bool AdToIAP_Ticket::OnIapCallBack() {
  if (IsHasDouble) return false;  // the next cruise uses that one; the order comes back until then
  ReportProduct(ChinaAdToIapConstants::IAP_SUCCESS);
  IsHasDouble = true;
  EventTimer::StartEventTimer("IAP_TICKETS");
  // A cruise that is still to be paid takes it at once.
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (airship && airship->currentState == ZooAirshipState::CRUISE)
    airship->CruiseSequence_DoublePassengers();
  return true;
}

int AdToIAP_Ticket::ChectIsDoubleTicket(int families) const {
  return IsHasDouble ? 2 * families : families;
}
void AdToIAP_Ticket::useDoubleChance() {
  if (!IsHasDouble) return;
  IsHasDouble = false;
  Cloud::Provider().Storage.Save();
}

}  // namespace game
