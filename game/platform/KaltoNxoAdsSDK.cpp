/*
 * Takes the advertising service's JSON answers and hands each to the receiver set for its kind of
 * advertisement. KaltoNxoSDKCallBackResult parses the text, lets EventOf turn "code" into the
 * game's own AdEvent, and picks the static receiver by "resulType". The receivers are shared by
 * the whole class, while the instance is the component that OnCreate saw first.
 */
#include "game/platform/KaltoNxoAdsSDK.h"

#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "engine/scene/World.h"
#include "game/platform/SdkAnswer.h"

namespace game {

FIELDS(KaltoNxoAdsSDK)
HANDLERS(KaltoNxoAdsSDK, KaltoNxoSDKCallBackResult)

static Ref<KaltoNxoAdsSDK> adsInstance;

const Ref<KaltoNxoAdsSDK>& KaltoNxoAdsSDK::Instance() { return adsInstance; }

void KaltoNxoAdsSDK::OnCreate() {
  // A component created while the instance is set doesn't replace it.
  if (!adsInstance) adsInstance = this;
  World::KeepAcrossScenes(object());
}

// The service counts in its own way: 3 is a failure, though the game's own list calls it "loaded".
AdEvent KaltoNxoAdsSDK::EventOf(int code) {
  // A plain cast would turn 3 into AdEventLoaded. Codes without a case, such as 3 or -1, end as
  // AdEventShowFail, so an unknown code never counts as a success.
  switch (code) {
    case 0:
      return AdEvent::AdEventClose;
    case 1:
      return AdEvent::AdEventFinish;
    case 2:
      return AdEvent::AdEventClick;
    case 4:
      return AdEvent::AdEventShowSuccess;
    default:
      return AdEvent::AdEventShowFail;
  }
}

void KaltoNxoAdsSDK::KaltoNxoSDKCallBackResult(const std::string& result) {
  Log::Info("[Kalto Ads] The SDK callback result:{}\n", WithoutSecrets(result));
  const Json object = SdkAnswer::Parse(result);
  // Text that yields no object is dropped here, before a field is read.
  if (!object.is_object()) return;
  const SdkAnswer answer(object);
  const int type = answer.Int("resulType");
  const AdEvent event = EventOf(answer.Int("code"));
  const std::string error = answer.Text("error"), reward = answer.Text("reward");
  // Type 1001 with code 4 reaches _bannerDelegate as AdEventShowSuccess. A number that is no kind,
  // such as 1004, matches no case and is dropped.
  switch (static_cast<KaltoAdsType>(type)) {
    case KaltoAdsType::KaltoAdsTypeBanner:
      return Tell(_bannerDelegate, event, error);
    case KaltoAdsType::KaltoAdsTypeInterstitial:
      return Tell(_interstitialAdDelegate, event, error);
    case KaltoAdsType::KaltoAdsTypeVideo:
      return Tell(_rewardVideoDelegate, event, error);
    case KaltoAdsType::KaltoAdsTypeNative:
      return Tell(_nativeAdDelegate, event);
    case KaltoAdsType::KaltoAdsTypeSplash:
      return Tell(_splashAdvertDelegate, event);
    case KaltoAdsType::KaltoAdsTypeRewardGame:
      // This receiver takes the reward text in place of the event, so the code is not passed on.
      return Tell(_rewardGameDelegate, reward, error);
    case KaltoAdsType::KaltoAdsTypeNone:
      return;
  }
}

}  // namespace game
