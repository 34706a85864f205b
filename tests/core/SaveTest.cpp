#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <csignal>
#include <ctime>
#include <filesystem>
#include <fstream>

#include "engine/app/SettingsStore.h"
#include "engine/core/Base64.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/CloudCurrency.h"
#include "game/core/save/DataManager.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/core/save/PersistentValue.h"
#include "game/core/save/ValueText.h"
#include "tests/Afresh.h"

using namespace game;

namespace {

constexpr const char* kEntry = DataManager::DevStringKey;

std::string Item(const std::string& key, const std::string& value, const std::string& rule,
                 const std::string& type, int64_t stamp = GameData::kNeverSaved + 1) {
  return fmt::format(R"("{}":{{"_vs":"{}","_md":{{"pT":"{}","dT":"{}","dV":"0","tS":"{}"}}}})", key,
                     value, rule, type, stamp);
}
std::string Document(const std::string& items, const std::string& currencies = "") {
  return R"({"SIs":{)" + items + R"(},"SCs":{)" + currencies + "}}";
}

class Save : public testing::Test {
 protected:
  void SetUp() override {
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    ResetClock();
    Clock::SetUtc(1700000000);
    Log::Clear();
    Log::SetQuiet(true);
    Restart();
  }
  void TearDown() override { Restart(); }
  // The next start of the program: only what was written is left.
  static void Restart() {
    KaltoPrefs::Restart();
    DataManager::DeleteData();
    Cloud::Provider() = {};
  }
  static std::string Stored() { return Base64Decode(SettingsStore::GetString(kEntry)); }
};

TEST_F(Save, TheDocumentReadsAsOtherDevicesExpectIt) {
  CloudInt level{"level", PersistenceType::Highest, 3};
  CloudBool seen{"seen", true, false, PersistenceType::Latest};
  CloudFloat speed{"speed", 1.1f, PersistenceType::HighestAndLatest};
  CloudString name{"name", PersistenceType::Latest};
  CloudCurrencyInt money{"money"};
  EXPECT_EQ(level, 3);
  EXPECT_TRUE(seen);
  EXPECT_EQ(speed, 1.1f);
  name.SetValue("Bo \"the\\bull\"\n");
  money.SetValue(12345678);
  money.SetValue(12345670);
  Cloud::Provider().Storage.Save();
  const std::string end = R"(","tS":"5250041986427387904"}})",
                    device = PersistantCurrency::DeviceID();
  EXPECT_EQ(
      Stored(),
      R"({"SIs":{"level":{"_vs":"3","_md":{"pT":"Highest","dT":"Int","dV":"3)" + end +
          R"(,"seen":{"_vs":"True","_md":{"pT":"Latest","dT":"Bool","dV":"False)" + end +
          R"(,"speed":{"_vs":"1.1","_md":{"pT":"HighestAndLatest","dT":"Float","dV":"1.1)" + end +
          R"(,"name":{"_vs":"Bo \"the\\bull\"\n","_md":{"pT":"Latest","dT":"String","dV":")" + end +
          R"(},"SCs":{"money":{"cID":"money","cData":{")" + device +
          R"(":{"cdAdd":12345678,"cdSub":-8}}},"documentWrites":{"cID":"documentWrites","cData":{")" +
          device + R"(":{"cdAdd":1,"cdSub":0}}}}})");
  Restart();
  EXPECT_EQ(CloudString("name", PersistenceType::Latest).Value(), "Bo \"the\\bull\"\n");
  EXPECT_EQ(CloudInt("level", PersistenceType::Highest).Value(), 3);
  EXPECT_EQ(CloudCurrencyInt("money").Value(), 12345670);
}

