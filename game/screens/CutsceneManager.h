#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"
#include "game/screens/CharacterDef.h"

namespace game {

// The short sequences around the end of the first lessons, and somebody who speaks: his words are
// typed into a box; a tap completes them, the next one closes it.
class CutsceneManager : public Singleton<CutsceneManager> {
  COMPONENT(CutsceneManager, Singleton<CutsceneManager>)
 public:
  Routine RunHelicopterCutscene();
  Routine RunShipTutorialCutscene();

  // Speaks the texts "chat" + name + title + 0, 1, ... up to the first that is missing.
  Routine ManageChat(std::string charName, std::string conversationTitle, float height);
  Routine ChatBoxCoroutine(CharacterDef character, std::string s);
  void ScreenTapped();

 private:
  void SetChatShown(bool shown);
  Ref<RectTransform> chatBox;
  Ref<Text> chatCharacterName, chatText;
  Ref<Image> chatPortrait;
  Ref<Button> fullScreenButton;
  bool forceCompleteChatText = false, nextChat = false;
};

}  // namespace game
