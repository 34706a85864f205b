#pragma once
#include <vector>

#include "game/events/SpecialEventUIBase.h"

namespace engine {
class ScrollRect;
class Text;
}  // namespace engine

namespace game {

class SpecialEvent_PurchaseBase;
struct SpecialEventReward;

// The event's window in the zoo, with all that its tokens buy.
class SpecialEventMenuUI_Generic : public SpecialEventUIBase {
  COMPONENT(SpecialEventMenuUI_Generic, SpecialEventUIBase)
 public:
  void Initialise() override;
  void Show() override;
  void Hide() override;

 protected:
  void OnUpdate() override;
  // Where a reward is sold; none: nowhere.
  virtual Ref<Transform> GetTargetItemGrid(const SpecialEventReward& reward) const;
  virtual bool IsSorted() const { return true; }  // what can be bought comes first

 private:
  void SetupRewardItems();
  void ShowGoods();  // as they are today
  void UpdateTokenCount();
  void CheerTokens();  // some have come

  Ref<ScrollRect> scrollRect;
  Ref<Transform> hatItemGrid, animalItemGrid, decorationItemGrid, lassoItemGrid, specialItemGrid;
  Ref<Text> tokenText;
  Ref<SceneObject> timePanel;              // of events that have an end
  Needed<Text> endText;                    // in it
  Ref<SceneObject> waitText, startedText;  // of events that can be seen before they start
  int shownSeconds_ = -1, shownTokens_ = 0, shownDay_ = 0;
  std::vector<Ref<SpecialEvent_PurchaseBase>> purchases;
};

}  // namespace game
