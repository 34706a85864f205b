#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/animals/Animal.h"
#include "game/core/AutoTuneManager.h"
#include "game/core/SettingsManager.h"
#include "game/screens/UIController.h"
#include "tests/run/TheGame.h"

namespace game {
namespace {

template <class T>
Ref<T> SteeringControl(const std::string& name) {
  SceneObject* screens = UIController::Instance()->uiAnim->object();
  return screens->Find("SettingScreen/options/Settings/Steering/" + name)->Get<T>();
}

// A player who only looks at the settings finds the same ride afterwards.
TEST_F(TheGame, OpeningTheSettingsChangesNoSteering) {
  ASSERT_TRUE(Within(5, InZoo));
  const auto ui = UIController::Instance();
  const auto player = Player::Instance();
  const float before = player->steeringSensitivity;
  ui->ShowSettingsScreen();
  Frames(30);
  EXPECT_EQ(player->steeringSensitivity, before);
  const auto slider = SteeringControl<Slider>("Slider");
  EXPECT_EQ(slider->value, before);
  EXPECT_GT(slider->maxValue, before);
  slider->SetValue(-1);
  EXPECT_GT(player->steeringSensitivity, 0.2f) << "the animal must always obey";
}

TEST_F(TheGame, ThePlayerChoosesHowToJump) {
  ASSERT_TRUE(Within(5, InZoo));
  const auto ui = UIController::Instance();
  const auto player = Player::Instance();
  for (const bool flick : {true, false}) {
    ui->ShowSettingsScreen();
    Frames(30);
    SteeringControl<Toggle>(flick ? "Flick" : "Release")->SetIsOn(true);
    ui->HideSettingsScreen();
    Frames(30);
    ui->ShowSettingsScreen();
    Frames(30);
    EXPECT_EQ(player->flickToJump, flick);
    EXPECT_EQ(SteeringControl<Toggle>("Flick")->isOn, flick);
    EXPECT_EQ(SteeringControl<Toggle>("Release")->isOn, !flick);
  }
}

// Who presses to start steers on at once.
TEST_F(TheGame, AFingersWayBeforeTheRideBeginsDoesNotCount) {
  ASSERT_TRUE(Within(5, InZoo));
  gm->TransitionZooToGame();
  const auto player = Player::Instance();
  ASSERT_TRUE(Within(10, [&] { return player->landingStarted; }));
  Input::Feed(0, TouchPhase::Began, {60, 300});
  Frames(2);
  Input::Feed(0, TouchPhase::Moved, {460, 300});
  ASSERT_TRUE(Within(5, Riding));
  Input::Feed(0, TouchPhase::Moved, {461, 300});
  Frames(2);
  EXPECT_NEAR(player->steed->currentAngle, 0, 3);
}

// A palm, or the other thumb.
TEST_F(TheGame, AnotherFingerGoesOnWithoutAJerk) {
  ASSERT_TRUE(Within(5, InZoo));
  gm->TransitionZooToGame();
  ASSERT_TRUE(Within(10, Riding));
  const auto player = Player::Instance();
  Input::Feed(0, TouchPhase::Began, {60, 300});
  Input::Feed(1, TouchPhase::Began, {660, 300});
  Frames(3);
  player->BlockJumping(1);
  const float before = player->steed->currentAngle;
  Input::Feed(0, TouchPhase::Ended, {60, 300});
  Frames(1);
  Input::Feed(1, TouchPhase::Moved, {661, 300});
  Frames(3);
  EXPECT_EQ(player->state, PlayerState::riding);
  EXPECT_NEAR(player->steed->currentAngle, before, 3);
}

// A login or a late order may load the scene anew at any moment.
TEST_F(TheGame, ANewSceneTakesTouchesWhereverTheLastWasLeft) {
  for (const bool isPaused : {false, true}) {
    ASSERT_TRUE(Within(5, InZoo));
    gm->TransitionZooToGame();
    ASSERT_TRUE(Within(10, Riding));
    if (isPaused) gm->Pause();
    World::LoadScene("GameScene");
    Frames(2);
    gm = GM::Instance();
    EXPECT_TRUE(UiEvents::enabled()) << isPaused;
    EXPECT_EQ(Clock::timeScale(), 1) << isPaused;
  }
}

TEST_F(TheGame, TheBatterySaverTakesSmallPictures) {
  ASSERT_TRUE(Within(5, InZoo));
  gm->TransitionZooToGame();
  ASSERT_TRUE(Within(10, Riding));
  const auto settings = SettingsManager::Instance();
  const MaterialMeta& coat = *TextureQualityManager::Instance()->materialsMeta.at(0);
  const struct {
    bool battery;
    const char* device;
    int frames;
    TextureQuality quality;
  } steps[] = {{false, "high", 60, TextureQuality::High},
               {true, "high", 30, TextureQuality::Low},
               {false, "low", 60, TextureQuality::Low},  // too weak for the large ones
               {false, "high", 60, TextureQuality::High}};
  for (const auto& step : steps) {
    AutoTuneManager::Instance()->UpdateDefaultsDataValue("TextureQuality",
                                                         std::string(step.device));
    settings->SetBattery(step.battery);
    EXPECT_EQ(Clock::targetFrameRate(), step.frames);
    EXPECT_EQ(coat.loadedQuality, step.quality) << step.battery << " " << step.device;
    EXPECT_EQ(coat.modifiedMaterial->textures.at("_MainTex"), coat.loadedTexture);
  }
}

}  // namespace
}  // namespace game
