#include "game/live_events/SpecialBossMainDescUI.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoEventManager.h"
#include "game/live_events/SpecialBossMainNaviUI.h"
#include "game/live_events/SpecialBossMainSelectItemUI.h"
#include "game/live_events/SpecialBossMainUI.h"
#include "game/live_events/SpecialBossTips.h"
#include "game/live_events/SpecialBossUIController.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(SpecialBossMainDescUI, bossInfoObj, playObj, playDisableObj, bossAnimalNameText,
       remindTimsText, vipTimesText, lockedText, animalPicture, specialBossMainNaviUI,
       itemsTransform)
HANDLERS(SpecialBossMainDescUI, OnBackClick, OnPlayClick, OnDescClick, OnExchangeClick)

void SpecialBossMainDescUI::OnCreate() {
  specialBossMainNaviUI->OnNaviSelectDelegate = [this](size_t page) {
    RefreshPage(SpecialBossManager::Instance()->GetSpecialBossGroupDatas()[page]);
  };
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_SPECIAL_BOSS_PLAY_TIMES, this,
                                          &SpecialBossMainDescUI::RefreshPlayTimes);
}
void SpecialBossMainDescUI::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_SPECIAL_BOSS_PLAY_TIMES, this,
                                            &SpecialBossMainDescUI::RefreshPlayTimes);
}

void SpecialBossMainDescUI::RefreshView() { specialBossMainNaviUI->RefreshView(); }

void SpecialBossMainDescUI::RefreshPage(const SpecialBossManager::BossPage& bosses) {
  for (size_t i = 0; i < std::max(bosses.size(), selectItems.size()); ++i) {
    if (i == selectItems.size()) {
      SceneObject* made = GamePrefabsLoader::LoadUiPrefabs("SpecialBoss/SpecialBossSelectItemUI",
                                                           itemsTransform.get());
      if (!made) return;
      selectItems.push_back(made->Get<SpecialBossMainSelectItemUI>());
      selectItems[i]->SetSelectDelegate([this](const SpecialBossDataRef& b) { OnSelect(b); });
    }
    selectItems[i]->object()->SetActive(i < bosses.size());
    if (i < bosses.size()) selectItems[i]->RefreshView(bosses[i]);
  }
  if (!bosses.empty()) OnSelect(bosses.front());
}

void SpecialBossMainDescUI::OnSelect(const SpecialBossDataRef& boss) {
  for (const auto& tile : selectItems) tile->UpdateSelect(boss);
  if (boss == specialBossData) return;
  specialBossData = boss;
  RefreshBossInfo();
  RefreshPlayTimes();
}

void SpecialBossMainDescUI::RefreshPlayTimes() {
  RefreshBottomBtnView();
  if (!specialBossData) return;
  const SpecialBossTips tips = SpecialBossTips::Of(*specialBossData);
  remindTimsText->SetText(tips.plays);
  vipTimesText->SetText(tips.vip);
}
void SpecialBossMainDescUI::RefreshBottomBtnView() {
  const bool plays = specialBossData && SpecialBossManager::Instance()->IsEnable() &&
                     specialBossData->IsZooSlotVerified() &&
                     specialBossData->HasEnoughChallengeCount();
  playObj->SetActive(plays);
  playDisableObj->SetActive(!plays);
}
void SpecialBossMainDescUI::RefreshBossInfo() {
  bossInfoObj->SetActive(specialBossData != nullptr);
  if (!specialBossData) return;
  const bool slot = specialBossData->IsZooSlotVerified();
  bossAnimalNameText->SetTerm(specialBossData->titleKey);
  lockedText->object()->SetActive(!slot);
  lockedText->SetText(specialBossData->GetLockedInfo());
  remindTimsText->object()->SetActive(slot);
  vipTimesText->object()->SetActive(slot);
  animalPicture->ShowAnimal(specialBossData->animalId);
}

void SpecialBossMainDescUI::OnBackClick() { GetInParents<SpecialBossMainUI>()->DestroyUI(); }
void SpecialBossMainDescUI::OnPlayClick() {
  SpecialBossManager::Instance()->Challenge(specialBossData);
  OnBackClick();
}
void SpecialBossMainDescUI::OnDescClick() {
  SpecialBossManager::Instance()->uIController().ShowDescUI();
}
void SpecialBossMainDescUI::OnExchangeClick() {
  SpecialBossManager::Instance()->uIController().ShowInfoDescUI(specialBossData);
}

}  // namespace game
