#include "game/ads_analytics/AdVideoBusinessUI.h"

#include <fmt/format.h>

#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAdsConstants.h"
#include "game/airships/OpenZooOnlineData.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/screens/ButtonFlash.h"
#include "game/screens/Shown.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(AdVideoBusinessUI, infoText, buttonFlash, numberPanel, cruiseTotalCoinValueText,
       cruiseTotalEnergyValueText, cruiseTotalBoostValueText, cruiseTotalEnergyValueIcon,
       cruiseTotalBoostValueIcon)
HANDLERS(AdVideoBusinessUI, OnAdVideoClick)

void AdVideoBusinessUI::UpdateInfoText(const std::string& text) {
  if (infoText) infoText->SetText(text);
  const int times = AdManager::Instance()->advertLogicData.GetOpenBusinessTimes();
  const auto airships = ZooAirshipManager::Instance();
  Show(numberPanel, airships->openZooOnlineData().IsEnable());
  const auto zoo = ZooManager::Instance();
  const int families = zoo->GetFamilyCount(zoo->GetPassengerCount());
  airships->SetTextValue(cruiseTotalCoinValueText,
                         "+" + std::to_string(times * families * zoo->GetTotalTicketCost(false)),
                         false, false);
  SetCruiseTotalEnergyValueText(cruiseTotalEnergyValueText, cruiseTotalEnergyValueIcon,
                                ZooAirshipManager::EnergyOfCruise(times), false, false);
  SetCruiseTotalBoostValueText(
      fmt::format("+{}", times * BoostedRunManager::Instance()->ticketsFromZooTours), false, false);
}

void AdVideoBusinessUI::SetCruiseTotalEnergyValueText(const Ref<Text>& label,
                                                      const Ref<SceneObject>& icon,
                                                      const std::string& text, bool animate,
                                                      bool /*flash*/) {
  const auto airships = ZooAirshipManager::Instance();
  airships->SetOptional(
      label, icon, airships->IsAirshipUnlocked(ZooAirshipType::SPACE) && !npsManager::IsActive(),
      text, animate);
}
void AdVideoBusinessUI::SetCruiseTotalBoostValueText(const std::string& text, bool animate,
                                                     bool /*flash*/) {
  ZooAirshipManager::Instance()->SetOptional(
      cruiseTotalBoostValueText, cruiseTotalBoostValueIcon,
      BoostedRunManager::Instance()->IsUnlocked() && npsManager::IsActive(), text, animate);
}

void AdVideoBusinessUI::SetEnableFlash(bool enable) {
  if (buttonFlash) buttonFlash->SetEnabled(enable);
}

void AdVideoBusinessUI::OnAdVideoClick() {
  const auto ads = AdManager::Instance();
  ads->ShowAd_DoublePassengers();
  ZooAirshipManager::Instance()->ShowGoButton();  // whatever becomes of the video
  if (ads->IsCanAddMultiple(AdvertLogicType::open_business))
    Report("videoAtPlace", SwrveAdsConstants::TREPLE_GATE, SwrveAdsConstants::CLICK);
}

}  // namespace game
