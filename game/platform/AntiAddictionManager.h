#pragma once
#include <deque>
#include <functional>
#include <string>

#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/platform/anti_addiction/AntiAddictionDataBase.h"

namespace game {

class AntiAddictionUI;
struct KaltoNxoUser;

// Offline: the player came in without a login.
NAMED_ENUM(InGameState, Online, Offline)

// Keeps minors to the hours and the money that the Chinese editions allow them, as the publisher's
// service says. Elsewhere everything is allowed. A player who hasn't said who it is, is a guest,
// who plays for a while and buys nothing.
// What is not answered is not allowed.
class AntiAddictionManager : public KaltoSingleton<AntiAddictionManager> {
  COMPONENT(AntiAddictionManager, KaltoSingleton<AntiAddictionManager>)
 public:
  static void Init();               // begins with the program
  static bool IsChineseMainland();  // the edition that all this is for

  // ---- who plays
  bool IsIndentifyUserFinish() const { return isIdentified_; }
  bool IsGuestDuration() const { return isGuest_; }
  // Asks who plays. Then the action runs; without one the player enters the game, if the start menu
  // waits for that.
  void IndentifyUser(std::function<void()> action);
  // A login was answered.
  void IndentifyUser(AccountEvent resultCode, const KaltoNxoUser* user, bool isOfflineLogin);
  void SetInGameState(InGameState state) { inGameState_ = state; }
  bool IsOfflineInGame() const { return inGameState_ == InGameState::Offline; }
  // Between the two the player's time runs. The action runs once it is so.
  void Online(std::function<void()> onConnect);
  void Offline(std::function<void()> onDisconnect);

  // ---- payments, in yuan
  void VerifyPaymentAmount(
      double price, const std::string& currency,
      const std::function<void(bool isAllow, const std::string& content)>& callback);
  void VerifyPaymentAmountFailed(const std::string& content);  // tells the player
  void ReportProductReceipt(const std::string& productId, ProductTypeEnum productType, double price,
                            const std::string& currency, const std::string& orderId);

  // ---- notices, in the order in which they came. During a run they wait, unless forced; only what
  // is said about a payment comes up at once.
  void PopupAntiAddictionUI(bool isForce);
  bool ClearAntiPopUI();  // closes the one that is shown
  void QuitGame();        // asks first
  void QuitGameCallback(const std::string& msg);

 private:
  // Why a guest was sent to say who it is.
  enum class AnalyticGuestType { None, BanPay, TimeOut };

  Routine InitOnceOnline();
  void InitIPAddress();
  void InitAntiAddiction();
  void VerifyCertificationDelegate(KaltoNxoEventAction eventAction);
  void ExecuteIndentifyCall();
  void PlayerDisconnectionDelegate();
  void ShowFailure();
  void AntiAddictionCallBack(const AntiAddictionDataBase& record);
  bool IsGuest();  // true: the first notice is a guest's, who is asked what to do
  Routine EndGame();

  bool isAsked_ = false;  // the region check is under way
  bool isInit_ = false, isOnline_ = false, isIdentified_ = false, isGuest_ = false;
  bool isGuestAsked_ = false;  // by a dialog that stays until the guest is none any more
  AnalyticGuestType analyticGuestType_ = AnalyticGuestType::None;
  InGameState inGameState_ = InGameState::Online;
  std::string playerId_;
  std::function<void()> indentifyUserDelegate_;
  std::deque<AntiAddictionDataBase> notices_;  // the first one stays until the player has closed it
  Ref<AntiAddictionUI> antiAddictionUI_;
};

}  // namespace game
