#include "game/offers/GiftModel.h"

#include <algorithm>

#include "game/customisation/HatDef.h"
#include "game/customisation/HatManager.h"
#include "game/offers/TraderManagerChina.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

void VisitRecord(GiftModel& model, FieldVisitor& visit) {
  visit("giftId", model.giftId);
  visit("type", model.type);
  visit("giftName", model.giftName);
  visit("giftDes", model.giftDes);
  visit("available", model.available);
  visit("isRepeated", model.isRepeated);
  visit("isBigPay", model.isBigPay);
  visit("userLevel", model.userLevel);
  visit("orderOnGiftMenu", model.orderOnGiftMenu);
  visit("indicatorType", model.indicatorType);
  VisitRecord(model.reward, visit);
}

bool GiftModel::IsUnlock() const {
  return ZooAirshipUpgradeManager::Instance()->GetRegularAirshipLevel() + 1 >= userLevel;
}

static std::vector<const HatDef*> HatsOf(HatCategory category) {
  std::vector<const HatDef*> hats;
  const auto manager = HatManager::Instance();
  for (const Ref<HatDef>& hat : manager->hatList)
    if (hat && hat->category == category &&
        manager->GetHatIndexByDef(hat.get()) != manager->noHatIdx)
      hats.push_back(hat.get());
  return hats;
}

bool GiftReward::Owned() const {
  if (animals.empty() && hatCategorys.empty() && areas.empty()) return false;
  const auto hasAnimal = [](const std::string& id) {
    return IsToken(id) ? TraderManagerChina::Instance()->GivesAway(id)
                       : ZooManager::Instance()->HasAnimalById(id);
  };
  const auto hasHats = [](HatCategory category) {
    const auto hats = HatsOf(category);
    return std::all_of(hats.begin(), hats.end(), [](const HatDef* hat) {
      return HatManager::Instance()->IsHatUnlocked(hat);
    });
  };
  const auto hasArea = [](Area area) {
    return WorldManager::Instance()->IsAreaUnlockPrerequisiteComplete(area);
  };
  return std::all_of(animals.begin(), animals.end(), hasAnimal) &&
         std::all_of(hatCategorys.begin(), hatCategorys.end(), hasHats) &&
         std::all_of(areas.begin(), areas.end(), hasArea);
}

std::vector<RewardInfoRef> GiftReward::Contents() const {
  std::vector<RewardInfoRef> contents;
  const auto add = [&](RewardType type, const std::string& goods, int count) {
    if (count > 0) contents.push_back(RewardInfo::Create(type, goods, count));
  };
  add(RewardType::Coin, std::to_string(coins), coins);
  for (const std::string& id : animals) add(RewardType::Animal, id, IsToken(id) ? 0 : 1);
  for (const HatCategory category : hatCategorys)
    for (const HatDef* hat : HatsOf(category)) add(RewardType::Hat, hat->object()->name(), 1);
  for (const Area area : areas) add(RewardType::UnlockArea, std::string(ToString(area)), 1);
  add(RewardType::Relive, "", reviveCount);
  add(RewardType::UnlockPoint, std::to_string(unlockCount), unlockCount);
  return contents;
}

}  // namespace game
