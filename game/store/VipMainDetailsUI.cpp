#include "game/store/VipMainDetailsUI.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/debug/SROptions.h"
#include "game/run/AnimalPropertyDescribeUI.h"
#include "game/screens/GoodsPicture.h"
#include "game/store/VipManager.h"
#include "game/store/VipUIController.h"

namespace game {

FIELDS(VipMainDetailsUI, vipProgressSlider, vipProgressDescText, progressText, vipTitleText,
       vipRewardDescText, vipRewardDescCoinText, canotRewardTipsText, animalNameText, vipIcon,
       animalPicture, coinPicture, hatPicture, rewardBtn, canotRewardBtn, makeupRewardBtn,
       rewardedBtn, leftNavigationBtn, rightNavigationBtn, descButton)
HANDLERS(VipMainDetailsUI, OnLeftClick, OnRightClick, OnRewardClick, OnDescClick,
         OpenAnimalPropertyDescribeUI)

static std::vector<VipData>& Levels() { return VipManager::Instance()->GetVipDatas(); }

void VipMainDetailsUI::OnCreate() {
  descButton->SetActive(SROptions::Current().IsOpenVipDesc);
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_VIP_REWARD_STATE, this,
                                          &VipMainDetailsUI::RefreshProgress);
}
void VipMainDetailsUI::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_VIP_REWARD_STATE, this,
                                            &VipMainDetailsUI::RefreshProgress);
}

// It begins with the first level that still has something for the player.
void VipMainDetailsUI::OnStart() {
  const auto& levels = Levels();
  if (levels.empty()) return object()->SetActive(false);
  const auto next = std::find_if(levels.begin(), levels.end(), [](const VipData& level) {
    return !level.IsUnlockVip() || !VipManager::Instance()->IsVipRewarded(level, false);
  });
  currentDataIndex = static_cast<int>(
      std::min(next - levels.begin(), static_cast<std::ptrdiff_t>(levels.size()) - 1));
  RefreshView();
}

VipData& VipMainDetailsUI::Level() const {
  return Levels().at(static_cast<size_t>(currentDataIndex));
}

void VipMainDetailsUI::Turn(int step) {
  currentDataIndex = std::clamp(currentDataIndex + step, 0, static_cast<int>(Levels().size()) - 1);
  RefreshView();
  Report("vipLevelShown", Level().vipLevel());
}

void VipMainDetailsUI::RefreshView() {
  RefreshRewards();
  RefreshProgress();
  leftNavigationBtn->SetActive(currentDataIndex > 0);
  rightNavigationBtn->SetActive(currentDataIndex + 1 < static_cast<int>(Levels().size()));
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_VIP_SELECT,
                                            KaltoAny<const VipData*>(&Level()));
}

void VipMainDetailsUI::RefreshRewards() {
  const VipData& level = Level();
  vipIcon->SetSprite(level.row().icon.Get());
  vipTitleText->SetText(FormatTerm("vip_ExclusiveText", {level.vipLevel()}));
  vipRewardDescText->SetTerm(level.row().descKey);
  const int coins = level.GetCointValue();
  vipRewardDescCoinText->object()->SetActive(coins > 0);
  vipRewardDescCoinText->SetText("+" + Localisation::GroupedNumber(coins));
  const auto animals = level.GetAnimalIdList();
  animalNameText->SetTerm(animals.empty() ? "" : animals[0] + "Name");
  if (animals.empty())
    animalPicture->Clear();
  else
    animalPicture->ShowAnimal(animals[0]);
  hatPicture->Clear();
  for (const auto& reward : level.vipRewardDatas) {
    if (reward->Type == RewardType::Hat && hatPicture->isEmpty()) hatPicture->ShowReward(*reward);
  }
  hatPicture->transform()->parent()->object()->SetActive(!hatPicture->isEmpty());
  coinPicture->ShowThing(level.row().coinModel);
}

void VipMainDetailsUI::RefreshProgress() {
  if (Levels().empty()) return;
  const VipData& level = Level();
  const bool reached = level.IsUnlockVip(),
             claimed = VipManager::Instance()->IsVipRewarded(level, true),
             hats = level.IsHatRewarded();
  vipProgressSlider->SetValue(static_cast<float>(level.GetProgress()));
  progressText->SetText(level.GetProgressStr());
  vipProgressDescText->SetText(
      reached ? FormatTerm("vip_ArriveText", {level.vipLevel()})
              : FormatTerm("vip_RechargeTipsText", {level.GetNeedToUnlockStr(), level.vipLevel()}));
  canotRewardTipsText->SetText(FormatTerm("vip_CanRewardText", {level.vipLevel()}));
  canotRewardBtn->SetActive(!reached);
  rewardBtn->SetActive(reached && !claimed);
  makeupRewardBtn->SetActive(reached && claimed && !hats);
  rewardedBtn->SetActive(reached && claimed && hats);
}

void VipMainDetailsUI::OnRewardClick() {
  VipData& level = Level();
  Report("vipRewardTaken", level.vipLevel());
  VipManager::Instance()->DoVipReward(level);
}
void VipMainDetailsUI::OnDescClick() { VipManager::Instance()->vipUIMgr()->ShowRewardUI(Level()); }
void VipMainDetailsUI::OpenAnimalPropertyDescribeUI() {
  AnimalPropertyController& properties = VipManager::Instance()->animalPropertyController;
  if (auto* panel = properties.animalPropertyDescribeUI())
    panel->RefreshView(properties, Level().GetAnimalIdList());
}

}  // namespace game
