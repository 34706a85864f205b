/*
 * Declares the game's reports to the publisher's analytics as static methods, so no object has to
 * be created first. They cover custom events, payments and game coins, missions, and tracking with
 * its lasting properties. Related reports are tied together by the ids the caller passes, because
 * the class itself keeps no record of earlier calls.
 */
#pragma once
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// Declared by name only, which is enough for a reference. Whoever builds one to pass to
// onRechargeRequest must include KaltoNxoDMPPay.h.
struct KaltoNxoDMPPay;

// What the publisher learns of how the game is played. `value` is an object of named values, or
// null.
class KaltoNxoAnalytics {
 public:
  // Leaving out the value sends a Java null, not an empty object.
  static void customEvent(const std::string& eventId, const Json& value = nullptr);
  static void customEventAppsflyer(const std::string& eventId, const Json& value = nullptr);
  static void customEventSwrve(const std::string& eventId, const Json& value = nullptr);
  static void UserUpdateSwrve(const Json& attributes);

  // The request carries the payment's details, while the success or failure that follows carries
  // only the order id.
  static void onRechargeRequest(const KaltoNxoDMPPay& payInfo);
  static void onRechargeSuccess(const std::string& orderId);
  static void onRechargeFail(const std::string& orderId);
  static void onPurchanseGamecoin(const std::string& productId, int number, double coin);
  static void onUseItem(const std::string& productId, int number, double coin);
  // The order here is not the order sent: the .cpp puts the trigger before the reason.
  static void onGameReward(double coin, const std::string& reason, int trigger);
  static void validateInAppPurchase_GooglePlay(const std::string& publicKey,
                                               const std::string& signature,
                                               const std::string& purchaseData,
                                               const std::string& price,
                                               const std::string& currency);

  // A mission's start and its end are separate reports, joined by using the same missionId in
  // both.
  static void missionBegin(const std::string& missionId);
  static void missionCompleted(const std::string& missionId);
  static void missionFailed(const std::string& missionId, const std::string& cause);
  static void setPlayerLevel(int level);
  static void onSetGACustomDimension01(const std::string& dimension01);
  static void onSetGACustomDimension02(const std::string& dimension02);
  static void onSetGACustomDimension03(const std::string& dimension03);

  static void onTrack(const std::string& eventName);
  static void onSubmitTrack(const std::string& eventName);
  // Properties that every tracked event carries.
  static void onRegisterSuperProperty(const std::string& propertyName, int propertyValue);
  static void onRegisterSuperProperty(const std::string& propertyName, float propertyValue);
  // An integer of another width, such as int64_t, converts equally well to int, float and double,
  // so the call is ambiguous and won't compile without a cast.
  static void onRegisterSuperProperty(const std::string& propertyName, double propertyValue);
  static void onRegisterSuperProperty(const std::string& propertyName,
                                      const std::string& propertyValue);
  static void onUnregisterSuperProperty(const std::string& propertyName);
  static std::string onGetSuperProperty(const std::string& propertyName);
  static Json onGetSuperProperties();  // null when there are none
  static void onClearSuperProperties();
};

}  // namespace game
