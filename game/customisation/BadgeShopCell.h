#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class GoodsPicture;
class RewardInfo;

// Something in the badge shop: what it is, where it fits, and its price, unless the player has it
// or cannot have it yet.
class BadgeShopCell : public Component {
  COMPONENT(BadgeShopCell, Component)
 public:
  virtual void OnBadgePayButton() {}
  void OnLockedButton();                                   // says what unlocks it
  void OnShowItemDetailUIClick();                          // a closer look
  const std::string& goodsId() const { return goodsId_; }  // empty: nothing is shown

 protected:
  void ShowGoods(RewardInfo& reward, int badges);
  void ShowFace(RewardInfo& reward);

  Needed<GoodsPicture> m_icon;
  Needed<Text> m_txtName, m_txtCost;
  Ref<Text> m_txUse;  // where a home's decoration fits; stands for its name
  Needed<SceneObject> m_payNode, m_ownNode, m_lockedNode;
  Ref<SceneObject> m_descButton;
  std::string goodsId_;
};

}  // namespace game
