#include "game/screens/PowderButton.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/core/economy/EconomyManager.h"
#include "game/run/GM.h"
#include "game/run/Player.h"

namespace game {

FIELDS(PowderButton, buttonText, barText, dist, isRetry)
HANDLERS(PowderButton, AddPowder)

void PowderButton::OnEnable() {
  if (buttonText) buttonText->SetText(Localisation::GroupedNumber(GetCannonCost()));
  if (barText) barText->SetText(FormatTerm("powderStart", {dist}));
}

void PowderButton::AddPowder() {
  if (!EconomyManager::Instance()->MakePayment(GetCannonCost(), "cannonPowder",
                                               std::to_string(dist), false))
    return;
  const Ref<Player> player = Player::Instance();
  player->cannonDist = static_cast<float>(dist);
  player->powderAdded = true;
  if (isRetry) GM::Instance()->Retry();
  Disable();
}

void PowderButton::Disable() { object()->SetActive(false); }

}  // namespace game
