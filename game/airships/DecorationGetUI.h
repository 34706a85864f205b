#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class DecorationData;

// Presents a decoration that a mission has brought.
class DecorationGetUI : public Component {
  COMPONENT(DecorationGetUI, Component)
 public:
  void RefreshView(DecorationData* decoration);
  void Show() { object()->SetActive(true); }
  void Hide() { object()->SetActive(false); }
  void OnEnterClick();  // on to where it fits

 private:
  Needed<Image> decorationIcon;
  Needed<Text> decorationName;
  DecorationData* decorationData = nullptr;
};

}  // namespace game
