#include "game/screens/HintManager.h"

#include "engine/app/DataCheck.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/core/FeatureDifferencesManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EconomyManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(HintManager, hintArray)

namespace {

bool IsWithin(int level, int least, int most) {
  return (least < 0 || level >= least) && (most < 0 || level <= most);
}

[[maybe_unused]] const bool hintsChecked =
    DataCheck::AskField<Hint>([](const Hint& hint) -> std::string {
      return Localisation::HasTerm("hint" + hint.localisationKey)
                 ? ""
                 : "there is no text \"hint" + hint.localisationKey + "\"";
    });

}  // namespace

std::string HintManager::GetHint(Text*) {
  std::vector<const Hint*> pool;
  for (const Hint& hint : hintArray)
    if (Fits(hint)) pool.push_back(&hint);
  if (pool.empty()) return {};
  previousHint = Random::Pick(pool);
  return Localisation::Term("hint" + previousHint->localisationKey);
}

bool HintManager::Fits(const Hint& hint) const {
  if (FeatureDifferencesManager::Instance()->IsIgnoreHint(hint.localisationKey) ||
      HintCondition_IsPreviousHint(hint))
    return false;
  const bool reached = npsManager::IsActive()
                           ? !hint.npsDeactivated && HintCondition_NPSNodeLevel(hint) &&
                                 HintCondition_NPSActiveArea(hint)
                           : HintCondition_ShipLevel(hint);
  return reached && HintCondition_AnimalSpecific(hint) && HintCondition_NonPayingPlayer(hint);
}

bool HintManager::HintCondition_ShipLevel(const Hint& hint) const {
  return IsWithin(ZooAirshipUpgradeManager::Instance()->GetRegularAirshipLevel(), hint.minShipLevel,
                  hint.maxShipLevel);
}
bool HintManager::HintCondition_NPSNodeLevel(const Hint& hint) const {
  return IsWithin(npsManager::Instance()->UnlockLevel(), hint.npsNodeMin, hint.npsNodeMax);
}
bool HintManager::HintCondition_NPSActiveArea(const Hint& hint) const {
  if (hint.npsArea == -1) return true;
  const npsNode* next = npsManager::Instance()->activeNode;
  return next && static_cast<int>(next->area) == hint.npsArea;
}

bool HintManager::HintCondition_AnimalSpecific(const Hint& hint) const {
  if (hint.animalVariantId.empty()) return true;
  const auto animals = AnimalManager::Instance();
  const auto zoo = ZooManager::Instance();
  const AnimalVariantMeta* variant = animals->GetAnimalVariant(hint.animalVariantId);
  if (!variant) {
    Log::Error("Animal variant {} missing", hint.animalVariantId);
    return true;
  }
  if (zoo->HasAnimal(variant) == hint.mustNotHaveAnimalTamed) return false;
  if (!hint.mustHaveBaseAnimalTamed) return true;
  if (!hint.baseAnimalVariantId.empty())
    return zoo->HasAnimal(animals->GetAnimalVariant(hint.baseAnimalVariantId));
  Log::Error("missing base animal variant ID");
  return true;
}

bool HintManager::HintCondition_NonPayingPlayer(const Hint& hint) const {
  if (!hint.mustNotHaveMadePurchase) return true;
  const auto purse = EconomyManager::Instance();
  return intersisitalPayment != 1 && !purse->IsPurchasedCashCow() &&
         !purse->IsPurchasedMissionMule() && !purse->IsPurchasedReviveBird() &&
         !purse->IsPurchasedLuckyLamb() && !KaltoLocalization::IsChinaChannel();
}

}  // namespace game
