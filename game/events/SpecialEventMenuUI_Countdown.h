#pragma once
#include "game/events/SpecialEventMenuUI_Generic.h"

namespace game {

class SpecialEventPage;
class TabGroup;

// The window of an event with missions, goods and gifts behind three tabs.
class SpecialEventMenuUI_Countdown : public SpecialEventMenuUI_Generic {
  COMPONENT(SpecialEventMenuUI_Countdown, SpecialEventMenuUI_Generic)
 public:
  void Show() override;
  void ShowExchangeItem(const std::string& page, const std::string& item) override;
  void PageOpened(std::string page);  // by a tap on its tab: "mission"

 private:
  Needed<TabGroup> tabGroup;
  std::vector<Ref<SpecialEventPage>> pages;
};

}  // namespace game
