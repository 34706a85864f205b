#include "game/screens/MenuScreen.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(MenuScreen, mainRoot, creditsRoot, moreGamesRoot, progressRoot, missionsButton,
       moreGameButton, backButton, backButtonBackground, versionText)
HANDLERS(MenuScreen, ShowCredits, ShowProgress, ShowMoreGames, MenuBackPressed, MoreGamesStudio,
         MoreGamesKalto, FacebookPressed, TwitterPressed, RightsAgreementsPressed)

void MenuScreen::ShowCredits() { NotBuilt("MenuScreen::ShowCredits"); }
void MenuScreen::ShowProgress() { NotBuilt("MenuScreen::ShowProgress"); }
void MenuScreen::ShowMoreGames() { NotBuilt("MenuScreen::ShowMoreGames"); }
void MenuScreen::MenuBackPressed() { NotBuilt("MenuScreen::MenuBackPressed"); }
void MenuScreen::MoreGamesStudio() { NotBuilt("MenuScreen::MoreGamesStudio"); }
void MenuScreen::MoreGamesKalto() { NotBuilt("MenuScreen::MoreGamesKalto"); }
void MenuScreen::FacebookPressed() { NotBuilt("MenuScreen::FacebookPressed"); }
void MenuScreen::TwitterPressed() { NotBuilt("MenuScreen::TwitterPressed"); }
void MenuScreen::RightsAgreementsPressed() { NotBuilt("MenuScreen::RightsAgreementsPressed"); }

}  // namespace game
