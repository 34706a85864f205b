#pragma once
#include <string>

namespace phone {

// Tells the game where its player is. A request that is not signed as agreed gets nothing.
struct AntiAddictionServer {
  // Answers for this address as long as it is nobody's.
  static void StandInFor(const std::string& address, const std::string& signatureWord);
};

}  // namespace phone
