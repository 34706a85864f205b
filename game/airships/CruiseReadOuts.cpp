// The panel of a cruise: tickets, families, coins and energy.
#include "engine/core/Localisation.h"
#include "engine/ui/Button.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAdsConstants.h"
#include "game/airships/OpenZooOnlineData.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EnergyManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/store/SubscribeManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

OpenZooOnlineData& ZooAirshipManager::openZooOnlineData() {
  if (!_openZooOnlineData) {
    _openZooOnlineData = std::make_shared<OpenZooOnlineData>();
    _openZooOnlineData->Init();
  }
  return *_openZooOnlineData;
}

void ZooAirshipManager::SetTextValue(const Ref<Text>& target, const std::string& text, bool animate,
                                     bool flash) {
  if (!target) return;
  target->SetText(text);
  if (animate) {
    target->transform()->SetLocalScale(Vec3(1));
    StartRoutine(Auto::ScaleFrom(target->transform(), {1.3f, 1.3f, 1}, 0.2f,
                                 Ease::FromType(EaseType::SineInOut)));
  }
  if (flash)
    if (const auto button = target->GetInParents<Button>()) Helper2D::Flash(button.get());
}
void ZooAirshipManager::SetCruiseTicketText(const std::string& text, bool animate) {
  SetTextValue(cruiseTicketText, text, animate, false);
}
void ZooAirshipManager::SetCruisePassengerText(const std::string& text, bool animate) {
  SetTextValue(cruisePassengerText, text, animate, false);
}
void ZooAirshipManager::SetCruiseTotalCoinValueText(const std::string& text, bool animate) {
  SetTextValue(cruiseTotalCoinValueText, text, animate, false);
}

void ZooAirshipManager::SetOptional(const Ref<Text>& target, const Ref<SceneObject>& icon,
                                    bool isShown, const std::string& text, bool animate) {
  if (!target || !icon) return;
  target->object()->SetActive(isShown);
  icon->SetActive(isShown);
  if (isShown) SetTextValue(target, text, animate, false);
}
std::string ZooAirshipManager::EnergyOfCruise(int times) {
  const auto energy = EnergyManager::Instance();
  return energy->Energy().Value() >= energy->energyMaximum
             ? Localisation::Term("MaxEnergy")
             : "+" + std::to_string(times * energy->energyForOpenZoo);
}
void ZooAirshipManager::SetCruiseTotalEnergyValueText(const std::string& text, bool animate) {
  SetOptional(cruiseTotalEnergyValueText, cruiseTotalEnergyValueIcon,
              IsAirshipUnlocked(ZooAirshipType::SPACE) && !npsManager::IsActive(), text, animate);
}
void ZooAirshipManager::SetCruiseBoostedTicketValueText(const std::string& text, bool animate) {
  SetOptional(boostedTicketText, boostedTicketIcon, BoostedRunManager::Instance()->IsUnlocked(),
              text, animate);
}
void ZooAirshipManager::SetCruiseTotalBoostValueText(const std::string& text, bool animate) {
  SetOptional(cruiseTotalBoostValueText, cruiseTotalBoostValueIcon,
              npsManager::IsActive() && BoostedRunManager::Instance()->IsUnlocked(), text, animate);
}

void ZooAirshipManager::SetCruiseTicketValue(int value) {
  cruiseTicketValue = value;
  ModifyCruiseTicketValue(0);
}
void ZooAirshipManager::ModifyCruiseTicketValue(int value) {
  cruiseTicketValue += value;
  const int times = ZooManager::Instance()->TicketRadio;
  SetCruiseTicketText(SubscribeFunctionSwitch::IsIgnoreRadio() || times < 2
                          ? std::to_string(cruiseTicketValue)
                          : std::to_string(cruiseTicketValue / times) + "x" + std::to_string(times),
                      true);
}
void ZooAirshipManager::ShowFinaliseTicketValue() {
  SetCruiseTicketText(std::to_string(cruiseTicketValue), true);
}

Text* ZooAirshipManager::parssengerTimesText() {
  if (!_parssengerTimesText && cruisePassengerText)
    if (Transform* text =
            cruisePassengerText->transform()->parent()->Find("DoublePassengersBar/Text"))
      _parssengerTimesText = text->Get<Text>();
  return _parssengerTimesText.get();
}
void ZooAirshipManager::UpdatePassengerTimesText() {
  Text* label = parssengerTimesText();
  if (!label) return;
  const char* term = KaltoLocalization::IsGoogleChannel() ? "doubleCustomersGP"
                     : openZooOnlineData().IsEnable()     ? "doubleCustomersNEW"
                                                          : "doubleCustomers";
  const auto ads = AdManager::Instance();
  const std::string text = FormatTerm(term, {ads->advertLogicData.GetOpenBusinessTimes()});
  label->SetText(text);
  ads->UpdateBusinessText(text);
  if (ads->IsCanAddMultiple(AdvertLogicType::open_business))
    Report("videoAtPlace", SwrveAdsConstants::TREPLE_GATE, SwrveAdsConstants::DISPLAY);
}

}  // namespace game
