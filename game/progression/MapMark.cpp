#include "game/progression/MapMark.h"

#include <algorithm>
#include <cmath>

#include "game/progression/MapIsland.h"

namespace game {

FIELDS(MapMark)

void MapMark::OnStart() {
  group_ = Get<CanvasGroup>();
  map_ = GetInParents<ScrollRect>();
  if (!map_) return;
  const std::vector<MapIsland*> islands = map_->GetAllInChildren<MapIsland>(true);
  const auto away = [this](const MapIsland* island) {
    return std::abs(island->transform()->position().y - transform()->position().y);
  };
  const auto own =
      std::min_element(islands.begin(), islands.end(),
                       [&](const auto* a, const auto* b) { return away(a) < away(b); });
  island_ = static_cast<size_t>(own - islands.begin());
  islands_ = islands.size();
}

void MapMark::OnLateUpdate() {
  if (!map_ || islands_ < 2) return;
  const float page =
      map_->normalisedPosition(ScrollRect::kVertical) * static_cast<float>(islands_ - 1);
  const float away = std::abs(page - static_cast<float>(island_));
  group_->alpha = Clamp(2 - 3 * away, 0.0f, 1.0f);  // gone two thirds of the way to the next
  group_->blocksTouches = group_->alpha > 0.5f;
}

}  // namespace game
