#include "game/screens/ButtonEvent.h"

#include "game/core/KaltoEventManager.h"

namespace game {

FIELDS(ButtonEvent)
HANDLERS(ButtonEvent, OnEventButtonClick)

void ButtonEvent::OnEventButtonClick(const std::string& eventKey) {
  if (!eventKey.empty()) KaltoEventManager::Instance()->PostNotify(eventKey);
}

}  // namespace game
