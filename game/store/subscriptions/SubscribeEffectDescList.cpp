#include "game/store/subscriptions/SubscribeEffectDescList.h"

#include "engine/scene/World.h"
#include "game/store/subscriptions/SubscribeEffectDescItemUI.h"
#include "game/store/subscriptions/SubscribeModel.h"

namespace game {

FIELDS(SubscribeEffectDescList, _effectDescItemUIPrefab)

void SubscribeEffectDescList::UpdateView(const SubscribeModel& model) {
  const auto benefits = model.ShownBenefits();
  while (_effectDescItemList.size() < benefits.size())
    _effectDescItemList.emplace_back(World::Instantiate(_effectDescItemUIPrefab.get(), object()));
  for (size_t i = 0; i < _effectDescItemList.size(); ++i) {
    _effectDescItemList[i]->object()->SetActive(i < benefits.size());
    if (i < benefits.size())
      _effectDescItemList[i]->UpdateView(benefits[i].first, benefits[i].second);
  }
}

}  // namespace game
