#include "game/events/UISpecialEvent_Christmas.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Christmas.h"

namespace game {

FIELDS(UISpecialEvent_Christmas, presentProgress, presentCount)

void UISpecialEvent_Christmas::Show() {
  SpecialEventMenuUI_Generic::Show();
  const auto* event =
      SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_Christmas>();
  if (!event) return;
  AudioGlobal::SelectEnclosure();
  const auto [presents, target] = event->GetDisplayPresentCounts();
  presentProgress->SetValue(target > 0 ? static_cast<float>(presents) / static_cast<float>(target)
                                       : 1.0f);
  presentCount->SetText(target > 0 ? FormatTerm("XmasProgressFormat", {presents, target})
                                   : Localisation::Term("complete"));
}

}  // namespace game
