#pragma once
#include <functional>
#include <string>

#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoProductData.h"
#include "game/platform/KaltoNxoConstants.h"

namespace game {

struct KaltoNxoUser;

// Offline: the player came in without a login.
NAMED_ENUM(InGameState, Online, Offline)

// What minors may play in the Chinese edition.
class AntiAddictionManager : public Singleton<AntiAddictionManager> {
  COMPONENT(AntiAddictionManager, Singleton<AntiAddictionManager>)
 public:
  static void Init();
  // ---- payments: minors may spend so much a month
  void VerifyPaymentAmount(
      double price, const std::string& currency,
      const std::function<void(bool isAllow, const std::string& content)>& callback);
  void VerifyPaymentAmountFailed(const std::string& content);  // tells the player
  void ReportProductReceipt(const std::string& productId, ProductTypeEnum productType, double price,
                            const std::string& currency, const std::string& orderId);

  bool IsGuestDuration() const;  // a guest plays for a while before saying who it is
  bool IsChineseMainland();
  bool IsIndentifyUserFinish();
  void IndentifyUser(
      std::function<void()> callback);  // asks who plays; calls back once that is known
  // A login was answered.
  void IndentifyUser(AccountEvent resultCode, const KaltoNxoUser* user, bool isOfflineLogin);
  void SetInGameState(InGameState state);
  void Offline(std::function<void()> onDisconnect);
  void PopupAntiAddictionUI(bool isForce);  // a notice, if one is due
};

}  // namespace game
