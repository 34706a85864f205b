/*
 * Paints the map on which the next stop is bought, and plays the scene that follows when one is
 * reached. RefreshMap sets everything anew from the level held by the active upgrade controller,
 * while scrolling and the two registered events renew only their own parts. UpgradeSequence locks
 * the map, flies the ship to the new stop, repaints, lets the airship grow and ends in
 * FinishUpgrade, which lets the map take input again. The level must already count the new stop
 * when that routine starts, for the flight goes from the stop below the level to the level itself.
 */
#include "game/progression/ZooAirshipUpgradeMapRegular.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Localisation.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/SwrveCustomUserProperty.h"
#include "game/ads_analytics/SwrveDeepLinkProperty.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/core/ColorPalette.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/TimeManager.h"
#include "game/core/save/Cloud.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/customisation/BadgeManager.h"
#include "game/customisation/BadgeOnUI.h"
#include "game/debug/GlobalDebugOptions.h"
#include "game/offers/TraderManager.h"
#include "game/progression/MapUpgradeRequirements.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/UnlockMapManager.h"
#include "game/progression/UpgradeMapUIPlayButton.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/screens/ButtonFlash.h"
#include "game/screens/ScrollRectSnap.h"
#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"
#include "game/screens/UIController.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(ZooAirshipUpgradeMapRegular, nextUpgradeName, requirementViewer, upgradeButton,
       upgradeButtonUnder, upgradeButtonTop, upgradeCost, upgradeButtonText, maxLevelText,
       upgradeInfoRoot, upgradeInfoBacking, barSizeRegular, barSizeMaxLevel, _subscribeBuffTrans,
       _barBotPosDefaultTrans, _badge)

static ZooAirshipUpgradeControllerBase* Progress() {
  // May be null. RefreshUpgradeButton and WriteNews use it without a test, since RefreshMap and
  // UpgradeSequence, which call them, have made one.
  return ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
}
static void HideHint(const char* key, const char* next) {
  if (const auto& box = TutorialController::Instance()->tutorialTextBox)
    box->HideTextBox(key, next);
}

// The base class comes first, because mapNodes, which this class only reads, is walked below.
void ZooAirshipUpgradeMapRegular::OnCreate() {
  ZooAirshipUpgradeMapBase::OnCreate();
  const auto events = KaltoEventManager::Instance();
  events->Register(KaltoEventKey::PAY_SUBSCRIBE_CHANGE, this,
                   &ZooAirshipUpgradeMapRegular::RefreshCostTxt);
  events->Register(KaltoEventKey::REFRESH_UNLOCK_POINT, this,
                   &ZooAirshipUpgradeMapRegular::RefreshUnlockPoint);
  const auto locks = UnlockMapManager::Instance();
  locks->InitializeUnlockMapCountText(upgradeButtonTop->transform());
  // Starting at 1 pairs each stop with the one before it, so ten stops get nine paths. The first
  // stop gets no lock button.
  for (size_t i = 1; i < mapNodes.size(); ++i) {
    BuildPath(mapNodes[i - 1].get(), mapNodes[i].get());
    locks->InitializeUnlockMapButton(mapNodes[i].get(), unlockMapBtnClick);
  }
}

void ZooAirshipUpgradeMapRegular::OnEnable() {
  ZooAirshipUpgradeMapBase::OnEnable();
  HideHint("OpenMap", "MapUpgrade");
  HideHint("OpenMap2", "MapUpgrade");
}

void ZooAirshipUpgradeMapRegular::RefreshMap() {
  auto* progress = Progress();
  if (!progress) return;
  const int level = progress->GetAirshipUpgradeLevel();
  for (int i = 0; i < static_cast<int>(mapNodes.size()); ++i) {
    MapNode& stop = *mapNodes[static_cast<size_t>(i)];
    // At level 3 the stops 0 to 3 are active, stop 4 is the next one, and those from 5 on are
    // inactive.
    if (i <= level)
      stop.SetActive();
    else if (i == level + 1)
      stop.SetNext();
    else
      stop.SetInactive();
    if (i == level) mapShip->SetAnchoredPosition(stop.transform()->AsRect()->anchoredPosition());
    // Of several animals at one stop the last in the list gives the picture.
    const std::vector<GenusName> animals = progress->GetAnimalsUnlockedAtLevel(i);
    if (animals.empty()) continue;
    if (const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(animals.back()))
      stop.ShowAnimal(kind->stickerSprite.Get());
  }
  RefreshUpgradeButton();
  requirementViewer->RefreshRequirements();
  for (const auto& button : playButtons)
    button->object()->SetActive(progress->IsAreaUnlocked(button->areaToPlay));
  RefreshIslands([=](Area area) { return progress->IsAreaUnlocked(area); });
  UnlockMapManager::Instance()->RefreshUnlockMapButton(mapNodes);
  RefreshSubscribeUi();
  UpdateAreaName();
}

