/*
 * Plays two short scripted sequences and lets a character speak through a chat box. ManageChat
 * finds the speaker and runs ChatBoxCoroutine for one text after another; that routine types the
 * words and waits to be dismissed. ScreenTapped reaches it only through forceCompleteChatText and
 * nextChat: a tap sets both, and the routine clears them between its stages.
 */
#include "game/screens/CutsceneManager.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/core/ColorPalette.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/run/CameraController.h"
#include "game/run/GM.h"
#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(CutsceneManager, chatBox, chatCharacterName, chatText, chatPortrait, fullScreenButton)
HANDLERS(CutsceneManager, ScreenTapped)

static constexpr float kFirstView = -55;  // metres along the ship

Routine CutsceneManager::RunHelicopterCutscene() {
  const Color colour = ColorPalette::Instance()->GetColor("transition");
  co_await Auto::Wait(0.3f);
  co_await UIController::Instance()->LoadingScreenIn(colour, 0.3f, false, true);
  co_await NextFrame();
}

Routine CutsceneManager::RunShipTutorialCutscene() {
  const Ref<ZooAirshipBase> airship = ZooAirshipManager::Instance()->GetAirship();
  if (!airship) co_return;
  co_await Auto::Wait(0.3f);
  CameraController::Instance()->anim->SetTrigger("camReset");
  airship->currentState = ZooAirshipState::INTERACTABLE;
  Helper2D::SetLocalPosZ(CameraTargetZoo::Instance()->transform(), kFirstView);
  co_await Auto::Wait(0.1f);
  UIController::Instance()->InvokeAnimation(UIController::animTriggerZooOpen);
  if (const auto& box = TutorialController::Instance()->tutorialTextBox)
    box->ShowTextBox("SelectBull", false);
  co_await NextFrame();
}

// ---- somebody speaks

Routine CutsceneManager::ManageChat(std::string charName, std::string conversationTitle,
                                    float height) {
  const auto& all = GM::Instance()->characterDefs;
  const auto who = std::find_if(all.begin(), all.end(),
                                [&](const CharacterDef& c) { return c.name == charName; });
  // An unknown name ends the routine before the box is touched.
  if (who == all.end()) co_return;
  // A copy, so that the speaker does not depend on the shared list while the routine is suspended.
  const CharacterDef character = *who;
  chatBox->SetAnchoredPosition({0, height});
  for (int i = 0;; ++i) {
    const std::string words =
        Localisation::Term("chat" + character.name + conversationTitle + std::to_string(i));
    // An empty text is the only way out of this loop.
    if (words.empty()) co_return;
    co_await StartRoutine(ChatBoxCoroutine(character, words));
  }
}

// The first bytes can be read, up to the end of a letter; the rest only takes its room.
static size_t ShowTyped(Text& text, const std::string& words, size_t bytes) {
  // The count may overshoot the end, so it is clamped. The cut then moves past UTF-8 continuation
  // bytes: one byte asked of a two-byte letter shows both.
  bytes = std::min(bytes, words.size());
  while (bytes < words.size() && (static_cast<unsigned char>(words[bytes]) & 0xC0) == 0x80) ++bytes;
  // With the rest laid out in a transparent colour, line breaks already stand where the full text
  // has them, and no word jumps while it is typed.
  text.SetText(words.substr(0, bytes) + "<color=#00000000>" + words.substr(bytes) + "</color>");
  AudioGlobal::UIDialogue();
  return bytes;
}

Routine CutsceneManager::ChatBoxCoroutine(CharacterDef character, std::string s) {
  chatText->SetText("");
  chatCharacterName->SetText(character.name);
  chatPortrait->SetSprite(character.portrait);
  SetChatShown(true);
  size_t typed = 0;
  while (typed < s.size() && !forceCompleteChatText) {
    co_await Auto::WaitUnscaledTime(0.02f);
    // Counts on from the last whole letter: plain one-byte text shows 1, 3, then 5 bytes.
    typed = ShowTyped(*chatText, s, typed == 0 ? 1 : typed + 2);
  }
  // Text is left over only when a tap broke off the typing.
  if (typed < s.size())
    ShowTyped(*chatText, s, s.size());
  else
    co_await Auto::WaitUnscaledTime(0.25f);  // a tap that comes now was meant for the typing
  // The tap that completed the text has set nextChat as well; without this reset it would close
  // the box at once.
  forceCompleteChatText = nextChat = false;
  while (!nextChat) co_await NextFrame();
  // Cleared again, or the closing tap would also complete the next text.
  forceCompleteChatText = nextChat = false;
  SetChatShown(false);
}

void CutsceneManager::SetChatShown(bool shown) {
  fullScreenButton->object()->SetActive(shown);
  chatBox->object()->SetActive(shown);
}

void CutsceneManager::ScreenTapped() {
  // Taps without a visible box are ignored, so they leave no flag behind that would cut the next
  // text short.
  if (chatBox->object()->activeSelf()) forceCompleteChatText = nextChat = true;
}

}  // namespace game
