#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/app/Screen.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawPass.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Light.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/RenderSettings.h"
#include "engine/scene/World.h"

using namespace engine;

namespace {

// A box of the given half size; every face has its own corners.
MeshRef Box(Vec3 half, Color color) {
  auto mesh = std::make_shared<Mesh>();
  for (int axis = 0; axis < 3; ++axis)
    for (const float side : {-1.0f, 1.0f}) {
      Vec3 n(0), u(0), v(0);
      n[axis] = side;
      u[(axis + 1) % 3] = side;
      v[(axis + 2) % 3] = 1;
      const auto first = static_cast<uint32_t>(mesh->vertices.size());
      for (const Vec3 corner : {n - u - v, n + u - v, n + u + v, n - u + v})
        mesh->vertices.push_back({corner * half, n, {0, 0}, PackColor(color), 0});
      for (const uint32_t i : {0, 1, 2, 0, 2, 3}) mesh->indices.push_back(first + i);
    }
  mesh->parts = {{0, static_cast<uint32_t>(mesh->indices.size())}};
  mesh->Changed();
  return mesh;
}

class Draw : public testing::Test {
 protected:
  void SetUp() override {
    World::Reset();
    Log::Clear();
    Clock::Reset(true);
    ASSERT_TRUE(Graphics::Start(360, 640, false));
  }
  void TearDown() override { EXPECT_EQ(Log::Total(LogLevel::Error), 0); }

  static MeshRenderer* Show(MeshRef mesh, Vec3 at, const char* name = "thing") {
    SceneObject* o = World::Create(name);
    o->transform()->SetPosition(at);
    auto* r = o->Add<MeshRenderer>();
    r->mesh = std::move(mesh);
    return r;
  }
  static Camera* Look(Vec3 from, Vec3 to) {
    SceneObject* o = World::Create("camera");
    o->transform()->SetPosition(from);
    o->transform()->LookAt(to);
    o->SetTag("MainCamera");
    return o->Add<Camera>();
  }
  static Light* Sun(Vec3 euler) {
    SceneObject* o = World::Create("sun");
    o->transform()->SetEulerAngles(euler);
    return o->Add<Light>();
  }
  static void Save(const char* name) {
    std::filesystem::create_directories("build/pictures");
    Graphics::SaveScreenshot(std::string("build/pictures/") + name + ".png");
  }
};

TEST_F(Draw, Many) {
  Graphics::SetSize(720, 1280);
  RenderSettings::fog = true;
  Look({0, 9, -14}, {0, 2, 14});
  Sun({50, -35, 0});
  Show(Box({200, 0.5f, 200}, {0.55f, 0.78f, 0.36f, 1}), {0, -0.5f, 100})->castShadows = false;
  std::vector<MeshRef> boxes;
  for (int i = 0; i < 200; ++i)
    boxes.push_back(Box({0.4f + 0.1f * float(i % 5), 0.5f + 0.2f * float(i % 7), 0.5f}, {0.9f, 0.3f + 0.1f * float(i % 6), 0.25f, 1}));
  for (int i = 0; i < 1000; ++i)
    Show(boxes[size_t(i % 200)], {float(i % 20) * 2.2f - 22, 0.5f, float(i / 20) * 2.4f - 4});
  World::RunFrame(1 / 60.0f);
  Save("many");
  for (const bool shadows : {true, false}) {
    Light::Sun()->shadows = shadows ? LightShadows::Soft : LightShadows::None;
    World::RunFrame(1 / 60.0f);
    Graphics::ReadScreen();
    double best = 1e9;
    const clock_t cpu = clock();
    timespec t0, t1;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t0);
    for (int i = 0; i < 100; ++i) {
      const auto begin = std::chrono::steady_clock::now();
      World::RunFrame(1 / 60.0f);
      Graphics::Finish();
      best = std::min(best, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
    }
    const double ms = best;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t1);
    printf("main thread %.2f ", ((t1.tv_sec - t0.tv_sec) * 1e3 + (t1.tv_nsec - t0.tv_nsec) / 1e6) / 100);
    printf("cpu %.2f ", double(clock() - cpu) / CLOCKS_PER_SEC * 10);
    printf("shadows %d: %.2f ms a frame, %d items, %d draws, %d triangles\n", shadows, ms, DrawPass::lastCount().items, DrawPass::lastCount().draws, DrawPass::lastCount().triangles);
  }
}

}  // namespace
