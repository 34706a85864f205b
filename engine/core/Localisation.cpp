#include "engine/core/Localisation.h"

#include <fribidi.h>

#include <algorithm>
#include <map>
#include <unordered_map>
#include <utility>

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Assets.h"
#include "engine/core/Callbacks.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

struct Language {
  const char* code;
  const char* separator;  // between groups of three digits
};
constexpr const char* kNoBreak = "\u00a0";
constexpr Language kLanguages[] = {{"en", ","}, {"fr", kNoBreak}, {"zh-CN", ","}, {"zh-TW", ","},
                                   {"ko", ","}, {"es", "."},      {"de", "."},    {"it", "."},
                                   {"ja", ","}, {"pt", "."},      {"ar", ","},    {"ru", kNoBreak}};
constexpr const char* kSetting = "device.language";

using Terms = std::unordered_map<std::string, std::string>;
const Language* current = nullptr;
std::string currentCode;
const Terms* terms = nullptr;  // of the current one; null until somebody asks for them
// Of each language that was shown, with English where it has none.
std::map<std::string, Terms> known;
std::string knownFrom;  // another root has other texts
Callbacks changed;

const Language* FindLanguage(std::string code) {
  std::replace(code.begin(), code.end(), '_', '-');
  if (code == "zh-HK" || code == "zh-MO" || code.starts_with("zh-Hant")) code = "zh-TW";
  const auto named = [](const std::string& wanted) -> const Language* {
    for (const Language& l : kLanguages)
      if (wanted == l.code) return &l;
    return nullptr;
  };
  if (const Language* exact = named(code)) return exact;
  const std::string family = code.substr(0, code.find('-'));
  return named(family == "zh" ? "zh-CN" : family);
}

void Choose(const Language& language) {
  current = &language;
  currentCode = language.code;
  terms = nullptr;
  if (std::exchange(knownFrom, Assets::root()) != Assets::root()) known.clear();
}

const Language& Current() {
  if (!current) {
    const Language* l = FindLanguage(SettingsStore::GetString(kSetting));
    if (!l) l = FindLanguage(Device::systemLanguage());
    Choose(l ? *l : kLanguages[0]);
  }
  return *current;
}

void ReadTexts(const std::string& code, Terms& into) {
  std::map<std::string, std::string> seen;  // key -> file
  for (const std::string& path : Assets::List("Texts/" + code, ".csv")) {
    const std::string text = Assets::ReadText(path).value_or("");
    size_t number = 0;
    for (size_t at = text.starts_with("\xef\xbb\xbf") ? 3 : 0; at < text.size();) {
      const size_t end = std::min(text.find('\n', at), text.size());
      std::string line = text.substr(at, end - at);
      at = end + 1;
      ++number;
      if (line.ends_with('\r')) line.pop_back();
      if (line.empty() || line[0] == '#') continue;
      const size_t comma = line.find(',');
      if (comma == std::string::npos || comma == 0) {
        Log::Error("{}.csv, line {}: expected \"key,text\", found \"{}\"", path, number, line);
        continue;
      }
      const std::string key = line.substr(0, comma);
      std::string term = line.substr(comma + 1);
      for (size_t i = 0; (i = term.find("\\n", i)) != std::string::npos; ++i)
        term.replace(i, 2, "\n");
      if (const auto [first, isNew] = seen.emplace(key, path); !isNew)
        Log::Error("{}.csv, line {}: \"{}\" has a text already in {}.csv", path, number, key,
                   first->second);
      if (!term.empty()) into[key] = std::move(term);
    }
  }
}

const Terms& AllTerms() {
  const Language& language = Current();
  if (!terms) {
    const auto [of, isNew] = known.try_emplace(language.code);
    terms = &of->second;
    if (isNew) ReadTexts("en", of->second);
    if (isNew && currentCode != "en") ReadTexts(language.code, of->second);
  }
  return *terms;
}

}  // namespace

const std::string& Localisation::code() {
  Current();
  return currentCode;
}

void Localisation::SetLanguage(const std::string& code) {
  const Language* language = FindLanguage(code);
  if (!language) {
    Log::Warning("There are no texts in the language \"{}\"; English is shown", code);
    language = &kLanguages[0];
  }
  const bool other = &Current() != language;
  Choose(*language);
  SettingsStore::SetString(kSetting, currentCode);
  SettingsStore::Save();
  if (other) changed.Invoke();
}

std::vector<std::string> Localisation::languages() {
  std::vector<std::string> codes;
  for (const Language& l : kLanguages) codes.emplace_back(l.code);
  return codes;
}

std::string Localisation::Term(const std::string& key) {
  const Terms& all = AllTerms();
  const auto it = all.find(key);
  return it == all.end() ? std::string() : it->second;
}
bool Localisation::HasTerm(const std::string& key) { return AllTerms().contains(key); }

static std::vector<std::string> Sorted(const Terms& all) {
  std::vector<std::string> keys;
  for (const auto& [key, text] : all) keys.push_back(key);
  std::sort(keys.begin(), keys.end());
  return keys;
}
std::vector<std::string> Localisation::Keys() { return Sorted(AllTerms()); }
std::vector<std::string> Localisation::OwnKeys() {
  Terms own;
  ReadTexts(Current().code, own);
  return Sorted(own);
}

bool Localisation::rightToLeft() { return code() == "ar"; }

std::string Localisation::FixRightToLeft(const std::string& text) {
  std::string fixed;
  for (size_t at = 0; at <= text.size();) {
    const size_t end = std::min(text.find('\n', at), text.size());
    std::vector<FriBidiChar> logical(end - at + 1), visual(end - at + 1);
    const FriBidiStrIndex length =
        fribidi_charset_to_unicode(FRIBIDI_CHAR_SET_UTF8, text.data() + at,
                                   static_cast<FriBidiStrIndex>(end - at), logical.data());
    FriBidiParType direction = FRIBIDI_PAR_ON;
    if (length > 0 && fribidi_log2vis(logical.data(), length, &direction, visual.data(), nullptr,
                                      nullptr, nullptr)) {
      // Letters that melted into one leave a filler behind.
      visual.resize(static_cast<size_t>(length));
      std::erase(visual, FriBidiChar{FRIBIDI_CHAR_FILL});
      std::string line(visual.size() * 4 + 1, '\0');
      line.resize(static_cast<size_t>(
          fribidi_unicode_to_charset(FRIBIDI_CHAR_SET_UTF8, visual.data(),
                                     static_cast<FriBidiStrIndex>(visual.size()), line.data())));
      fixed += line;
    }
    if (end < text.size()) fixed += '\n';
    at = end + 1;
  }
  return fixed;
}

int Localisation::OnChanged(Object* owner, std::function<void()> call) {
  return changed.Add(owner, std::move(call));
}

std::string Localisation::GroupedNumber(int64_t value) {
  std::string digits = std::to_string(value);
  const size_t first = value < 0 ? 1 : 0;
  for (size_t i = digits.size(); i > first + 3;) {
    i -= 3;
    digits.insert(i, Current().separator);
  }
  return digits;
}

char Localisation::decimalMark() { return *Current().separator == ',' ? '.' : ','; }

}  // namespace engine
