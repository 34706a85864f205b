#pragma once
#include <optional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/offers/commonPopupModel.h"

namespace engine {
class Text;
}

namespace game {

// Base of the popups of the Chinese editions: while one is shown, the zoo's own buttons are away.
class CommonPopup : public Singleton<CommonPopup> {
  COMPONENT(CommonPopup, Singleton<CommonPopup>)
 public:
  virtual void ShowUI();
  virtual void HideUI();
  // What to say for this kind of popup; nothing: it says what it always does.
  virtual std::optional<commonPopupModel> getCurrentPopup(const std::string& popupType);
  void RefreshNoteInfo(const commonPopupModel& model);

 protected:
  Ref<Text> textNode;           // a note that not all need
  Ref<SceneObject> activeRoot;  // all that is seen
};

}  // namespace game
