// The gallery: one page that shows each capability of the engine, to look at and to measure.
// `gallery --compare` tells whether it still looks as approved; `gallery --approve` approves it
// anew. `gallery --scene Crowd` fills a scene with as much as a busy run of the game has.
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

#include "engine/animation/Animator.h"
#include "engine/app/App.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Light.h"
#include "engine/draw/Picture.h"
#include "engine/draw/RenderSettings.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Button.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

using namespace engine;

// Moves the animals and answers the widgets.
class Gallery : public Component {
  COMPONENT(Gallery, Component)
 protected:
  void OnStart() override {
    runner_ = World::Find("Runner");
    walker_ = World::Find("Walker");
    for (Animator* a : runner_->GetAllInChildren<Animator>()) a->SetTrigger("isRunning");
    walker_->Get<Animator>()->SetTrigger("isWalking");

    Camera* second = World::Find("SecondCamera")->Get<Camera>();
    second->target = Texture::MakeTarget(176, 184);
    second->SetEnabled(false);  // it takes a picture now and then, not a film
    CallEvery("picture", 0, 0.5f, [camera = Ref<Camera>(second)] { camera->Render(); });
    SceneObject* page = World::Find("UI/SafeArea");
    page->Find("Picture/Photo")->Get<RawImage>()->texture = second->target;

    const char* const names[] = {"Zebra", "Sleepy zebra", "Grand zebra", "Zebra of the hills",
                                 "The last zebra"};
    for (const char* name : names) {
      SceneObject* row = World::Instantiate(Templates::Load("gallery/Row"),
                                            page->Find("Bottom/Animals/Viewport/Content"));
      row->Find("Name")->Get<Text>()->text = name;
    }
    page->Find("Bottom/Jump")->Get<Button>()->click.Add(this, [this] { StartRoutine(Jump()); });
    page->Find("Bottom/Fog")->Get<Toggle>()->onValueChanged.Add(this, [](const Value& on) {
      RenderSettings::fog = AsNumber(on) != 0;
    });
    page->Find("Bottom/Shadow")->Get<Toggle>()->onValueChanged.Add(this, [](const Value& on) {
      Light::Sun()->shadows = AsNumber(on) != 0 ? LightShadows::Soft : LightShadows::None;
    });
    speed_ = page->Find("Top/Speed")->Get<Slider>();
  }
  void OnUpdate() override {
    const float t = static_cast<float>(Clock::time());
    runner_->transform()->SetPosition(
        {-1.4f + std::sin(t) * 0.5f, height_, std::sin(t * 0.7f) * 1.2f});
    runner_->transform()->SetEulerAngles({0, std::cos(t) * 20 + 12, 0});
    runner_->Get<Animator>()->speed = 0.5f + speed_->value;
    const Vec3 middle(2.4f, 0, 4), turn(0, 30 * Clock::dt(), 0);
    Transform* walker = walker_->transform();
    walker->SetPosition(middle + FromEuler(turn) * (walker->position() - middle));
    walker->Rotate(turn, false);
  }

 private:
  Routine Jump() {
    Sound::Post("UIClick");
    for (float t = 0; t < 0.6f; t += Clock::dt()) {
      height_ = 6 * t * (0.6f - t) * 2;
      co_await NextFrame();
    }
    height_ = 0;
  }
  Ref<SceneObject> runner_, walker_;
  Ref<Slider> speed_;
  float height_ = 0;
};
FIELDS(Gallery)

// One of many: turns, and looks for walls around it.
class Extra : public Component {
  COMPONENT(Extra, Component)
 public:
  float speed = 0;

 protected:
  void OnUpdate() override {
    transform()->SetLocalEulerAngles({0, static_cast<float>(Clock::time()) * 40, 0});
    if (speed == 0) return;
    transform()->Translate({0, 0, speed * Clock::dt()});
    RaycastHit hit;
    if (Clock::frame() % 4 == 0)
      Physics::Raycast(transform()->position() + Vec3(0, 0.5f, 0), transform()->forward(), 20,
                       Layers::kAll, hit);
  }
};
FIELDS(Extra)

