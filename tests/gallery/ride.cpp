// What a rider sees of his animal: calm, in a turn, warning, angry, and after a crash.
//   ride vulture hydra owl3 ...    draws build/ride.png, a row for each kind or variant
//   ride hats                      every hat on the rider's head, in the order of HatManager's list
#include <algorithm>
#include <string>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/ui/Canvas.h"
#include "game/course/Obstacle.h"
#include "game/customisation/HatManager.h"
#include "game/customisation/LassoDef.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/run/CameraTarget.h"
#include "tests/animals/AnimalRig.h"
#include "tests/gallery/Sheet.h"
#include "tests/gallery/Usage.h"

using namespace engine;

namespace {

constexpr int kWidth = 720, kHeight = 1280, kMoments = 6;
constexpr int kWide = 320, kTall = 400;  // the part of the screen around the animal

Picture MakeSheet(int width, int height) {
  Picture sheet{width, height, {}};
  sheet.rgba.resize(static_cast<size_t>(width * height * 4), 255);
  return sheet;
}

// The screen around a point, as the next piece of the sheet.
void PastePart(Picture& sheet, Vec3 around, int wide, int tall, int column, int row) {
  const Picture screen = Graphics::ReadScreen();
  const Vec3 at = Camera::Main()->WorldToScreen(around);
  const int left = std::clamp(static_cast<int>(at.x) - wide / 2, 0, screen.width - wide);
  const int top =
      std::clamp(screen.height - static_cast<int>(at.y) - tall / 2, 0, screen.height - tall);
  for (int y = 0; y < tall; ++y)
    std::copy_n(
        &screen.rgba[static_cast<size_t>(((top + y) * screen.width + left) * 4)], wide * 4,
        &sheet.rgba[static_cast<size_t>(((row * tall + y) * sheet.width + column * wide) * 4)]);
}

void ShowHats() {
  constexpr int kSide = 160, kInRow = 12;
  AnimalRig rig;
  for (Canvas* canvas : World::FindAll<Canvas>()) canvas->SetEnabled(false);
  game::CameraTarget::Instance()->SnapToState(game::CameraTargetState::leadPlayer);
  rig.Mount("buffalo")->angerTimer = 1e6f;
  rig.Run(1.5f);
  const auto hats = game::HatManager::Instance();
  hats->UnlockAllHat();
  const int all = static_cast<int>(hats->hatList.size());
  Picture sheet = MakeSheet(kSide * kInRow, kSide * ((all + kInRow - 1) / kInRow));
  Graphics::SetScreenOn(true);
  for (int i = 0; i < all; ++i) {
    game::PlayerCustomizer::Instance()->TryOn(i, false);
    for (const game::LassoDef* lasso : rig.player().GetAllInChildren<game::LassoDef>())
      lasso->object()->SetActive(false);
    rig.Run(0.1f);
    PastePart(sheet, rig.player().transform()->position() + Vec3(0, 1.65f, 0), kSide, kSide,
              i % kInRow, i / kInRow);
  }
  WriteSheet("build/ride.png", sheet);
}

}  // namespace

int main(int count, char** words) {
  if (ShowUsage(count, words,
                "ride ANIMAL...   build/ride.png: what a rider sees of each, calm, in a turn, "
                "angry, after a crash\n"
                "ride hats        build/ride.png: every hat on the rider's head"))
    return 0;
  Log::SetVerbose(false);
  const std::vector<std::string> names(words + 1, words + count);
  const int scale = !names.empty() && names.front() == "hats" ? 2 : 1;  // hats are small
  if (names.empty() || !Graphics::Start(scale * kWidth, scale * kHeight, false)) return 2;
  if (names.front() == "hats") {
    ShowHats();
    World::Reset();
    Templates::DropAll();
    Graphics::Stop();
    return 0;
  }
  Picture sheet = MakeSheet(kWide * kMoments, kTall * static_cast<int>(names.size()));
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
      PastePart(sheet, steed->transform()->position(), kWide, kTall, column, static_cast<int>(row));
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
