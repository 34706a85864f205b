#include "game/progression/npsUIPlayScreenScroll.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/ui/ScrollRect.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/progression/npsManager.h"
#include "game/progression/npsUIAreaSelection.h"
#include "game/progression/npsUIAreaSelectionEntry.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"

namespace game {

FIELDS(npsUIPlayScreenScroll, inertiaCutoff, lerpSpeed, UIAreaSelection)
HANDLERS(npsUIPlayScreenScroll, UIResponse_SelectWorld)

ScrollRect& npsUIPlayScreenScroll::scrollRect() {
  if (!scrollRect_) scrollRect_ = Get<ScrollRect>();
  return *scrollRect_;
}

// ---- pages and places

int npsUIPlayScreenScroll::PageAt(float place) const {
  return std::clamp(RoundToInt(place), 0, pageCount);
}
float npsUIPlayScreenScroll::PositionOf(int page) const {
  return pageCount < 1 ? 0 : static_cast<float>(page) / static_cast<float>(pageCount);
}
int npsUIPlayScreenScroll::PageOf(const WorldMeta* world) const {
  const auto& worlds = UIAreaSelection->Worlds();
  for (size_t i = 0; i < worlds.size(); ++i)
    if (worlds[i].get() == world) return static_cast<int>(i);
  return -1;
}

void npsUIPlayScreenScroll::OnStart() {
  pageCount = scrollRect().content->childCount() - 1;
  const int page = PageOf(WorldManager::Instance()->GetSelectedWorld());
  if (page < 0) return;
  scrollRect().SetHorizontalPosition(PositionOf(page));
  activeWorldNumber = page;
}

// ---- each frame

void npsUIPlayScreenScroll::OnLateUpdate() {
  CheckAndSetClosestWorld();
  if (scrollRect().dragging() || move_.running() ||
      std::abs(scrollRect().velocity.x) > inertiaCutoff)
    return;
  const float at = scrollRect().normalisedPosition(ScrollRect::kHorizontal);
  scrollRect().SetHorizontalPosition(
      Lerp(at, GetClosestNormalizedPosition(), lerpSpeed * Clock::unscaledDt()));
}

void npsUIPlayScreenScroll::CheckAndSetClosestWorld() {
  const float at = scrollRect().normalisedPosition(ScrollRect::kHorizontal);
  const int page = PageAt(at * static_cast<float>(pageCount));
  if (std::exchange(currentPageIndex, page) != page) PopPage(page);
  if (page == activeWorldNumber) return;
  activeWorldNumber = page;
  WorldMeta* world = UIAreaSelection->Worlds().at(static_cast<size_t>(page)).get();
  UIAreaSelection->UpdateClosestWorld(world);
  if (const auto& box = TutorialController::Instance()->tutorialTextBox)
    box->HideTextBox("AreaScroll", "");
  CheckAndSetSelectedWorld(world);
}

// A flick carries it one page further for so much speed, against its sign.
float npsUIPlayScreenScroll::GetClosestNormalizedPosition() {
  constexpr float kSpeedForPage = 6000;
  if (pageCount < 1) return 0;
  if (const float speed = scrollRect().velocity.x; std::abs(speed) > 0.01f) lastVelocity = speed;
  const float at = scrollRect().normalisedPosition(ScrollRect::kHorizontal);
  const int page = PageAt(at * static_cast<float>(pageCount) - lastVelocity / kSpeedForPage);
  CheckAndSetSelectedWorld(UIAreaSelection->Worlds().at(static_cast<size_t>(page)).get());
  return PositionOf(page);
}

// Locked ones can be looked at, but not chosen.
void npsUIPlayScreenScroll::CheckAndSetSelectedWorld(WorldMeta* closestWorldMeta) {
  const auto worlds = WorldManager::Instance();
  if (closestWorldMeta && worlds->GetSelectedWorld() != closestWorldMeta &&
      npsManager::Instance()->IsAreaUnlocked(closestWorldMeta->area))
    worlds->SetSelectedWorld(ZooAirshipManager::Instance()->lastAirshipLoaded, closestWorldMeta);
}

void npsUIPlayScreenScroll::PopPage(int pageIdx) {
  const auto& entries = UIAreaSelection->UiEntries();
  if (pageIdx < 0 || pageIdx >= static_cast<int>(entries.size())) return;
  if (const auto& entry = entries[static_cast<size_t>(pageIdx)])
    entry->StartRoutine(entry->VisualPop());
}

// ---- going to an area

void npsUIPlayScreenScroll::UIResponse_SelectWorld(int missionNumber) {
  const auto* missions = MissionManager::Instance()->GetActiveMissionController();
  const MissionProgress* progress =
      missions ? missions->GetMissionProgress(missionNumber) : nullptr;
  if (!progress || !progress->missionInstance) return;
  WorldMeta* world =
      WorldManager::Instance()->GetWorldMetaByArea(progress->missionInstance->areaReq);
  CheckAndSetSelectedWorld(world);
  StartRoutine(MoveToSelectedWorld(world));
}

Routine npsUIPlayScreenScroll::MoveToSelectedWorld(Ref<WorldMeta> selectedWorldMeta) {
  constexpr float kAcrossAll = 0.6f;  // seconds
  lastVelocity = 0;
  scrollRect().StopMovement();
  const float target = PositionOf(std::max(0, PageOf(selectedWorldMeta.get())));
  const float way = std::abs(target - scrollRect().normalisedPosition(ScrollRect::kHorizontal));
  StopRoutine(move_);
  move_ = StartRoutine(Auto::MoveTo(Ref<ScrollRect>(&scrollRect()), target,
                                    std::sqrt(way) * kAcrossAll, Ease::CubeOut, true, true));
  co_await move_;
}

}  // namespace game
