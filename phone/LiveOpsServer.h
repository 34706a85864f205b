#pragma once
#include <map>
#include <mutex>
#include <string>

#include "engine/core/Json.h"

namespace phone {

// Stands in for the live operations, which tell the game what to sell. A request that is not signed
// as agreed gets nothing. May be asked on any thread.
class LiveOpsServer {
 public:
  // By the question: "getActiveEvent". Of a list the first that has not ended is on. "fromMoney":
  // for players who have spent so much.
  using Events = std::map<std::string, engine::Json>;
  LiveOpsServer(std::string appKey, std::string signatureWord, Events events)
      : appKey_(std::move(appKey)), word_(std::move(signatureWord)), events_(std::move(events)) {}

  std::string Answer(const std::string& request);
  engine::Json Reports() const;  // that it has taken, in their order

  // Answers for this address as long as it is nobody's: one that ends in ".example". The events are
  // those of the profile.
  static void StandInFor(const std::string& address, const std::string& appKey,
                         const std::string& signatureWord);

 private:
  bool IsSigned(const engine::Json& request) const;

  const std::string appKey_, word_;
  const Events events_;
  mutable std::mutex mutex_;
  std::map<std::string, engine::Json> reports_;  // by request id
};

}  // namespace phone
