#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Light.h"
#include "game/animals/Animal.h"
#include "engine/animation/Animator.h"
#include "game/run/AnimalCaptureController.h"
#include "game/run/CameraController.h"
#include "game/run/CameraTarget.h"
#include "game/run/LandingRange.h"
#include "game/run/Rope.h"
#include "tests/course/CourseRig.h"

using namespace game;

namespace {

// The run's cameras, and a rider that the test moves.
class Cameras : public testing::Test {
 protected:
  void SetUp() override {
    if (std::getenv("PICTURES")) Graphics::Start(720, 1280, false);
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    Clock::Reset(true);
    World::Reset();
    Random::Seed(1);
    Json all = CourseRig::Managers();
    Json& managers = all["components"];
    managers.erase("CameraController");
    for (const char* also : {"TimeManager", "MissionManager", "ZooManager", "LassoManager",
                             "WorldLightController", "UpgradeManager"})
      if (!managers.contains(also)) managers[also] = Json::object();
    all["children"] = {
        {{"name", "Rider"}, {"components", {{"Player", {{"enabled", false}}}}},
         {"children",
          {{{"name", "offset"}, {"components", {{"ModelRenderer", {{"model", "models/run/rider"}}}}}},
           {{"template", "run/LandingRange"}}, {{"template", "run/Lasso_poly"}}}}},
        {{"template", "run/Cameras"}}};
    World::Instantiate(Templates::FromJson(all, "Managers"));
    CameraTarget::Instance()->state = CameraTargetState::leadPlayer;
  }
  void TearDown() override {
    World::Reset();
    if (!Graphics::available()) return;
    Templates::DropAll();
    Graphics::Stop();
  }
  static Player* player() { return Player::Instance().get(); }
};

TEST_F(Cameras, Look) {
  if (!Graphics::available()) GTEST_SKIP();
  SceneObject* sun = World::Create("Sun");
  sun->Add<Light>();
  sun->transform()->SetEulerAngles({42, -38, 0});
  WorldManager::Instance()->SelectedWorldRegular().SetValue(static_cast<int>(Area::Savannah));
  LevelSpawner::Instance()->StartRoutine(LevelSpawner::Instance()->LoadWorld(ZooAirshipType::REGULAR, ActiveWorldState::Normal, false));
  GM::Instance()->gameState = GameState::Game;
  SceneObject* range = player()->object()->Find("LandingRange");
  Rope* rope = player()->object()->Find("Lasso_poly")->Get<Rope>();
  CameraTarget::Instance()->SnapCameraToTarget();
  float z = 0;
  for (int i = 0; i < 400; ++i) {
    z += 25.0f / 60;
    const bool flies = i >= 200;
    player()->state = flies ? PlayerState::flying : PlayerState::riding;
    player()->transform()->SetPosition({0, flies ? 3.0f : 1.2f, z});
    if (i == 212) { range->SetActive(true); }
    if (i == 300) range->transform()->SetLocalScale({0.35f, 1, 0.35f});
    if (i > 50) rope->ResetRope();
    World::RunFrame(1.0f / 60);
    for (int shot : {100, 216, 260, 330})
      if (i == shot) Graphics::SaveScreenshot("build/pictures/lasso" + std::to_string(shot) + ".png");
  }
}

TEST_F(Cameras, Selfie) {
  if (!Graphics::available()) GTEST_SKIP();
  SceneObject* sun = World::Create("Sun");
  sun->Add<Light>();
  sun->transform()->SetEulerAngles({42, -38, 0});
  WorldManager::Instance()->SelectedWorldRegular().SetValue(static_cast<int>(Area::Savannah));
  LevelSpawner::Instance()->StartRoutine(LevelSpawner::Instance()->LoadWorld(ZooAirshipType::REGULAR, ActiveWorldState::Normal, false));
  GM::Instance()->gameState = GameState::Game;
  CameraTarget::Instance()->SnapCameraToTarget();
  float z = 0;
  for (int i = 0; i < 200; ++i) {
    z += 25.0f / 60;
    player()->transform()->SetPosition({0, 1.2f, z});
    World::RunFrame(1.0f / 60);
  }
  for (const char* kind : {"zebra0", "elephant0", "ostrich0"}) {
    SceneObject* animal = World::Instantiate(Templates::Load(std::string("Worlds/Savannah/Animals/") + kind));
    for (Component* c : animal->GetAllInChildren<Animal>(true)) c->SetEnabled(false);
    animal->transform()->SetPosition({0, 0, z});
    const auto capture = AnimalCaptureController::Instance();
    capture->currentState = CaptureState::captured;
    CameraTarget::Instance()->state = CameraTargetState::selfie;
    CameraController::Instance()->anim->SetTrigger("animalCaptured");
    CameraController::Instance()->transform()->Find("CameraOrbit/SelfieOffsetY")->SetLocalEulerAngles({0, 152, 0});
    CameraController::Instance()->transform()->Find("CameraOrbit/SelfieOffsetY")->SetLocalPosition({0, 1.2f * 0.55f + 0.7f, 0});
    for (int i = 0; i < 100; ++i) { capture->UpdateCaptureCamera(); World::RunFrame(1.0f / 60); }
    Graphics::SaveScreenshot(std::string("build/pictures/selfie_") + kind + ".png");
    World::Destroy(animal);
    World::RunFrame(1.0f / 60);
  }
}

}  // namespace
