#include "game/customisation/LassoProgressUI.h"

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/customisation/LassoManager.h"

namespace game {

FIELDS(LassoProgressUI, globalLassosText, globalLassosBar)

void LassoProgressUI::RefreshView() {
  const auto lassos = LassoManager::Instance();
  const int owned = lassos->GetUnlockedLassoCount(), all = lassos->GetLassoCount();
  globalLassosText->SetText(FormatTerm("ProgressLassoUnlocked", {owned, all}));
  globalLassosBar->SetValue(all > 0 ? static_cast<float>(owned) / static_cast<float>(all) : 0);
}

}  // namespace game
