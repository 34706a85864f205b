// What comes from outside may be damaged in any way. That costs what is damaged and no more: no
// crash, no hang, no growth. The inputs are made by chance, each from its number:
//   ./test damage                           a few of each kind
//   DAMAGE=100000 ./test damage             so many; with --sanitize misused memory is found too
//   DAMAGE=7083+1 build/play/test_damage --gtest_filter=*Pictures    only number 7083
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <random>

#include "engine/app/Device.h"
#include "engine/app/TouchFile.h"
#include "engine/core/Assets.h"
#include "engine/core/Base64.h"
#include "engine/core/Bundle.h"
#include "engine/core/Digest.h"
#include "engine/draw/Picture.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/liveops/LiveOpsDelegate.h"
#include "game/core/save/Cloud.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/run/AnimalCaptureCache.h"
#include "phone/Dialogs.h"
#include "phone/JavaClass.h"
#include "phone/Phone.h"
#include "tests/core/GameFixture.h"

namespace game {
namespace {
namespace fs = std::filesystem;
using Chance = std::mt19937;

// Hears what the phone answers.
std::vector<std::string> heard;
class DamageEar : public Component {
  COMPONENT(DamageEar, Component)
 public:
  void Hear(const std::string& text) { heard.push_back(text); }
};
FIELDS(DamageEar)
HANDLERS(DamageEar, Hear)

char current[100];  // what a crash or a hang tells
void Tell(int signal) {
  const char* what = signal == SIGALRM ? " takes too long\n" : " ends the program\n";
  [[maybe_unused]] const auto a = write(STDERR_FILENO, current, std::strlen(current));
  [[maybe_unused]] const auto b = write(STDERR_FILENO, what, std::strlen(what));
  std::signal(signal, SIG_DFL);
  std::raise(signal);
}

struct Input {
  std::string bytes;
  bool hasOneWrongByte;
};
Input Damaged(std::string good, Chance& chance) {
  const auto upTo = [&](size_t n) { return n == 0 ? 0 : chance() % n; };
  const size_t at = upTo(good.size()), length = upTo(std::min<size_t>(good.size() - at, 200));
  switch (chance() % 8) {
    default:
      good[at] = static_cast<char>(good[at] ^ (1 + chance() % 255));
      return {good, true};
    case 1:
      good.resize(at);
      break;
    case 2:
      good.erase(at, length);
      break;
    case 3:
      good.insert(at, good.substr(upTo(good.size()), length));
      break;
    case 4: {  // a number that nobody expects
      static const std::string kNumbers[] = {"nan",        "-1",          "1e999",      "-inf",
                                             "2147483647", "-2147483648", "4294967297", "1e300",
                                             "null",       "\"\"",        "[]",         "{}"};
      const size_t digits = std::min(good.find_first_of("0123456789", at), good.size());
      const size_t end = std::min(good.find_first_not_of("0123456789.", digits), good.size());
      good.replace(digits, end - digits, kNumbers[upTo(std::size(kNumbers))]);
      break;
    }
  }
  return {good, false};
}

class Damage : public GameFixture {
 protected:
  void SetUp() override {
    Log::SetQuiet(true);
    before_ = Device::dataFolder();
    folder = fs::temp_directory_path() / ("damage-test-" + std::to_string(getpid()));
    fs::create_directories(folder);
    Device::SetDataFolder(folder);
    for (const int signal : {SIGALRM, SIGSEGV, SIGABRT, SIGFPE}) std::signal(signal, Tell);
  }
  void TearDown() override {
    for (const int signal : {SIGALRM, SIGSEGV, SIGABRT, SIGFPE}) std::signal(signal, SIG_DFL);
    GameFixture::TearDown();
    phone::Phone::Restart();
    SettingsStore::Open("");
    Device::SetDataFolder(before_);
    fs::remove_all(folder);
  }

