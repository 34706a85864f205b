#pragma once
#include "game/customisation/BadgeShopCell.h"

namespace game {

struct BadgeExchangeItemData;

// A place of the badge shop's stock. It may be empty.
class BadgeShopItem : public BadgeShopCell {
  COMPONENT(BadgeShopItem, BadgeShopCell)
 public:
  void Init(const BadgeExchangeItemData* row);  // null: nothing
  void OnBadgePayButton() override;

 private:
  Needed<SceneObject> m_contentNode, m_emptyNode;
  const BadgeExchangeItemData* m_data = nullptr;  // lives as long as the BadgeManager
};

}  // namespace game
