#include "game/store/subscriptions/SubsribeRewardItemDescribe.h"

#include "engine/core/Localisation.h"
#include "engine/scene/SceneObject.h"
#include "game/store/subscriptions/SubscribeRewardItemData.h"

namespace game {

FIELDS(SubsribeRewardItemDescribe, icon, title, describe)

void SubsribeRewardItemDescribe::Refresh(const SubscribeRewardItemData& data) {
  constexpr const char* kNoTitle = "#NONE#";
  icon->SetSprite(data.icon.Get());
  const std::string name = engine::Localisation::Term(data.rewardTitle);
  title->SetText(name);
  title->object()->SetActive(name != kNoTitle);
  describe->SetText(engine::Localisation::Term(data.rewardDescribe));
}

}  // namespace game
