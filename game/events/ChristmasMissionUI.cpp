#include "game/events/ChristmasMissionUI.h"

#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/events/ChristmasMissionItemUI.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_MissionCtr.h"

namespace game {

FIELDS(ChristmasMissionUI, missionItemUIPrefab, content, dayText, leftBtn, rightBtn)
HANDLERS(ChristmasMissionUI, OnLeftClick, OnRightClick)

void ChristmasMissionUI::RefreshView() {
  if (const auto* missions = SpecialEventManager::Instance()->GetMissionCtr())
    ShowDay(missions->GetCurrentLoginDayIndex());
}

void ChristmasMissionUI::OnUpdate() {
  const auto* missions = SpecialEventManager::Instance()->GetMissionCtr();
  if (missions && missions->GetOpenNumber() != shownOf_) RefreshView();
}

void ChristmasMissionUI::ShowDay(int index) {
  const auto* missions = SpecialEventManager::Instance()->GetMissionCtr();
  if (!missions) return;
  currentIndex = index;
  shownOf_ = missions->GetOpenNumber();
  dayText->SetText(FormatTerm("dayCount", {index + 1}));
  leftBtn->SetInteractable(index > 0);
  rightBtn->SetInteractable(index + 1 < shownOf_);
  if (index < 0 || index >= shownOf_) return;
  for (Transform* old : std::vector<Transform*>(content->children())) World::Destroy(old->object());
  const auto day = static_cast<size_t>(index);
  for (const auto& mission : missions->days()[day].missionDatas)
    World::Instantiate(missionItemUIPrefab.get(), content->object())
        ->Get<ChristmasMissionItemUI>()
        ->RefreshView(mission.get(), missions->IsForVideo(day, *mission));
}

}  // namespace game
