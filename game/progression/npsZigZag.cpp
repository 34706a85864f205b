#include "game/progression/npsZigZag.h"

#include "game/core/ColorPalette.h"
#include "game/progression/npsNode.h"

namespace game {

FIELDS(npsZigZag, zigZagTop, zigZagBottom, zigZagShadow, zigZagTopLocked, zigZagBottomLocked,
       worldDivider, nodeDivider)

void npsZigZag::Setup(const npsNode& nodeActive, const npsNode* nodePrev) {
  const npsNode& before = nodePrev ? *nodePrev : nodeActive;
  const auto palette = ColorPalette::Instance();
  zigZagTop->color = palette->GetWorldColorGround(nodeActive.area);
  zigZagBottom->color = palette->GetWorldColorGround(before.area);
  zigZagTopLocked->SetEnabled(!nodeActive.unlocked);
  zigZagBottomLocked->SetEnabled(!before.unlocked);
  zigZagShadow->SetSprite(nodeActive.area == before.area ? nodeDivider : worldDivider);
}

}  // namespace game
