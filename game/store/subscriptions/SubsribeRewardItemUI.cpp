#include "game/store/subscriptions/SubsribeRewardItemUI.h"

#include "game/store/subscriptions/SubscribeModel.h"

namespace game {

FIELDS(SubsribeRewardItemUI, icon, addIcon, background)

void SubsribeRewardItemUI::Refresh(const SubscribeRewardItemData& data, const SubscribeModel& model,
                                   bool isHasAddIcon) {
  icon->SetSprite(data.icon.Get());
  background->color = model.itemBackGroundColor;
  addIcon->SetActive(isHasAddIcon);
  Vec3 place = addIcon->transform()->localPosition();
  place.x *= static_cast<float>(model.addIconPositionIdentification);
  addIcon->transform()->SetLocalPosition(place);
}

}  // namespace game
