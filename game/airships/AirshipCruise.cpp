// A cruise, from the opened gate to the ship that leaves.
#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipEnclosureSection.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

void ZooAirshipBase::StartCruise(int) { engine::NotBuilt("ZooAirshipBase::StartCruise"); }

void ZooAirshipBase::StartCruiseIAP(int, int, bool) {
  engine::NotBuilt("ZooAirshipBase::StartCruiseIAP");
}

Routine ZooAirshipBase::CruiseSequence(int) {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence");
  co_return;
}

Routine ZooAirshipBase::CruiseSequenceIAP(int, int, bool) {
  engine::NotBuilt("ZooAirshipBase::CruiseSequenceIAP");
  co_return;
}

Routine ZooAirshipBase::CruiseSequence_EnclosureTicketValues() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_EnclosureTicketValues");
  co_return;
}

Routine ZooAirshipBase::CruiseSequence_FinaliseTicketValue(int) {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_FinaliseTicketValue");
  co_return;
}

Routine ZooAirshipBase::CruiseSequence_TicketOption() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_TicketOption");
  co_return;
}

Routine ZooAirshipBase::ZooCruiseOptionsOptAds() {
  engine::NotBuilt("ZooAirshipBase::ZooCruiseOptionsOptAds");
  co_return;
}

Routine ZooAirshipBase::CruiseSequence_DisplayDoublePassengers(int, int, int) {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_DisplayDoublePassengers");
  co_return;
}

Routine ZooAirshipBase::ShipLeave(int, int) {
  engine::NotBuilt("ZooAirshipBase::ShipLeave");
  co_return;
}

void ZooAirshipBase::CruiseSequence_DoublePassengers() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_DoublePassengers");
}

void ZooAirshipBase::CruiseSequence_Finish() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_Finish");
}

void ZooAirshipBase::CruiseSequence_ExecultVisit() {
  engine::NotBuilt("ZooAirshipBase::CruiseSequence_ExecultVisit");
}

void ZooAirshipBase::PlayConfettiPfx(bool) { engine::NotBuilt("ZooAirshipBase::PlayConfettiPfx"); }

void ZooAirshipBase::SpawnCurrency() { engine::NotBuilt("ZooAirshipBase::SpawnCurrency"); }

void ZooAirshipBase::PostConstruct_Cruise() {
  engine::NotBuilt("ZooAirshipBase::PostConstruct_Cruise");
}

}  // namespace game
