#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/core/economy/RewardType.h"

namespace game {

class BadgeShopItem;
class BadgeShopSpecialItem;
enum class BadgeRefresh : int;

// The animals, the hats or the decorations of the badge shop: offers of some days, then the stock,
// and the button that draws others. Without a refresh node the page has no such button.
class BadgeShopPage : public Component {
  COMPONENT(BadgeShopPage, Component)
 public:
  void OnBadgeRefresh();  // other goods, or another way to them
  void OnRefreshButton();
  void OnPageOpen();
  BadgeShopItem* FindItem(const std::string& goodsId) const;  // null if missing
  void HideSpecialItems();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  bool ShowStock();  // false: there is none
  void ShowSpecials();
  void ShowRefreshButton(BadgeRefresh kind);
  Routine CountDown();

  Needed<Transform> m_specialItemContainer, m_itemContainer;
  Needed<BadgeShopItem> m_prefabShopItem;
  Needed<BadgeShopSpecialItem> m_prefabSpecialItem;
  Ref<SceneObject> m_refreshNode, m_refrehButtonNode, m_disableButtonNode;
  Ref<SceneObject> m_freeRefreshNode, m_adRefreshNode, m_payRefreshNode;  // faces of the button
  Ref<SceneObject> m_emptyNode;  // there is nothing to sell
  Ref<Text> m_refrehTimer, m_costTxt;
  RewardType m_panelType = RewardType::None;
  std::vector<Ref<BadgeShopItem>> m_listItem;
  std::vector<Ref<BadgeShopSpecialItem>> m_specialListItem;
};

}  // namespace game
