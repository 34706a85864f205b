#include "game/platform/anti_addiction/KaltoNxoAntiDelegate.h"

#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "engine/scene/World.h"
#include "game/platform/SdkAnswer.h"

namespace game {

FIELDS(KaltoNxoAntiDelegate)
HANDLERS(KaltoNxoAntiDelegate, KaltoNxoSDKCallBackResult)

namespace {

constexpr const char* kTag = "[Kalto-AntiAddiction-SDK]";

enum KaltoNxoEventCode {
  RESULT_TYPE_INIT = 8001,
  RESULT_TYPE_TIME_LIMIT = 8002,
  RESULT_TYPE_CERTIFICATION = 8003,
  RESULT_TYPE_VERIFY_PURCHASE = 8004,
  RESULT_TYPE_PLAYER_DISCONNECTED = 8005,
  RESULT_TYPE_BEHAVIOR_RESULT = 8006
};

Ref<KaltoNxoAntiDelegate> onlyOne, purchase;
int purchases = 0;  // asked about so far

}  // namespace

void KaltoNxoAntiDelegate::OnCreate() { World::KeepAcrossScenes(object()); }

KaltoNxoAntiDelegate& KaltoNxoAntiDelegate::Instance() {
  if (!onlyOne) onlyOne = World::Create(kObjectName)->Add<KaltoNxoAntiDelegate>();
  return *onlyOne;
}

KaltoNxoAntiDelegate& KaltoNxoAntiDelegate::ForPurchase(
    KaltoNxoAntiAddiction::VerifyPurchaseDelegate callback) {
  if (purchase) World::Destroy(purchase->object());
  purchase = World::Create(kObjectName + std::string("-purchase") + std::to_string(++purchases))
                 ->Add<KaltoNxoAntiDelegate>();
  purchase->verifyPurchaseDelegate = [callback = std::move(callback)](bool isAllow,
                                                                      const std::string& content) {
    World::Destroy(purchase->object());
    Tell(callback, isAllow, content);
  };
  return *purchase;
}

void KaltoNxoAntiDelegate::KaltoNxoSDKCallBackResult(const std::string& result) {
  Log::Info("{}KaltoNxoSDKCallBackResult-->result:\n{}", kTag, WithoutSecrets(result));
  const Json object = SdkAnswer::Parse(result);
  if (!object.is_object()) return;
  const SdkAnswer answer(object);
  const int type = answer.Int("result_type");
  const std::string content = answer.Text("content");
  const bool state = answer.Bool("state");
  Log::Info("{}flag:{}, resultCode:{}, content:{}", kTag, type, answer.Int("code"), content);
  const auto action = [&] { return static_cast<KaltoNxoEventAction>(answer.Int("event_action")); };
  switch (type) {
    case RESULT_TYPE_INIT:
      return Tell(initDelegate, state, content);
    case RESULT_TYPE_TIME_LIMIT:
      if (answer.Has("event_action"))
        Tell(timeLimitNotifyDelegate, action(), answer.Int("event_code"), answer.Text("title"),
             content);
      return;
    case RESULT_TYPE_CERTIFICATION:
      if (answer.Has("event_action")) Tell(certificationDelegate, action());
      return;
    case RESULT_TYPE_VERIFY_PURCHASE:
      return Tell(verifyPurchaseDelegate, state, content);
    case RESULT_TYPE_PLAYER_DISCONNECTED:
      return Tell(playerDisconnectionDelegate, answer.Text("title"), content);
    case RESULT_TYPE_BEHAVIOR_RESULT:
      return Tell(behaviorResultDelegate, state, content);
    default:
      return;
  }
}

}  // namespace game
