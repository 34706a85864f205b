/*
 * Opens, fills and closes the boss challenge's windows, each held in a Ref that is null while
 * there is none. Made reuses or creates a window and Close destroys it and clears the Ref, so the
 * next showing starts with a new one. A window that can't be made is skipped without filling it.
 * The details window hides the main one while it is open. The run's counter and the button at the
 * end of a run are placed under particular objects of the HUD.
 */
#include "game/live_events/SpecialBossUIController.h"

#include "engine/scene/World.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/live_events/BossCatchButtonUI.h"
#include "game/live_events/BossMainUI.h"
#include "game/live_events/BossTipsUI.h"
#include "game/live_events/SpecialBossAnimalSaleUI.h"
#include "game/live_events/SpecialBossGameUI.h"
#include "game/live_events/SpecialBossInfoDescUI.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossRuleDescUI.h"
#include "game/screens/Hud.h"

namespace game {

namespace {

// The window or bar, made if there is none. Null, and said, without its template.
template <class T>
T* Made(Ref<T>& panel, const char* name, Transform* parent = Hud::Root()) {
  // An existing panel may have been switched off, as the main window is behind the details, so it
  // is activated on each showing.
  if (Hud::Panel(panel, name, parent)) panel->object()->SetActive(true);
  return panel.get();
}
// Does nothing to an empty Ref, so closing twice is harmless.
template <class T>
void Close(Ref<T>& panel) {
  if (panel) World::Destroy(panel->object());
  panel = nullptr;
}

}  // namespace

void SpecialBossUIController::ShowSpecialBossMainUI() {
  Made(bossMainUI, "SpecialBoss/NewUI/BossMainUI");
}
void SpecialBossUIController::HideSpecialBossMainUI() { Close(bossMainUI); }
void SpecialBossUIController::OpenExchangeUI() {
  ShowSpecialBossMainUI();
  // Still null if the window could not be made just above.
  if (bossMainUI) bossMainUI->OpenExchangeUI();
}

void SpecialBossUIController::ShowInfoDescUI(const SpecialBossDataRef& boss) {
  if (bossMainUI) bossMainUI->object()->SetActive(false);
  if (SpecialBossInfoDescUI* window = Made(descUI, "SpecialBoss/SpecialBossInfoDescUI"))
    window->RefreshView(boss);
}
void SpecialBossUIController::HideInfoDescUI() {
  Close(descUI);
  // Undoes the hiding in ShowInfoDescUI; the main window may have been closed meanwhile or never
  // opened.
  if (bossMainUI) bossMainUI->object()->SetActive(true);
}

void SpecialBossUIController::ShowSpecialBossAnimalSaleUI(const SpecialBossDataRef& boss,
                                                          bool isNotification) {
  if (SpecialBossAnimalSaleUI* window = Made(saleUI, "SpecialBoss/NewUI/BossAnimalSaleUI"))
    window->RefreshView(boss, isNotification);
}
void SpecialBossUIController::HideSpecialBossAnimalSaleUI() {
  // This window takes itself down through its own DestroyUI, so Close isn't used; the Ref is
  // cleared all the same.
  if (saleUI) saleUI->DestroyUI();
  saleUI = nullptr;
}

// The rules and the VIP text share this window, so showing one replaces the other.
SpecialBossRuleDescUI* SpecialBossUIController::RuleWindow() {
  return Made(ruleDescUI, "SpecialBoss/NewUI/BossRuleDescUI");
}
void SpecialBossUIController::ShowDescUI() {
  if (SpecialBossRuleDescUI* window = RuleWindow()) window->ShowRule();
}
void SpecialBossUIController::ShowVipRuleUI() {
  if (SpecialBossRuleDescUI* window = RuleWindow()) window->ShowVipRuleInfo();
}
void SpecialBossUIController::HideDescUI() { Close(ruleDescUI); }

void SpecialBossUIController::ShowBossTipsUI(const std::string& message) {
  if (BossTipsUI* window = Made(bossTipsUI, "SpecialBoss/NewUI/BossTipsUI"))
    window->RefreshMsg(message);
}
void SpecialBossUIController::HideNotEnoughUI() { Close(bossTipsUI); }

// Closing the details turns the main window on again, so the main window is closed last.
void SpecialBossUIController::HideUIByIap() {
  HideSpecialBossAnimalSaleUI();
  HideInfoDescUI();
  HideSpecialBossMainUI();
}

// ---- the run, and its end

SpecialBossGameUI* SpecialBossUIController::madeGameUI() const { return gameUI_.get(); }
// Makes the counter on first use; later calls return it as it is, without activating it. Null if
// its place in the HUD isn't found, so the next call tries again.
SpecialBossGameUI* SpecialBossUIController::gameUI() {
  if (!gameUI_)
    if (const Ref<Transform> place = Hud::Root()->Find("SpecialEventUI"))
      Made(gameUI_, "SpecialBoss/SpecialBossGameUI", place.get());
  return gameUI_.get();
}

// False removes the catch button. True makes it once, then only activates and refreshes it for the
// active boss.
void SpecialBossUIController::EndGame(bool isActive) {
  if (!isActive) return Close(bossCatchButtonUI);
  const Ref<Transform> retry = Hud::Root()->Find("Results/bar_bot/Button_Retry");
  if (!retry) return;
  if (!bossCatchButtonUI) {
    // One past the retry button's index puts it directly after that button: with retry at 2, it
    // goes to 3.
    SceneObject* made = GamePrefabsLoader::LoadUiPrefabsWithSiblingIndex(
        "SpecialBoss/NewUI/EndGameCatchButtonUI", retry->parent(), retry->siblingIndex() + 1);
    if (!made) return;
    bossCatchButtonUI = made->Get<BossCatchButtonUI>();
    // Runs only on creation, since the retry button it is given belongs to the lasting layout.
    bossCatchButtonUI->InitEndGameUI(retry->object());
  }
  bossCatchButtonUI->object()->SetActive(true);
  bossCatchButtonUI->RefreshGameOverUI(
      SpecialBossManager::Instance()->localData.GetActivateBossData());
}

}  // namespace game
