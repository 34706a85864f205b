#include "game/missions/UIMissionViewGenericPage.h"

#include "engine/core/Log.h"
#include "game/missions/MissionProgress.h"
#include "game/missions/UIMissionView.h"

namespace game {

FIELDS(UIMissionViewGenericPage, textNewTag, textMissionDesc, imageDifficulty, missionStar,
       doneMark, selectButton, moveToButton, moveToButtonIcon)
HANDLERS(UIMissionViewGenericPage, UICallback_Select, UICallback_SelectNPS, UICallback_MoveTo)

void UIMissionViewGenericPage::SetMission(const MissionProgress* progress) {
  if (!progress) return Log::Error("Mission progress null");
  if (progress->IsBossMission()) return Log::Error("Incorrect Mission Page for mission type");
  if (!progress->missionInstance) return Log::Error("Mission instance null");
  const Mission& mission = *progress->missionInstance;
  MissionArea = mission.areaReq;
  if (textNewTag) textNewTag->object()->SetActive(false);
  textMissionDesc->SetText(mission.localizedDescToGo());
  if (imageDifficulty) imageDifficulty->SetSprite(mission.difficultyIcon());
  if (missionStar) missionStar->Setup(mission.difficulty, mission.areaReq);
  if (doneMark) doneMark->SetActive(mission.status == MissionStatus::complete);
}

void UIMissionViewGenericPage::SetSelectState(bool shown) {
  if (selectButton) selectButton->SetActive(shown);
  if (moveToButton) moveToButton->SetActive(leadsAway_ && !shown);
  MakeRoom(shown || leadsAway_);
}
void UIMissionViewGenericPage::SetMoveToButtonState(bool shown) {
  leadsAway_ = shown;
  if (moveToButton) moveToButton->SetActive(shown);
  MakeRoom(shown);
}
void UIMissionViewGenericPage::MakeRoom(bool hasButton) {
  RectTransform* text = textMissionDesc->transform()->AsRect();
  if (textEnd_ == 0) textEnd_ = text->offsetMax().x;
  constexpr float kButton = 104;
  text->SetOffsets(text->offsetMin(),
                   {hasButton ? textEnd_ - kButton : textEnd_, text->offsetMax().y});
}

void UIMissionViewGenericPage::UICallback_Select() {
  if (selectCall)
    selectCall(slotIdx);
  else
    missionView->SelectPage(this);
}
void UIMissionViewGenericPage::UICallback_SelectNPS() { missionView->SelectNPSPage(this); }

void UIMissionViewGenericPage::UICallback_MoveTo() {
  if (missionStar) StartRoutine(missionStar->PressInOut());
  missionView->ShowWorldOf(this);
}

}  // namespace game
