// What a rider sees of his animal: calm, in a turn, warning, angry, and after a crash.
//   ride vulture hydra owl3 ...    draws build/ride.png, a row for each kind or variant
#include <algorithm>
#include <string>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/ui/Canvas.h"
#include "game/course/Obstacle.h"
#include "game/run/CameraTarget.h"
#include "tests/animals/AnimalRig.h"
#include "tests/gallery/Sheet.h"
#include "tests/gallery/Usage.h"

using namespace engine;

namespace {

constexpr int kWidth = 720, kHeight = 1280, kMoments = 6;
constexpr int kWide = 320, kTall = 400;  // the part of the screen around the animal

void PastePart(Picture& sheet, const Picture& screen, const game::Animal& animal, int column,
               int row) {
  const Vec3 at = Camera::Main()->WorldToScreen(animal.transform()->position());
  const int left = std::clamp(static_cast<int>(at.x) - kWide / 2, 0, kWidth - kWide);
  const int top = std::clamp(kHeight - static_cast<int>(at.y) - kTall / 2, 0, kHeight - kTall);
  for (int y = 0; y < kTall; ++y)
    std::copy_n(
        &screen.rgba[static_cast<size_t>(((top + y) * screen.width + left) * 4)], kWide * 4,
        &sheet.rgba[static_cast<size_t>(((row * kTall + y) * sheet.width + column * kWide) * 4)]);
}

}  // namespace

int main(int count, char** words) {
  if (ShowUsage(count, words,
                "ride ANIMAL...   build/ride.png: what a rider sees of each, calm, in a turn, "
                "angry, after a crash"))
    return 0;
  Log::SetVerbose(false);
  const std::vector<std::string> names(words + 1, words + count);
  if (names.empty() || !Graphics::Start(kWidth, kHeight, false)) return 2;
  Picture sheet{kWide * kMoments, kTall * static_cast<int>(names.size()), {}};
  sheet.rgba.resize(static_cast<size_t>(sheet.width * sheet.height * 4), 255);
  for (size_t row = 0; row < names.size(); ++row) {
    Graphics::SetScreenOn(false);
    AnimalRig rig;
    for (Canvas* canvas : World::FindAll<Canvas>()) canvas->SetEnabled(false);
    game::CameraTarget::Instance()->SnapToState(game::CameraTargetState::leadPlayer);
    if (!Parse<game::GenusName>(names[row]) &&
        !game::AnimalManager::Instance()->GetAnimalVariant(names[row])) {
      std::fprintf(stderr, "There is no animal %s\n", names[row].c_str());
      return 1;
    }
    game::Animal* steed = rig.Mount(names[row]);
    const auto show = [&](int column, float seconds, float turn = 0) {
      rig.Run(seconds, [&] {
        if (turn != 0) steed->Turn(turn);
        return false;
      });
      Graphics::SetScreenOn(true);
      rig.Run(1.0f / 60);
      PastePart(sheet, Graphics::ReadScreen(), *steed, column, static_cast<int>(row));
      Graphics::SetScreenOn(false);
    };
    show(0, 1.5f);
    show(1, 0.2f, 3);
    show(2, 0.3f, -4);
    steed->angerTimer = 0;
    show(3, 0.5f);
    steed->angerTimer = 0;
    show(4, 1.6f);
    if (steed->state == game::AnimalState::ridden)
      game::Player::Instance()->MountedCrash(false, "", false);
    show(5, 1.2f);
  }
  WriteSheet("build/ride.png", sheet);
  World::Reset();
  Templates::DropAll();
  Graphics::Stop();
  return 0;
}
