#include "game/live_events/SpecialBossInfoDescUI.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "game/ads_analytics/Report.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoEventManager.h"
#include "game/live_events/SpecialBossCountDownUI.h"
#include "game/live_events/SpecialBossRewardItemUI.h"
#include "game/live_events/SpecialBossRewardNaviUI.h"
#include "game/live_events/SpecialBossTips.h"
#include "game/live_events/SpecialBossUIController.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(SpecialBossInfoDescUI, leftNavigationBtn, rightNavigationBtn, countDownUI,
       bossAnimalNameText, remindNumText, lockedText, vipTimesText, animalPicture,
       specialBossMainNaviUI, itemsTransform, playObj, playDisableObj, purchaseObj,
       purchaseDisableObj)
HANDLERS(SpecialBossInfoDescUI, OnLeftClick, OnRightClick, OnBackClick, OnPlayClick,
         OnPurchaseClick, OnDescClick)

void SpecialBossInfoDescUI::OnCreate() {
  specialBossMainNaviUI->OnNaviSelectDelegate = [this](size_t page) {
    RefreshRewards(SpecialBossManager::Instance()->GetRewardGropuDatas()[page]);
  };
  countDownUI->OnCountDownUpdate.Add(this, [this] { RefreshStateInfo(); });
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_SPECIAL_BOSS_PLAY_TIMES, this,
                                          &SpecialBossInfoDescUI::RefreshPlayTimes);
}
void SpecialBossInfoDescUI::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_SPECIAL_BOSS_PLAY_TIMES, this,
                                            &SpecialBossInfoDescUI::RefreshPlayTimes);
}

void SpecialBossInfoDescUI::RefreshView(const SpecialBossDataRef& boss) {
  if (!boss) return;
  specialBossData = boss;
  const auto& all = SpecialBossManager::Instance()->specialBossDatas();
  selectMax = static_cast<int>(all.size()) - 1;
  selectIndex = static_cast<int>(std::find(all.begin(), all.end(), boss) - all.begin());
  leftNavigationBtn->SetActive(selectIndex > 0);
  rightNavigationBtn->SetActive(selectIndex < selectMax);
  bossAnimalNameText->SetTerm(boss->animalId + "Name");
  animalPicture->ShowAnimal(boss->animalId);
  Report("bossLookedAt", boss->animalId);
  RefreshPlayTimes();
  specialBossMainNaviUI->RefreshView();
}
void SpecialBossInfoDescUI::Turn(int step) {
  selectIndex = std::clamp(selectIndex + step, 0, selectMax);
  RefreshView(SpecialBossManager::Instance()->specialBossDatas()[static_cast<size_t>(selectIndex)]);
}

void SpecialBossInfoDescUI::RefreshPlayTimes() {
  RefreshStateInfo();
  RefreshTipsInfo();
}
void SpecialBossInfoDescUI::RefreshStateInfo() {
  if (!specialBossData) return;
  const bool slot = specialBossData->IsZooSlotVerified();
  const bool plays = slot && specialBossData->HasEnoughChallengeCount() &&
                     SpecialBossManager::Instance()->IsEnable();
  const bool buys = slot && !specialBossData->IsOwnAnimal();
  playObj->SetActive(plays);
  playDisableObj->SetActive(!plays);
  purchaseObj->SetActive(buys);
  purchaseDisableObj->SetActive(!buys);
}
void SpecialBossInfoDescUI::RefreshTipsInfo() {
  if (!specialBossData) return;
  const bool slot = specialBossData->IsZooSlotVerified();
  remindNumText->object()->SetActive(slot);
  vipTimesText->object()->SetActive(slot);
  lockedText->object()->SetActive(!slot);
  lockedText->SetText(specialBossData->GetLockedInfo());
  const SpecialBossTips tips = SpecialBossTips::Of(*specialBossData);
  remindNumText->SetText(tips.plays);
  vipTimesText->SetText(tips.vip);
}

void SpecialBossInfoDescUI::RefreshRewards(const SpecialBossManager::RewardPage& rewards) {
  for (size_t i = 0; i < std::max(rewards.size(), selectItems.size()); ++i) {
    if (i == selectItems.size()) {
      SceneObject* made = GamePrefabsLoader::LoadUiPrefabs("SpecialBoss/SpecialBossRewardItemUI",
                                                           itemsTransform.get());
      if (!made) return;
      selectItems.push_back(made->Get<SpecialBossRewardItemUI>());
    }
    selectItems[i]->object()->SetActive(i < rewards.size());
    if (i < rewards.size()) selectItems[i]->RefreshView(rewards[i]);
  }
}

void SpecialBossInfoDescUI::OnBackClick() {
  SpecialBossManager::Instance()->uIController().HideInfoDescUI();
}
void SpecialBossInfoDescUI::OnPlayClick() {
  const auto manager = SpecialBossManager::Instance();
  manager->Challenge(specialBossData);
  manager->uIController().HideInfoDescUI();
  manager->uIController().HideSpecialBossMainUI();
}
void SpecialBossInfoDescUI::OnPurchaseClick() {
  Report("bossSaleOpened", specialBossData->animalId);
  SpecialBossManager::Instance()->uIController().ShowSpecialBossAnimalSaleUI(specialBossData,
                                                                             false);
}
void SpecialBossInfoDescUI::OnDescClick() {
  SpecialBossManager::Instance()->uIController().ShowDescUI();
}

}  // namespace game
