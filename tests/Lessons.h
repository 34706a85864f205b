#pragma once
#include "game/core/save/DataManager.h"
#include "game/core/save/PersistentValue.h"
#include "game/screens/TutorialController.h"

// Before the game's scene is loaded: a player who has tamed the two animals of the lessons, and
// knows how to open the zoo and what badges are for, and has said that the phone need not remind of
// them.
inline void SaveLessonsDone() {
  game::CloudBool("IsGuideOpenBusiness", game::PersistenceType::Highest) = true;
  game::CloudBool("BadgeUIController_tutorialComplete", game::PersistenceType::Latest) = true;
  for (const char* animal : {"buffalo0", "zebra0"})
    game::CloudInt(animal, game::PersistenceType::Highest) = 1;
  game::CloudBool("DayPushFrisShowDialog", game::PersistenceType::Highest) = true;
  game::DataManager::SaveToDisk();
}

// Before the game's scene is loaded: a player of the group that has the node progression.
inline void PlayWithNodes() {
  constexpr const char* kGroup = "2";  // of Kalto/Config/ABTestConfig
  game::CloudString("kalto_swrve_nps_abtest_groupId", game::PersistenceType::Latest) = kGroup;
}

// In a scene that a test has to itself: no lessons, and nobody tamed either.
inline void EndLessons() {
  game::TutorialController::Instance()->activeState = game::eTutorialState::Inactive;
}
