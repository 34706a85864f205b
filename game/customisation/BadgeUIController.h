#pragma once
#include <map>
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/core/save/PersistentValue.h"
#include "game/customisation/BadgeManager.h"

namespace engine {
class Button;
}

namespace game {

class BadgeNotice;
class BadgeShopPage;
class DecorationData;
class TabItemView;

// What there is to see of badges outside their shop: notices, rewards, the marks of new offers on
// the shop's tabs, and the lesson (BadgeGuide.cpp), which buys a lighthouse and ends at the map.
class BadgeUIController : public Component {
  COMPONENT(BadgeUIController, Component)
 public:
  bool IsTutorialComplete() const { return tutorialComplete; }
  bool DisableForTutorial() const { return !tutorialComplete && disableForTutorial; }

  BadgeNotice* GetNotice();  // a new one; null, and an error, without its template
  SceneObject* ShowBadgeNoticeMapUpdate();
  SceneObject* ShowBadgeNoticeTutorial();
  SceneObject* ShowBadgeNoticeMapAllUpdate(int num);  // and grants them
  void ShowRewardUI(int rewardCount, bool showGuide);
  void ShowItemDetailUI(const std::string& goodsId);
  void HideItemDetailUI();

  // ---- marks of what the player has not seen: on the shop's button, and on the way from there
  void ResetNewTip(RewardType type);  // the player sees them now
  void RefreshNewTip();
  bool SetNewTip(RewardType type, SceneObject* mark);

  void StartGuide();

 protected:
  void OnCreate() override;
  void OnEnable() override { RefreshNewTip(); }

 private:
  static TabItemView* ShopTab();  // null if the shop has none

  Routine ProcessGuide();
  Routine BuyDecoration(DecorationData* decoration);
  Routine WearDecoration(DecorationData* decoration);
  Routine OpenMap();
  BadgeShopPage* OpenDecorationPage();
  int OnNextClick(Button& button);  // sets `clicked`
  bool clicked = false;

  Ref<SceneObject> m_rewardUI, m_itemDetailUI;
  bool leadsToGuide = false;  // the button of the reward does
  CloudBool tutorialComplete{"BadgeUIController_tutorialComplete", PersistenceType::Latest};
  bool disableForTutorial = true;
  std::map<RewardType, std::string> m_newDict;  // offers that were seen: "hat_frog,hat_cone,"
  CloudString newTips{"BadgeUIController_newTips", PersistenceType::Latest};  // "Hat,hat_frog,|"
};

}  // namespace game
