#include "game/store/VipData.h"

#include <algorithm>
#include <cmath>

#include "game/core/KaltoLocalization.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/customisation/HatManager.h"
#include "game/store/VipManager.h"

namespace game {
namespace {

double Cents(double amount) { return std::nearbyint(amount * 100) / 100; }
std::string InMoney(double amount) { return VipManager::Instance()->vipExpData.InMoney(amount); }
// Many prices add up to a little less than their sum.
double Experience() { return Cents(VipManager::Instance()->vipUserData.GetCurrentVipExp()); }

}  // namespace

VipData::VipData(const VipRow& row) : row_(row) {
  const auto add = [&](RewardType type, const std::string& goods, int count) {
    vipRewardDatas.push_back(std::make_shared<VipRewardData>(type, goods, count, row.vipId));
  };
  if (const size_t x = row.coin.find('x'); x != std::string::npos && x > 0)
    add(RewardType::Coin, row.coin.substr(0, x), KaltoNumbersUtils::ToInt(row.coin.substr(x + 1)));
  for (const std::string& animal : row.animals) add(RewardType::Animal, animal, 1);
  for (const std::string& hat : row.hats) add(RewardType::Hat, hat, 1);
  if (KaltoLocalization::IsChinaChannel()) unlockExp = row.arrivePriceCN;
}

void VipData::UpdateVipExp(VipExpData& money) {
  if (!KaltoLocalization::IsChinaChannel()) unlockExp = money.GetVipExp(row_.arrivePriceGP);
}

// ---- how far the player is

// A level that was reached once stays so, also where other money needs more of it.
bool VipData::IsUnlockVip() const {
  return unlockExp <= Experience() ||
         vipLevel() <= VipManager::Instance()->vipUserData.GetCurrentVipLevel();
}
double VipData::GetProgress() const {
  return IsUnlockVip() ? 1 : std::max(Experience() / unlockExp, 0.0);
}
std::string VipData::GetProgressStr() const {
  const double whole = Cents(unlockExp);
  return InMoney(IsUnlockVip() ? whole : std::min(Cents(Experience()), whole)) + "/" +
         InMoney(whole);
}
std::string VipData::GetNeedToUnlockStr() const {
  return InMoney(Cents(std::abs(Experience() - unlockExp)));
}

// ---- what it brings

int VipData::GetCointValue() const {
  for (const auto& reward : vipRewardDatas)
    if (reward->Type == RewardType::Coin) return reward->GetCoinValue();
  return 0;
}
std::vector<std::string> VipData::GetAnimalIdList() const { return row_.animals; }
bool VipData::HasRewardType(RewardType type) const {
  return std::any_of(vipRewardDatas.begin(), vipRewardDatas.end(),
                     [=](const auto& reward) { return reward->Type == type; });
}
bool VipData::IsHatRewarded() const {
  return std::all_of(vipRewardDatas.begin(), vipRewardDatas.end(), [](const auto& reward) {
    return reward->Type != RewardType::Hat ||
           HatManager::Instance()->IsHatUnlocked(reward->hatIndex());
  });
}
std::vector<int> VipData::LockedHats() const {
  std::vector<int> hats;
  for (const auto& reward : vipRewardDatas)
    if (reward->Type == RewardType::Hat && reward->hatIndex() >= 0 &&
        !HatManager::Instance()->IsHatUnlocked(reward->hatIndex()))
      hats.push_back(reward->hatIndex());
  return hats;
}
void VipData::DoReward() {
  for (const auto& reward : vipRewardDatas) reward->DoReward();
}
void VipData::SetCoinNumberWhenUnlockedValue() {
  for (const auto& reward : vipRewardDatas) reward->SetCoinNumberWhenUnlocked();
}

}  // namespace game
