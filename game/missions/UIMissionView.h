#pragma once
#include <vector>

#include "engine/core/Callbacks.h"
#include "engine/core/Names.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class UIMissionViewNextPage;
class UIMissionViewPage;
struct MissionProgress;

// Where a view stands.
NAMED_ENUM(MissionViewLocations, error, settingsMenuView, playScreenView, gameView, gameEndView)
// What it shows.
NAMED_ENUM(MissionPageKind, GENERIC_PROGRESS, GENERIC_TIMER, EVENT_BOSS, EVENT_SPECIAL, EVENT_EXIT,
           OFFERS)

// The missions that the player works on, what is to be said of the next one, and, in the rows that
// are left, what the game suggests. Show it, then RefreshUI; it forgets its rows when it is hidden.
class UIMissionView : public Component {
  COMPONENT(UIMissionView, Component)
 public:
  static constexpr int MaxPageCount = 4;  // suggestions fill up to it

  void RefreshUI();
  const std::vector<Ref<UIMissionViewPage>>& Pages() const { return pages; }
  void AddMissionPage(const MissionProgress* progress);
  void RemovePage(UIMissionViewPage* page);
  void SortPages();
  void SelectPage(UIMissionViewPage* page);
  void SelectNPSPage(UIMissionViewPage* page);
  void ShowWorldOf(UIMissionViewPage* page);
  void SetMissionSelect(bool selecting);  // the player picks a mission to replace
  Callbacks OnPageSelected;               // with the page
  Callbacks moveToWorld;                  // with a slot; none: missions lead nowhere

  MissionViewLocations viewLocation = MissionViewLocations::error;

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  struct PageValue {
    int page = 0, sort = 0;
  };
  static PageValue GetPageValue(const UIMissionViewPage* page);
  bool Shows(MissionPageKind kind) const;
  template <class Page>
  Page* MakePage(const Ref<SceneObject>& prefab);
  void AddMissionPages();
  void AddNextMissionPage();
  void AddReturnPage();
  void AddOfferPages();
  void RemoveNextPage();
  void OnNewMission(int slotIdx);
  void OnReplacedMission(int slotIdx);

  std::vector<MissionPageKind> enabledPages;
  Ref<SceneObject> genericPagePrefab, bossPagePrefab, nextPagePrefab, returnPagePrefab,
      offerPagePrefab;
  Ref<Transform> pageLayout;
  Ref<SceneObject> zigzagTop, zigzagBot;  // frame the rows
  std::vector<Ref<UIMissionViewPage>> pages;
  bool selectReplacement = false;
  int newMissionCall_ = 0, replacedMissionCall_ = 0;
};

}  // namespace game
