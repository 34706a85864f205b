#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/live_events/SpecialBossData.h"

namespace game {

class BossCatchButtonUI;
class BossMainUI;
class BossTipsUI;
class SpecialBossAnimalSaleUI;
class SpecialBossGameUI;
class SpecialBossInfoDescUI;
class SpecialBossRuleDescUI;

// Makes the boss challenge's windows when they are first shown, and destroys them when they close.
class SpecialBossUIController {
 public:
  void ShowSpecialBossMainUI();
  void HideSpecialBossMainUI();
  void OpenExchangeUI();
  void ShowInfoDescUI(const SpecialBossDataRef& boss);  // in front of the main window
  void HideInfoDescUI();
  // isNotification: it has opened by itself, and the queue of popups waits for it.
  void ShowSpecialBossAnimalSaleUI(const SpecialBossDataRef& boss, bool isNotification);
  void HideSpecialBossAnimalSaleUI();
  void ShowDescUI();
  void ShowVipRuleUI();
  void HideDescUI();
  void ShowBossTipsUI(const std::string& message);
  void HideNotEnoughUI();
  void HideUIByIap();  // the boss's animal was bought

  SpecialBossGameUI* gameUI();            // the counter of presents in a run
  SpecialBossGameUI* madeGameUI() const;  // null before a first boss's run
  void EndGame(bool isActive);

 private:
  SpecialBossRuleDescUI* RuleWindow();

  Ref<BossMainUI> bossMainUI;
  Ref<SpecialBossInfoDescUI> descUI;
  Ref<SpecialBossAnimalSaleUI> saleUI;
  Ref<SpecialBossRuleDescUI> ruleDescUI;
  Ref<BossTipsUI> bossTipsUI;
  Ref<SpecialBossGameUI> gameUI_;
  Ref<BossCatchButtonUI> bossCatchButtonUI;  // beside the button for another run
};

}  // namespace game
