#include "game/zoo/EndGamePenFullUI.h"

#include "game/zoo/BreedingManager.h"
#include "game/zoo/BreedingManagerUI.h"
#include "game/zoo/EndGamePenFullItemUI.h"

namespace game {

FIELDS(EndGamePenFullUI, singlePenFullUI, morePenFull)
HANDLERS(EndGamePenFullUI, UIResponse_BreedFullBack)

void EndGamePenFullUI::OnEnable() {
  const bool hasMore = BreedingManager::Instance()->breedingData.GetBreedCountMax() > 1;
  morePenFull->SetActive(hasMore);
  singlePenFullUI->object()->SetActive(!hasMore);
}
void EndGamePenFullUI::UIResponse_BreedFullBack() {
  BreedingManagerUI::Instance()->BreedFullBack();
}

}  // namespace game
