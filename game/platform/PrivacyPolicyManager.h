#pragma once

namespace game {

// Has the player agree to the privacy policy.
struct PrivacyPolicyManager {
  static void CheckPrivacyPolicy();     // shows it, if that is due
  static bool IsPrivacyPolicyFinish();  // the game may begin
};

}  // namespace game
