#include "game/debug/AiListDebugUI.h"

#include <fmt/format.h>

#include "engine/scene/World.h"
#include "game/core/ConfigTable.h"
#include "game/screens/Hud.h"

namespace game {

FIELDS(AiListDebugUI, listText)
HANDLERS(AiListDebugUI, OnHideClick)

void AiListDebugUI::Show(const std::string& saleList) {
  if (!Hud::Panel(_aiListDebugUI, "Sale/AiSale/AiSaleDebugIUI")) return;
  _aiListDebugUI->object()->SetActive(true);
  _aiListDebugUI->RefershView(saleList);
}
void AiListDebugUI::Hide() {
  if (_aiListDebugUI) World::Destroy(_aiListDebugUI->object());
}

void AiListDebugUI::RefershView(const std::string& saleList) {
  std::string lines;
  int number = 0;
  for (const std::string& offer : Split(saleList, ','))
    lines += fmt::format("{}:{}\n", ++number, offer);
  listText->SetText(lines);
}

}  // namespace game
