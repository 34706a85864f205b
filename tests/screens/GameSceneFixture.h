#pragma once
#include <gtest/gtest.h>

#include "engine/app/Screen.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/core/save/DataManager.h"
#include "game/platform/NotchAdapterSDK.h"
#include "game/screens/UIController.h"
#include "tests/Afresh.h"
#include "tests/Lessons.h"

namespace game {

// The game scene on a phone of some shape.
class GameScene : public testing::Test {
 protected:
  void SetUp() override {
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    DataManager::DeleteData();
    Open(360, 640);
  }
  void TearDown() override { World::Reset(); }

  void Open(int width, int height, float notch = 0) {
    World::Reset();
    ResetClock();
    Log::Clear();
    Log::SetQuiet(true);
    Screen::SetSize(width, height);
    const auto w = static_cast<float>(width), h = static_cast<float>(height);
    Screen::SetSafeArea({0, 0, w, h - notch});
    NotchAdapterSDK::InitNotchAdapterSDK();
    World::LoadScene("GameScene");
    World::RunFrame(0);
    World::Destroy(World::Find("Managers/Start"));  // nobody enters the zoo
    EndLessons();
    ui = UIController::Instance();
    ui->screenWipe->object()->SetActive(false);
    Frames(1);
  }
  SceneObject* Hud(const std::string& path) { return ui->uiAnim->object()->Find(path); }
  std::string_view State(int layer) { return ui->uiAnim->CurrentState(layer).name; }

  Ref<UIController> ui;
};

}  // namespace game
