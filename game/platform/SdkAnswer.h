#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// Reads the JSON texts with which the publisher's services answer. They write numbers and words as
// they like, 1 or "1"; an absent value is 0, false or empty. A value that is null or does not parse
// throws, which ends the handling of that answer with an error in the log.
class SdkAnswer {
 public:
  // Null for an empty or unreadable text; throws when it holds anything but an object.
  static Json Parse(const std::string& text);

  explicit SdkAnswer(const Json& object) : object_(object) {}
  bool Has(const char* key) const;          // and it is not null
  SdkAnswer Object(const char* key) const;  // throws when there is none
  std::string Text(const char* key) const;
  int Int(const char* key) const;
  int RequiredInt(const char* key) const;
  bool Bool(const char* key) const;
  int IntOr(const char* key, int otherwise) const;  // when it does not parse; null still throws

  static std::optional<int> ToInt(const std::string& text);

 private:
  const Json& object_;  // an object, or null: then everything is absent
};

// Calls a receiver, if there is one. It may set another one meanwhile.
template <class Receiver, class... A>
void Tell(Receiver receiver, const A&... values) {
  if (receiver) receiver(values...);
}

}  // namespace game
