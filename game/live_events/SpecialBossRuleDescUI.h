#pragma once
#include <string>

#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ScrollUpOnEnable;

// How the boss challenge goes, and what VIPs have of it.
class SpecialBossRuleDescUI : public Component {
  COMPONENT(SpecialBossRuleDescUI, Component)
 public:
  void ShowRule();
  void ShowVipRuleInfo();
  void OnBackClick();

  static std::string GetRuleInfo();
  static std::string GetVipTimesRuleStr(bool isAddWrap);

 private:
  void Fill(const char* titleKey, const std::string& words);
  Routine ScrollUp();
  Needed<Text> titleTxt, ruleText;
  Needed<ScrollUpOnEnable> ScrollUpOn;
};

}  // namespace game
