#pragma once
#include <functional>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/store/AdToIAP_Bar.h"

namespace game {

class UIMissionViewNextPage;

// A new mission before its time: several for money, or once a day one for coins.
class AdToIAP_RefreshMission : public AdToIAP_Singleton<AdToIAP_RefreshMission> {
  COMPONENT(AdToIAP_RefreshMission, AdToIAP_Singleton<AdToIAP_RefreshMission>)
 public:
  AdToIAP_Type AdToIAP_GetType() const override;
  // Takes the place of the row's button and words, unless a video is to be had.
  void ShowIAPRefreshMissionBar(const Ref<SceneObject>& videoButton, const Ref<Text>& text,
                                UIMissionViewNextPage* page);
  void ClearView();

  void OnRefreshCallBack();  // with one that was paid for
  void OnCoinCallBack();
  bool OnIapCallBack() override;

 protected:
  void OnUpdate() override;

 private:
  void RefreshView();
  bool IsForCoins() const;
  std::string TimeLeft() const;
  void CheckAndUpdateDate();
  static void FindMission(const std::function<void()>& pay);

  int dayOfIapPurchaseMaxCount = 0;  // payments a day
  int costCoins = 0;                 // of the one for coins
  int refreshCount = 0;              // missions that a payment brings

  CloudInt RefreshMissionCount{"iSupportRefreshCount", PersistenceType::Latest};  // that are left
  // Payments, and the day on which they are counted.
  CloudInt CurrentIapPurchaseCount{"_RefreshMissionCount", PersistenceType::Latest};
  CloudInt RefreshMissionCountDay{"_RefreshMissionCountDay", PersistenceType::Latest};
  // The last day on which the player took the mission for coins.
  CloudInt UseFreeRefreshMissionDay{"_UseFreeRefreshDay", PersistenceType::Latest};
  Ref<ChinaChannelPanel> refreshInfoView;
  int shownAt_ = 0;  // second
};

}  // namespace game
