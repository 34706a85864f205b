#pragma once
#include <string>

#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The offers that are recommended to this player, one a line.
class AiListDebugUI : public Component {
  COMPONENT(AiListDebugUI, Component)
 public:
  static void Show(const std::string& saleList);  // "iap_a,iap_b"
  static void Hide();
  void OnHideClick() { Hide(); }
  void RefershView(const std::string& saleList);

 private:
  Needed<Text> listText;
  inline static Ref<AiListDebugUI> _aiListDebugUI;
};

}  // namespace game
