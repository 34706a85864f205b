/*
 * Turns messages from the event bus into dialogs. OnCreate ties each key to one handler. Most
 * handlers choose a title and a text and hand them to Alert, which adds the localised ok label;
 * the pair for missing ads opens and closes a prefab held in noAdInfoObj instead.
 */
#include "game/screens/ErrorDialogController.h"

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/screens/UIController.h"
#include "game/screens/Windows.h"

namespace game {

FIELDS(ErrorDialogController)

void ErrorDialogController::OnCreate() {
  using Self = ErrorDialogController;
  KaltoEventManager* bus = KaltoEventManager::Instance();
  bus->Register(KaltoEventKey::SHOW_NETWORK_ERROR_DIALOG, this, &Self::ShowNetworkError);
  bus->Register(KaltoEventKey::SHOW_LOGIN_ERROR_DIALOG, this, &Self::ShowLoginError);
  bus->Register(KaltoEventKey::SHOW_PAY_ERROR_DIALOG, this, &Self::ShowPayError);
  bus->Register(KaltoEventKey::SHOW_PAY_CANCEL_DIALOG, this, &Self::ShowPayCancel);
  bus->Register(KaltoEventKey::SHOW_MESSAGE_DIALOGTIPS, this, &Self::ShowMessage);
  bus->Register(KaltoEventKey::SHOW_NO_AD_DIALOG, this, &Self::ShowNoAdPlayInfo);
  bus->Register(KaltoEventKey::SHOW_NO_AD_DIALOG_CLOSE, this, &Self::CloseNoAdPlayInfo);
}

namespace {

std::string TextOf(const EventData* data, const std::string& otherwise) {
  // An empty text counts as none, so the caller's default takes its place.
  const std::string own = EventDataUtils::GetValue(data, "");
  return own.empty() ? otherwise : own;
}
void Alert(const std::string& title, const std::string& message) {
  KaltoNxoUtils::ShowAlert(title, message, Localisation::Term("ok"));
}

}  // namespace

void ErrorDialogController::ShowNetworkError(const EventData* data) {
  Alert(Localisation::Term("noNetTitle"), TextOf(data, Localisation::Term("noNetMessage")));
}
void ErrorDialogController::ShowLoginError(const EventData* data) {
  Alert(Localisation::Term("loginErrorTitle"),
        TextOf(data, Localisation::Term("loginErrorMessage")));
}
void ErrorDialogController::ShowPayError(const EventData* data) {
  Alert(Localisation::Term("payErrorTitle"), TextOf(data, Localisation::Term("payErrorMessage")));
}
void ErrorDialogController::ShowPayCancel(const EventData* data) {
  Log::Error("ShowPayCancel : {}", Localisation::Term("payCancelMessage"));
  Alert("", TextOf(data, KaltoLocalization::GetStringWithKey("payCancelMessage")));
}
void ErrorDialogController::ShowMessage(const EventData* data) {
  // There is no default here: a message without text shows no dialog.
  if (const std::string text = TextOf(data, ""); !text.empty()) Alert("", text);
}

void ErrorDialogController::ShowNoAdPlayInfo() {
  // Without a UIController the request is dropped, not kept for later.
  if (!UIController::InstanceExists()) return;
  // Loaded only if none is held, so repeated requests show the same dialog again and do not stack
  // up several.
  if (!noAdInfoObj)
    noAdInfoObj = GamePrefabsLoader::LoadUiPrefabs("PlayNoAdDialog", Windows::Prompts(), false);
  // Tested again, because the load may have left it null.
  if (noAdInfoObj) noAdInfoObj->SetActive(true);
}
void ErrorDialogController::CloseNoAdPlayInfo() {
  if (noAdInfoObj) World::Destroy(noAdInfoObj.get());
  // The dialog is destroyed, not hidden; with the reference cleared, the next request loads a new
  // one.
  noAdInfoObj = nullptr;
}

}  // namespace game
