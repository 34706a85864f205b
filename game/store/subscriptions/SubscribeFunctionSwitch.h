#pragma once
#include <map>
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// What is open for players: in every language, or in Chinese only.
struct SwitchData {
  SwitchData() = default;
  explicit SwitchData(const Json& data);  // {"open": "on", "region": "global"}
  bool IsEnable() const;

  bool IsOpen = false;
  std::string Region = "china";
};

// Which parts of the subscriptions are switched on online, as the program found it at its start.
class SubscribeFunctionSwitch {
 public:
  SubscribeFunctionSwitch() = default;
  explicit SubscribeFunctionSwitch(const std::string& data);

  static bool IsSupportSubscribe();       // any of it
  static bool IsOpenSubscribeNewUI();     // a screen of their own; else they are in the store
  static bool IsOpenSwitchSubscribeUI();  // one can leaf through them there
  static bool IsEnableDeeplink(const std::string& subscribeId);  // its film

  // Whether amounts of the zoo are written without what multiplies tickets: in the sums of a
  // cruise, and on the cards.
  static bool IsIgnoreRadio() { return !IsOpenSubscribeNewUI(); }
  static bool IsIgoreRadioInUI() { return IsOpenSubscribeNewUI(); }

 private:
  SwitchData subscribeEnableData, subscribeNewUiEnableData, subscribeUISwitchEnableData;
  std::map<std::string, SwitchData> deepLinkDict;  // by subscription
};

}  // namespace game