  // Takes damaged ones of these in turn. Slow kinds take only a part of them.
  static void Try(const std::vector<std::string>& good,
                  const std::function<void(const Input& bad)>& take, int part = 1) {
    int from = 0, count = 300;
    if (const char* asked = std::getenv("DAMAGE"))
      if (std::sscanf(asked, "%d+%d", &from, &count) != 2) count = from, from = 0;
    count = std::max(count / part, 1);
    [[maybe_unused]] long middle = 0;
    for (int i = 0; i < count && !HasFailure(); ++i) {
      if (i == count / 2) middle = MegaBytes();
      const int number = from + i;
      std::snprintf(current, sizeof current, "%s, number %d",
                    testing::UnitTest::GetInstance()->current_test_info()->name(), number);
      SCOPED_TRACE(current);
      Chance chance(static_cast<unsigned>(number));
      const Input bad = Damaged(good[static_cast<size_t>(number) % good.size()], chance);
      alarm(20);
      EXPECT_NO_THROW(take(bad));
      alarm(0);
      Log::Clear();
    }
#ifndef __SANITIZE_ADDRESS__  // which frees later
    if (HasFailure()) return;
    EXPECT_LT(MegaBytes() - middle, 30) << "more of them take more memory";
#endif
  }
  static long MegaBytes() {
    long all = 0, used = 0;
    std::ifstream("/proc/self/statm") >> all >> used;
    return used * sysconf(_SC_PAGESIZE) >> 20;
  }

  // The save of a game that has begun, and has earned something.
  static GameData Save() {
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    Load();
    EconomyManager::Instance()->EarnMoney(500, "", "", true, true);
    DataManager::SaveToDisk();
    World::Reset();
    return GameData(DataManager::SerializeLocalData());
  }
  // How many values of it are missing or others.
  static int Lost(const GameData& whole, const GameData& left) {
    int lost = 0;
    for (const auto& [key, item] : whole.SyncableItems) {
      const SyncableItem* found = left.SyncableItems.Find(key);
      if (!found || !(*found == item)) ++lost;
    }
    for (const auto& [id, records] : whole.SyncableCurrencies)
      for (const auto& [device, value] : records) {
        const SyncableCurrency* found = left.SyncableCurrencies.Find(id);
        const CurrencyValue* record = found ? found->Find(device) : nullptr;
        if (!record || record->Additions != value.Additions ||
            record->Subtractions != value.Subtractions)
          ++lost;
      }
    return lost;
  }

