#include "game/store/VipManager.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/store/VipUIController.h"

namespace game {

FIELDS(VipManager)

void VipUserData::AddVipExp(const ProductData&) { NotBuilt("VipUserData::AddVipExp"); }
std::string VipExpData::GetCurrentCurrency() const {
  NotBuilt("VipExpData::GetCurrentCurrency");
  return {};
}
void VipExpData::SetCurrentCurrency(const std::string&) {
  NotBuilt("VipExpData::SetCurrentCurrency");
}

bool VipManager::IsVipEnable() const {
  engine::NotBuilt("VipManager::IsVipEnable");
  return {};
}

VipUIController* VipManager::vipUIMgr() { return object()->GetOrAdd<VipUIController>(); }

int VipUserData::GetCurrentVipLevel() const {
  NotBuilt("VipUserData::GetCurrentVipLevel");
  return 0;
}
float VipUserData::GetTotalCost() const {
  NotBuilt("VipUserData::GetTotalCost");
  return 0;
}
bool OnlineVipData::IsBeforeLevel1HomeBtnOpen() const {
  NotBuilt("OnlineVipData::IsBeforeLevel1HomeBtnOpen");
  return false;
}

ZooEnclosureSection* VipManager::vipEnclosure() const {
  engine::NotBuilt("VipManager::vipEnclosure");
  return {};
}

void VipManager::ConstructVipSectionGroup(ZooAirshipRegular*) {
  engine::NotBuilt("VipManager::ConstructVipSectionGroup");
}

}  // namespace game
