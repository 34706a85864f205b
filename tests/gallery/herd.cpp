// Rides with the herd, in the game's own scene, and writes what it looks like:
//   herd Savannah [file.png [pictures [from]]]    from: metres of the run
//   herd Savannah measure                         what a frame costs
#include <algorithm>
#include <cstdio>
#include <map>

#include "engine/core/Log.h"
#include "engine/draw/Graphics.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Canvas.h"
#include "game/animals/Animal.h"
#include "game/course/AnimalSpawner.h"
#include "game/course/WorldLightController.h"
#include "game/run/CameraController.h"
#include "game/run/CameraTarget.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/screens/UIController.h"
#include "tests/course/CourseRig.h"
#include "tests/gallery/Pages.h"
#include "tests/gallery/Sheet.h"
#include "tests/gallery/Usage.h"
#include "tests/gallery/Worlds.h"

using namespace engine;

namespace {

// A minute's ride.
int Measure(CourseRig& rig) {
  std::vector<double> updates, physics, animation;
  for (int frame = 0; frame < 3600; ++frame) {
    rig.RideTo(rig.z() + 25.0f / 60);
    updates.push_back(World::lastCost().update / 1000);
    physics.push_back(World::lastCost().physics / 1000);
    animation.push_back(World::lastCost().animation / 1000);
  }
  for (auto* costs : {&updates, &physics, &animation}) std::sort(costs->begin(), costs->end());
  const auto tell = [](const char* what, const std::vector<double>& costs) {
    std::printf("%s: %.2f ms as a rule, 1 in 100 above %.2f, the worst %.2f\n", what,
                costs[costs.size() / 2], costs[costs.size() * 99 / 100], costs.back());
  };
  tell("Updates", updates);
  tell("Physics", physics);
  tell("Animation", animation);
  std::printf("%d animals\n", game::AnimalSpawner::Instance()->currentGalvorneSize);
  return 0;
}

}  // namespace

int main(int count, char** words) {
  if (ShowUsage(count, words,
                "herd WORLD [FILE.png [PICTURES [FROM]]]   a ride with the herd\n"
                "herd WORLD measure                       what its frames cost"))
    return 0;
  Log::SetVerbose(false);
  const std::string name = count > 1 ? words[1] : "Savannah";
  const std::string file = count > 2 ? words[2] : "build/herd.png";
  const int pictures = count > 3 ? std::atoi(words[3]) : 12;
  const float from = count > 4 ? std::strtof(words[4], nullptr) : 0;
  const auto area = WorldNamed(name);
  if (!area || !Graphics::Start(pages::kWidth, pages::kHeight, false)) return 1;
  {
    CourseRig rig(7, "GameScene");
    if (!rig.Load(*area)) return 1;
    game::WorldLightController::Instance()->SwitchLights(static_cast<int>(*area));
    game::UIController::Instance()->uiAnim->object()->SetActive(false);
    game::CameraTarget::Instance()->SnapToState(game::CameraTargetState::leadPlayer);
    const auto herd = game::AnimalSpawner::Instance();
    herd->InitialSpawnWave();
    Picture sheet = pages::Sheet(pictures);
    Graphics::SetScreenOn(false);
    rig.RideTo(from);
    if (file == "measure") return Measure(rig);
    for (int i = 0; i < pictures; ++i) {
      rig.RideTo(rig.z() + 40);
      Graphics::SetScreenOn(true);
      rig.RideTo(rig.z() + 0.4f);
      pages::Paste(sheet, Graphics::ReadScreen(), i);
      const double drawing = World::lastCost().drawing / 1000;
      Graphics::SetScreenOn(false);

      std::map<std::string, int> kinds;
      int seen = 0, near = 0, inWalls = 0;
      float speeds = 0;
      for (const game::Animal* animal : World::FindAll<game::Animal>()) {
        const Vec3 place = animal->transform()->position();
        if (animal->state != game::AnimalState::running) continue;
        const float ahead = place.z - rig.z();
        if (ahead < -20 || ahead > 90) continue;
        ++seen;
        near += ahead < 40;
        speeds += animal->GetCurrentSpeed();
        ++kinds[ToString(animal->animalVariantMeta->genusName())];
        inWalls += !Physics::OverlapSphere(place + Vec3(0, 1, 0), 0.3f,
                                           Layers::Mask({"SideObstacle", "Obstacle"}))
                        .empty();
      }
      std::printf(
          "%5.0f m: %2d in sight, %2d near, %d in something, %d live, %.0f m/s, %.1f ms drawing:",
          rig.z(), seen, near, inWalls, herd->currentGalvorneSize,
          speeds / static_cast<float>(std::max(1, seen)), drawing);
      for (const auto& [kind, number] : kinds) std::printf(" %d %s", number, kind.c_str());
      std::printf("\n");
    }
    WriteSheet(file, sheet);
    World::Reset();
  }
  Templates::DropAll();
  Graphics::Stop();
  return 0;
}
