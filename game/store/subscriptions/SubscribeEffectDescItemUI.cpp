#include "game/store/subscriptions/SubscribeEffectDescItemUI.h"

#include "engine/scene/SceneObject.h"
#include "game/store/subscriptions/SubscribeAddModel.h"

namespace game {

FIELDS(SubscribeEffectDescItemUI, _effectDesc, _effectDescNote)

static void Write(Text& place, const std::string& text) {
  place.SetText(text);
  place.object()->SetActive(!text.empty());
}

void SubscribeEffectDescItemUI::UpdateView(SubscribePlusType type, const SubscribeAddModel& add) {
  Write(*_effectDesc, add.GetInfoStr(type));
  Write(*_effectDescNote, add.GetInfoNoteStr(type));
}

}  // namespace game
