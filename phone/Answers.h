#pragma once
#include <map>
#include <string>

#include "engine/core/Json.h"
#include "engine/core/Names.h"

namespace phone {

// How the publisher's services answer a call: at once, after some seconds, never, that it failed,
// with a text that breaks off, or twice.
NAMED_ENUM(Reply, Now, Later, Never, Failed, Broken, Twice)

// Answers that the game gets as messages. They are good ones unless a test, or the profile's
// "answers", says otherwise: {"loadToCloud": "Failed"}.
class Answers {
 public:
  static void Set(const std::string& method, Reply reply);
  static Reply Of(const std::string& method);
  // All services that nobody has set answer in some manner from now on, by the seed, and after a
  // while in another. What the phone itself asks the player is still answered, and so is who plays.
  static void Draw(unsigned seed);
  static void DrawAnew(unsigned seed);  // by another seed, if they are drawn
  // Whether the service does what it is asked. One that never answers, or in broken words, does.
  static bool WillSucceed(const std::string& method, bool network = false);
  static void Reset();
  // Names replies in the log that no profile can ask for.
  static void Check(const std::map<std::string, std::string>& answers, const std::string& file);

  // To the handler of a named object, in a later frame; nowhere when the object has no name. An
  // answer that asks the network fails without one.
  static void Send(const std::string& method, const std::string& object, const std::string& handler,
                   engine::Json good, const engine::Json& failed, bool network = false);
  // The same for one answer whose manner is known.
  static void SendAs(Reply reply, const std::string& object, const std::string& handler,
                     const engine::Json& answer);
};

// The envelope of most answers.
engine::Json Envelope(int type, int code, const std::string& error = "");

}  // namespace phone
