#pragma once
#include <cmath>
#include <cstdio>
#include <fstream>
#include <map>
#include <sstream>
#include <string>
#include <utility>

#include "engine/core/Clock.h"
#include "game/core/save/DataManager.h"

// Tells what each save has changed on the disk. A killed game goes on from one of them: what is
// paid in one must have come with the same one, and what comes must be marked as taken there.
class SaveLog {
 public:
  explicit SaveLog(std::string settings) : file_(std::move(settings)) {}

  // With each frame: saves are written at the end of one.
  void Look() {
    const std::string text = Newest();
    if (text.empty()) return;
    Values now = Read(text);
    if (!known_.empty()) Tell(now);
    known_ = std::move(now);
  }

 private:
  using Values = std::map<std::string, std::string>;

  // The whole text when there is a newer one than before. Its first line carries a running number.
  std::string Newest() {
    std::string newest;
    for (const char* ending : {".next", ".syncing", ""}) {
      std::ifstream in(file_ + ending, std::ios::binary);
      std::string name, version;
      uint64_t number = 0;
      if (!(in >> name >> version >> number) || number <= number_) continue;
      number_ = number;
      in.seekg(0);
      newest = (std::ostringstream() << in.rdbuf()).str();
    }
    return newest;
  }

  // As SettingsStore writes them; the document's values one by one.
  static Values Read(const std::string& text) {
    Values all;
    std::istringstream in(text);
    std::string line;
    std::getline(in, line);
    for (size_t key = 0, value = 0; in >> line >> key >> value; in.get()) {
      std::string name(key, ' '), content(value, ' ');
      in.get();
      in.read(name.data(), static_cast<std::streamsize>(key)).get();
      in.read(content.data(), static_cast<std::streamsize>(value));
      const bool isCopy = name.starts_with("CloudCopy") || name.starts_with("GameData_dat");
      if (name.starts_with(game::DataManager::DevStringKey) && value > 100)
        ReadDocument(content, all);
      else if (!isCopy)
        all[name] = content;
    }
    return all;
  }
  static void ReadDocument(const std::string& stored, Values& all) {
    const game::GameData document(game::DataManager::Decode(stored));
    for (const auto& [key, item] : document.SyncableItems) all[key] = item.ValueString;
    for (const auto& [key, purse] : document.SyncableCurrencies) {
      double got = 0, spent = 0;
      for (const auto& [device, sums] : purse) {
        if (device == game::kDayRecord) continue;
        got += sums.Additions;
        spent -= sums.Subtractions;
      }
      all[key + " got"] = std::to_string(std::llround(got));
      all[key + " spent"] = std::to_string(std::llround(spent));
    }
  }

  void Tell(const Values& now) const {
    std::string changes;
    for (const auto& [key, value] : now) {
      const auto before = known_.find(key);
      const std::string was = before == known_.end() ? "" : before->second;
      if (was != value && !key.starts_with(game::kWrites))
        changes += "\n    " + key + ": " + was.substr(0, 50) + " -> " + value.substr(0, 50);
    }
    if (!changes.empty())
      std::printf("%.2f s: saved%s\n", engine::Clock::unscaledTime(), changes.c_str());
  }

  std::string file_;
  uint64_t number_ = 0;
  Values known_;
};
