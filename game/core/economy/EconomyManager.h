#pragma once
#include <cstdint>
#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/economy/EconomyData.h"
#include "game/core/economy/ShownCount.h"
#include "game/core/save/CloudCurrency.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"

namespace engine {
class Button;
}

namespace game {

class AnimalVariantMeta;

struct IncomeSource {
  std::string source;
  int income;
};

// The player's coins, what things cost, and the epic animals that are bought once and for all.
//
//   EconomyManager.cpp    the wallet and the prices
//   EconomyPurchases.cpp  epic animals and lassos
class EconomyManager : public Singleton<EconomyManager> {
  COMPONENT(EconomyManager, Singleton<EconomyManager>)
 public:
  // ---- coins; `save` asks for a save at once
  int64_t CurrentMoney() const { return money.Value(); }
  bool CheckIfCanMakePayment(int cost) const { return CurrentMoney() >= cost; }
  // False, and the shop is offered, when there are not enough coins.
  bool MakePayment(int cost, const std::string& purchaseType, const std::string& purchaseID,
                   bool save);
  void EarnMoney(int income, const std::string& sourceType, const std::string& sourceID, bool save,
                 bool sendAnalytics);
  // For a prize that was given up, or a payment that came to nothing: no income. The caller saves.
  void CorrectMoney(int coins);
  void ClearMoney();
  void UpdateMoneyTexts();
  void UpdateEnclosureNotifications();
  void ShopButtonsInteractible();
  void ShopButtonsUninteractible();  // during a cruise

  // ---- prices in coins
  int GetCrateValue(int index) const;  // by the last area that was unlocked
  int GetNiceScaledZooTourFraction(float unscaledValue) const;
  static int NiceRounding(int i, bool isNeedZero);
  float GetABTestValue() const;  // by how much a test raises the coin packs
  float GetABTestValue_Default() const;
  int GetSmallSpecialTourValue() const;
  int GetMedSpecialTourValue() const;
  int GetLargeSpecialTourValue() const;
  int GetCoinPackValue(const std::string& coinPackName) const;  // 0: no such pack
  int ProcessCostReduction(int cost, Area area) const;          // as that world charges it
  float GetProgressCostMultiplier(Area area) const;
  static int GetRoundingValue(int cost);
  static std::vector<std::string> GetABTestGroupList();  // the groups' names for the analytics

  // ---- epic animals
  bool IsPurchasedCashCow();
  bool IsPurchasedMissionMule();
  bool IsPurchasedReviveBird();
  bool IsPurchasedLuckyLamb();
  bool IsPurchasedRemoveAdCat();
  bool IsPurchasedRemoveAdDog();
  bool IsPurchasedRemoveAdCatAndDog();
  bool IsPurchasedEpicBundle();
  bool IsUnlockAllEpicAnimal(bool ignoreRemoveAdIap);
  bool IsUnlockEpicAnimalById(const std::string& animalId);
  bool IsUnlockEpicAnimal(const std::string& purchaseId);
  // The caller saves the talent. selectAnimal: the zoo shows it.
  void Grant(const std::string& animalId, bool selectAnimal);  // any of them, with its talent
  void PurchaseCashCow(bool selectAnimal);
  void PurchaseMissionMule(bool selectAnimal);
  void PurchaseReviveBird(bool selectAnimal);
  void PurchaseLuckyLamb(bool selectAnimal);
  void PurchaseNoAdCat(bool selectAnimal);
  void PurchaseRemoveAdDog(bool selectAnimal);
  void PurchaseRemoveAdAnimal(const std::string& animalId);
  void PurchaseRemoveAdCatAndDog(bool selectAnimal);
  bool PurchaseAnimal(const std::string& animalId, bool selectAnimal);
  // The player sees it move in, once he is in the zoo.
  Routine ShowNewAnimal(Ref<AnimalVariantMeta> variant, bool selectAnimal);
  void PurchaseEpicBundle(const std::string& sourceType, const std::string& purchaseId);

  // ---- lassos that are sold
  void PurchaseLasso(const std::string& purchaseId);
  bool IsCanPurchaseLasso(const std::string& purchaseId) const;
  bool IsPurchasedLasso(const std::string& purchaseId) const;
  static std::string GetLassoId(const std::string& purchaseId);

  EconomyData economyData;

  // ---- saved
  // Of the coins found in the zoo: 1, or 2 with the cash cow.
  CloudInt& cashCowPurchasedMultiplier() {
    return Saved(_cashCowPurchased, "cashCowPurchasedMultiplier", 1);
  }
  CloudBool& missionMulePurchased() { return Saved(_missionMulePurchased, "missionMulePurchased"); }
  CloudBool& reviveBirdPurchased() { return Saved(_reviveBirdPurchased, "reviveBirdPurchased"); }
  CloudBool& luckyLambPurchased() { return Saved(_luckyLambPurchased, "luckyLambPurchased"); }
  CloudBool& noAdCatPurchased() { return Saved(_noAdCatPurchased, "noAdCatPurchased"); }
  CloudBool& noAdDogPurchased() { return Saved(_noAdDogPurchased, "noAdDogPurchased"); }
  CloudBool& noAdCatAndDogPurchased() {
    return Saved(_noAdCatAndDogPurchased, "noAdCatAndDogPurchased");
  }
  CloudBool& epicBundlePurchased() { return Saved(_epicBundlePurchased, "epicBundlePurchased"); }
  // 0 to 9
  CloudInt& upgradeCostABGroup() { return Saved(_UpgradeCostABGroup, "upgradeCostABGroup"); }

  Ref<SceneObject> zooCoinIcon;  // coins fly to it
  std::vector<Ref<Button>> ButtonsToBlockAfterTour;
  std::vector<int> crateMinValues, crateMaxValues;  // coins of a crate, by area

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  template <class T>
  static PersistentValue<T>& Saved(std::optional<PersistentValue<T>>& value, const char* key,
                                   T start = T()) {
    if (!value) value.emplace(key, start, PersistenceType::Highest);
    return *value;
  }

  CloudBool* EpicFlag(const std::string& animalId);  // null for the cash cow and all others
  bool IsFlagSet(const std::string& animalId);
  void FillABTestModifiers();
  bool AddAnimalToZoo(AnimalVariantMeta* variant, bool selectAnimal);  // false: it is there

  CloudCurrencyInt money{"money"};
  ShownCount shownMoney;                   // eases towards it
  std::deque<IncomeSource> incomeSources;  // the latest, for a look with the debugger
  std::vector<float> ABTestModifiers;      // of costs, by area
  std::optional<CloudInt> _cashCowPurchased, _UpgradeCostABGroup;
  std::optional<CloudBool> _missionMulePurchased, _reviveBirdPurchased, _luckyLambPurchased,
      _noAdCatPurchased, _noAdDogPurchased, _noAdCatAndDogPurchased, _epicBundlePurchased;
};

}  // namespace game
