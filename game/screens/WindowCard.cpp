#include "game/screens/WindowCard.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(WindowCard, guest)

static constexpr float kEdge = 24;  // between card and screen

void WindowCard::FinishOpening() {
  Layout::RebuildNow(object()->rect());
  Place();
  const auto opening = object()->parent()->Get<Animator>();
  if (!opening) return;
  opening->Play(std::string(opening->CurrentState().name), 0, 1);
  opening->Apply(0);
}

void WindowCard::Place() {
  RectTransform* card = object()->rect();
  const RectTransform* screen = card->parent()->AsRect();
  const float above = guest && !guest->isEmpty() ? guest->object()->rect()->height() : 0;
  const float lowest = std::max(0.0f, (screen->height() - card->height()) / 2 - kEdge);
  // The narrow canvas of a tall phone leaves less room beside it.
  if (widest == 0) widest = card->width();
  if (const float width = std::min(widest, screen->width() - 2 * kEdge); width != card->width())
    card->SetWidth(width);
  card->SetAnchoredPosition({0, -std::min(above / 2, lowest)});
}

}  // namespace game
