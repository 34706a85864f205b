#pragma once
#include <vector>

#include "engine/core/Names.h"
#include "game/events/SpecialEventPage.h"

namespace game {

class ChristmasOptionPanel;

// SoldOutLast: once all gifts of the event are sold out, they stand behind the daily ones.
// FirstBuyFirst: the first gift with a price for newcomers leads.
NAMED_ENUM(GiftOrder, SoldOutLast, FirstBuyFirst)

// The gifts of an event.
class ChristmasSurpriseUI : public SpecialEventPage {
  COMPONENT(ChristmasSurpriseUI, SpecialEventPage)
 public:
  void RefreshView() override;

 private:
  void SortPanel();

  Needed<SceneObject> optionPanel;
  Needed<Transform> content;
  GiftOrder order = GiftOrder::SoldOutLast;
  bool onlyOffered = false;  // those that the publisher sells at present
  std::vector<Ref<ChristmasOptionPanel>> christmasOptionPanels;
};

}  // namespace game
