#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class GoodsPicture;
class VipData;

// Leafs through the VIP levels: how far the player is, what each brings, and taking it.
class VipMainDetailsUI : public Component {
  COMPONENT(VipMainDetailsUI, Component)
 public:
  void OnLeftClick() { Turn(-1); }
  void OnRightClick() { Turn(1); }
  void OnRewardClick();
  void OnDescClick();
  void OpenAnimalPropertyDescribeUI();

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnStart() override;

 private:
  VipData& Level() const;
  void Turn(int step);
  void RefreshView();
  void RefreshProgress();  // and the buttons
  void RefreshRewards();

  Needed<Slider> vipProgressSlider;
  Needed<Text> vipProgressDescText, progressText, vipTitleText, vipRewardDescText,
      vipRewardDescCoinText, canotRewardTipsText, animalNameText;
  Needed<Image> vipIcon;
  Needed<GoodsPicture> animalPicture, coinPicture, hatPicture;  // what it brings
  // One of four.
  Needed<SceneObject> rewardBtn, canotRewardBtn, makeupRewardBtn, rewardedBtn;
  Needed<SceneObject> leftNavigationBtn, rightNavigationBtn;
  Needed<SceneObject> descButton;  // shows what the level brings before it is reached
  int currentDataIndex = 0;
};

}  // namespace game
