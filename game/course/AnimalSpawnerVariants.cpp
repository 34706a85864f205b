// Which skin the next animal has. The first of a kind is the common one; all others are rare, and
// what the player has bought, bred or won makes them come more often.
#include <numeric>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/core/economy/EconomyManager.h"
#include "game/course/AnimalSpawner.h"
#include "game/course/LevelSpawner.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/UpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/run/kinds/BossAnimalVariantMeta.h"
#include "game/screens/UIController.h"
#include "game/store/SubscribeManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

AnimalVariantMetaBase* AnimalSpawner::PickVariantFromAnimalMeta(GenusName genusName,
                                                                int skinIndex) {
  if (AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genusName))
    return PickVariantFromAnimalMeta(kind, skinIndex, false);
  Log::Error("Animal Meta is null");
  return nullptr;
}

// Whether the player meets only the common skin: of a kind that is new to him, while he fights a
// boss, and while he waits for his revive.
static bool OnlyCommonSkin(const AnimalMeta& kind) {
  if (AnimalManager::Instance()->IsStandaloneAnimal(&kind)) return false;
  if (ZooManager::Instance()->GetGenusAnimalCount(kind.genusName, false, true) <= 0 ||
      GM::FightsBoss())
    return true;
  const Ref<SceneObject>& reviving = UIController::Instance()->reviveOfferBarRestartObject;
  return reviving && reviving->activeInHierarchy();
}

// How many times as often rare skins come to owners of the lucky lamb.
int AnimalSpawner::LuckyLambMultiplier() {
  int times = EconomyManager::Instance()->IsPurchasedLuckyLamb() ? 2 : 1;
  const auto subscriptions = SubscribeManager::Instance();
  constexpr auto kBenefit = SubscribePlusType::RareAnimalRadio;
  if (subscriptions->IsSupportAddValueByType(kBenefit)) {
    const int more = subscriptions->GetSubscribeAddValueByType(kBenefit) / 100;
    if (subscriptions->IsSubscribeAddType(kBenefit, SubscribeAddType::Replace))
      times = more + 1;
    else if (subscriptions->IsSubscribeAddType(kBenefit, SubscribeAddType::Combine))
      times += more;
  }
  const auto luckyDraw = LuckyDrawManager::Instance();
  if (luckyDraw->IsSetBuffValue(BuffType::RareAnimalProbability))
    times += luckyDraw->GetLuckydrawBuffValue() / 100;
  return static_cast<int>(MiniDailyEventManager::Instance()->GetRateUpPercentage() *
                          static_cast<float>(times));
}

bool AnimalSpawner::IsInReach(AnimalVariantMeta* variant) {
  const auto player = Player::Instance();
  return variant &&
         variant->minDistToSpawn < player->transform()->position().z + player->cannonDist &&
         variant->ShouldBeCounted();
}

AnimalVariantMetaBase* AnimalSpawner::PickVariantFromAnimalMeta(AnimalMeta* animalMeta,
                                                                int specificSkin, bool isBoss) {
  if (isBoss) return animalMeta->GetBossAnimalVariant();
  if (OnlyCommonSkin(*animalMeta)) specificSkin = 0;
  const auto& variants = animalMeta->animalVariantsMeta;
  if (specificSkin >= 0 && specificSkin < static_cast<int>(variants.size()))
    return variants[static_cast<size_t>(specificSkin)].get();
  if (AnimalVariantMetaBase* events = SpecialEventManager::Instance()->AnimalSpawnOverride())
    return events;

  const auto boosts = BoostedRunManager::Instance();
  boostedRunRareAnimalChanceScale = boosts->RareAnimalSpawnChanceBoostedScale();
  globalRareAnimalChanceScale = boosts->GlobalRareAnimalSpawnChanceScale();
  const auto upgrades = UpgradeManager::Instance();
  const auto luck = static_cast<float>(LuckyLambMultiplier());
  const float allBoosts = boostedRunRareAnimalChanceScale + luck - 1;
  const float rare =
      globalRareAnimalChanceScale *
      std::max(1.0f, animalMeta->animalUpgrades.GetUpgrade(UpgradeKeys::rareSkinChance).Value()) *
      upgrades->GetCompanionUpgrade(UpgradeKeys::babyRareSkinChanceMultiplier).Value() *
      upgrades->GetGlobalUpgrade(UpgradeKeys::babyGlobalRareSkinChanceMultiplier).Value() *
      allBoosts;
  weights_.clear();
  for (const auto& variant : variants)
    weights_.push_back(IsInReach(variant.get())
                           ? variant->modifiedSpawnChance() * (weights_.empty() ? 1 : rare)
                           : 0);

  float dice = Random::Range(0.0f, std::accumulate(weights_.begin(), weights_.end(), 0.0f));
  size_t chosen = 0;
  for (size_t i = 0; i < weights_.size(); ++i) {
    if (weights_[i] <= 0) continue;
    chosen = i;
    if (dice < weights_[i]) break;
    dice -= weights_[i];
  }
  if (chosen >= variants.size()) return nullptr;

  if (variants[chosen] && variants[chosen]->id == "alligator5") {
    const int64_t local = Clock::UtcSeconds() + Clock::LocalOffsetMinutes() * 60;
    const int64_t hour = local / 3600 % 24;
    if (hour < 3 || hour >= 10) return variants[0].get();  // it sleeps
  }
  if (chosen > 0 && luck >= 2 && Random::Value() < (luck - 1) / allBoosts)
    spawnedViaLuckyLamb = true;
  if (GM::Instance()->activeWorldState() == ActiveWorldState::Special_Event)
    spawnedViaLuckyLamb = false;
  return variants[chosen].get();
}

