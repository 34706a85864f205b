#include "game/progression/MapNode.h"

#include <cmath>

#include "engine/ui/Shadow.h"
#include "game/core/ColorPalette.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/ZooAirshipUpgradeMapBase.h"

namespace game {

FIELDS(MapNode, path, text, backing, inset, area, picture)

static const ZooAirshipUpgradeMapBase* TheMap() {
  return ZooAirshipUpgradeManager::Instance()->ActiveUpgradeMap();
}
static Color Named(const std::string& name) { return ColorPalette::Instance()->GetColor(name); }

void MapNode::Paint(const std::string& backingColor, bool isFar, bool isNext) {
  if (text) text->object()->SetActive(isFar);
  if (backing) backing->color = Named(backingColor);
  if (inset) {
    inset->object()->SetActive(isNext);
    inset->color = Named(TheMap()->nodeColorInactive);
  }
  if (picture) picture->color = isFar ? Named("mapShadow") : Color();
}
void MapNode::SetInactive() {
  if (!TheMap()) return;
  Paint(TheMap()->nodeColorInactive, true, false);
  SetPathInactive();
}
void MapNode::SetActive() {
  if (!TheMap()) return;
  Paint(TheMap()->nodeColorActive, false, false);
  SetPathActive();
}
void MapNode::SetNext() {
  if (!TheMap()) return;
  Paint(TheMap()->nodeColorNext, false, true);
  SetPathNext();
}

void MapNode::PaintPath(bool isShown, const std::string& colorName, TextureRef texture) {
  if (!path) return;
  path->object()->SetActive(isShown);
  path->color = Named(colorName);
  path->texture = std::move(texture);
}
void MapNode::SetPathInactive() {
  if (path) path->object()->SetActive(false);
}
void MapNode::SetPathActive() {
  if (TheMap()) PaintPath(true, TheMap()->pathColorActive, nullptr);
}
void MapNode::SetPathNext() {
  if (TheMap()) PaintPath(true, TheMap()->pathColorNext, TheMap()->dottedLineTexture);
}

void MapNode::PositionPath(Vec2 previous) {
  constexpr float kTextureLength = 50, kShadowDepth = 10;
  if (!path) return;
  const Vec2 here = transform()->AsRect()->anchoredPosition(), way = here - previous;
  const float angle = std::atan2(way.y, way.x), length = glm::length(way);
  RectTransform* line = path->transform()->AsRect();
  line->SetAnchoredPosition((here + previous) / 2.0f);
  line->SetLocalEulerAngles({0, 0, glm::degrees(angle)});
  line->SetWidth(length);
  path->uvRect.width = length / kTextureLength;
  if (auto shadow = path->Get<Shadow>())
    shadow->offset = {kShadowDepth * std::sin(angle), -kShadowDepth * std::cos(angle)};
}

}  // namespace game
