#include "game/customisation/HatDef.h"

#include <algorithm>
#include <compare>
#include <tuple>

#include "engine/core/Localisation.h"
#include "game/customisation/HatManager.h"

namespace game {

FIELDS(HatDef, category, rarity, chestObject, hipObject, leftHandObject, rightHandObject,
       leftFootObject, rightFootObject, stayOnHead, overridesPonytail, capeActivated,
       skirtActivated, useCustomClothes, customClothes, isCrossPromoIOS, isCrossPromoGP, linkIOS,
       linkGP)

std::string HatDef::hatName() const { return Localisation::Term(object()->name()); }

int HatDef::CompareTo(const HatDef* other) const {
  const auto hats = HatManager::Instance();
  const auto place = [&](const HatDef* hat) {
    const auto& order = hats->categoryOrder;
    const auto at = std::find(order.begin(), order.end(), hat->category);
    return std::tuple(hat->category != HatCategory::randomHatButton, !hats->IsHatUnlocked(hat),
                      at == order.end() ? 0 : at - order.begin(), hat->category, hat->rarity,
                      hats->GetHatIndexByDef(hat));
  };
  const auto order = place(this) <=> place(other);
  return order < 0 ? -1 : order > 0 ? 1 : 0;
}

}  // namespace game
