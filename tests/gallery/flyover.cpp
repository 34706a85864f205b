// Rides through a world and writes what it looks like: flyover Savannah [file.png [to [from
// [every]]]], in metres
#include <chrono>
#include <cstdio>

#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Light.h"
#include "engine/draw/Picture.h"
#include "engine/draw/RenderSettings.h"
#include "engine/sound/Sound.h"
#include "tests/course/CourseRig.h"
#include "tests/gallery/Pages.h"
#include "tests/gallery/Sheet.h"
#include "tests/gallery/Usage.h"
#include "tests/gallery/Worlds.h"

using namespace engine;

namespace {

// 10,000 m at a good pace.
int Measure(game::Area area) {
  using Steady = std::chrono::steady_clock;
  CourseRig rig;
  Sound::Start();  // as the game does before its first scene
  const auto begin = Steady::now();
  if (!rig.Load(area)) return 1;
  const std::chrono::duration<double, std::milli> loading = Steady::now() - begin;
  double sum = 0, worst = 0;
  int frames = 0, slow = 0;
  rig.RideTo(1);  // what the loading screen hides
  const int objects = World::objectCount();
  while (rig.z() < 10000) {
    rig.RideTo(rig.z() + 25.0f / 60);
    const double cost = World::lastCost().update / 1000;
    sum += cost;
    worst = std::max(worst, cost);
    slow += cost > 4;
    ++frames;
  }
  std::printf(
      "Loading: %.0f ms. A frame: %.3f ms, the worst %.2f ms, %d of %d above 4 ms. Objects: %d, "
      "then %d\n",
      loading.count(), sum / frames, worst, slow, frames, objects, World::objectCount());
  return 0;
}

}  // namespace

int main(int count, char** words) {
  if (ShowUsage(count, words,
                "flyover WORLD [FILE.png [TO [FROM [EVERY]]]]   pictures of a flight through a "
                "world, in metres\n"
                "flyover WORLD measure                         what its frames cost"))
    return 0;
  Log::SetVerbose(false);
  const std::string name = count > 1 ? words[1] : "Savannah";
  const std::string file = count > 2 ? words[2] : "build/" + name + ".png";
  const auto number = [&](int at, float otherwise) {
    return count > at ? std::strtof(words[at], nullptr) : otherwise;
  };
  const float to = number(3, 3000), from = number(4, 0), every = number(5, 250);
  const auto area = WorldNamed(name);
  if (!area) return 1;
  if (file == "measure") return Measure(*area);
  if (!Graphics::Start(pages::kWidth, pages::kHeight, false)) return 1;
  {
    CourseRig rig;
    SceneObject* sun = World::Create("Sun");
    sun->Add<Light>();
    sun->transform()->SetEulerAngles({42, -38, 0});
    SceneObject* view = World::Create("Camera");
    view->SetTag("MainCamera");
    view->Add<Camera>()->fieldOfView = 60;
    if (!rig.Load(*area)) return 1;

    const int pictures = static_cast<int>((to - from) / every);
    Picture sheet = pages::Sheet(pictures);
    Graphics::SetScreenOn(false);
    for (int i = 0; i < pictures; ++i) {
      rig.RideTo(from + static_cast<float>(i) * every + 60, 120);
      for (int settle = 0; settle < 120; ++settle) World::RunFrame(0.05f);  // the light has changed
      const Vec3 rider = game::Player::Instance()->transform()->position();
      view->transform()->SetPosition(rider + Vec3(0, 16, -16));
      view->transform()->SetEulerAngles({24, 0, 0});
      Graphics::SetScreenOn(true);
      World::RunFrame(0.01f);
      pages::Paste(sheet, Graphics::ReadScreen(), i);
      Graphics::SetScreenOn(false);
    }
    WriteSheet(file, sheet);
    World::Reset();
  }
  Templates::DropAll();
  Graphics::Stop();
  return 0;
}