// ---- the next stop

void ZooAirshipUpgradeMapRegular::RefreshUpgradeButton() {
  auto* progress = Progress();
  // Null means that the last stop has been reached. Then price and button text make way for
  // maxLevelText, and the badge is hidden.
  const ShipLevelUpgrade* next = progress->GetNextUpgrade();
  const bool isMet = next && progress->CheckUpgradeRequirements(*next);
  const bool shouldFlash = isMet && progress->IsCurrentUpgradeReady(true);
  upgradeInfoRoot->SetActive(next);
  upgradeButtonText->object()->SetActive(next);
  upgradeCost->object()->SetActive(next);
  maxLevelText->SetEnabled(!next);
  if (next) {
    // In an open area the stop is one above the area's level, in a closed one it is 0. Level 2
    // thus gives stop 3, shown to the player as 4, and a new world begins with 1. The badge gets
    // the number that counts from 0.
    const int index = progress->GetNextAreaIndex();
    const Area area = progress->ConvertIndexToArea(index);
    // The first stop of a world opens it; the others raise it.
    const int stop =
        progress->LastUnlockedAreaIdx() >= index ? progress->GetAreaUpgradeLevel(area) + 1 : 0;
    if (const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(area))
      nextUpgradeName->text = fmt::format("{} {} {}", Localisation::Term("mapNextStop"),
                                          world->areaNameLocalized(), stop + 1);
    upgradeCost->text = std::to_string(progress->GetNextUpgradeCost());
    if (_badge) _badge->SetupMap(area, stop);
  } else if (_badge) {
    _badge->object()->SetActive(false);
  }
  upgradeInfoBacking->SetHeight(next ? barSizeRegular : barSizeMaxLevel);
  PaintUpgradeButton(isMet, shouldFlash, !next);
  // RefreshUnlockPoint also answers an event and takes its data by pointer, so the flag is wrapped
  // to fit. It reads whether maxLevelText is enabled, which therefore has to be set before this
  // call.
  const KaltoAny flash(shouldFlash);
  RefreshUnlockPoint(&flash);
}

void ZooAirshipUpgradeMapRegular::PaintUpgradeButton(bool interactable, bool shouldFlash,
                                                     bool isMaxLevel) {
  if (auto flash = upgradeButton->Get<ButtonFlash>()) flash->SetOriginalColors();
  if (shouldFlash)
    Helper2D::Flash(upgradeButton.get());
  else
    Helper2D::StopFlash(upgradeButton.get());
  // There a tap without the means leads to the offer of a map unlock.
  if (KaltoLocalization::IsChinaChannel() && !isMaxLevel) return;
  // At the last stop interactable comes in as false, because without a next upgrade no requirement
  // counts as met, and the button turns grey.
  upgradeButton->interactable = interactable;
  const auto palette = ColorPalette::Instance();
  // The skin is the stem of three palette names: purchase, purchaseDark and purchasePale, or the
  // same with grey.
  const std::string skin = interactable ? "purchase" : "grey";
  upgradeButtonTop->color = palette->GetColor(skin);
  upgradeButtonUnder->color = palette->GetColor(skin + "Dark");
  upgradeButtonText->color = upgradeCost->color = palette->GetColor(skin + "Pale");
}

// Whether the button is active is asked after the manager has had it in hand, so a button hidden
// by that call ends the guide at once.
void ZooAirshipUpgradeMapRegular::RefreshUnlockPoint(const EventData* data) {
  UnlockAreaManager::Instance()->RefreshUnlockPoint(data, unlockPointBtn, upgradeButton.get(),
                                                    maxLevelText->enabled());
  // A point may be paid for, and come, while the guide leads to the coins' button.
  if (!upgradeButton->object()->activeSelf()) TutorialTextBox::EndMapGuide();
}

