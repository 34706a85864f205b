#include <filesystem>
#include <fstream>

#include "engine/core/Assets.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Picture.h"
#include "engine/draw/SpriteRecipe.h"
#include "tests/core/GameFixture.h"

namespace game {
namespace {

class Recipes : public GameFixture {
 protected:
  void SetUp() override {
    GameFixture::SetUp();
    ASSERT_TRUE(Graphics::Start(360, 640, false));
  }
  void TearDown() override {
    GameFixture::TearDown();
    Graphics::Stop();  // else all tests after it draw each frame
  }
};

// All side by side in build/pictures/sprites.png. Some are made from the game's tables.
TEST_F(Recipes, AreSound) {
  const auto names = Assets::List("", ".sprite.json");
  constexpr int kSide = 100, kRow = 10;
  Picture sheet{kRow * kSide, kSide * (int(names.size()) / kRow + 1), {}};
  for (int i = 0; i < sheet.width * sheet.height; ++i)
    for (const int c : {120, 170, 150, 255}) sheet.rgba.push_back(uint8_t(c));
  for (int n = 0; n < int(names.size()); ++n) {
    auto recipe = SpriteRecipe::Load(names[size_t(n)]);
    ASSERT_TRUE(recipe);
    recipe->detail = (kSide - 4) / std::max(recipe->size.x, recipe->size.y);
    const Picture p = recipe->Draw();
    for (int i = 0; i < p.width * p.height; ++i) {
      const int x = n % kRow * kSide + 2 + i % p.width, y = n / kRow * kSide + 2 + i / p.width;
      uint8_t* to = &sheet.rgba[size_t(y * sheet.width + x) * 4];
      const uint8_t* from = &p.rgba[size_t(i) * 4];
      for (int c = 0; c < 3; ++c)
        to[c] = uint8_t((from[c] * from[3] + to[c] * (255 - from[3])) / 255);
    }
  }
  std::filesystem::create_directories("build/pictures");
  std::ofstream("build/pictures/sprites.png", std::ios::binary) << EncodePng(sheet);
  EXPECT_EQ(Log::Total(LogLevel::Error), 0);
}

}  // namespace
}  // namespace game