// ---- for designers

namespace {

// How many of a kind come in a kilometre of each zone; kinds that stand on the course have figures
// of their own.
std::array<float, 3> PerKilometre(GenusName genus, const WorldDef& world) {
  static const std::map<GenusName, std::array<float, 3>> kPlaced = {
      {GenusName::vulture, {1.6f, 1.2f, 0.5f}},
      {GenusName::alligator, {3, 5, 5}},
      {GenusName::eagle, {2, 5, 1}},
      {GenusName::dropbear, {3, 2, 3}},
      {GenusName::walrus, {1.8f, 0.6f, 0.45f}},
      {GenusName::turtle, {2, 0.7f, 0.45f}},
      {GenusName::spider, {1, 0.8f, 0.6f}},
      {GenusName::panda, {1.2f, 0.9f, 0.3f}},
      {GenusName::kirin, {0, 1.4f, 1.4f}},
  };
  if (const auto placed = kPlaced.find(genus); placed != kPlaced.end()) return placed->second;
  std::array<float, 3> figures{};
  for (size_t i = 0; i < figures.size() && i < world.zoneDefs.size(); ++i) {
    float total = 0, own = 0;
    for (const AnimalSpawn& entry : world.zoneDefs[i]->herdAnimals) {
      const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(entry.genusName);
      if (!kind) continue;
      const auto* first =
          kind->upgradeModifiers.empty() ? nullptr : kind->upgradeModifiers.front().get();
      const float more = first && first->key == UpgradeKeys::spawnChance ? first->value : 0;
      const float weight = entry.spawnChanceMultiplier * (1 + more);
      total += weight;
      if (entry.genusName == genus) own = weight;
    }
    if (total > 0) figures[i] = own / total * 1000 / world.zoneDefs[i]->metersPerAnimal;
  }
  return figures;
}

}  // namespace

void AnimalSpawner::DebugAnimalRarity(int worldInt) {
  // How often each skin of a kind should come, next to the common one.
  constexpr std::array kWanted = {1.0f, 0.24f, 0.12f, 0.08f, 0.06f, 0.04f, 0.03f, 0.02f};
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByIdx(worldInt);
  const Ref<WorldDef>& course = LevelSpawner::Instance()->currentWorld;
  if (!world || !course || world->shipLevelUpgrades.size() < 5) return;
  const std::string line(48, '=');
  for (AnimalMeta* kind : world->shipLevelUpgrades[4].GetIncludedAnimalMeta()) {
    const std::string name = ToString(kind->genusName);
    Log::Info("{}", line);
    Log::Info("{}", name);
    Log::Info("{}", line);
    const auto figures = PerKilometre(kind->genusName, *course);
    const auto variants = kind->GetVariants();
    float all = 0;
    for (AnimalVariantMeta* variant : variants) all += variant->modifiedSpawnChance();
    for (size_t p = 0; p < variants.size(); ++p) {
      const AnimalVariantMeta& variant = *variants[p];
      float sum = 0;
      for (size_t zone = 0; zone < figures.size(); ++zone) {
        const float from = variant.minDistToSpawn - 1000 * static_cast<float>(zone);
        sum += figures[zone] * (variant.spawnChance / all) *
               (1000 - std::clamp(from, 0.0f, 1000.0f)) / 1000;
      }
      if (p == 0) Log::Info("{} TOTAL: {}", std::string(37, '>'), sum);
      Log::Info("{}{}: {}m TOTAL: {}", name, p, variant.minDistToSpawn, sum);
      if (p < kWanted.size())
        Log::Info("{} {} >>>> {}", name, p, kWanted[p] * variant.spawnChance / sum);
    }
  }
}

}  // namespace game
