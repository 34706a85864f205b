#pragma once
#include <fmt/core.h>

#include <cstdio>
#include <deque>
#include <string>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/run/GM.h"
#include "game/screens/UIBack.h"
#include "game/screens/UIController.h"
#include "game/screens/UIControllerManager.h"

// What the robot has done last, and where that has led it: a game that was killed before does not
// come to the same place again.
class Trail {
 public:
  static void Add(bool tells, const std::string& deed) {
    constexpr size_t kMost = 120;
    std::string line = fmt::format("{:8.2f} {}", engine::Clock::unscaledTime(), deed);
    if (tells) return void(std::puts(line.c_str()));
    deeds_.push_back(std::move(line));
    if (deeds_.size() > kMost) deeds_.pop_front();
  }

  // Lines below the one that says that there is no way on.
  static void Tell() {
    using namespace game;
    for (const std::string& deed : std::exchange(deeds_, {})) std::printf("  %s\n", deed.c_str());
    const auto gm = GM::Instance();
    const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
    std::printf("  the game: %s%s; airship: %s; screens:", ToString(gm->gameState).c_str(),
                gm->isOnTheWay() ? ", on the way" : "",
                airship ? ToString(airship->currentState).c_str() : "away");
    const engine::Animator& screens = *UIController::Instance()->uiAnim;
    for (int layer = 0; layer < screens.layerCount(); ++layer)
      std::printf(" %s", std::string(screens.CurrentState(layer).name).c_str());
    for (const auto& parameter : screens.parameters())
      if (screens.GetBool(parameter.name)) std::printf(" +%s", parameter.name.c_str());
    const UIBack* front = UIControllerManager::Instance()->uIBackController().Newest();
    std::printf("; open in front: %s\n", front ? front->object()->Path().c_str() : "nothing");
  }

 private:
  static inline std::deque<std::string> deeds_;
};
