/*
 * Shows one reward with its price and lets the player pay for it in presents. RefreshView must
 * come first, because both click handlers use the reward it stores. The manager decides whether a
 * payment succeeds and whether a reward is taken; this class only redraws the buttons from that.
 */
#include "game/live_events/SpecialBossRewardItemUI.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "game/core/economy/RewardData.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossUIController.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(SpecialBossRewardItemUI, rewardBtn, rewardedBtn, lockedBtn, titleText, presentText,
       presentIcon, icon)
HANDLERS(SpecialBossRewardItemUI, OnExchange, OnLockClick)

void SpecialBossRewardItemUI::OnCreate() {
  presentIcon->SetSprite(SpecialBossManager::Instance()->exchangeIcon.Get());
}

void SpecialBossRewardItemUI::RefreshView(const std::shared_ptr<RewardData>& reward) {
  specialBossReward = reward;
  titleText->SetText(reward->title());
  presentText->SetText(std::to_string(reward->cost));
  // An animal is drawn from the first reward info, so such a reward needs at least one.
  if (reward->HasAnimal())
    icon->ShowReward(*reward->rewardInfos.front());
  else
    icon->ShowIcon(reward->GetIcon());
  RefreshRewardState(SpecialBossManager::IsTaken(*reward));
}
// Exactly one of the three buttons shows. Taken wins over locked: a reward both taken and locked
// shows as taken.
void SpecialBossRewardItemUI::RefreshRewardState(bool isOwn) {
  const bool locked = specialBossReward->IsLock();
  rewardedBtn->SetActive(isOwn);
  lockedBtn->SetActive(!isOwn && locked);
  rewardBtn->SetActive(!isOwn && !locked);
}

void SpecialBossRewardItemUI::OnExchange() {
  // This copy keeps the reward alive and the same through the calls below, even if the field is
  // given another.
  const std::shared_ptr<RewardData> reward = specialBossReward;
  const auto manager = SpecialBossManager::Instance();
  const bool done = manager->DoReward(*reward);
  if (done) rewardBtn->Get<Button>()->SetAsksAnew();  // two fast taps are one payment
  RefreshRewardState(SpecialBossManager::IsTaken(*reward));
  // It would lie over the new animal, or the map from which the airship can fly on.
  if (done && (reward->HasAnimal() || reward->rewardType == RewardType::UnlockPoint))
    manager->uIController().HideSpecialBossMainUI();
}
void SpecialBossRewardItemUI::OnLockClick() {
  SpecialBossManager::Instance()->uIController().ShowBossTipsUI(specialBossReward->GetLockedInfo());
}

}  // namespace game
