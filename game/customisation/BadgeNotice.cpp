#include "game/customisation/BadgeNotice.h"

#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveBadgeConstants.h"
#include "game/core/FormatText.h"
#include "game/core/save/PersistentValue.h"
#include "game/customisation/BadgeManager.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(BadgeNotice, amount, tutorialNode, tutorialTitle2, btnTutorialGo, mapUpdateNode, updateText,
       btnBack)
HANDLERS(BadgeNotice, OnTutorialGo, Close)

void BadgeNotice::HideAll() {
  for (const auto& part : {tutorialNode, btnTutorialGo, mapUpdateNode, btnBack})
    part->SetActive(false);
}

void BadgeNotice::InitTutorial() {
  constexpr int kGift = BadgeManager::REWARD_TUTORIAL;
  const auto badges = BadgeManager::Instance();
  HideAll();
  tutorialNode->SetActive(true);
  btnTutorialGo->SetActive(true);
  std::string words = FormatTerm("tutTextBadgeUpdateBonus", {kGift});
  const int forStop = badges->MapUpdateRewardBadge();
  if (forStop > 0) words += "\n" + FormatTerm("tutTextBadgeExpansionReward", {forStop});
  tutorialTitle2->SetText(words);
  amount->SetText("x" + std::to_string(forStop + kGift));

  CloudBool given{"BadgeNotice_tutorialReward", PersistenceType::Latest};
  if (!given) {
    given = true;
    badges->EarnBadge(kGift, SwrveBadgeConstants::PK_CURRENCY_GET_TYPE_OTHER);  // saves
  }
  UIController::Instance()->HideLevelSelect();
}

void BadgeNotice::ShowMapUpdate(int badges, const char* term) {
  HideAll();
  mapUpdateNode->SetActive(true);
  btnBack->SetActive(true);
  amount->SetText("x" + std::to_string(badges));
  updateText->SetText(Localisation::Term(term));
}
void BadgeNotice::InitMapUpdate() {
  ShowMapUpdate(BadgeManager::Instance()->MapUpdateRewardBadge(), "badgeExpansionText");
}
void BadgeNotice::InitMapUpdateAll(int num) { ShowMapUpdate(num, "badgeExpansionHistoryText"); }

void BadgeNotice::OnTutorialGo() {
  Close();
  BadgeManager::Instance()->StartGuide();
  Report("badgeShop", SwrveBadgeConstants::PK_CURRENCY_GUIDE, SwrveBadgeConstants::PV_STEP_1_GO);
}
void BadgeNotice::Close() {
  object()->SetActive(false);
  World::Destroy(object());
}

}  // namespace game
