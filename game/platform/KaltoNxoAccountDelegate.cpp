#include "game/platform/KaltoNxoAccountDelegate.h"

#include <nlohmann/json.hpp>

#include "game/platform/KaltoNxoUser.h"
#include "game/platform/SdkAnswer.h"

namespace game {

void KaltoNxoAccountDelegate::Callback(int flag, int resultCode, const Json& obj) {
  const auto event = static_cast<AccountEvent>(resultCode);
  const SdkAnswer answer(obj);
  switch (flag) {
    case KaltoNxoSDK_ResulType_Login:
      if (answer.Has("data")) {
        const KaltoNxoUser user = KaltoNxoUser::getEntityToJson(answer.Object("data"));
        Tell(_loginDelegate, event, &user);
      } else {
        Tell(_loginDelegate, event, nullptr);
      }
      break;
    case KaltoNxoSDK_ResulType_Logout:
      Tell(_logoutDelegate, event);
      break;
    case KaltoNxoSDK_ResulType_ChangeAccount: {
      const KaltoNxoUser user = KaltoNxoUser::getEntityToJson(answer.Object("data"));
      Tell(_switchAccountDelegate, event, &user);
      break;
    }
    case KaltoNxoSDK_ResulType_Regist:
      Tell(_registDelegate, event);
      break;
    default:
      break;
  }
}

}  // namespace game
