/*
 * Fills one label at start, if it is set, with a term prepared for right-to-left display.
 */
#include "game/screens/ForceLanguages.h"

#include "engine/core/Localisation.h"

namespace game {

FIELDS(ForceLanguages, arabicText)

void ForceLanguages::OnStart() {
  if (arabicText)
    arabicText->SetText(Localisation::FixRightToLeft(Localisation::Term("arlanguage")));
}

}  // namespace game