  std::string folder, before_;
};

TEST_F(Damage, Saves) {
  const GameData whole = Save();
  const std::string json = whole.Serialize();
  Try({json, Base64Encode(json)}, [&](const Input& bad) {
    SettingsStore::DeleteAll();
    SettingsStore::SetString(DataManager::DevStringKey, bad.bytes);
    DataManager::DeleteData();
    const GameData& read = DataManager::Document();
    if (bad.hasOneWrongByte) {
      EXPECT_LE(Lost(whole, read), 2);
    }  // a letter of Base64 is in two bytes
    DataManager::SaveToDisk();
  });
}

TEST_F(Damage, CopiesFromTheCloud) {
  const GameData whole = Save();
  const std::string json = whole.Serialize();
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  std::string copy;
  storage.Store.loadCache = [&](const std::string&, const CloudStore::Loaded& loaded) {
    loaded(true, copy);
  };
  Try({json, Base64Encode(json)}, [&](const Input& bad) {
    SettingsStore::DeleteAll();
    SettingsStore::SetString(DataManager::DevStringKey, json);
    DataManager::DeleteData();
    copy = DataManager::IsJson(bad.bytes) ? Base64Encode(bad.bytes) : bad.bytes;
    storage.LoadCache();
    if (bad.hasOneWrongByte) {
      EXPECT_LE(Lost(whole, DataManager::Document()), 2);
    }
    DataManager::SaveToDisk();
    DataManager::DeleteData();
    EXPECT_TRUE(DataManager::Document().Lost.empty());  // all that it has taken can be read
  });
  storage = {};
}

TEST_F(Damage, Settings) {
  const std::string file = folder + "/settings";
  const auto key = [](int i) { return "key" + std::to_string(i); };
  const auto value = [](int i) { return std::string(static_cast<size_t>(i * 7 % 90), 'v'); };
  constexpr int kCount = 60;
  SettingsStore::Open(file);
  for (int i = 0; i < kCount; ++i)
    if (i % 3)
      SettingsStore::SetString(key(i), value(i));
    else
      SettingsStore::SetInt(key(i), i);
  SettingsStore::SaveForGood();
  const std::string good = Assets::ReadFile(file).value();
  const auto lost = [&] {
    int count = 0;
    for (int i = 0; i < kCount; ++i)
      count += i % 3 ? SettingsStore::GetString(key(i), "?") != value(i)
                     : SettingsStore::GetInt(key(i), -1) != i;
    return count;
  };
  Try({good}, [&](const Input& bad) {
    SettingsStore::Open("");
    fs::remove_all(folder);
    fs::create_directories(folder);
    std::ofstream(file, std::ios::binary) << bad.bytes;
    const bool hasBackup = bad.bytes.size() % 2;
    if (hasBackup) std::ofstream(file + ".backup", std::ios::binary) << good;
    EXPECT_EQ(SettingsStore::Open(file), "");
    if (hasBackup) {
      EXPECT_EQ(lost(), 0);
    } else if (bad.hasOneWrongByte) {
      EXPECT_LE(lost(), 2);  // its name may have become another's
    }
  });
}

// With the check sums put right, so that what lies behind them is reached.
std::string WithRightSums(std::string png) {
  const auto number = [&](size_t at) {
    uint32_t n = 0;
    for (size_t i = 0; i < 4; ++i) n = n << 8 | static_cast<uint8_t>(png[at + i]);
    return n;
  };
  for (size_t at = 8; at + 12 <= png.size();) {
    const size_t length = number(at);
    if (length > png.size() - at - 12) break;
    uint32_t sum = ~0u;
    for (size_t i = at + 4; i < at + 8 + length; ++i) {
      sum ^= static_cast<uint8_t>(png[i]);
      for (int bit = 0; bit < 8; ++bit) sum = sum >> 1 ^ (sum & 1 ? 0xedb88320u : 0);
    }
    for (size_t i = 0; i < 4; ++i)
      png[at + 8 + length + i] = static_cast<char>(~sum >> (24 - 8 * i));
    at += 12 + length;
  }
  return png;
}
TEST_F(Damage, Pictures) {
  Picture p{33, 20, {}};
  Chance chance(1);
  for (int i = 0; i < p.width * p.height * 4; ++i)
    p.rgba.push_back(static_cast<uint8_t>(i % 50 < 30 ? i / 9 : chance()));
  Try({EncodePng(p), EncodeJpeg(p, 80)}, [](const Input& bad) {
    for (const std::string& bytes : {bad.bytes, WithRightSums(bad.bytes)}) {
      const auto read = DecodePicture(bytes);
      if (!read) continue;
      EXPECT_LE(std::max(read->width, read->height), static_cast<int>(kLargestPicture));
      EXPECT_EQ(read->rgba.size(), static_cast<size_t>(read->width * read->height) * 4);
    }
  });
}

// Cut within a small piece it was once read for ever; few bytes can claim to be a huge one.
TEST_F(Damage, APictureClaimsNoMoreThanItHas) {
  const std::string good = EncodePng(8, 8, std::vector<uint8_t>(256).data()),
                    ihdr = good.substr(0, 33);
  alarm(20);
  EXPECT_FALSE(DecodePicture(ihdr + std::string("\0\0\x10\x01tIME1234567....", 19)));
  std::string huge = good;
  huge[18] = huge[22] = '\x4e';  // 20,000 points wide and high
  EXPECT_FALSE(DecodePicture(WithRightSums(huge)));
  alarm(0);
  EXPECT_TRUE(DecodePicture(WithRightSums(good)));
}

// What found no room must not keep what was left of it: the save needs that.
TEST_F(Damage, AFullDiskKeepsNoUnfinishedFiles) {
  const std::string text(300000, 'x');
  const struct {
    const char* what;
    std::function<void()> write;
  } cases[] = {{"a copy for the cloud",
                [&] {
                  phone::JavaClass::Find("com.kalto.bridge.api.KaltoUserCenter")
                      ->Call("saveToCloud", std::string("GameData.dat"), text);
                }},
               {"a photo", [&] { AnimalCaptureCache::WriteFile(folder + "/Selfies/a.jpg", text); }},
               {"a world", [&] { Bundle::Open(folder + "/world"); }}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.what);
    fs::remove_all(folder);
    fs::create_directories(folder + "/source");
    std::ofstream(folder + "/source/a.txt") << text;
    std::ofstream(folder + "/world") << Bundle::Pack(folder + "/source");
    fs::remove_all(folder + "/source");
    const rlimit all{RLIM_INFINITY, RLIM_INFINITY}, few{100000, RLIM_INFINITY};
    std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &few);  // stands in for the full disk
    c.write();
    setrlimit(RLIMIT_FSIZE, &all);
    for (const auto& left : fs::recursive_directory_iterator(folder))
      EXPECT_TRUE(left.is_directory() || left.path().filename() == "world") << left.path();
  }
}

