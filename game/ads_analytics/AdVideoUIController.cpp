#include "game/ads_analytics/AdVideoUIController.h"

#include "engine/core/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/LayoutElement.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/AdVideoBusinessUI.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAdsConstants.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/missions/OfferBar.h"
#include "game/screens/UIController.h"
#include "game/store/AdToIAP_DoubleCoins.h"

namespace game {

void AdVideoUIController::Init() {
  const auto ui = UIController::Instance();
  Transform* hud = ui->uiAnim->transform();
  if (const SceneObject* bar = GamePrefabsLoader::LoadUiPrefabs(
          "Advert/EndGameVideoBar", hud->Find("MiddleBars/MissionList"))) {
    doubleVideoBar = bar->Get<OfferBar>();
    InitDoubleCoinBar();
  }
  if (ui->reviveOfferBar)
    GamePrefabsLoader::LoadUiPrefabsWithSiblingIndex(
        "Advert/videoReviveBg",
        ui->reviveOfferBar->transform()->Find("Options/yesAd/button_topface"), 2);
  if (!AdManager::Instance()->IsVideoFunctionEnable(AdvertLogicType::open_business)) return;
  Transform* bar = hud->Find("Zoo/Ticket/DoublePassengersBar");
  if (const SceneObject* button = GamePrefabsLoader::LoadUiPrefabs("Advert/OpenBusinessBtn", bar)) {
    adVideoBusinessUI = button->Get<AdVideoBusinessUI>();
    for (const char* plain : {"Text", "Button"})  // it takes their place
      if (Transform* part = bar->Find(plain)) part->object()->SetActive(false);
  }
}

// ---- the bar

bool AdVideoUIController::DisplayDoubleCoinBar(const std::string& text) {
  Report("videoAtPlace",
         AdManager::Instance()->IsCanAddMultiple(AdvertLogicType::double_coins)
             ? SwrveAdsConstants::TRIPLE_COIN
             : SwrveAdsConstants::DOUBLE_ROUND_COIN,
         SwrveAdsConstants::DISPLAY);
  Report("videoOffered");
  const std::string coloured = "<color=#FFE04F>" + text + "</color>";
  Log::Info("DisplayDoubleCoinBar -> {}", coloured);
  return DoubleBar(
      coloured, UIController::Instance()->watchAdIcon, nullptr,
      [](UIMissionViewOfferPage* page) { AdManager::Instance()->ShowAd_EndRunDoubleCoins(page); });
}

bool AdVideoUIController::DoubleBar(const std::string& text, SpriteRef buttonIcon,
                                    SpriteRef /*contentIcon*/, Action action) {
  // The offer that is better than usual has been made: from here on they count anew.
  const auto ads = AdManager::Instance();
  if (ads->IsCanAddMultiple(AdvertLogicType::double_coins))
    ads->ClearNoPlayTime(AdvertLogicType::double_coins);
  else
    ads->AddNoPlayTime(AdvertLogicType::double_coins);
  DisplayDoublePresentBar(text, std::move(buttonIcon), nullptr, std::move(action));
  AdToIAP_DoubleCoins::Instance()->ShowIAPOfferBar(doubleVideoBar.get());
  doubleVideoBar->transform()->SetSiblingIndex(1);
  doubleVideoBar->transform()->parent()->object()->SetActive(true);
  return true;
}

bool AdVideoUIController::DisplayDoublePresentBar(const std::string& msg, SpriteRef buttonIcon,
                                                  SpriteRef presentIcon, Action action) {
  AdToIAP_DoubleCoins::Instance()->HideIAPOfferBar();
  doubleVideoBar->ShowOffer(msg, std::move(buttonIcon), std::move(presentIcon), std::move(action));
  doubleVideoBar->object()->SetActive(true);
  return true;
}

void AdVideoUIController::InitDoubleCoinBar() {
  if (!doubleVideoBar) return;
  doubleVideoBar->object()->SetActive(false);
  doubleVideoBar->layout->preferredHeight = 0;
}

void AdVideoUIController::DoubleCallBack(const std::string& text) {
  doubleVideoBar->ShowOffer(text, nullptr, false);
}

// ---- the button

void AdVideoUIController::UpdateBusinessText(const std::string& text) {
  if (!adVideoBusinessUI) return;
  adVideoBusinessUI->object()->SetActive(
      AdManager::Instance()->IsVideoFunctionEnable(AdvertLogicType::open_business));
  adVideoBusinessUI->UpdateInfoText(text);
}

}  // namespace game
