#include "game/live_events/SpecialBossData.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Localisation.h"
#include "engine/scene/Templates.h"
#include "game/core/FormatText.h"
#include "game/core/Table.h"
#include "game/live_events/SpecialBossConstants.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalTables.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

namespace {

constexpr const char* kBossConfig = "Kalto/Config/SpecialBossConfig";

void CheckBoss(const SpecialBossData& row, const ReadContext& line) {
  for (const std::string& id : {row.animalId, row.bossAnimalId})
    if (AnimalTables::KindOf(id).empty()) line.Error("there is no animal \"" + id + "\"");
  if (row.defaultPlayTimes <= 0 || row.rewardGoodsCount <= 0)
    line.Error("cannot be played without VIP, or brings no presents");
  const SceneObject* manager = Templates::Load("Kalto/Prefabs/Manager/SpecialBossManager");
  if (!manager->Get<SpecialBossManager>()->GetBossMission(row))
    line.Error(fmt::format("specialMissionId: there is no mission {}", row.specialMissionId));
}
[[maybe_unused]] const bool bossesChecked = CheckTable<SpecialBossData>(kBossConfig, CheckBoss);

}  // namespace

std::vector<SpecialBossDataRef> SpecialBossData::LoadSpecialBossData() {
  std::vector<SpecialBossDataRef> all;
  for (SpecialBossData& row : ReadTable<SpecialBossData>(kBossConfig)) {
    auto boss = std::make_shared<SpecialBossData>(std::move(row));
    for (const std::string* cell :
         {&boss->ratio1, &boss->ratio2, &boss->ratio3, &boss->ratio4, &boss->ratio5})
      boss->rewardRatioData.AddRandomData(*cell);
    const std::string key = "SpecialBossLocalItemData_" + boss->id;
    boss->cloudCurrentPlayTimes =
        CloudInt(key, PersistenceType::HighestAndLatest, Merged::ByLocalDay);
    boss->cloudCurrentAdPlayNum = CloudInt(key + "_cloudCurrentAdPlayNum",
                                           PersistenceType::HighestAndLatest, Merged::ByLocalDay);
    all.push_back(std::move(boss));
  }
  std::stable_sort(all.begin(), all.end(), [](const auto& a, const auto& b) {
    return a->enable != b->enable ? a->enable : a->orderIndex < b->orderIndex;
  });
  return all;
}

AnimalVariantMeta* SpecialBossData::animalVariant() const {
  const auto animals = AnimalManager::Instance();
  return animals ? animals->GetAnimalVariant(animalId) : nullptr;
}
const AnimalMeta* SpecialBossData::Kind() const {
  const AnimalVariantMeta* variant = animalVariant();
  return variant ? variant->baseAnimalMeta().get() : nullptr;
}
const BossMission* SpecialBossData::specialMission() const {
  return SpecialBossManager::Instance()->GetBossMission(*this);
}

int SpecialBossData::DrawRewardGoodsCount() {
  constexpr float kRoundingError = 0.001f;  // 15 x 1.2 are 18 presents, not 19
  const float usual =
      SpecialBossManager::Instance()->GetVipRewardRatio() * static_cast<float>(rewardGoodsCount);
  return static_cast<int>(std::ceil(rewardRatioData.GetRewardRatio() * usual - kRoundingError));
}

// ---- plays of the day

int SpecialBossData::MaxPlayTimes() const {
  const int extra = SpecialBossManager::Instance()->GetVipExtraTimes();
  return extra == SpecialBossConstants::UNLIMITED ? extra : extra + defaultPlayTimes;
}
bool SpecialBossData::HasEnoughChallengeCount() const {
  const int most = MaxPlayTimes();
  return most == SpecialBossConstants::UNLIMITED || CurrentPlayTimes() < most;
}
void SpecialBossData::UsePlayTimes() {
  if (HasEnoughChallengeCount()) ++cloudCurrentPlayTimes;
}

bool SpecialBossData::IsCanChallengeByAd() const {
  return CurrentAdPlayNum() < adCount &&
         SpecialBossManager::Instance()->onlineData().IsEnableAdPlay();
}
void SpecialBossData::UseAdPlayNum() {
  if (IsCanChallengeByAd()) ++cloudCurrentAdPlayNum;
}
void SpecialBossData::GiveBackPlay() {
  --cloudCurrentPlayTimes;  // also below 0, when midnight came during the video
  UseAdPlayNum();
}
void SpecialBossData::ResetLocalData() {
  cloudCurrentPlayTimes = 0;
  cloudCurrentAdPlayNum = 0;
}

// ---- its animal

bool SpecialBossData::IsOwnAnimal() const {
  return ZooManager::Instance()->HasAnimal(animalVariant());
}
bool SpecialBossData::IsZooSlotVerified() const {
  AnimalVariantMeta* variant = animalVariant();
  const Ref<AnimalMeta> kind = variant ? variant->baseAnimalMeta() : Ref<AnimalMeta>();
  return kind && kind->HasZooSlotVerified(true);
}
std::string SpecialBossData::GetLockedInfo() const {
  const AnimalMeta* kind = Kind();
  return kind ? FormatTerm("bossChallenge_Challenge",
                           {Localisation::Term(kind->LocalizationTermSingular())})
              : "";
}

}  // namespace game
