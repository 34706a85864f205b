#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/offers/EpicAnimalOnlineData.h"

namespace game {

// The offer of the epic cat and dog, which keep full-screen advertisements away.
class EpicAniamlManager : public Singleton<EpicAniamlManager> {
  COMPONENT(EpicAniamlManager, Singleton<EpicAniamlManager>)
 public:
  static constexpr const char *kCat = "cat", *kDog = "dog";
  bool IsEnable() const { return epicAnimalOnlineData.IsEnable(); }
  // Neither of them lives in the zoo. They were bought for good: it holds after the offer, too.
  bool IsPlayInterstitial() const { return !IsHasAnyAnimal(); }
  static bool IsHasAnimal(const std::string& AnimalName);
  static bool IsHasAnyAnimal() { return IsHasAnimal(kCat) || IsHasAnimal(kDog); }
  static bool IsHasAllAnimal() { return IsHasAnimal(kCat) && IsHasAnimal(kDog); }
  bool IsShowHomeUI() const { return false; }
  void RefreshAndSortEpicShopPanel();  // first on the shop's page of epic animals

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  EpicAnimalOnlineData epicAnimalOnlineData;
  // The player's first day with it, since 1970.
  CloudInt startTime{"EpicCatAndDog_StartTime", PersistenceType::HighestAndLatest};
};

}  // namespace game