// Raises the backing by the height of the subscription line, but only while that line is shown: a
// height of 40 over a default y of 10 gives 50, otherwise 10. Measuring from the default place,
// not from the backing itself, keeps repeated calls from adding up.
void ZooAirshipUpgradeMapRegular::RefreshSubscribeUi() {
  float height = 0;
  if (_subscribeBuffTrans) {
    const bool isLower =
        SubscribeManager::Instance()->IsSupportAddValueByType(SubscribePlusType::UpgradeMapCost);
    _subscribeBuffTrans->object()->SetActive(isLower);
    if (isLower) height = _subscribeBuffTrans->height();
  }
  if (_barBotPosDefaultTrans)
    Helper2D::SetLocalPosY(upgradeInfoBacking.get(),
                           height + _barBotPosDefaultTrans->localPosition().y);
}
void ZooAirshipUpgradeMapRegular::RefreshCostTxt() {
  RefreshSubscribeUi();
  auto* progress = Progress();
  if (progress && progress->GetNextUpgrade())
    upgradeCost->text = std::to_string(progress->GetNextUpgradeCost());
}

// ---- scrolling; the lessons have no island

void ZooAirshipUpgradeMapRegular::ScrollChanged() {
  ZooAirshipUpgradeMapBase::ScrollChanged();
  UpdateAreaName();
}
// Index 0 is the lessons, so area 1 lies on page 0 and area 3 on page 2. Index 0 itself also leads
// to page 0, and a negative index moves nothing.
void ZooAirshipUpgradeMapRegular::ScrollToArea(Area area) {
  auto* progress = Progress();
  const int index = progress ? progress->ConvertAreaToIndex(area) : -1;
  if (index >= 0) GoToPage(std::max(0, index - 1));
}
// Turns the page back into an area by adding the 1 that ScrollToArea takes off. With 6 areas, page
// 4 is the last to have a name; beyond it the old name stays.
void ZooAirshipUpgradeMapRegular::UpdateAreaName() {
  auto* progress = Progress();
  const WorldMeta* world = progress && currentNearest + 1 < progress->AreaCount()
                               ? WorldManager::Instance()->GetWorldMetaByArea(
                                     progress->ConvertIndexToArea(currentNearest + 1))
                               : nullptr;
  if (world && areaName) areaName->text = world->areaNameLocalized();
}

// ---- a stop is reached

Routine ZooAirshipUpgradeMapRegular::UpgradeSequence() {
  const Ref<ZooAirshipBase> airship = ZooAirshipManager::Instance()->GetAirship();
  auto* progress = Progress();
  // Leaves before anything has been locked, so there is nothing to undo.
  if (!airship || !progress) co_return;
  const bool isShown = !GlobalDebugOptions::DisableShipUpgradeAnimation;
  const auto camera = CameraTargetZoo::Instance();
  const int level = progress->GetAirshipUpgradeLevel();
  airship->currentState = ZooAirshipState::TRANSITION_IN;
  PrepareForFlight();
  co_await EndOfFrame();
  co_await FlyTo(level);
  co_await EndOfFrame();
  RefreshMap();
  WriteNews();
  // The flight ran on unscaled time because the clock stands still while the map is open. The
  // scaled waits below need it to run again.
  TimeManager::Instance()->Resume();
  if (isShown) {
    co_await Auto::WaitUnscaledTime(0.25f);
    co_await FadeMapDown();
    upgradeBar->SetActive(true);
    co_await Auto::Wait(0.5f);
  }
  // Runs in either case: DisableShipUpgradeAnimation leaves out the fade and the waits around it,
  // not the growth itself.
  co_await airship->StartRoutine(airship->AirshipUpgradeSequence(level + 1, false));
  if (isShown) {
    co_await Auto::Wait(textAppearDelay);
    upgradeBar->SetActive(true);
    // textAppearDelay is a part of cameraHoldDuration: with 1 and 4 seconds the waits are 1 and 3.
    co_await Auto::Wait(cameraHoldDuration - textAppearDelay);
    AudioGlobal::SwitchToUnpaused(camera->StartCameraDuration());
    co_await camera->StartRoutine(camera->ShipExpandReturnToDefault());
  }
  FinishUpgrade();
}

