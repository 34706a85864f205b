#pragma once
#include <cstdio>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "game/run/GM.h"
#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"
#include "game/screens/UIBack.h"
#include "game/screens/UIControllerManager.h"

// Counts what opens by itself between two rides. What a tap has asked for doesn't count, nor who
// was tamed and comes home.
class Unasked {
 public:
  // With each frame; what the robot has pressed in it.
  void Look(const std::string& pressed) {
    const double now = engine::Clock::unscaledTime();
    if (!pressed.empty()) {
      const std::string name = pressed.substr(pressed.rfind('/') + 1);
      bool closes = false;
      for (const char* word : {"Close", "Continue", "Cross", "Back", "Ok", "Done", "Take", "Cancel",
                               "Discard", "No", "Choose", "Equip"})
        closes |= name == word;
      if (!closes) askedAt_ = now;
    }
    if (game::GM::Instance()->gameState == game::GameState::Game) return Begin();
    const std::string front = Front();
    const bool isGuide = front.starts_with('"');
    const bool isLesson = now < ledUntil_;  // what a lesson leads to belongs to it
    if (isGuide) ledUntil_ = now + kLeads;
    if (std::exchange(front_, front) == front || front.empty() || isLesson) return;
    if (!isGuide && BelongsToAnother()) return;
    if (now < askedAt_ + kAnswers || front.find("RecentlyCaptured") != std::string::npos) return;
    seen_.push_back(front.substr(isGuide ? 0 : front.rfind('/', front.rfind('/') - 1) + 1));
    ++times_[seen_.back()];
  }
  void Report() const {
    std::printf("at most %zu windows by themselves between two rides:", most_.size());
    for (const std::string& window : most_) std::printf(" %s", window.c_str());
    std::printf("\n");
    for (const auto& [window, times] : times_)
      if (times > 1) std::printf("%d times by itself: %s\n", times, window.c_str());
  }

 private:
  static constexpr double kAnswers = 1.2,
                          kLeads = 5;  // seconds in which a tap opens something, and the guide
  void Begin() {
    if (seen_.size() > 2) {
      std::printf("%zu at %.0f s:", seen_.size(), engine::Clock::unscaledTime());
      for (const std::string& window : seen_) std::printf(" %s", window.c_str());
      std::printf("\n");
    }
    if (seen_.size() > most_.size()) most_ = seen_;
    seen_.clear();
    front_.clear();
  }
  // Part of a window that is open, such as what a wheel has won, or that window itself again.
  bool BelongsToAnother() {
    std::erase_if(open_, [](const auto& w) { return !w || !w->activeInHierarchy(); });
    engine::SceneObject* front =
        game::UIControllerManager::Instance()->uIBackController().Front()->object();
    for (const auto& window : open_)
      if (front->transform()->IsChildOf(window->transform())) return true;
    open_.emplace_back(front);
    return false;
  }
  static std::string Front() {
    const auto& box = game::TutorialController::Instance()->tutorialTextBox;
    if (box && box->object()->activeInHierarchy())
      return "\"" + box->object()->Find("Card/Text")->Get<engine::Text>()->text + "\"";
    const game::UIBack* front = game::UIControllerManager::Instance()->uIBackController().Front();
    if (!front) return "";
    const engine::Ref<engine::Text> title = front->object()->GetInChildren<engine::Text>();
    return front->object()->Path() + (title ? " (" + title->text + ")" : "");
  }

  std::string front_;
  double askedAt_ = -kAnswers, ledUntil_ = 0;
  std::vector<engine::Ref<engine::SceneObject>> open_;
  std::vector<std::string> seen_, most_;
  std::map<std::string, int> times_;
};
