#include <gtest/gtest.h>

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Clock.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/screens/KaltoGameTouchStart.h"
#include "game/screens/Splash.h"
#include "game/screens/StartScreenManager.h"

namespace game {
namespace {

class Start : public testing::Test {
 protected:
  void SetUp() override {
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    World::Reset();
    Clock::Reset(true);
    Log::Clear();
    Log::SetQuiet(true);
  }
  void TearDown() override {
    World::Reset();
    Device::SetPlatform(Platform::Android);
    Localisation::SetLanguage("en");
    Log::SetQuiet(false);
  }
  template <class F>
  static bool Within(float seconds, F condition) {
    for (int i = 0; i < static_cast<int>(seconds * 60) && !condition(); ++i)
      World::RunFrame(1.0f / 60);
    return condition();
  }
  static bool Touchable() {
    const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
    return airship && airship->currentState == ZooAirshipState::INTERACTABLE;
  }
};

TEST_F(Start, WaitsAtTheTitleForATap) {
  for (const Platform platform : {Platform::Android, Platform::Other}) {
    SCOPED_TRACE(ToString(platform));
    Device::SetPlatform(platform);
    World::LoadScene("SplashScene");
    World::RunFrame(0);
    ASSERT_TRUE(Within(12, [] { return World::activeScene() == "GameScene"; }));
    ASSERT_TRUE(Within(4, [] { return World::FindFirst<KaltoGameTouchStart>() != nullptr; }));
    EXPECT_EQ(StartScreenManager::Instance()->status, 1);
    EXPECT_FALSE(Within(3, Touchable));
    World::FindFirst<KaltoGameTouchStart>()->Get<Button>()->Click();
    EXPECT_TRUE(Within(5, Touchable));
    EXPECT_FALSE(World::FindFirst<KaltoGameTouchStart>());
  }
  EXPECT_EQ(Log::Total(LogLevel::Error), 0);
}

TEST_F(Start, ShowsTheStudioInJapaneseColours) {
  SpriteRef marks[2];
  for (const bool japanese : {false, true}) {
    Localisation::SetLanguage(japanese ? "ja" : "en");
    World::LoadScene("SplashScene");
    World::RunFrame(0);
    marks[japanese] = World::Find("Splash/Studio/vg_logo")->Get<Image>()->sprite;
    ASSERT_TRUE(marks[japanese]);
  }
  EXPECT_NE(marks[0], marks[1]);
}

}  // namespace
}  // namespace game
