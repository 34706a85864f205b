// What a rider sees of his animal: calm, in a turn, warning, angry, and after a crash.
//   ride vulture hydra owl3 ...    draws build/ride.png, a row for each kind or variant
//   ride hats                      every hat on the rider's head from both sides, as HatManager
//                                  lists them
//   ride hidden [vulture0 ...]     which animals hide much of their rider from the player
#include <algorithm>
#include <string>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/ModelRenderer.h"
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
  constexpr int kSide = 200, kInRow = 8;
  AnimalRig rig;
  for (Canvas* canvas : World::FindAll<Canvas>()) canvas->SetEnabled(false);
  game::CameraTarget::Instance()->SnapToState(game::CameraTargetState::leadPlayer);
  rig.Mount("buffalo")->angerTimer = 1e6f;
  rig.Run(1.5f);
  const auto hats = game::HatManager::Instance();
  hats->UnlockAllHat();
  const int all = static_cast<int>(hats->hatList.size());
  Picture sheet = MakeSheet(2 * kSide * kInRow, kSide * ((all + kInRow - 1) / kInRow));
  Graphics::SetScreenOn(true);
  game::CameraTarget::Instance()->SetEnabled(false);  // it is too far away to show hair in a brim
  Transform* eye = Camera::Main()->transform();
  for (int i = 0; i < all; ++i) {
    game::PlayerCustomizer::Instance()->TryOn(i, false);
    for (const game::LassoDef* lasso : rig.player().GetAllInChildren<game::LassoDef>())
      lasso->object()->SetActive(false);
    rig.Run(0.1f);
    const Vec3 hat = rig.player().transform()->position() + Vec3(0, 1.5f, 0);
    int column = i % kInRow * 2;
    for (const Vec3 from : {Vec3(-0.5f, 7, -13), Vec3(5, 2, 14)}) {
      eye->SetPosition(hat + from);
      eye->SetRotation(LookRotation(-from));
      World::RunFrame(1e-5f);
      PastePart(sheet, hat, kSide, kSide, column++, i / kInRow);
    }
  }
  WriteSheet("build/ride.png", sheet);
}

bool IsAnimal(const std::string& name) {  // needs a rig
  if (Parse<game::GenusName>(name) || game::AnimalManager::Instance()->GetAnimalVariant(name))
    return true;
  std::fprintf(stderr, "There is no animal %s\n", name.c_str());
  return false;
}

// The share of the rider that his animal covers, in its run.
float HiddenShare(AnimalRig& rig, game::Animal* steed) {
  const auto riders = rig.player().GetAllInChildren<ModelRenderer>();
  std::vector<ModelRenderer*> steeds;
  for (ModelRenderer* part : steed->GetAllInChildren<ModelRenderer>())
    if (std::find(riders.begin(), riders.end(), part) == riders.end()) steeds.push_back(part);
  const auto look = [](const auto& parts, bool shown) {
    for (ModelRenderer* part : parts) part->SetEnabled(shown);
    World::RunFrame(1e-5f);  // all stands still meanwhile
    return Graphics::ReadScreen();
  };
  int seen = 0, hidden = 0;
  for (int moment = 0; moment < 3; ++moment) {
    rig.Run(0.13f);
    const Picture both = look(steeds, true), rider = look(steeds, false),
                  none = look(riders, false);
    look(riders, true);
    look(steeds, true);
    const auto differ = [](const uint8_t* a, const uint8_t* b) {
      return std::abs(a[0] - b[0]) + std::abs(a[1] - b[1]) + std::abs(a[2] - b[2]) > 24;
    };
    for (size_t i = 0; i < both.rgba.size(); i += 4) {
      if (!differ(&rider.rgba[i], &none.rgba[i])) continue;
      ++seen;
      if (differ(&both.rgba[i], &rider.rgba[i])) ++hidden;
    }
  }
  return static_cast<float>(hidden) / static_cast<float>(std::max(1, seen));
}

// A rider's legs are always half hidden: that is 10 to 20 %.
int ListHidden(std::vector<std::string> names) {
  constexpr float kMost = 0.25f;
  if (names.empty()) {
    AnimalRig rig;
    for (game::AnimalMeta* kind : game::AnimalManager::Instance()->GetAnimalsMeta())
      for (const auto& variant : kind->animalVariantsMeta) names.push_back(variant->id);
  }
  int found = 0;
  for (const std::string& name : names) {
    Graphics::SetScreenOn(false);
    AnimalRig rig;
    for (Canvas* canvas : World::FindAll<Canvas>()) canvas->SetEnabled(false);
    game::CameraTarget::Instance()->SnapToState(game::CameraTargetState::leadPlayer);
    if (!IsAnimal(name)) return 2;
    game::Animal* steed = rig.Mount(name);
    rig.Run(1);
    for (game::LassoDef* lasso : rig.player().GetAllInChildren<game::LassoDef>())
      lasso->object()->SetActive(false);
    Graphics::SetScreenOn(true);
    const float share = HiddenShare(rig, steed);
    if (share <= kMost) continue;
    ++found;
    std::printf("%s hides %.0f %% of its rider\n", name.c_str(), 100 * share);
  }
  std::printf("%d of %zu animals hide more than %.0f %%\n", found, names.size(), 100 * kMost);
  return found > 0 ? 1 : 0;
}

}  // namespace

int main(int count, char** words) {
  if (ShowUsage(count, words,
                "ride ANIMAL...   build/ride.png: what a rider sees of each, calm, in a turn, "
                "angry, after a crash\n"
                "ride hats        build/ride.png: every hat on the rider's head\n"
                "ride hidden [ANIMAL...]   which hide much of their rider; all take some minutes"))
    return 0;
  Log::SetVerbose(false);
  const std::vector<std::string> names(words + 1, words + count);
  const int scale = !names.empty() && names.front() == "hats" ? 2 : 1;  // hats are small
  if (names.empty() || !Graphics::Start(scale * kWidth, scale * kHeight, false)) return 2;
  if (names.front() == "hats" || names.front() == "hidden") {
    int result = 0;
    if (names.front() == "hats")
      ShowHats();
    else
      result = ListHidden({names.begin() + 1, names.end()});
    World::Reset();
    Templates::DropAll();
    Graphics::Stop();
    return result;
  }
  Picture sheet = MakeSheet(kWide * kMoments, kTall * static_cast<int>(names.size()));
  for (size_t row = 0; row < names.size(); ++row) {
    Graphics::SetScreenOn(false);
    AnimalRig rig;
    for (Canvas* canvas : World::FindAll<Canvas>()) canvas->SetEnabled(false);
    game::CameraTarget::Instance()->SnapToState(game::CameraTargetState::leadPlayer);
    if (!IsAnimal(names[row])) return 1;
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