TEST_F(Save, OldDocumentsLoad) {
  const std::string items =
      Item("n", "7", "Latest", "Int") + "," + Item("path", R"(C:\data)", "Latest", "String");
  // Plain JSON, seven digits, and the currency form of the first builds.
  SettingsStore::SetString(
      kEntry,
      "\n " + Document(items,
                       R"("money":{"cID":"money","cData":{"a":{"cdAdd":1.234568E+07,"cdSub":-5}}},
      "energy":{"c":"energy","a":{"a":{"d":"1","v":9}},"s":{"a":{"d":"1","v":-2},"b":{"d":"1","v":-1}}})"));
  EXPECT_EQ(CloudInt("n", PersistenceType::Latest).Value(), 7);
  EXPECT_EQ(CloudString("path", PersistenceType::Latest).Value(), R"(C:\data)");
  EXPECT_EQ(CloudCurrencyInt("money").Value(), 12345675);
  EXPECT_EQ(CloudCurrencyInt("energy").Value(), 7);
  EXPECT_EQ(Log::Total(LogLevel::Error), 0);
}

TEST_F(Save, WhatNobodyAsksForIsKept) {
  CloudInt animals{"animals", PersistenceType::Highest}, coins{"coins", PersistenceType::Latest};
  animals.SetValue(7);
  Cloud::Provider().Storage.Save();
  for (int i = 0; i < 2; ++i) {  // programs that never look at the animals
    Restart();
    coins.SetValue(i + 1);
    Cloud::Provider().Storage.Save();
  }
  Restart();
  EXPECT_EQ(CloudInt("animals", PersistenceType::Highest).Value(), 7);
}

TEST_F(Save, ValuesTakeWhatTheirRuleAccepts) {
  using enum PersistenceType;
  struct Case {
    PersistenceType rule;
    int from, set, afterSet, merge, afterMerge;
  };
  for (const Case& c :
       {Case{Highest, 10, 7, 10, 12, 12}, Case{Highest, 10, 11, 11, 5, 11},
        Case{HighestAndLatest, 10, 7, 7, 5, 7}, Case{HighestAndLatest, 10, 7, 7, 12, 12},
        Case{Lowest, 10, 12, 10, 4, 4}, Case{Latest, 10, 7, 7, 3, 3}}) {
    SettingsStore::DeleteAll();
    Restart();
    const std::string key = "rule" + ToString(c.rule);
    CloudInt value{key, c.from, c.rule};
    value.SetValue(c.set);
    EXPECT_EQ(value.Value(), c.afterSet) << key;
    Cloud::Provider().Storage.Save();
    Clock::Advance(60);
    DataManager::MergeLocalDataWith(Document(
        Item(key, std::to_string(c.merge), ToString(c.rule), "Int", GameData::StampNow())));
    EXPECT_EQ(value.Value(), c.afterMerge) << key;
  }
  CloudString text{"text", "abc", Highest};
  text.SetValue("xy");
  EXPECT_EQ(text.Value(), "abc");
  text.SetValue("ö𐍈é");  // four 16-bit units
  EXPECT_EQ(text.Value(), "ö𐍈é");
  CloudBool flag{"flag", true, Highest};
  flag.SetValue(false);
  EXPECT_TRUE(flag.Value());
}

TEST_F(Save, CurrenciesOfSeveralDevicesAddUp) {
  CloudCurrencyInt money{"money"};
  money.SetValue(150);
  money.SetValue(100);
  const std::string own = PersistantCurrency::DeviceID();
  const auto records = [&](const std::string& text) {
    return Document("", R"("money":{"cID":"money","cData":{)" + text + "}}");
  };
  DataManager::MergeLocalDataWith(records(R"("phone":{"cdAdd":30,"cdSub":-10})"));
  EXPECT_EQ(money.Value(), 120);
  // An older copy of this device's record takes nothing back.
  DataManager::MergeLocalDataWith(records('"' + own + R"(":{"cdAdd":90,"cdSub":-60})"));
  EXPECT_EQ(money.Value(), 110);
  money.SetValue(-5);
  EXPECT_EQ(money.Value(), 0);
  // Both devices spent the same coins.
  DataManager::MergeLocalDataWith(records(R"("phone":{"cdAdd":30,"cdSub":-500})"));
  EXPECT_EQ(money.Value(), 0);
  money.SetValue(money.Value() + 20);
  EXPECT_EQ(money.Value(), 20);
  for (int i = 0; i < 3; ++i) money.SetValue(money.Value() + 3000000001);
  Cloud::Provider().Storage.Save();
  Restart();
  EXPECT_EQ(money.Value(), 9000000023);
}

// What two phones got and spent adds up. The other one may have an older build, which keeps plain
// counts, or keeps the sums that it got from this one and goes on counting without them.
TEST_F(Save, GoodsAddUpAlsoWithOlderBuilds) {
  const auto records = [](const std::string& text) {
    return R"("goods":{"cID":"goods","cData":{)" + text + "}}";
  };
  const struct {
    int here;  // got or spent, of 10 that both had
    const char* plainCount;
    std::string sums;
    int together;
  } cases[] = {
      {-7, "10", "", 3},
      {-7, "13", "", 6},
      {2, "15", records(R"("shared":{"cdAdd":10,"cdSub":0},"b":{"cdAdd":5,"cdSub":0})"), 17},
      {2, "17", records(R"("shared":{"cdAdd":10,"cdSub":0},"b":{"cdAdd":5,"cdSub":0})"), 19},
      {-7, "3", records(R"("shared":{"cdAdd":10,"cdSub":0},"b":{"cdAdd":0,"cdSub":-7})"), 0},
  };
  const auto item = [](const char* count) {
    return Item("goods", count, "HighestAndLatest", "Int");
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(fmt::format("{} here, {} there", c.here, c.plainCount));
    SettingsStore::DeleteAll();
    Restart();
    SettingsStore::SetString(kEntry, Document(item("10")));
    CloudInt goods{"goods", PersistenceType::HighestAndLatest, Merged::BySum};
    goods += c.here;
    Cloud::Provider().Storage.Save();
    for (int twice = 0; twice < 2; ++twice) {
      DataManager::MergeLocalDataWith(Document(item(c.plainCount), c.sums));
      EXPECT_EQ(goods, c.together);
      Cloud::Provider().Storage.Save();
      Restart();
      EXPECT_EQ(goods, c.together);
    }
  }
}

// Damage may leave any number. It costs that one, and nothing that is counted with it.
TEST_F(Save, AnAbsurdNumberLeavesRoomForOthers) {
  GameData document;
  document.SyncableItems["zebra0"] = {"2147483647", "0", DataType::Int, PersistenceType::Highest,
                                      0};
  document.SyncableCurrencies["money"]["phone"].Additions = 9e15;
  DataManager::ReplaceLocalDataWith(document.Serialize());
  const CloudInt zebras{"zebra0", PersistenceType::Highest};
  EXPECT_GT(zebras.Value(), 2'000'000'000);
  EXPECT_GT(zebras.Value() + 1'000'000, 0);
  CloudCurrencyInt money{"money"};
  money.SetValue(money.Value() + 50);
  EXPECT_TRUE(GameData(DataManager::SerializeLocalData()).Lost.empty());
}

// A sum that went wrong is no number, and wins over none.
TEST_F(Save, WhatIsNoNumberTakesNothingAway) {
  CloudDouble paid{"paid", 62.5, PersistenceType::Highest};
  paid = std::nan("");
  EXPECT_EQ(paid, 62.5);
  Cloud::Provider().Storage.Save();
  for (const char* text : {"NaN", "inf", "-INFINITY", "1E+999", ""}) {
    DataManager::MergeLocalDataWith(Document(Item("paid", text, "Highest", "Double")));
    EXPECT_EQ(paid, 62.5) << text;
  }
  paid += 1;
  EXPECT_EQ(paid, 63.5);
  CloudInt wide{"wide", PersistenceType::Latest};
  wide = 2147483000;
  wide += 5000;
  EXPECT_EQ(wide, 2147483647);
}

TEST_F(Save, NothingIsOverwrittenThatCouldNotBeRead) {
  const std::string whole = Document(Item("level", "5", "Highest", "Int"));
  const std::string bad[] = {"not Base64!", Base64Encode(whole.substr(0, whole.size() / 2)),
                             Base64Encode(R"({"SIs":{"level":{"_vs":"5"}},"SCs":{}})")};
  for (const std::string& text : bad) {
    SettingsStore::DeleteAll();
    Restart();
    SettingsStore::SetString(kEntry, text);
    EXPECT_EQ(CloudInt("level", PersistenceType::Highest).Value(), 0);
    Cloud::Provider().Storage.Save();
    EXPECT_EQ(SettingsStore::GetString(std::string(kEntry) + "_Unreadable"), text);

    Restart();
    SettingsStore::SetString(kEntry, text);
    Cloud::Provider().Storage.SaveCache(Base64Encode(whole));
    EXPECT_EQ(CloudInt("level", PersistenceType::Highest).Value(), 5);
  }
}

// One number that is none costs that value, and not the player's progress.
TEST_F(Save, WhatCanBeReadIsRead) {
  const struct {
    const char* record;
    int64_t coins;
  } cases[] = {{R"("cdAdd":1e999,"cdSub":-5)", 20},         {R"("cdAdd":"INFINITY","cdSub":0)", 20},
               {R"("cdAdd":1e300,"cdSub":0)", 20},          {R"("cdAdd":nan,"cdSub":0)", 20},
               {R"("cdAdd":70,"cdSub":"NEGINFINITY")", 90}, {R"("cdSub":-5)", 20}};
  for (const auto& c : cases) {
    SettingsStore::DeleteAll();
    Restart();
    const std::string text =
        Document(Item("level", "5", "Highest", "Int") + R"(,"lost":{"_vs":"1"})",
                 R"("money":{"cID":"money","cData":{"a":{"cdAdd":20,"cdSub":0},"b":{)" +
                     std::string(c.record) + "}}}");
    SettingsStore::SetString(kEntry, text);
    CloudCurrencyInt money("money");
    EXPECT_EQ(money.Value(), c.coins) << c.record;
    money.SetValue(money.Value() + 10);
    Cloud::Provider().Storage.Save();
    Restart();
    EXPECT_EQ(money.Value(), c.coins + 10) << c.record;
    EXPECT_EQ(CloudInt("level", PersistenceType::Highest).Value(), 5);
    EXPECT_EQ(SettingsStore::GetString(std::string(kEntry) + "_Unreadable"), text);
  }
}

TEST_F(Save, ADamagedTextIsRefusedOrRead) {
  const std::string whole =
      Document(Item("a\\u00e9\\ud83d\\ude00", "5\\n", "Highest", "String"),
               R"("m":{"cID":"m","cData":{"p":{"cdAdd":-1.5E+07,"cdSub":"NaN"}}})");
  EXPECT_EQ(GameData(whole).GetAllKeys(), (std::vector<std::string>{"aé😀", "m"}));
  const auto read = [](const std::string& text) {
    try {
      GameData(text).Serialize();
    } catch (const GameData::Unreadable&) {
    }
  };
  for (size_t i = 1; i < whole.size(); ++i) {
    EXPECT_THROW(GameData(whole.substr(0, i)), GameData::Unreadable);
    for (const char c : {'"', '\\', '{', '}', ',', '[', 'u', '9', '\0'}) {
      std::string damaged = whole;
      damaged[i] = c;
      read(damaged);
    }
  }
  read(std::string(1000000, '['));
}

TEST_F(Save, TheCloudCopyComesAndGoes) {
  std::vector<std::string> uploads;
  CloudStore::Loaded answer;
  CloudSaveWrapper& storage = Cloud::Provider().Storage;
  storage.Store.save = [&](const std::string& name, const std::string& text) {
    EXPECT_EQ(name, "GameData.dat");
    uploads.push_back(text);
    storage.Save();  // one that comes meanwhile is part of it
  };
  storage.Store.load = [&](const std::string&, CloudStore::Loaded loaded) {
    answer = std::move(loaded);
  };

  CloudInt level{"cloudLevel", 3, PersistenceType::Highest};
  storage.Save();
  EXPECT_TRUE(uploads.empty());
  storage.Load();
  storage.Save();
  EXPECT_TRUE(uploads.empty());
  EXPECT_TRUE(answer(true, Base64Encode(Document(Item("cloudLevel", "8", "Highest", "Int")))));
  EXPECT_EQ(level.Value(), 8);
  storage.Save();
  ASSERT_EQ(uploads.size(), 1u);
  EXPECT_FALSE(answer(true, uploads[0]));  // the same text
  EXPECT_FALSE(answer(true, "%%%"));
  EXPECT_FALSE(answer(true, Base64Encode(R"({"SIs":{}})")));
  EXPECT_FALSE(answer(false, ""));
  EXPECT_EQ(level.Value(), 8);
  storage.Save();
  EXPECT_EQ(uploads.size(), 1u);  // the last load failed

  storage.Load();
  storage.SaveCache(uploads[0]);  // only kept for the next start
  storage.Save();
  EXPECT_EQ(uploads.size(), 2u);
}

// The greater count wins a merge, so a copy is merged once, and this phone's own never.
TEST_F(Save, WhatIsSpentStaysSpent) {
  std::string inCloud;
  CloudInt tickets{"tickets", PersistenceType::HighestAndLatest};
  const auto startWith = [&](int expected) {
    Restart();
    CloudSaveWrapper& storage = Cloud::Provider().Storage;
    storage.Store.save = [&](const std::string&, const std::string& text) { inCloud = text; };
    storage.Store.loadCache = [](const std::string&, const CloudStore::Loaded& loaded) {
      if (loaded(true, CloudSaveWrapper::CachedCopy())) Cloud::Provider().Storage.SaveToDisk();
    };
    storage.LoadCache();
    EXPECT_EQ(tickets.Value(), expected);
    storage.SaveCache(inCloud);  // the login
  };
  const auto leaveWith = [&](int count) {
    tickets.SetValue(count);
    Cloud::Provider().Storage.Save();
  };
  startWith(0);
  leaveWith(10);
  startWith(10);
  leaveWith(3);
  startWith(3);
  inCloud = Base64Encode(Document(Item("tickets", "12", "HighestAndLatest", "Int")));
  startWith(3);
  leaveWith(2);
  startWith(12);
  leaveWith(4);
  const std::string arrived = inCloud;
  leaveWith(1);
  inCloud = arrived;  // the last upload has got lost
  startWith(1);
  startWith(1);

  leaveWith(9);
  startWith(9);
  const std::string early = inCloud;
  for (int i = 0; i < 300; ++i) leaveWith(8 - i % 2);  // a long evening
  startWith(7);
  inCloud = early;  // none of it has arrived
  startWith(7);
  startWith(7);
  leaveWith(1);

  // Another phone went on from this copy, in a build that does not count its writes.
  GameData theirs(DataManager::Decode(inCloud));
  theirs.SyncableItems["tickets"].ValueString = "15";
  theirs.SyncableCurrencies["money"]["tablet"].Additions = 20;
  inCloud = Base64Encode(theirs.Serialize());
  startWith(1);
  startWith(15);
  leaveWith(1);

  inCloud = Base64Encode(Document(Item("tickets", "7", "HighestAndLatest", "Int")));
  startWith(1);
  SettingsStore::SetString(kEntry, "broken");
  startWith(7);
}

TEST_F(Save, NumbersKeepTheirDigits) {
  const std::pair<double, const char*> doubles[] = {{0, "0"},
                                                    {-0.5, "-0.5"},
                                                    {1e14, "100000000000000"},
                                                    {1e15, "1E+15"},
                                                    {1e-5, "1E-05"},
                                                    {0.0001, "0.0001"},
                                                    {1.5e300, "1.5E+300"},
                                                    {0.1 + 0.2, "0.30000000000000004"}};
  for (const auto& [number, text] : doubles) {
    EXPECT_EQ(ToValueText(number), text);
    EXPECT_EQ(FromValueText<double>(text), number);
  }
  const std::pair<float, const char*> floats[] = {{16777216, "16777216"},
                                                  {1e7f, "1E+07"},
                                                  {0.1f, "0.1"},
                                                  {1234567, "1234567"},
                                                  {-2.5e-7f, "-2.5E-07"}};
  for (const auto& [number, text] : floats) {
    EXPECT_EQ(ToValueText(number), text);
    EXPECT_EQ(FromValueText<float>(text), number);
  }
}

class SaveFile : public Save {
 protected:
  void TearDown() override {
    Save::TearDown();
    SettingsStore::Open("");
    std::filesystem::remove_all(folder_);
  }
  void Open(const std::string& folder) {
    std::filesystem::create_directories(folder);
    SettingsStore::Open(folder + "/settings");
    Restart();
  }
  const std::string folder_ =
      std::filesystem::temp_directory_path() / ("save-test-" + std::to_string(getpid()));
};

// The program that the next test kills.
TEST_F(SaveFile, DISABLED_SavesWithoutAPause) {
  const std::string folder = std::getenv("SAVE_TEST_FOLDER");
  Open(folder);
  CloudInt count{"count", PersistenceType::Highest};
  std::vector<CloudInt> others;
  for (int i = 0; i < 500; ++i)
    others.emplace_back("v" + std::to_string(i), PersistenceType::Latest) = i;
  for (;;) {
    count.SetValue(count.Value() + 1);
    Cloud::Provider().Storage.Save();
    std::ofstream(folder + "/saved");
  }
}

TEST_F(SaveFile, AKillAtAnyMomentLeavesADocumentThatLoads) {
  int last = 0;
  for (int round = 0; round < 10; ++round) {
    const pid_t child = fork();
    if (child == 0) {
      setenv("SAVE_TEST_FOLDER", folder_.c_str(), 1);
      unsetenv("GTEST_TOTAL_SHARDS");  // else the other part may have that test
      unsetenv("GTEST_SHARD_INDEX");
      execl("/proc/self/exe", "test", "--gtest_filter=*SavesWithoutAPause",
            "--gtest_also_run_disabled_tests", "--gtest_brief=1", nullptr);
      _exit(1);
    }
    for (int i = 0; i < 5000 && !std::filesystem::exists(folder_ + "/saved"); ++i) usleep(1000);
    usleep(static_cast<useconds_t>(5000 + round * 1777));
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    std::filesystem::remove(folder_ + "/saved");
    Open(folder_);
    const int now = CloudInt("count", PersistenceType::Highest).Value();
    EXPECT_GT(now, last);
    last = now;
  }
  EXPECT_EQ(Log::Total(LogLevel::Warning), 0);
}

// Of this thread in ms: other programs take none of it.
double ProcessorTime() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}
TEST_F(SaveFile, ALargeDocumentIsSavedInAMoment) {
  Open(folder_);
  std::vector<CloudInt> values;
  for (int i = 0; i < 2000; ++i)
    values.emplace_back("AnimalVariantMeta_progress_" + std::to_string(i),
                        PersistenceType::Highest) = 1;
  double best = 1e9;
  for (int i = 0; i < 20; ++i) {
    values[0].SetValue(i);
    const double start = ProcessorTime();
    Cloud::Provider().Storage.Save();
    best = std::min(best, ProcessorTime() - start);
  }
  std::printf("2,000 values saved in %.2f ms\n", best);
#ifndef __SANITIZE_ADDRESS__
  EXPECT_LT(best, 6);  // a third of a frame
#endif
}

// The last ones: an account stays for the rest of the program.
class SaveOfAccount : public Save {};
TEST_F(SaveOfAccount, ValuesWithOneKeyAreOneAndFollowTheAccount) {
  CloudInt ofTemplate{"hats", PersistenceType::Latest};
  {
    CloudInt ofObject{"hats", PersistenceType::Latest};
    ofObject.SetValue(2);
  }
  CloudInt ofSuccessor{"hats", PersistenceType::Latest};
  EXPECT_EQ(ofSuccessor.Value(), 2);
  Cloud::Provider().Storage.Save();

  KaltoPrefs::SetUserId("ann");
  EXPECT_EQ(ofTemplate.Value(), 2);  // until the data of the old account is dropped
  Cloud::Provider().Storage.Save();
  DataManager::DeleteData();
  EXPECT_EQ(ofTemplate.Value(), 0);
  ofTemplate.SetValue(9);
  Cloud::Provider().Storage.Save();
  EXPECT_NE(Stored().find(R"("hats":{"_vs":"2")"), std::string::npos);
  EXPECT_NE(Base64Decode(KaltoPrefs::GetString(kEntry)).find(R"("hats":{"_vs":"9")"),
            std::string::npos);
}

}  // namespace
