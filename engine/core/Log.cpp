#include "engine/core/Log.h"

#include <cstdio>
#include <mutex>

namespace engine {
namespace {
std::map<std::string, int> counts[3];
int totals[3];
bool quiet = false, isVerbose = true;
std::recursive_mutex mutex;
}  // namespace

void Log::Write(LogLevel level, const std::string& text) {
  const std::lock_guard lock(mutex);
  const int i = static_cast<int>(level);
  ++totals[i];
  // Infos are not read back, and their texts are often unique: keep a bounded number.
  if (level != LogLevel::Info || counts[i].size() < 2000) ++counts[i][text];
  if (quiet || (!isVerbose && level != LogLevel::Error)) return;
  static const char* const marks[] = {"", "Warning: ", "Error: "};
  std::fprintf(stderr, "%s%s\n", marks[i], text.c_str());
}

void Log::Exception(const std::string& where) {
  try {
    throw;
  } catch (const std::exception& e) {
    Write(LogLevel::Error, where + ": " + e.what());
  } catch (...) {
    Write(LogLevel::Error, where + ": unknown exception");
  }
}

const std::map<std::string, int>& Log::Counts(LogLevel level) {
  return counts[static_cast<int>(level)];
}
int Log::Total(LogLevel level) { return totals[static_cast<int>(level)]; }
bool Log::Has(LogLevel level, std::string_view part) {
  const std::lock_guard lock(mutex);
  for (const auto& [text, n] : counts[static_cast<int>(level)])
    if (text.find(part) != std::string::npos) return true;
  return false;
}
void Log::Clear() {
  const std::lock_guard lock(mutex);
  for (auto& c : counts) c.clear();
  for (int& t : totals) t = 0;
}
void Log::SetQuiet(bool q) { quiet = q; }
void Log::SetVerbose(bool v) { isVerbose = v; }
bool Log::verbose() { return isVerbose; }

}  // namespace engine
