#include "game/core/economy/RewardInfo.h"

#include <algorithm>
#include <cstdint>
#include <map>

#include "engine/core/Letters.h"
#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"
#include "game/core/ConfigTable.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/core/economy/RewardManager.h"
#include "game/customisation/BadgeManager.h"
#include "game/customisation/HatManager.h"
#include "game/customisation/LassoManager.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/offers/TraderManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooManager.h"

namespace game {

namespace {

void RemoveAll(std::string& text, const std::string& part) {
  for (size_t at; (at = text.find(part)) != std::string::npos;) text.erase(at, part.size());
}

bool IsNumber(const std::string& text) {
  const size_t digits = text.find_first_not_of("+-");
  return !text.empty() && digits != std::string::npos && digits <= 1 &&
         text.find_first_not_of("0123456789", digits) == std::string::npos;
}

// How much packs hold by now; a goods id that names no pack leaves the count as it is.
int OfPacks(int pack, int count, int divisor) {
  if (pack <= 0) return std::max(count, 0);
  if (divisor == 0) return 0;
  return static_cast<int>(std::clamp<int64_t>(int64_t{pack} * count / divisor, 0, INT32_MAX));
}

}  // namespace

// ---- words of the tables

RewardType RewardInfoUtils::ParseType(const std::string& word) {
  if (word.empty()) return RewardType::None;
  static std::map<std::string, RewardType> gRewardTypeDict = [] {
    std::map<std::string, RewardType> known;
    for (const auto& [name, value] : EntriesOf<RewardType>())
      known[Lowercase(name)] = static_cast<RewardType>(value);
    // Areas win, so "none" means an area.
    for (const auto& [name, value] : EntriesOf<Area>())
      known[Lowercase(name)] = RewardType::UnlockArea;
    return known;
  }();
  const std::string key = Lowercase(word);
  if (const auto found = gRewardTypeDict.find(key); found != gRewardTypeDict.end())
    return found->second;
  static constexpr std::pair<const char*, RewardType> parts[] = {
      {"coin", RewardType::Coin},
      {"energy", RewardType::Energy},
      {"badge", RewardType::Badge},
      {"animal", RewardType::Animal},
      {"hat", RewardType::Hat},
      {"decoration", RewardType::Decoration},
      {"area", RewardType::UnlockArea},
      {"unlock_points", RewardType::UnlockPoint},
      {"lucky_ticket", RewardType::LuckyTicket}};
  RewardType type = RewardType::None;
  for (const auto& [part, kind] : parts)
    if (key.find(part) != std::string::npos) {
      type = kind;
      break;
    }
  return gRewardTypeDict[key] = type;
}

std::string RewardInfoUtils::ParseGoodsId(RewardInfo& info, RewardType type,
                                          const std::string& goodsId) {
  std::string id = goodsId;
  switch (type) {
    case RewardType::Coin:
    case RewardType::UnlockPoint:
    case RewardType::Energy:
    case RewardType::BossPresent:
    case RewardType::LuckyTicket:
    case RewardType::Badge:
      info.InitRewardInfo(goodsId);
      return info.GoodsId;
    case RewardType::Animal:
      for (const char* prefix : {"iap_", "animal_", "kt_"}) RemoveAll(id, prefix);
      return id;
    case RewardType::UnlockArea:
      RemoveAll(id, "area_");
      return id;
    default:
      return id;
  }
}

// ---- made

RewardInfoRef RewardInfo::Create(const std::string& data) {
  if (data.empty()) return nullptr;
  auto reward = std::make_shared<RewardInfo>();
  return reward->Init(data) ? reward : nullptr;
}

RewardInfoRef RewardInfo::Create(RewardType type, const std::string& goodsId, int rewardCount) {
  if (type == RewardType::None) return nullptr;
  auto reward = std::make_shared<RewardInfo>();
  reward->rewardCount = std::max(rewardCount, 1);
  reward->Type = type;
  reward->GoodsId = RewardInfoUtils::ParseGoodsId(*reward, type, goodsId);
  reward->_rewardId = type == RewardType::Animal ? "animal_" + reward->GoodsId : goodsId;
  return reward;
}

RewardInfoRef RewardInfo::Create(const std::string& rewardType, const std::string& goodsId,
                                 int rewardCount) {
  return Create(RewardInfoUtils::ParseType(rewardType), goodsId, rewardCount);
}

bool RewardInfo::Init(const std::string& data) {
  const std::vector<std::string> cells = Split(data, ',');
  if (cells.size() < 4) return false;
  _rewardId = cells[0];
  GoodsId = cells[1];
  Type = RewardInfoUtils::ParseType(cells[2]);
  rewardCount = KaltoNumbersUtils::ToInt(cells[3]);
  return true;
}

void RewardInfo::InitRewardInfo(const std::string& data) {
  if (data.find('x') != std::string::npos) {
    const std::vector<std::string> parts = Split(data, 'x');
    GoodsId = parts[0];
    rewardCount = KaltoNumbersUtils::ToInt(parts[1]);
  } else if (IsNumber(data)) {
    rewardCount = KaltoNumbersUtils::ToInt(data);
  } else {
    GoodsId = data;
    rewardCount = 1;
  }
}

// ---- how much

int RewardInfo::RewardCount() const {
  if (Type == RewardType::Coin) return GetCoinNumber();
  if (Type == RewardType::Energy) return GetEnergyNumber();
  return rewardCount;
}

int RewardInfo::GetCoinNumber() const {
  return OfPacks(EconomyManager::Instance()->GetCoinPackValue(GoodsId), rewardCount, Radio);
}

int RewardInfo::GetEnergyNumber() const {
  return OfPacks(EnergyManager::GetEnergyValue(GoodsId), rewardCount, Radio);
}

int RewardInfo::hatIndex() {
  if (Type != RewardType::Hat) return -1;
  if (_hatIndex < 0) _hatIndex = HatManager::Instance()->GetHatIndexByName(GoodsId);
  return _hatIndex;
}

// ---- given

void RewardInfo::Handle(const std::string& sourceType, bool isTransition) {
  const int count = RewardCount();
  switch (Type) {
    case RewardType::Coin:
      if (count <= 0) return;
      EconomyManager::Instance()->EarnMoney(count, sourceType, "OfferPacksReward", true, true);
      if (sourceType != EXCHANGE) Report("coinsBought", count);
      return;
    case RewardType::Animal:
      if (GoodsId == RANDOM_ANIMAL)
        ZooManager::Instance()->RewardRandomAnimal(rewardCount, isTransition);
      else if (!isTransition)
        TraderManager::Instance()->AddAnimalByAnimalId(GoodsId);
      else
        TraderManager::Instance()->OnPurchaseComplete(TraderManager::ProductOf(GoodsId));
      return;
    case RewardType::UnlockArea:
      if (const auto area = Parse<Area>(GoodsId))
        UnlockAreaManager::Instance()->PurchaseSuccessUnlockArea(*area, isTransition);
      else
        Log::Error("RewardInfo : {} is no area", GoodsId);
      return;
    case RewardType::Hat: {
      const auto hats = HatManager::Instance();
      if (GoodsId == RANDOM_HAT) {
        const int drawn = hats->RewardRandomHat(isTransition);
        if (!isTransition) hats->UnlockSpecificHat(drawn);
      } else if (isTransition) {
        const auto ui = UIController::Instance();
        hats->StartRoutine(hats->ExchangeHatCoroutine(ui->hatRoot, ui->hatRewardRoot, hatIndex()));
      } else {
        hats->UnlockSpecificHat(hatIndex());
      }
      return;
    }
    case RewardType::UnlockPoint:
      UnlockAreaManager::Instance()->AddUnlockPoint(count);
      if (isTransition) UnlockAreaManager::Instance()->OpenMapUI();
      return;
    case RewardType::Energy:
      EnergyManager::Instance()->EarnEnergy(count, false);
      return;
    case RewardType::BossPresent:
      SpecialBossManager::Instance()->AddPresent(count, true);
      if (isTransition) SpecialBossManager::Instance()->OpenExchangeUI();
      return;
    case RewardType::Decoration: {
      const auto decorations = DecorationManager::Instance();
      decorations->UnlockDecoration(GoodsId);
      const DecorationData* decoration = decorations->GetDecoration(GoodsId);
      if (isTransition && decoration && decoration->HasPlace()) {  // else there is nothing to see
        UIController::Instance()->HideShop(eShopClosedReason::DECORATION_REWARD);
        UIController::Instance()->LeaveMap();
      }
      return;
    }
    case RewardType::LuckyTicket:
      LuckyDrawManager::Instance()->SetDrawTicketNumber(count);
      return;
    case RewardType::Badge:
      BadgeManager::Instance()->EarnBadge(count, sourceType);
      if (isTransition) BadgeManager::Instance()->ShowRewardUI(count, sourceType == "MediumEvents");
      return;
    case RewardType::UnlockLasso:
      if (isTransition)
        LassoManager::Instance()->RewardLasso(GoodsId);
      else
        LassoManager::Instance()->UnlockLasso(GoodsId);
      return;
    case RewardType::Relive:
    case RewardType::None:
    case RewardType::SpeicalPresent:
      return;
  }
}

bool RewardInfo::IsOwn() {
  switch (Type) {
    case RewardType::Animal:
      return ZooManager::Instance()->HasAnimalById(GoodsId);
    case RewardType::Hat:
      return GoodsId == RANDOM_HAT ? !HatManager::Instance()->HasRandomHat()
                                   : HatManager::Instance()->IsHatUnlocked(hatIndex());
    case RewardType::UnlockArea: {
      const auto area = Parse<Area>(GoodsId);
      return area && ZooAirshipUpgradeManager::Instance()->IsAreaUnlocked(*area);
    }
    case RewardType::Decoration:
      return DecorationManager::Instance()->IsDecorationUnlock(GoodsId);
    case RewardType::UnlockLasso:
      return LassoManager::Instance()->IsLassoUnlock(GoodsId);
    default:
      return false;
  }
}

// ---- shown

std::string RewardInfo::GetRewardsDesc() {
  switch (Type) {
    case RewardType::Coin:
    case RewardType::Energy:
    case RewardType::BossPresent:
    case RewardType::LuckyTicket:
    case RewardType::Badge:
    case RewardType::Relive:
      return "x" + Localisation::GroupedNumber(RewardCount());
    case RewardType::Animal:
    case RewardType::UnlockLasso:
      return Localisation::Term(GoodsId + "Name");
    case RewardType::UnlockArea: {
      const auto area = Parse<Area>(GoodsId);
      return area ? GetAreaDesc(*area) : "";
    }
    case RewardType::Hat:
      return Localisation::Term(GoodsId);
    case RewardType::UnlockPoint:
      return FormatTerm("Offer_Stops_Text", {rewardCount});
    case RewardType::Decoration: {
      const DecorationData* decoration = DecorationManager::Instance()->GetDecoration(GoodsId);
      return decoration ? Localisation::Term(decoration->GetNameKey()) : "";
    }
    default:
      return "";
  }
}

std::string RewardInfo::GetAreaDesc(Area area) {
  switch (area) {
    case Area::jurassic:
      return Localisation::Term("areaJurassic");
    case Area::olympus:
      return Localisation::Term("areaOlympus");
    case Area::insect:
      return Localisation::Term("areaInsect");
    case Area::greatwall:
      return Localisation::Term("areaGreatWall");
    default:
      return "";
  }
}

bool RewardInfo::IsMaxLevel() const {
  return Type == RewardType::UnlockPoint && !UnlockAreaManager::Instance()->HasStopsFor(1);
}

bool RewardInfo::IsOfUse() const {
  switch (Type) {
    case RewardType::Badge:
      return BadgeManager::Instance()->IsEnable();
    case RewardType::UnlockPoint:
    case RewardType::Energy:
      return !npsManager::IsActive();
    // The publisher may offer what only a newer version of the game has.
    case RewardType::Animal:
      return GoodsId == RANDOM_ANIMAL || AnimalManager::Instance()->GetAnimalVariant(GoodsId);
    case RewardType::Hat:
      return GoodsId == RANDOM_HAT || HatManager::Instance()->GetHatIndexByName(GoodsId) >= 0;
    case RewardType::Decoration:
      return DecorationManager::Instance()->GetDecoration(GoodsId);
    default:
      return true;
  }
}

SpriteRef RewardInfo::GetIcon() { return RewardManager::Instance()->GetRewardIcon(this); }

}  // namespace game
