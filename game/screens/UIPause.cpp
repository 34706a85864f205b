#include "game/screens/UIPause.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/CanvasGroup.h"
#include "game/run/GM.h"

namespace game {

FIELDS(UIPause)
HANDLERS(UIPause, UICallback_GameToZoo, UICallback_Resume, UICallback_SelfieBegin)

void UIPause::ShowLesson(bool shown) {
  const Transform* screens = transform()->parent();
  const Transform* lesson = screens ? screens->Find("Lessons") : nullptr;
  const Ref<CanvasGroup> words = lesson ? lesson->object()->Get<CanvasGroup>() : nullptr;
  if (words) words->SetAlpha(shown ? 1 : 0);  // gone before this when the game ends
}

void UIPause::UICallback_GameToZoo() { GM::Instance()->TransitionGameToZoo(); }
void UIPause::UICallback_Resume() { GM::Instance()->Resume(false); }
void UIPause::UICallback_SelfieBegin() { GM::Instance()->SelfieFromPause(); }

}  // namespace game
