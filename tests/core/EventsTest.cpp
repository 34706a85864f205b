#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <thread>

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/core/KaltoAsync.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/Singleton.h"
#include "tests/Afresh.h"

using namespace game;

namespace {

constexpr const char* kKey = KaltoEventKey::SHOP_REFRESH;
std::string heard;

class Listener : public Component {
  COMPONENT(Listener, Component)
 public:
  std::string label;
  std::function<void(int)> then;

  void Hear(const EventData* data) {
    const int number = EventDataUtils::GetValue(data, 0);
    heard += label + std::to_string(number) + " ";
    if (then) then(number);
  }
  void HearAlso() { heard += label + "! "; }
};
FIELDS(Listener, label)

class Events : public testing::Test {
 protected:
  void SetUp() override {
    StartAfresh();
    heard.clear();
    a_ = Add("A");
    b_ = Add("B");
  }
  void TearDown() override { World::Reset(); }
  static Listener* Add(const std::string& label) {
    auto* listener = World::Create(label)->Add<Listener>();
    listener->label = label;
    bus()->Register(kKey, listener, &Listener::Hear);
    return listener;
  }
  static KaltoEventManager* bus() { return KaltoEventManager::Instance(); }
  static std::string Post(int number) {
    heard.clear();
    bus()->PostNotify(kKey, KaltoAny(number));
    return heard;
  }
  Listener *a_, *b_;
};

TEST_F(Events, APostFromACallbackComesAfterTheFirst) {
  a_->then = [](int n) {
    if (n < 3) bus()->PostNotify(kKey, KaltoAny(n + 1));
  };
  EXPECT_EQ(Post(1), "A1 B1 A2 B2 A3 B3 ");
  a_->then = [](int n) { bus()->PostNotify(kKey, KaltoAny(n)); };
  Post(1);  // ends
  EXPECT_TRUE(Log::Has(LogLevel::Error, "without end"));
  a_->then = nullptr;
  EXPECT_EQ(Post(7), "A7 B7 ");
}

TEST_F(Events, ListenersComeAndGoAfterThePost) {
  a_->then = [this](int) {
    bus()->UnRegister(kKey, a_, &Listener::Hear);
    bus()->UnRegister(kKey, b_, &Listener::Hear);
    Add("C");
  };
  EXPECT_EQ(Post(1), "A1 ");
  EXPECT_EQ(Post(2), "C2 ");
  bus()->Register(kKey, b_, &Listener::HearAlso);
  bus()->UnRegister(kKey, b_, &Listener::Hear);  // another callback of the same target
  EXPECT_EQ(Post(3), "C3 B! ");
  World::Destroy(b_->object());
  EXPECT_EQ(Post(4), "C4 ");
  a_->then = [](int) {
    Listener* brief = Add("D");
    bus()->UnRegister(kKey, brief, &Listener::Hear);
  };
  bus()->Register(kKey, a_, &Listener::Hear);
  EXPECT_EQ(Post(5), "C5 A5 ");
  EXPECT_EQ(Post(6), "C6 A6 ");
}

TEST_F(Events, OneThatFailsSilencesNobody) {
  a_->then = [](int) { throw std::runtime_error("broken"); };
  EXPECT_EQ(Post(1), "A1 B1 ");
  EXPECT_TRUE(Log::Has(LogLevel::Error, "broken"));
  EXPECT_EQ(Post(2), "A2 B2 ");
}

TEST_F(Events, PayloadsAreReadByTheirType) {
  const KaltoAny any("name", KaltoAny(5));
  EXPECT_EQ(EventDataUtils::GetValue(&any, ""), "name");
  EXPECT_EQ(EventDataUtils::GetValue(&any, true), true);
  EXPECT_EQ(EventDataUtils::GetValue(any.Value2.get(), 0), 5);
  EXPECT_EQ(EventDataUtils::GetValue(nullptr, 4), 4);
}

class SceneManager : public Singleton<SceneManager> {
  COMPONENT(SceneManager, Singleton<SceneManager>)
 public:
  int made = 0;

 protected:
  void OnCreate() override { ++made; }
};
FIELDS(SceneManager)

class Asker : public Component {
  COMPONENT(Asker, Component)
 public:
  int found = 0;

 protected:
  void OnCreate() override { found = SceneManager::Instance()->made; }
};
FIELDS(Asker)

class LastingManager : public KaltoSingleton<LastingManager> {
  COMPONENT(LastingManager, KaltoSingleton<LastingManager>)
};
FIELDS(LastingManager)

TEST_F(Events, ManagersAreFound) {
  EXPECT_FALSE(SceneManager::Instance());
  EXPECT_TRUE(Log::Has(LogLevel::Error, "An instance of SceneManager is needed in the scene"));
  EXPECT_THROW(SceneManager::Instance()->made = 1, MissingReference);

  SceneObject* scene = World::Create("scene");
  scene->SetActive(false);
  auto* asker = World::Create("asker", scene)->Add<Asker>();
  SceneObject* manager = World::Create("manager", scene);
  manager->Add<SceneManager>();
  scene->SetActive(true);
  EXPECT_EQ(asker->found, 1);  // though it stands before the manager
  EXPECT_EQ(SceneManager::Instance()->made, 1);
  World::Destroy(manager);
  EXPECT_FALSE(SceneManager::InstanceExists());

  auto* first = World::Create("first")->Add<LastingManager>();
  SceneObject* second = World::Create("second");
  second->Add<LastingManager>();
  EXPECT_EQ(LastingManager::Instance().get(), first);
  EXPECT_FALSE(second->Get<LastingManager>());
  World::Destroy(first);
  EXPECT_EQ(LastingManager::Instance()->name(), "Kalto_LastingManager_Singleton");
}

TEST_F(Events, WorkRunsBesideTheGameFourAtATime) {
  static std::atomic<int> running, most, done;
  running = most = done = 0;
  for (int i = 0; i < 12; ++i)
    KaltoAsync::RunOnAsyncThread([] {
      const int now = ++running;
      for (int seen = most; now > seen && !most.compare_exchange_weak(seen, now);) {
      }
      for (int ms = 0; ms < 500 && most < 4; ++ms)  // a busy machine starts them late
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
      --running;
      KaltoRequestSyncQueue::Enqueue([] { done += KaltoAsync::IsMainThread() ? 1 : 100; });
      throw std::runtime_error("work failed");
    });
  for (int i = 0; i < 400 && done < 12; ++i) {
    World::RunFrame(0.01f);
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
  }
  EXPECT_EQ(done, 12);
  EXPECT_EQ(most, 4);
  World::RunFrame(0.01f);
  EXPECT_TRUE(Log::Has(LogLevel::Error, "work failed"));
  KaltoRequestSyncQueue::Enqueue([] { done = 0; });
  EXPECT_EQ(done, 0);
}

}  // namespace
