#include "game/progression/SpaceMissionProgressNode.h"

#include "game/core/ColorPalette.h"

namespace game {

FIELDS(SpaceMissionProgressNode, node, barLeft, barRight, bar, colorComplete, colorIncomplete)

void SpaceMissionProgressNode::Paint(const std::string& colorName, NodePosition position) {
  const Color color = ColorPalette::Instance()->GetColor(colorName);
  for (const auto& image : {node, bar, barLeft, barRight})
    if (image) image->color = color;
  SetupBarExtras(position);
}
void SpaceMissionProgressNode::SetupBarExtras(NodePosition position) {
  if (!barLeft || !barRight) return;
  barLeft->object()->SetActive(position != NodePosition::start);
  barRight->object()->SetActive(position != NodePosition::end);
}

}  // namespace game