// A world that has opened, or the animal that now runs in one.
void ZooAirshipUpgradeMapRegular::WriteNews() {
  // An area at level 0 has just opened and is announced as a world; from level 1 on the last
  // animal of the list is named with it. Without an animal the bar keeps its old words.
  auto* progress = Progress();
  const std::vector<GenusName> animals = progress->GetNextAnimalsUnlocked();
  const Area area = progress->LastUnlockedArea();
  const auto text = upgradeBar->GetInChildren<Text>(true);
  if (!text || animals.empty()) return;
  const std::string world = Localisation::Term("area" + ToString(area));
  text->text = progress->GetAreaUpgradeLevel(area) == 0
                   ? FormatTerm("mapNewWorld", {world})
                   : FormatTerm("mapNewAnimal",
                                {Localisation::Term(ToString(animals.back()) + "Name"), world});
}

void ZooAirshipUpgradeMapRegular::PrepareForFlight() {
  Helper2D::StopFlash(upgradeButton.get());
  // FlyTo sets the scroll position itself in each frame, and snapping would pull against it.
  // FinishUpgrade ends the pause.
  srs->snappingPaused = true;
  upgradeButton->interactable = false;
  mapScreenGroup->interactable = false;
  TutorialTextBox::EndMapGuide();
  CameraTargetZoo::Instance()->StartShipExpand();
  AudioGlobal::UIClickPay(false);
  AudioGlobal::UIMapMove();
}

Routine ZooAirshipUpgradeMapRegular::FlyTo(int stop) {
  constexpr int kStopsOnIsland = 5;
  const auto placeOf = [this](int i) {
    const int last = static_cast<int>(mapNodes.size()) - 1;
    // Clamping allows a flight to stop 0: its start would be -1 and becomes 0, so the ship stays
    // in place.
    return mapNodes[static_cast<size_t>(Clamp(i, 0, last))]
        ->transform()
        ->AsRect()
        ->anchoredPosition();
  };
  const Vec2 start = placeOf(stop - 1), end = placeOf(stop);
  const float scrollStart = scrollRect->normalisedPosition(ScrollRect::kVertical);
  // The division drops the rest: stops 0 to 4 lie on page 0, and stop 5 begins page 1.
  const float scrollEnd = PagePosition(stop / kStopsOnIsland);
  for (float t = 0; t < 1; t += Clock::unscaledDt()) {
    const float eased = Ease::SineInOut(t);
    mapShip->SetAnchoredPosition(Lerp(start, end, eased));
    scrollRect->SetVerticalPosition(Lerp(scrollStart, scrollEnd, eased));
    co_await NextFrame();
  }
  // The loop ends without a frame at t = 1, so the exact end is set here.
  mapShip->SetAnchoredPosition(end);
  scrollRect->SetVerticalPosition(scrollEnd);
  AudioGlobal::UIMapMoveFinished();
}

void ZooAirshipUpgradeMapRegular::FinishUpgrade() {
  const auto ui = UIController::Instance();
  upgradeBar->SetActive(false);
  srs->SetPos(-1);
  srs->snappingPaused = false;
  mapScreenGroup->alpha = 1;
  mapScreenGroup->interactable = true;
  // Asked for anew and tested, because several waits lie between the start of the scene and this
  // point.
  if (auto* airship = ZooAirshipManager::Instance()->GetAirship())
    airship->currentState = ZooAirshipState::INTERACTABLE;
  TraderManager::Instance()->OnZooUpgrade();
  Cloud::Provider().Storage.Save();
  if (!GlobalDebugOptions::DisableShipUpgradeAnimation) ui->HideLevelSelect();
  ui->OnZooUpgrade();
  ZooAirshipManager::Instance()->OnZooUpgrade();
  for (const char* property : {SwrveDeepLinkProperty::TRIGER_PROPERTY_UNLOCK_POINT,
                               SwrveDeepLinkProperty::TRIGER_PROPERTY_MAP})
    SwrveCustomUserProperty::ResetUserProperty(property, PersistenceType::HighestAndLatest);
  const auto badges = BadgeManager::Instance();
  // While badges are enabled but their tutorial is not complete, neither the interstitial nor the
  // gift event follows. What has to happen after each upgrade belongs above this line.
  if (badges->IsEnable() && !badges->IsTutorialComplete()) return;
  AdManager::Instance()->ShowAdInterstitial(InterstitialTrigger::AirshipUnlocked);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::NEW_USER_GIFT);
}

}  // namespace game
