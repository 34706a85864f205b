#include "game/progression/npsUIAreaSelectionDot.h"

#include "game/core/ColorPalette.h"
#include "game/core/Helper2D.h"
#include "game/progression/npsManager.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(npsUIAreaSelectionDot, dot)

void npsUIAreaSelectionDot::Initialise(const WorldMeta* world) { area = world->area; }

void npsUIAreaSelectionDot::Refresh(const WorldMeta* active) {
  const auto palette = ColorPalette::Instance();
  const bool inView = active && active->area == area;
  dot->color = inView ? palette->GetWorldColor(active) : palette->GetColor("blueDark");
  transform()->SetLocalScale(inView ? 1.5f : 1.0f);
  Helper2D::SetAlpha(dot, npsManager::Instance()->IsAreaUnlocked(area) ? 1.0f : 0.25f);
}

}  // namespace game
