#include "game/zoo/InfoViewParkEnclosure.h"

#include "engine/core/Localisation.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/FormatText.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/zoo/ParkManager.h"
#include "game/zoo/ZooWorldEnclosure.h"

namespace game {

FIELDS(InfoViewParkEnclosure, bodyMain, bodyBuilt, bodyUnbuilt, bodyMax, headerText, bodyText,
       upgradeButton, upgradeCostText, buildButton, buildCostText, themeButton, themeButtonInactive,
       themeButton2, themeButtonInactive2, gainText)
HANDLERS(InfoViewParkEnclosure, UIResponse_CycleParkLeft, UIResponse_CycleParkRight,
         UIResponse_ThemeSelected)

ZooWorldEnclosure* InfoViewParkEnclosure::Park() {
  return dynamic_cast<ZooWorldEnclosure*>(SelectedEnclosure());
}

void InfoViewParkEnclosure::UpdateCruiseValue() {
  const ZooWorldEnclosure* park = Park();
  if (!park || !infoCruiseValue || !infoNumberTamed) return;
  const auto parks = ParkManager::Instance();
  const Area area = park->areaNameEnum;
  const bool isBuilt = parks->IsBuilt(area);
  infoCruiseValue->SetText(isBuilt ? fmt::format("+{}", parks->GetTicketValue(area, false)) : "0");
  infoNumberTamed->SetText(isBuilt ? FormatTerm("ParkLevel", {parks->GetParkLevel(area) + 1}) : "");
}

void InfoViewParkEnclosure::UpdateView() {
  const ZooWorldEnclosure* park = Park();
  if (!park) return;
  ShowAction(ActionButtonType::Play);
  const auto parks = ParkManager::Instance();
  const Area area = park->areaNameEnum;
  ShowThemeButtons(parks->GetAirshipThemeOverrideAsArea(
                       ZooAirshipManager::Instance()->lastAirshipLoaded) == area);
  const bool isBuilt = parks->IsBuilt(area), canGrow = parks->CanUpgradePark(area);
  bodyUnbuilt->SetActive(!isBuilt);
  bodyMain->SetActive(isBuilt);
  bodyBuilt->SetActive(isBuilt && canGrow);
  bodyMax->SetActive(isBuilt && !canGrow);
  if (canGrow) {
    const std::string price = Localisation::GroupedNumber(park->GetUpgradeCost());
    const auto& text = isBuilt ? upgradeCostText : buildCostText;
    text->SetText(Localisation::Term(isBuilt ? "Upgrade" : "buildEnclosure") + " " + price);
  }
  gainText->SetText(
      FormatTerm(!isBuilt  ? "parkGain"
                 : canGrow ? "parkGainMore"
                           : "parkGainMost",
                 {parks->GetTicketValue(area, false), parks->GetNextTicketValue(area)}));
  const std::string world = ToString(area);
  headerText->SetText(FormatTerm("Park", {Localisation::Term("area" + world)}));
  bodyText->SetText(Localisation::Term("Park" + world + "FlavourText"));
}

void InfoViewParkEnclosure::ShowThemeButtons(bool isTheme) {
  for (const Button* button : {themeButton.get(), themeButton2.get()})
    if (button) button->object()->SetActive(!isTheme);
  for (const Button* button : {themeButtonInactive.get(), themeButtonInactive2.get()})
    if (button) button->object()->SetActive(isTheme);
}
void InfoViewParkEnclosure::UIResponse_ThemeSelected() {
  const ZooWorldEnclosure* park = Park();
  if (!park) return;
  ZooAirshipBase* airship = Airship();
  ParkManager::Instance()->SetAirshipThemeOverride(airship->airshipType, park->areaNameEnum);
  airship->RefreshShipAnimations();
  AudioGlobal::UIConfirm();
  ShowThemeButtons(true);
}

}  // namespace game
