#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

struct LuckyDrawTicketData {
  int number = 0;
};

// Tickets for the wheel have come.
class LuckyDrawTicketUI : public Component {
  COMPONENT(LuckyDrawTicketUI, Component)
 public:
  void RefreshView(const LuckyDrawTicketData& data);
  void OnUseClick();
  void Hide();
  RectTransform* GetUseButton() const { return useButton->rect(); }

 private:
  Routine ShowGuide();

  Needed<SceneObject> useButton, okButton;
  Needed<Text> number;
};

}  // namespace game
