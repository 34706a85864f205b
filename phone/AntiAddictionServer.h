#pragma once
#include <string>

namespace phone {

// Tells the game where its player is. Whoever does not sign as agreed gets nothing.
struct AntiAddictionServer {
  // Answers for this address as long as it is nobody's.
  static void StandInFor(const std::string& address, const std::string& signatureWord);
};

}  // namespace phone
