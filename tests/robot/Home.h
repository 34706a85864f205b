#pragma once
#include <string>

#include "engine/app/Input.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/run/GM.h"
#include "phone/AdView.h"
#include "phone/Dialogs.h"
#include "tests/Afresh.h"
#include "tests/robot/Restless.h"

// A visitor who knows his way about the zoo, by what can be tapped there.
namespace home {

using namespace engine;
using namespace game;

inline void Pass(float seconds) { Frames(static_cast<int>(seconds * 60)); }

inline bool Click(const std::string& path) {
  for (const Button* button : Restless::Buttons()) {
    if (!button->object()->Path().ends_with(path)) continue;
    const Vec2 at = Canvas::ScreenRect(*button->transform()->AsRect()).center();
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
      Input::Feed(0, phase, at);
      Frames(1);
    }
    return true;
  }
  return false;
}

inline bool InZoo() {
  const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  return GM::Instance()->gameState == GameState::Zoo && airship &&
         airship->currentState == ZooAirshipState::INTERACTABLE;
}
inline bool AtHome() { return InZoo() && Restless::Sees("Shop") && Restless::Sees("Map"); }
inline bool GoHome() {
  constexpr int kMostPages = 25;  // that may lie over each other
  for (int i = 0; i < kMostPages && !AtHome(); ++i) {
    if (phone::AdView::IsPlaying()) Click("SafeArea/Close");
    if (Click("Ticket/Go")) Pass(30);  // with open gates there is no way back
    phone::Dialogs::SetAutomatic(1);   // the game does not end
    Input::FeedKey("Escape", true);
    Input::FeedKey("Escape", false);
    Pass(0.7f);
    phone::Dialogs::SetAutomatic(0);
  }
  return AtHome();
}

// From the title on, until the zoo's screen has come. False: it did not.
inline bool StartGame() {
  World::LoadScene("GameScene");
  Frames(1);
  for (int second = 0; second < 60 && !InZoo(); ++second) {
    Pass(1);
    for (const char* way :
         {"KaltoGameTouchStart(Clone)", "Agree", "BreedingComplete/Options/Continue"})
      if (Click(way)) break;
  }
  return InZoo();
}

}  // namespace home
