/*
 * Builds the rule texts from localised terms and the VIP table, and shows them in one window.
 * ShowRule and ShowVipRuleInfo differ only in title and text; both end in Fill, which sets the
 * words and then starts the scrolling routine. The two text builders are static and need no
 * window.
 */
#include "game/live_events/SpecialBossRuleDescUI.h"

#include "engine/core/Localisation.h"
#include "game/core/Auto.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoLocalization.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossUIController.h"
#include "game/live_events/SpecialBossVipTimesConfig.h"
#include "game/screens/ScrollUpOnEnable.h"

namespace game {

FIELDS(SpecialBossRuleDescUI, titleTxt, ruleText, ScrollUpOn)
HANDLERS(SpecialBossRuleDescUI, OnBackClick)

static std::string GetColorStr(const TextValue& value) {
  return "<color=#D67B25>" + value.text + "</color>";
}

void SpecialBossRuleDescUI::ShowRule() { Fill("bossChallengeRules", GetRuleInfo()); }
void SpecialBossRuleDescUI::ShowVipRuleInfo() {
  Fill("bossVipWelfare_Title", GetVipTimesRuleStr(true));
}
void SpecialBossRuleDescUI::Fill(const char* titleKey, const std::string& words) {
  titleTxt->SetTerm(titleKey);
  ruleText->SetText(words);
  // Started after the text is set, so that the wait covers the layout of the new words.
  StartRoutine(ScrollUp());
}
Routine SpecialBossRuleDescUI::ScrollUp() {
  co_await Auto::WaitUnscaledTime(0.05f);  // the list knows its height by then
  ScrollUpOn->SetEnabled(true);
}

// Writes one paragraph for each VIP row. isAddWrap puts a line break in front, for when this text
// stands alone.
std::string SpecialBossRuleDescUI::GetVipTimesRuleStr(bool isAddWrap) {
  std::string words = isAddWrap ? "\n" : "";
  for (const SpecialBossVipTimesConfig& row :
       SpecialBossManager::Instance()->GetVipTimesConfigs()) {
    const char* term = row.IsUnlimited() ? "bossVipWelfare_2" : "bossVipWelfare_1";
    // An unlimited row still passes something as its second value, so that the ratio stays the
    // third.
    const std::string plays = row.IsUnlimited() ? "0" : GetColorStr(row.ExtraTimes());
    words += FormatTerm(term, {GetColorStr(row.vipLevel), plays, GetColorStr(row.baseRatio)});
    words += "\n\n";
  }
  return words;
}

std::string SpecialBossRuleDescUI::GetRuleInfo() {
  const char* unlocks =
      KaltoLocalization::IsChinaChannel() ? "bossChallengeRules_4CN" : "bossChallengeRules_4";
  // The VIP paragraphs come last and without their own leading break, since a blank line already
  // precedes them.
  return "\n" + Localisation::Term("bossChallengeRules_1") + "\n\n" +
         FormatTerm(unlocks, {GetColorStr(3), GetColorStr(3)}) + "\n\n" +
         Localisation::Term("bossChallengeRules_5") + "\n\n" + GetVipTimesRuleStr(false);
}

void SpecialBossRuleDescUI::OnBackClick() {
  SpecialBossManager::Instance()->uIController().HideDescUI();
}

}  // namespace game
