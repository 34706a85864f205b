#include "game/customisation/BadgeDetailUI.h"

#include "engine/core/Localisation.h"
#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"
#include "game/customisation/BadgeManager.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(BadgeDetailUI, piece, m_icon, m_txtName)
HANDLERS(BadgeDetailUI, OnHideClick)

void BadgeDetailUI::RefreshView(const std::string& goodsID) {
  const DecorationData* decoration = DecorationManager::Instance()->GetDecoration(goodsID);
  if (!decoration) return;
  decorationData = decoration;
  if (piece) piece->ShowThing(decoration->GetNomePath());
  if (m_txtName) m_txtName->SetText(Localisation::Term(decoration->GetNameKey()));
  if (m_icon) m_icon->SetSprite(decoration->GetShipLocationSprite());
}
void BadgeDetailUI::OnHideClick() { BadgeManager::Instance()->HideItemDetailUI(); }

}  // namespace game
