#include "game/progression/npsProgressionNodeDecorationSpot.h"

#include "game/progression/npsManager.h"

namespace game {

FIELDS(npsProgressionNodeDecorationSpot, image, canBeMediumDecoration, canBeLargeDecoration, index)

namespace {

constexpr int kSpotsAPage = 10, kTries = 10;
constexpr float kSpotSize = 331, kLargeSpotSize = 388;  // canvas units
// Shares of the spots: left empty; with something tiny, where larger things may stand; with
// something large among the rest.
constexpr float kEmpty = 0.3f, kTiny = 0.5f, kLarge = 0.2f;

// One that the page doesn't have yet, if there is one; -1 without any.
int PickOther(const std::vector<LazySprite>& pictures, int spot, int last, int secondLast) {
  if (pictures.empty()) return -1;
  int pick = -1;
  for (int offset = 1; offset <= kTries; ++offset) {
    pick = npsManager::Instance()->GetRandomSeededInt(spot, offset) %
           static_cast<int>(pictures.size());
    if (pick != last && pick != secondLast) break;
  }
  return pick;
}

}  // namespace

void npsProgressionNodeDecorationSpot::Refresh(const npsNode& node, int pageIndex) {
  const auto nodes = npsManager::Instance();
  const int spot = pageIndex * kSpotsAPage + index;
  const AreaDecoration* all = nodes->DecorationOf(node.area);
  const auto chance = [&](int offset) { return nodes->GetRandomSeededValue(spot, offset); };
  Hide();
  if (!all || chance(3) <= kEmpty) return;
  if ((!canBeMediumDecoration && !canBeLargeDecoration) || chance(0) > 1 - kTiny) {
    const int pick = PickOther(all->tinyDecoration, spot, -1, -1);
    const float side = nodes->GetRandomSeededInt(spot, 2) <= 0 ? -1.0f : 1.0f;
    if (pick >= 0) Show(all->tinyDecoration[static_cast<size_t>(pick)], kSpotSize, {side, -1, 1});
  } else if (!canBeMediumDecoration || chance(2) <= kLarge) {
    int& last = nodes->largeDecorationLastIndex;
    const int pick = PickOther(all->largeDecoration, spot, last, last);
    if (pick < 0) return;
    last = pick;
    Show(all->largeDecoration[static_cast<size_t>(pick)], kLargeSpotSize, Vec3(1));
  } else {
    int& last = nodes->mediumDecorationLastIndex;
    const int pick =
        PickOther(all->mediumDecoration, spot, last, nodes->mediumDecorationSecondLastIndex);
    if (pick < 0) return;
    nodes->mediumDecorationSecondLastIndex = std::exchange(last, pick);
    Show(all->mediumDecoration[static_cast<size_t>(pick)], kSpotSize, Vec3(1));
  }
}

void npsProgressionNodeDecorationSpot::Show(const LazySprite& picture, float size, Vec3 scale) {
  image->SetSprite(picture.Get());
  image->SetEnabled(true);
  image->transform()->AsRect()->SetSize(Vec2(size));
  image->transform()->SetLocalScale(scale);
}

}  // namespace game
