#pragma once
#include <string>

namespace phone {

// Stands in for the server that holds the downloadable worlds. It packs them as they are asked for.
class ContentServer {
 public:
  // Answers for this address as long as it is nobody's: one that ends in ".example".
  static void StandInFor(const std::string& address);
};

}  // namespace phone
