#include "game/platform/SaveFailureNotice.h"

#include "engine/app/App.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/run/GM.h"

namespace game {

FIELDS(SaveFailureNotice)

[[maybe_unused]] static const bool playersAreTold = App::AtStart(App::kBeforeFirstScene, [] {
  SettingsStore::OnCannotSave([] {
    if (World::FindFirst<SaveFailureNotice>()) return;
    SceneObject* notice = World::Create("SaveFailureNotice");
    World::KeepAcrossScenes(notice);
    notice->Add<SaveFailureNotice>();
  });
});

void SaveFailureNotice::OnUpdate() {
  const GM* gm = World::FindFirst<GM>();
  if (gm && gm->gameState == GameState::Game) return;
  KaltoNxoUtils::ShowAlert("", Localisation::Term("cannotSave"), Localisation::Term("PhoneClose"));
  World::Destroy(object());
}

}  // namespace game
