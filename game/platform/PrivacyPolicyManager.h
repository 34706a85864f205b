#pragma once
#include "game/core/Singleton.h"

namespace game {

// Whether the player has agreed to the privacy policy: the game's own question, which comes after
// that of the publisher's services. It is asked when the policy has changed, and in the Chinese
// editions whenever the start menu says no.
class PrivacyPolicyManager : public KaltoSingleton<PrivacyPolicyManager> {
  COMPONENT(PrivacyPolicyManager, KaltoSingleton<PrivacyPolicyManager>)
 public:
  static void CheckPrivacyPolicy() { Instance()->Check(); }  // asks, if that is due
  static bool IsPrivacyPolicyFinish() { return Instance()->isPrivacyPolicyFinish; }
  static bool HasAgreePrivacyPolicy();
  static void SetHasAgreePrivacyPolicy(bool agreed);
  static bool IsUpdate();  // the policy has changed since
  static void SetIsUpdate(bool isUpdate);
  static bool IsNeedShowPrivacyPolicyDialog();
  static bool IsChineseLanguage();  // of the phone

  static void AgreePrivaccyPolicy();
  void ShowPrivacyPolicyUI();

 protected:
  void OnCreate() override;

 private:
  void Check();
  void ShowPrivacyPolicy();
  bool isPrivacyPolicyFinish = false;
};

}  // namespace game
