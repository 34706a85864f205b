#pragma once
#include <vector>

#include "engine/ui/Text.h"
#include "game/live_events/SpecialBossManager.h"

namespace game {

class GoodsPicture;
class SpecialBossMainNaviUI;
class SpecialBossMainSelectItemUI;

// A page of bosses, and what there is to say of the chosen one.
class SpecialBossMainDescUI : public Component {
  COMPONENT(SpecialBossMainDescUI, Component)
 public:
  void RefreshView();  // the present page anew
  void RefreshBottomBtnView();
  void OnBackClick();
  void OnPlayClick();
  void OnDescClick();
  void OnExchangeClick();

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void RefreshPage(const SpecialBossManager::BossPage& bosses);
  void OnSelect(const SpecialBossDataRef& boss);
  void RefreshBossInfo();
  void RefreshPlayTimes();

  Needed<SceneObject> bossInfoObj, playObj, playDisableObj;
  Needed<Text> bossAnimalNameText, remindTimsText, vipTimesText, lockedText;
  Needed<GoodsPicture> animalPicture;
  Needed<SpecialBossMainNaviUI> specialBossMainNaviUI;
  Needed<Transform> itemsTransform;
  std::vector<Ref<SpecialBossMainSelectItemUI>> selectItems;
  SpecialBossDataRef specialBossData;
};

}  // namespace game
