#pragma once
#include "engine/ui/Text.h"
#include "game/missions/UIMissionViewPage.h"

namespace game {

// Leads from a boss's run back to an ordinary one.
class UIMissionViewReturnPage : public UIMissionViewPage {
  COMPONENT(UIMissionViewReturnPage, UIMissionViewPage)
 public:
  void Initialise(UIMissionView* view) override;
  void UICallback_Return();

 private:
  Ref<Text> desc;
};

}  // namespace game
