#pragma once
#include <functional>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/customisation/HatCategory.h"

namespace game {

class PaymentBase;
struct KaltoNxoProductData;

// Which features the running edition has.
class FeatureDifferencesManager : public Singleton<FeatureDifferencesManager> {
  COMPONENT(FeatureDifferencesManager, Singleton<FeatureDifferencesManager>)
 public:
  // What is made before this manager asks KaltoLocalization.
  bool IsChina = false;
  int freeCheckMissionLevel = 0;  // of the regular airship; missions are checked freely below it

  bool IsIgnoreHat(HatCategory category) const;
  bool IsIgnoreHint(const std::string& localisationKey) const;
  bool IsIgnoreMissions(int missionId) const;
  bool IsFreeMissionCheck() const;
  bool IsLocalNotifications() const { return !IsChina; }
  bool IsRate() const { return !IsChina; }
  bool IsSupportSubscribe() const { return !IsChina; }
  bool IsRecorderVideo() const;
  static bool IsInTopRight();

  // The first whose object names this edition, "China" or "Global"; null without one.
  PaymentBase* GetPayment(const std::vector<Ref<PaymentBase>>& paymentList) const;
  std::string MatchPriceDisplay(const KaltoNxoProductData& product) const;

  // The global edition listens for deep links when it begins to show the game, the Chinese ones
  // when they come to the airship.
  void StartDeepLinkNotification(std::function<void()> call, bool isInitToShow, bool isInitToShip,
                                 bool tutorialComplete) const;

 protected:
  void OnCreate() override;

 private:
  std::vector<HatCategory> categoryIgnore;  // hidden in the Chinese editions
  std::vector<std::string> hintIgnore;      // the same, by their texts' keys
  std::vector<int> missionsIgnore;          // ids, dropped in the global edition
};

}  // namespace game
