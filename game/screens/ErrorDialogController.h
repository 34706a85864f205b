#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

struct EventData;

// Tells the player what other rooms report: no network, a payment that failed, no video to watch.
// They post a message of KaltoEventKey, perhaps with a text of their own.
class ErrorDialogController : public Component {
  COMPONENT(ErrorDialogController, Component)
 public:
  void ShowNetworkError(const EventData* data);
  void ShowLoginError(const EventData* data);
  void ShowPayError(const EventData* data);
  void ShowPayCancel(const EventData* data);
  void ShowMessage(const EventData* data);
  void ShowNoAdPlayInfo();
  void CloseNoAdPlayInfo();

 protected:
  void OnCreate() override;

 private:
  Ref<SceneObject> noAdInfoObj;
};

}  // namespace game
