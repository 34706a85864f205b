#include "game/screens/LeftMenu.h"

#include <algorithm>
#include <map>

#include "engine/app/DataCheck.h"
#include "engine/app/Device.h"
#include "game/ads_analytics/Report.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"
#include "game/customisation/LassoManager.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/MissionProgress.h"
#include "game/offers/NewUserManager.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/offers/TraderManager.h"
#include "game/offers/TraderManagerChina.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/MoreGame4399.h"
#include "game/platform/TXVXAchievementManager.h"
#include "game/progression/UnlockMapManager.h"
#include "game/screens/Shown.h"
#include "game/screens/UIController.h"
#include "game/screens/UIControllerManager.h"

namespace game {

FIELDS(LeftMenu, _btnUnlockMore, _btnMission, _btnTrader, _btnTraderLock, _btnSwapZoo,
       _btnSwapZooLock, _btnWelfare, _btnOppoCommunity, _btnMoreGame4399, _btnTXVXAchievement,
       welfareAddress)
HANDLERS(LeftMenu, onBtnClick, OnShopClick, OnMissionClick, OnTraderClick, OnTraderLockClick,
         UIResponse_SwapZoo, OnSwapZooLockClick, OnEventClick, OnHatClick, OnUnlockMapClick,
         OnWelfareClick, OnMoreGame4399Click)

void LeftMenu::OnCreate() {
  uiTrans = UIController::Instance()->transform();
  Show(_btnUnlockMore, false);
  Show(_btnMission, false);
  if (LassoManager::Instance()->IsEnable()) {
    if (SceneObject* hat = object()->Find("hats/button_topface/Image"))
      hatImage = hat->Get<Image>();
    ChangeHatIcon();
  }
}

// The shop's own button stands in the other column until both are there.
void LeftMenu::OnStart() {
  Transform* right = UIControllerManager::Instance()->GetKaltoUIMenuRightController();
  Transform* button = right ? right->Find("VerticalLayoutGroup/VIVO") : nullptr;
  if (!button || !_btnWelfare) return;
  button->SetParent(transform(), false);
  button->SetSiblingIndex(_btnWelfare->transform()->siblingIndex() + 1);
}

void LeftMenu::OnEnable() {
  Show(_btnTrader, !TraderManager::IsAway() && TraderManager::Instance()->IsTraderUnlocked());
  Show(_btnTraderLock, false);
  Show(_btnSwapZoo, true);
  Show(_btnSwapZooLock, false);
  Show(_btnWelfare, OnlineParameter::IsWelfareEnable());
  Show(_btnOppoCommunity, KaltoLocalization::IsOppoChannel());
  Show(_btnMoreGame4399, MoreGame4399::online4399HandOutData().IsEnable());
  Show(_btnTXVXAchievement, TXVXAchievementManager::isOpenAchievementHome);
  if (LassoManager::Instance()->IsEnable()) UpdateLassoNew();
  SpecialOfferManager::Instance()->ShowSaleButton(NewUserManager::Instance()->IsShowNewUserBtn());
}

void LeftMenu::ChangeHatIcon() {
  const SpriteRef icon = Sprite::Load("Kalto/Textures/Lasso/Equipment_Home");
  if (hatImage && icon) hatImage->SetSprite(icon);
}

void LeftMenu::UpdateLassoNew() {
  SceneObject* hats = object()->Find("hats");
  if (!hats) return;
  if (!lassoNew) lassoNew = GamePrefabsLoader::LoadUiPrefabs("Lasso/LassoNew", hats->transform());
  StopRoutine(updateLassoNewEnumerator);
  updateLassoNewEnumerator = StartRoutine(MarkNewLassos());
}

Routine LeftMenu::MarkNewLassos() {
  for (; lassoNew; co_await EndOfFrame())
    lassoNew->SetActive(LassoManager::Instance()->IsHasLockSpecialLasso());
}

bool LeftMenu::MissionButtonActive() {
  const auto* missions = MissionManager::Instance()->GetActiveMissionController();
  return missions && std::any_of(missions->trackedMissions.begin(), missions->trackedMissions.end(),
                                 [](const auto& tracked) {
                                   return tracked && tracked->missionInstance &&
                                          tracked->missionInstance->status == MissionStatus::active;
                                 });
}

bool LeftMenu::IsUnlockSwapZoo() {
  return ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE);
}

// ---- the buttons

static const std::map<std::string, void (*)(LeftMenu&)> kButtons = {
    {"Mission", [](LeftMenu& menu) { menu.OnMissionClick(); }},
    {"Trader", [](LeftMenu& menu) { menu.OnTraderClick(); }},
    {"TraderLock", [](LeftMenu& menu) { menu.OnTraderLockClick(); }},
    {"SwapZoo", [](LeftMenu& menu) { menu.UIResponse_SwapZoo(); }},
    {"Event", [](LeftMenu& menu) { menu.OnEventClick(); }},
    {"Hats", [](LeftMenu& menu) { menu.OnHatClick(); }},
    {"UnlockMap", [](LeftMenu& menu) { menu.OnUnlockMapClick(); }},
    {"UnlockMore", [](LeftMenu&) { Report("unlockMorePressed"); }},
    {"OPPOCommunity", [](LeftMenu&) { KaltoNxoUtils::OpenCommunity(); }}};
[[maybe_unused]] static const bool buttonsChecked =
    DataCheck::AddNames("button", {"LeftMenu.onBtnClick"}, [] {
      std::vector<std::string> names;
      for (const auto& [name, press] : kButtons) names.push_back(name);
      return names;
    });

void LeftMenu::onBtnClick(std::string name) {
  if (const auto button = kButtons.find(name); button != kButtons.end()) button->second(*this);
}

void LeftMenu::OnShopClick() { UIController::Instance()->ShowShop(); }
void LeftMenu::OnMissionClick() { UIController::Instance()->ShowMissions(); }
void LeftMenu::OnTraderClick() { UIController::Instance()->ShowTrader(); }
void LeftMenu::OnTraderLockClick() { TraderManagerChina::Instance()->ShowWarning(); }
void LeftMenu::UIResponse_SwapZoo() { UIController::Instance()->UIResponse_SwapZoo(); }
void LeftMenu::OnSwapZooLockClick() { KaltoNxoUtils::ShowAlert("", "升级飞船至8级解锁", "确定"); }
void LeftMenu::OnEventClick() { UIController::Instance()->ShowEventMenuUI("eventButton"); }
void LeftMenu::OnHatClick() { UIController::Instance()->ShowHatSelection(); }
void LeftMenu::OnUnlockMapClick() {
  Report("mapUnlockPressed");
  UnlockMapManager::Instance()->OnUnlockMapClick();
}
void LeftMenu::OnWelfareClick() { Device::OpenAddress(welfareAddress); }
void LeftMenu::OnMoreGame4399Click() {
  GamePrefabsLoader::LoadUiPrefabs("China/4399/MoreGameView4399", uiTrans->Find("CANVAS/HUD"));
}

}  // namespace game
