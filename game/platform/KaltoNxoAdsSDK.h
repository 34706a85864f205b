/*
 * Declares the component that receives advertising answers, together with the static receivers it
 * passes them to. Game code fills the receivers, and the callback picks one of them for each
 * answer it can place.
 */
#pragma once
#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/platform/KaltoNxoAdsConstants.h"

namespace game {

// Where the advertising service sends its answers, as JSON texts. Each goes to the receiver set
// for its kind of advertisement.
class KaltoNxoAdsSDK : public Component {
  COMPONENT(KaltoNxoAdsSDK, Component)
 public:
  // Not the codes that EventOf reads: there 0 means closed, 1 finished and 2 clicked.
  static constexpr int RESULT_CODE_FAILED = 0, RESULT_CODE_SUCCESS = 1, RESULT_CODE_CANCEL = 2;
  using EventReceiver = std::function<void(AdEvent adEvent)>;
  using Receiver = std::function<void(AdEvent adEvent, const std::string& error)>;
  using RewardReceiver = std::function<void(const std::string& reward, const std::string& error)>;

  // Static, so they can be set before the component exists. Setting one replaces the receiver
  // before it.
  static inline Receiver _interstitialAdDelegate, _bannerDelegate, _rewardVideoDelegate;
  static inline EventReceiver _splashAdvertDelegate, _nativeAdDelegate;
  static inline RewardReceiver _rewardGameDelegate;

  static const Ref<KaltoNxoAdsSDK>& Instance();
  static constexpr const char* kObjectName = "KaltoNxoAdsSDK";
  // Must stay equal to the name of the method below, which the .cpp lists under HANDLERS.
  static constexpr const char* SdkMethodName = "KaltoNxoSDKCallBackResult";
  void KaltoNxoSDKCallBackResult(const std::string& result);

  bool initialized = false;

 protected:
  void OnCreate() override;

 private:
  static AdEvent EventOf(int code);
};

}  // namespace game
