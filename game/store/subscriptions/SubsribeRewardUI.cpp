#include "game/store/subscriptions/SubsribeRewardUI.h"

#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/platform/KTPlaySDKManager.h"
#include "game/screens/Hud.h"
#include "game/screens/Shown.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeAnalyticUtils.h"
#include "game/store/subscriptions/SubsribeRewardDescribe.h"
#include "game/store/subscriptions/SubsribeRewardItemUI.h"

namespace game {

FIELDS(SubsribeRewardUI, rewardPanel, rewardIcon, videoButton, columnCount, selectIndex)
HANDLERS(SubsribeRewardUI, OnDescribeClick)

void SubsribeRewardUI::OnCreate() {
  Localisation::OnChanged(this, [this] { RefreshInfoButton(); });
}

void SubsribeRewardUI::Refresh(const SubscribeModel& newModel) {
  model = &newModel;
  for (Transform* icon : std::vector(rewardPanel->transform()->children()))
    World::Destroy(icon->object());
  const auto rewards = model->ShownItems();
  for (size_t i = 0; i < rewards.size(); ++i) {
    const bool endsRow = static_cast<int>(i) % columnCount == columnCount - 1;
    World::Instantiate(rewardIcon.get(), rewardPanel.get())
        ->Refresh(rewards[i], *model, !endsRow && i + 1 < rewards.size());
  }
  RefreshInfoButton();
}

void SubsribeRewardUI::RefreshInfoButton() {
  if (model)
    Show(videoButton, !model->ktplayDeepLink.empty() &&
                          KTPlaySDKManager::Instance()->KTPlayEnable() &&
                          SubscribeFunctionSwitch::IsEnableDeeplink(model->subscribeId));
}

void SubsribeRewardUI::OnDescribeClick() {
  if (!model) return;
  if (SceneObject* made =
          GamePrefabsLoader::LoadUiPrefabs("Subscribe/Reward/DescribePanel", Hud::Root()))
    made->Get<SubsribeRewardDescribe>()->Refresh(*model);
  CustomAnalyticUtils::UpdateAnalyticNum(SwrveIapConstants::DESC_CLICK + model->subscribeId, 1);
  Report("subscriptionDetails", SubscribeAnalyticUtils::GetDescPayloadKey(model->subscribeId));
}

}  // namespace game
