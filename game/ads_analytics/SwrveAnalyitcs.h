#pragma once
#include <deque>
#include <map>
#include <set>
#include <string>

#include "game/ads_analytics/SwrveCustomUserProperty.h"
#include "game/core/Singleton.h"

namespace game {

struct KaltoNxoIAPReceipt;
struct KaltoNxoProductData;

// Events for campaigns: what players see and do in the store and elsewhere. Features call the
// static operations at any time.
class SwrveAnalyitcs : public KaltoSingleton<SwrveAnalyitcs> {
  COMPONENT(SwrveAnalyitcs, KaltoSingleton<SwrveAnalyitcs>)
 public:
  using Payload = std::map<std::string, std::string>;

  static void Init();  // starts the service, once
  static bool IsInit();

  static void CustomEvent(const std::string& eventId, const Payload& payload = {});
  // With what is known of the player.
  static void CustomEventNew(const std::string& eventId, Payload payload = {});
  static void CustomEventNew(const std::string& eventId, const std::string& payloadKey,
                             const std::string& payloadValue);
  static void UserUpdate(const Payload& properties);  // of the player
  // Something was paid for. Outside China only the shop's signature proves it.
  static void Iap(const KaltoNxoProductData& product, const KaltoNxoIAPReceipt& receipt);
  static SwrveCustomUserProperty& swrveCustomUserProperty();

  // ---- moments at which a campaign may begin
  static void TrigerDeeplink(const std::string& id);
  static void DelayTrigerDeeplink(const std::string& id);  // when the player can see it
  static void DelayExecuteTrigerDeeplink();  // the first that had to wait; the others are dropped

  static std::string GetDeviceModel();

 protected:
  void OnCreate() override;

 private:
  static void AddUserInfo(Payload& payload);
  const Payload& DeviceInfo();

  bool isInit = false;
  std::set<std::string> counted;  // accounts in whose saves this start counts
  SwrveCustomUserProperty properties;
  std::deque<std::string> trigerQueue;
  Payload deviceInfo;  // that part of the user's information which does not change
};

}  // namespace game
