#pragma once
#include <string>
#include <vector>

#include "engine/ui/Text.h"
#include "game/core/Ease.h"
#include "game/live_events/SpecialBossData.h"

namespace game {

class GoodsPicture;
class SpecialBossMainSelectItemUI;

// The page on which the player chooses the boss that he rides to.
class BossChallengeUI : public Component {
  COMPONENT(BossChallengeUI, Component)
 public:
  void RefreshView(const std::vector<SpecialBossDataRef>& bosses);
  void RefreshInfo();
  void OnPurchaseClick();
  void OnVipInfoClick();

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  void OnSelect(const SpecialBossDataRef& boss);
  void ScrollTo(size_t tile);

  static std::string gSelectId;  // the last one that was chosen; outlives the window
  Needed<Text> titleTxt, catchInfoTxt, lockedTxt;
  Needed<GoodsPicture> animalPicture;
  Needed<SceneObject> purchaseBtn, ownedBtn, lockedBtn;
  Needed<RectTransform> selectContextTrans;  // of the tiles, three in a row
  float rowHeight = 450;
  EaseType easeType = EaseType::QuadOut;  // of the way to the chosen one
  std::vector<Ref<SpecialBossMainSelectItemUI>> selectItems;
  SpecialBossDataRef specialBossData;
};

}  // namespace game
