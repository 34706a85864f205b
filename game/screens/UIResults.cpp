#include "game/screens/UIResults.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UIResults, uiBoostRoot, uiBoostTicketCount, uiBoostEnabled, uiBoostDisabled)
HANDLERS(UIResults, UICallback_AnimalRename, UICallback_SelfieBegin, UICallback_SelfieEnd,
         UICallback_SelfieEndZoo, UICallback_Share, UICallback_Retry, UICallback_GameToZoo,
         UICallback_ToggleBoost)

void UIResults::UICallback_AnimalRename() { NotBuilt("UIResults::UICallback_AnimalRename"); }
void UIResults::UICallback_SelfieBegin() { NotBuilt("UIResults::UICallback_SelfieBegin"); }
void UIResults::UICallback_SelfieEnd() { NotBuilt("UIResults::UICallback_SelfieEnd"); }
void UIResults::UICallback_SelfieEndZoo() { NotBuilt("UIResults::UICallback_SelfieEndZoo"); }
void UIResults::UICallback_Share() { NotBuilt("UIResults::UICallback_Share"); }
void UIResults::UICallback_Retry() { NotBuilt("UIResults::UICallback_Retry"); }
void UIResults::UICallback_GameToZoo() { NotBuilt("UIResults::UICallback_GameToZoo"); }
void UIResults::UICallback_ToggleBoost() { NotBuilt("UIResults::UICallback_ToggleBoost"); }

}  // namespace game
