#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class GoodsPicture;
class HatModelRefresh;
class VipData;

// What a VIP level has just brought: its animals pass by, one in the middle, with their hats.
class VipRewardUI : public Component {
  COMPONENT(VipRewardUI, Component)
 public:
  void RefreshUI(VipData& level);
  void OnLeftClick() { Select(-1); }
  void OnRightClick() { Select(1); }
  void OnBackClick();
  void OnDescViewClick();  // to the animal in the zoo

 private:
  void Select(int step);
  void RefreshSelectUI();
  Routine RefreshSelectRewardModel();
  size_t Count() const { return _rewardAnimalIdList.size(); }

  Needed<Text> vipText, goodsText, hatText, coinText;
  Needed<SceneObject> coinPanel, hatPanel, NavigationBtns;
  Needed<GoodsPicture> coinModelRefresh;
  Needed<HatModelRefresh> hatModelRefresh;
  std::vector<Ref<GoodsPicture>> animalModelRefreshes;  // middle, left, right
  std::vector<Vec3> _modelPosList;                      // where they stand
  std::vector<std::string> _rewardAnimalIdList;
  VipData* _vipData = nullptr;  // of the manager's, which outlives this
  size_t curSelectIndex = 0;
  bool _isInChange = false;
};

}  // namespace game
