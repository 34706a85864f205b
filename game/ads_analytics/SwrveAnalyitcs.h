#pragma once
#include <map>
#include <string>

namespace game {

// Events for campaigns: what players see and do in the store and elsewhere.
struct SwrveAnalyitcs {
  static void Init();
  static void DelayTrigerDeeplink(const std::string& id);  // when the player can see it
  static void CustomEvent(const std::string& eventId,
                          const std::map<std::string, std::string>& payload);
  static void UserUpdate(const std::map<std::string, std::string>& properties);  // of the player
  // With what is known of the player.
  static void CustomEventNew(const std::string& eventId, const std::string& payloadKey,
                             const std::string& payloadValue);
  static void TrigerDeeplink(const std::string& id);  // may start a campaign
  static void DelayExecuteTrigerDeeplink();           // the first that had to wait
};

}  // namespace game