TEST_F(Damage, Bundles) {
  fs::create_directories(folder + "/source/deep");
  for (const char* name : {"a.json", "b.csv", "deep/c.png"})
    std::ofstream(folder + "/source/" + name) << std::string(50, 'x');
  const std::string whole = Bundle::Pack(folder + "/source");
  const size_t head = whole.find('\n') + 1;
  fs::remove_all(folder + "/source");
  fs::create_directories(folder + "/bundles");
  Try({whole.substr(head)}, [&](const Input& bad) {
    const std::string file = folder + "/bundles/world";
    std::ofstream(file, std::ios::binary) << "bundle 1 " << Sha256(bad.bytes) << "\n"
                                          << bad.bytes;  // its sum is right all the same
    if (const auto bundle = Bundle::Open(file)) bundle->Find("deep/c");
    for (const auto& entry : fs::directory_iterator(folder))
      EXPECT_EQ(entry.path().filename(), "bundles");
    for (const auto& entry : fs::directory_iterator(folder + "/bundles"))
      EXPECT_TRUE(entry.path().filename() == "world" || entry.path().filename() == "world.open");
  });
}

TEST_F(Damage, Recordings) {
  const std::string text = Assets::ReadFile("tests/plays/longRide.play").value().substr(0, 6000);
  Try({text + "\n7 key Escape\n8 call UIController.ShowShop\n"}, [&](const Input& bad) {
    std::ofstream(folder + "/play", std::ios::binary) << bad.bytes;
    TouchFile play;
    play.Open(folder + "/play");
  });
}

// ---- answers of the phone, the shop and the services

class DamagedAnswers : public Damage {
 protected:
  void SetUp() override {
    Damage::SetUp();
    Device::SetPlatform(Platform::Android);
    Device::SetNetworkReachable(true);
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    phone::Phone::Restart();
    phone::Dialogs::SetAutomatic(0);
    Load();
  }
};

TEST_F(DamagedAnswers, OfThePhoneAndItsShop) {
  const std::string ear = "DamageEar", hear = "Hear";
  World::Create(ear)->Add<DamageEar>();
  const auto ask = [&](const char* name, const char* method, const auto&... arguments) {
    phone::JavaClass::Find(std::string("com.kalto.bridge.api.") + name)
        ->Call(method, arguments..., ear, hear);
    Pass(0.2f);
  };
  const std::string none;
  ask("KaltoUserCenter", "login", 0, none);
  ask("KaltoUserCenter", "loadToCloud", std::string("zebra0.jpg"));
  for (const char* id : {"iap_cash_cow", "iap_mountain_coins", "iap_subscribe_weeklycard"})
    ask("KaltoPurchase", "purchase", std::string(id));
  for (const char* list :
       {"requestProductsData", "queryMissOrder", "restorePurchases", "querySubscriptions"})
    ask("KaltoPurchase", list);
  phone::Phone::Write("privacy.json", {{"age", 16}, {"isChild", false}, {"accept", true}});
  phone::JavaClass::Find("com.kalto.bridge.api.KaltoGameUtils")
      ->Call("showUserPrivateInfoUI", ear, hear, none);
  ask("KaltoGameUtils", "queryUserAgreementHasUpdate");
  ASSERT_EQ(heard.size(), 11u);
  KaltoNxoSDK::InstantiateSdkPrefab();
  Try(heard, [](const Input& bad) {
    World::PostMessage("KaltoNxoSDK", KaltoNxoSDK::SdkMethodName, bad.bytes);
    World::RunFrame(0.1f);
  });
}

TEST_F(DamagedAnswers, OfTheLiveOperations) {
  std::vector<std::string> answers, actions;
  for (const auto& [action, events] : phone::Phone::profile().liveOps) {
    const Json event = events.is_array() && !events.empty() ? events[0] : events;
    answers.push_back(phone::Phone::WithDates(Json{{"code", 0}, {"data", event}}.dump()));
    actions.push_back(action);
  }
  ASSERT_FALSE(answers.empty());
  size_t i = 0;
  Try(answers, [&](const Input& bad) {
    LiveOpsDelegate::OnReceiveDataDeleagate(NetworkResult::Successed, bad.bytes,
                                            actions[i++ % actions.size()]);
    World::RunFrame(0.1f);
  });
}

// The whole scene reads them anew.
TEST_F(DamagedAnswers, OfTheOnlineParameters) {
  const auto good = phone::Phone::profile().onlineParameters;
  std::vector<std::string> names, texts;
  for (const auto& [name, value] : good) {
    names.push_back(name);
    texts.push_back(TextOf(value));
  }
  size_t i = 0;
  Try(
      texts,
      [&](const Input& bad) {
        phone::Phone::Change().onlineParameters = good;
        phone::Phone::Change().onlineParameters[names[i++ % names.size()]] = bad.bytes;
        Load();
      },
      50);
}

}  // namespace
}  // namespace game