static const bool started = App::AtStart(App::kAfterFirstScene, [] {
  if (World::activeScene() == "Gallery") {
    World::Create("Gallery")->Add<Gallery>();
    return;
  }
  SceneObject* zebra = Templates::Load("gallery/Zebra");
  for (int i = 0; i < 1000; ++i) {
    const Vec3 place(Random::Range(-60.0f, 60.0f), 0, Random::Range(0.0f, 120.0f));
    SceneObject* o =
        i < 60 ? World::Instantiate(zebra, place, {1, 0, 0, 0}) : World::Create("Extra");
    o->transform()->SetPosition(place);
    o->Add<Extra>()->speed = i < 40 ? 5.0f : 0.0f;
    if (i < 60) o->Get<Animator>()->SetTrigger("isRunning");
    if (i < 300) {
      o->Add<BoxCollider>()->isTrigger = i < 40;
      if (i < 40) o->Add<Body>();
    }
  }
});

// ---- the picture test: the page as it was last approved, in coarse squares that another machine's
// rounding does not change
namespace {

const char* const kApproved = "tests/gallery/approved.png";

Picture Coarse(const Picture& p, int width, int height) {
  Picture small{width, height, std::vector<uint8_t>(static_cast<size_t>(width * height * 4), 255)};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      for (int c = 0; c < 3; ++c) {
        int sum = 0, n = 0;
        for (int py = y * p.height / height; py < (y + 1) * p.height / height; ++py)
          for (int px = x * p.width / width; px < (x + 1) * p.width / width; ++px, ++n)
            sum += p.rgba[static_cast<size_t>((py * p.width + px) * 4 + c)];
        small.rgba[static_cast<size_t>((y * width + x) * 4 + c)] =
            static_cast<uint8_t>(sum / std::max(1, n));
      }
  return small;
}

int ComparePicture(const char* program, bool approve) {
  const std::string folder =
      (std::filesystem::temp_directory_path() / ("gallery" + std::to_string(getpid()))).string();
  const std::string shot = "2:" + folder + "/page.png";
  std::filesystem::create_directories(folder);
  const char* words[] = {program,    "--headless", "--seconds",    "2.1",    "--seed",    "1",
                         "--strict", "--data",     folder.c_str(), "--shot", shot.c_str()};
  const int result = App::Run(static_cast<int>(std::size(words)), words, "Gallery");
  const auto bytes = Assets::ReadFile(folder + "/page.png");
  const auto page = DecodePicture(bytes.value_or(""));
  if (result != 0 || !page) {
    std::puts("The page was not drawn");
    return 1;
  }
  const Picture now = Coarse(*page, 45, 80);
  if (approve) {
    std::ofstream(kApproved, std::ios::binary) << EncodePng(now);
    std::filesystem::remove_all(folder);
    return 0;
  }
  const auto before = DecodePicture(Assets::ReadFile(kApproved).value_or(""));
  int different = 0;
  for (size_t i = 0; before && i < now.rgba.size(); i += 4) {
    int apart = 0;
    for (size_t c = 0; c < 3; ++c)
      apart = std::max(apart, std::abs(now.rgba[i + c] - before->rgba[i + c]));
    if (apart > 24) ++different;
  }
  const bool good = before && different <= 45 * 80 / 50;
  std::printf(
      "%d of %d squares look different%s\n", different, 45 * 80,
      good ? ""
           : (": look at " + folder + "/page.png, then approve it with gallery --approve").c_str());
  if (good) std::filesystem::remove_all(folder);
  return good ? 0 : 1;
}

}  // namespace

int main(int count, char** words) {
  const std::string first = count > 1 ? words[1] : "";
  if (first == "--compare" || first == "--approve")
    return ComparePicture(words[0], first == "--approve");
  return App::Run(count, words, "Gallery");
}
