#include "game/airships/CameraTargetZoo.h"

#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/core/KaltoEventManager.h"
#include "game/run/CameraTarget.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(CameraTargetZoo, focus, startCameraOffset, startCameraDuration, startEasing, startPosOffset)

void CameraTargetZoo::OnCreate() {
  defaultXPos = transform()->position().x;
  defaultYPos = transform()->position().y;
}

void CameraTargetZoo::ResetCameraToDefaultPos() {
  Vec3 place{defaultXPos, defaultYPos, transform()->position().z};
  if (const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship())
    place.z = (airship->airshipFront->transform()->position().z +
               airship->airshipBack->transform()->position().z) /
                  2 +
              startPosOffset;
  transform()->SetPosition(place);
  focus->SetLocalPosition(Vec3(0));
}

void CameraTargetZoo::SetDefaultCameraState() {
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (!airship) return;
  airship->currentState = ZooAirshipState::TRANSITION_IN;
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::AIRSHIP_TRANSITION_IN_COMPLETE,
                                            KaltoAny(false));
  focus->SetLocalPosition(startCameraOffset);
  CameraTarget::Instance()->SnapCameraToTarget();
}

void CameraTargetZoo::EnterZoo(ZooEnclosureSection* enclosure, bool startCruise, bool isNewCruise,
                               bool /*firstTimeAfterTutorial*/, bool openMapOnArrival) {
  StartRoutine(EnterZooSequence(enclosure, startCruise, isNewCruise, false, openMapOnArrival));
}

Routine CameraTargetZoo::EnterZooSequence(Ref<ZooEnclosureSection> /*enclosure*/, bool startCruise,
                                          bool /*isNewCruise*/, bool /*firstTimeAfterTutorial*/,
                                          bool /*openMapOnArrival*/) {
  const Ref<ZooAirshipBase> airship = ZooAirshipManager::Instance()->GetAirship();
  if (!airship) co_return;
  const auto ui = UIController::Instance();
  ui->InvokeAnimation(UIController::animTriggerTransitioning);
  SetDefaultCameraState();
  co_await Auto::Wait(0.15f);
  co_await Auto::MoveTo(focus, Vec3(0), startCameraDuration, Ease::FromType(startEasing));
  airship->currentState = ZooAirshipState::INTERACTABLE;
  co_await airship->OnAirshipTransitionInCompleteCoroutine();
  if (!startCruise) ui->InvokeAnimation(UIController::animTriggerZooOpen);
  airship->UpdateUpgradeUI();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::KTPLAY_DEEPLINK);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::AIRSHIP_TRANSITION_IN_COMPLETE,
                                            KaltoAny(true));
  NotBuilt("CameraTargetZoo::EnterZooSequence: cruises and guides on arrival");
}

void CameraTargetZoo::OnTouchDown(PointerEvent&) {
  engine::NotBuilt("CameraTargetZoo::OnTouchDown");
}

void CameraTargetZoo::OnTouchUp(PointerEvent&) { engine::NotBuilt("CameraTargetZoo::OnTouchUp"); }

void CameraTargetZoo::OnDrag(PointerEvent&) { engine::NotBuilt("CameraTargetZoo::OnDrag"); }

void CameraTargetZoo::OnEndDrag(PointerEvent&) { engine::NotBuilt("CameraTargetZoo::OnEndDrag"); }

void CameraTargetZoo::StartShipExpand() { engine::NotBuilt("CameraTargetZoo::StartShipExpand"); }

Routine CameraTargetZoo::ShipExpandPullOut(float) {
  engine::NotBuilt("CameraTargetZoo::ShipExpandPullOut");
  co_return;
}

Routine CameraTargetZoo::ShipExpandReturnToDefault() {
  engine::NotBuilt("CameraTargetZoo::ShipExpandReturnToDefault");
  co_return;
}

void CameraTargetZoo::SetCameraAtBackOfShip() {
  engine::NotBuilt("CameraTargetZoo::SetCameraAtBackOfShip");
}

void CameraTargetZoo::SnapToAnimal(Vec3) { engine::NotBuilt("CameraTargetZoo::SnapToAnimal"); }

float CameraTargetZoo::GetTargetingLerpT() const {
  engine::NotBuilt("CameraTargetZoo::GetTargetingLerpT");
  return {};
}

void CameraTargetZoo::OnUpdate() { engine::NotBuilt("CameraTargetZoo::OnUpdate"); }

}  // namespace game
