// The screens of the zoo, and its shop.
#include "engine/core/Log.h"
#include "game/screens/UIController.h"

namespace game {

void UIController::ShowShop() { NotBuilt("UIController::ShowShop"); }
void UIController::ShowShopAtPage(PageTarget, bool) { NotBuilt("UIController::ShowShopAtPage"); }
void UIController::ShowShopUnlockMap() { NotBuilt("UIController::ShowShopUnlockMap"); }
void UIController::MainMenuToShowShop() { NotBuilt("UIController::MainMenuToShowShop"); }
void UIController::SettingMenuToShowShop() { NotBuilt("UIController::SettingMenuToShowShop"); }
void UIController::LackGameCoinsWarrningWindowToShop() {
  NotBuilt("UIController::LackGameCoinsWarrningWindowToShop");
}
void UIController::HideShop() { NotBuilt("UIController::HideShop"); }
void UIController::HideShop(eShopClosedReason) { NotBuilt("UIController::HideShop"); }
void UIController::AddAnimalHideShop() { NotBuilt("UIController::AddAnimalHideShop"); }
void UIController::UnlockAreaHideShop() { NotBuilt("UIController::UnlockAreaHideShop"); }
void UIController::SetShopPromptCloseCall(std::function<void()>) {
  NotBuilt("UIController::SetShopPromptCloseCall");
}
void UIController::ShowShopPrompt() { NotBuilt("UIController::ShowShopPrompt"); }
void UIController::ShowNoMoneyPrompt() { NotBuilt("UIController::ShowNoMoneyPrompt"); }
void UIController::ShowSettingsScreen() { NotBuilt("UIController::ShowSettingsScreen"); }
void UIController::HideSettingsScreen() { NotBuilt("UIController::HideSettingsScreen"); }
void UIController::ShowMenu() { NotBuilt("UIController::ShowMenu"); }
void UIController::HideMenu() { NotBuilt("UIController::HideMenu"); }
void UIController::ShowTrader() { NotBuilt("UIController::ShowTrader"); }
void UIController::HideTrader() { NotBuilt("UIController::HideTrader"); }
void UIController::ShowLevelSelect() { NotBuilt("UIController::ShowLevelSelect"); }
void UIController::HideLevelSelect() { NotBuilt("UIController::HideLevelSelect"); }
void UIController::npsShowProgression() { NotBuilt("UIController::npsShowProgression"); }
void UIController::npsHideProgression() { NotBuilt("UIController::npsHideProgression"); }
void UIController::npsShowAreaSelection() { NotBuilt("UIController::npsShowAreaSelection"); }
void UIController::npsHideAreaSelection() { NotBuilt("UIController::npsHideAreaSelection"); }
void UIController::ShowMissions() { NotBuilt("UIController::ShowMissions"); }
void UIController::HideMissions() { NotBuilt("UIController::HideMissions"); }
bool UIController::MissionsShowing() {
  NotBuilt("UIController::MissionsShowing");
  return {};
}
void UIController::ShowZooMissions() { NotBuilt("UIController::ShowZooMissions"); }
void UIController::HideZooMissions() { NotBuilt("UIController::HideZooMissions"); }
void UIController::ShowHatSelection() { NotBuilt("UIController::ShowHatSelection"); }
void UIController::HideHatSelection() { NotBuilt("UIController::HideHatSelection"); }
void UIController::ShowPlayerCustomisation() { NotBuilt("UIController::ShowPlayerCustomisation"); }
void UIController::HidePlayerCustomisation() { NotBuilt("UIController::HidePlayerCustomisation"); }
void UIController::ShowEventMenuUI(const std::string&) {
  NotBuilt("UIController::ShowEventMenuUI");
}
void UIController::HideEventMenuUI() { NotBuilt("UIController::HideEventMenuUI"); }
void UIController::ShowEventGameUI() { NotBuilt("UIController::ShowEventGameUI"); }
void UIController::HideEventGameUI() { NotBuilt("UIController::HideEventGameUI"); }
void UIController::UIResponse_ShowLuckyWheelPopup(SpriteRef, const std::string&) {
  NotBuilt("UIController::UIResponse_ShowLuckyWheelPopup");
}
void UIController::UIResponse_NoEnergy() { NotBuilt("UIController::UIResponse_NoEnergy"); }
void UIController::UIResponse_SwapZoo() { NotBuilt("UIController::UIResponse_SwapZoo"); }
void UIController::UpdateSpacePlayButtonText() {
  NotBuilt("UIController::UpdateSpacePlayButtonText");
}
void UIController::Share() { NotBuilt("UIController::Share"); }

}  // namespace game
