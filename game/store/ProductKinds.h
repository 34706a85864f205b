#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// What a product is, which its id tells: "iap_unlock_area_jurassic" opens an area. Several can be
// true of one id: a delivery takes the first for which it asks.
struct ProductKinds {
  using Id = const std::string&;
  // ---- animals
  static bool IsCashCow(Id id) { return Has(id, "cash_cow"); }
  static bool IsMissionMule(Id id) { return Has(id, "mission_mule"); }
  static bool IsReviveBird(Id id) { return Has(id, "revive_bird"); }
  static bool IsLuckyLamb(Id id) { return Has(id, "lucky_lamb"); }
  static bool IsRemoveAdCat(Id id) { return Has(id, "_cat_"); }
  static bool IsRemoveAdDog(Id id) { return Has(id, "_dog_"); }
  static bool IsRemoveAdCatAndDog(Id id) { return Has(id, "dogcat"); }
  static bool IsCombinationEpic(Id id) { return Has(id, "_combination"); }  // with coins
  static bool IsCashCowCombination(Id id) { return Has(id, "cash_cow_combination"); }
  static bool IsMissionMuleCombination(Id id) { return Has(id, "mission_mule_combination"); }
  static bool IsReviveBirdCombination(Id id) { return Has(id, "revive_bird_combination"); }
  static bool IsEpicBundle(Id id) { return Has(id, "epic_bundle"); }
  static bool IsAnimal(Id id) { return Has(id, "animal"); }  // one of the trader's
  // ---- coins and energy; a tour brings visitors too
  static bool IsSmallTour(Id id) { return Has(id, "few_coins"); }
  static bool IsMediumTour(Id id) { return Has(id, "pile_coins"); }
  static bool IsLargeTour(Id id) { return Has(id, "mountain_coins"); }
  static bool IsRewadeCoinBaseInOpenBusiness(Id id) { return Has(id, "coin_baseIn_openBuiness"); }
  static bool IsEnergy(Id id) { return Has(id, "energy"); }
  // ---- areas
  static bool IsUnlockArea(Id id) { return Has(id, "unlock_area_"); }
  static bool IsUnlockAreaCombination(Id id) { return Has(id, "unlock_area_combination"); }
  // ---- the rest
  static bool IsVip(Id id) { return Has(id, "vip"); }
  static bool IsLasso(Id id) { return Has(id, "lasso"); }
  static bool IsGiftProp(Id id) { return Has(id, "gifts_prop"); }
  static bool IsLimitGifts(Id id) { return Has(id, "limit_gifts"); }
  static bool IsSpecialEventGift(Id id) { return Has(id, "special_gift"); }
  static bool IsSaleNewUser(Id id) { return Has(id, "sale_newuser"); }
  static bool IsSubscribe(Id id) { return Has(id, "subscribe"); }

 protected:
  static bool Has(Id id, const char* text) { return id.find(text) != std::string::npos; }
};

}  // namespace game
