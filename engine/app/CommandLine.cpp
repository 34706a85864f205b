#include "engine/app/CommandLine.h"

#include <fmt/format.h>

#include <chrono>
#include <cstdio>
#include <map>

#include "engine/core/Names.h"
#include "engine/core/Numbers.h"

namespace engine {
namespace {

enum class Kind { Switch, Text, Number, Day, Size, Shot };
struct Option {
  const char* name;
  Kind kind;
  const char* value;
  const char* help;
};
constexpr Option kOptions[] = {
    {"headless", Kind::Switch, "", "no window; the clock runs as fast as the machine can"},
    {"seconds", Kind::Number, "N", "end after N seconds of game time"},
    {"fps", Kind::Number, "N", "without a window: frames a second; recordings always have 60"},
    {"hangs", Kind::Number, "N", "without a window: every few seconds a frame takes N seconds"},
    {"seed", Kind::Number, "N", "the same seed plays the same game"},
    {"day", Kind::Day, "YYYYMMDD", "the day on which it is played, in place of today"},
    {"size", Kind::Size, "WxH", "size of the picture, 720x1280 when not given"},
    {"touch", Kind::Text, "FILE", "play recorded touches"},
    {"record", Kind::Text, "FILE", "record the touches"},
    {"shot", Kind::Shot, "SECONDS:FILE.png", "take a picture then; can be repeated"},
    {"sound", Kind::Text, "FILE.wav",
     "without a window: write what is heard, and beside it what began when"},
    {"draw", Kind::Switch, "", "without a window: draw every frame all the same, to measure it"},
    {"report", Kind::Text, "FILE.json", "write what the frames cost, and all errors"},
    {"verbose", Kind::Switch, "", "print warnings and notes too, not only errors"},
    {"strict", Kind::Switch, "", "fail when an error was logged"},
    {"data", Kind::Text, "DIR", "keep the player's data there"},
    {"scene", Kind::Text, "NAME", "begin with this scene"},
    {"profile", Kind::Text, "NAME", "which edition or event, of assets/phone/profiles"},
    {"developer", Kind::Switch, "", "with the debug panel: the tab on the left, or F1"},
    {"check", Kind::Switch, "", "only look for mistakes in the files below assets/"},
    {"pack", Kind::Text, "DIR", "only write the bundles there, as their server shall hold them"},
    {"help", Kind::Switch, "", "this list"},
};

std::multimap<std::string, std::string> given;

bool IsNumber(const std::string& text) { return Parse<double>(text) >= 0.0; }

bool Fits(Kind kind, const std::string& value) {
  const size_t colon = value.find(':');
  int width = 0, height = 0, year = 0;
  unsigned month = 0, day = 0;
  char rest = 0;
  switch (kind) {
    case Kind::Number:
      return IsNumber(value);
    case Kind::Day:
      return std::sscanf(value.c_str(), "%4d%2u%2u%c", &year, &month, &day, &rest) == 3 &&
             value.size() == 8 &&
             std::chrono::year_month_day(std::chrono::year(year), std::chrono::month(month),
                                         std::chrono::day(day))
                 .ok();
    case Kind::Size:
      return std::sscanf(value.c_str(), "%5dx%5d%c", &width, &height, &rest) == 2 && width >= 16 &&
             height >= 16 && width <= 8192 && height <= 8192;
    case Kind::Shot:
      return colon != std::string::npos && colon + 1 < value.size() &&
             IsNumber(value.substr(0, colon));
    default:
      return !value.empty();
  }
}

}  // namespace

std::string CommandLine::Read(int count, const char* const* words) {
  given.clear();
  for (int i = 1; i < count; ++i) {
    const std::string word = words[i];
    const size_t equals = word.find('=');
    const std::string name = word.starts_with("--") ? word.substr(2, equals - 2) : "";
    const Option* option = nullptr;
    std::vector<std::string> names;
    for (const Option& o : kOptions) {
      names.emplace_back(o.name);
      if (name == o.name) option = &o;
    }
    if (!option) {
      const std::string near = Nearest(name, names);
      return fmt::format("There is no option {}; {}", word,
                         near.empty() ? "--help lists them." : "did you mean --" + near + "?");
    }
    std::string value;
    if (option->kind != Kind::Switch) {
      if (equals != std::string::npos)
        value = word.substr(equals + 1);
      else if (i + 1 < count)
        value = words[++i];
    }
    if (option->kind == Kind::Switch ? equals != std::string::npos : !Fits(option->kind, value))
      return fmt::format("{} is written --{}{}{}.", word.substr(0, equals), option->name,
                         *option->value ? " " : "", option->value);
    given.emplace(name, value);
  }
  return {};
}

bool CommandLine::Has(const std::string& option) { return given.contains(option); }

std::string CommandLine::Get(const std::string& option) {
  const auto all = All(option);
  return all.empty() ? "" : all.back();
}

std::vector<std::string> CommandLine::All(const std::string& option) {
  std::vector<std::string> values;
  for (auto [it, end] = given.equal_range(option); it != end; ++it) values.push_back(it->second);
  return values;
}

double CommandLine::Number(const std::string& option, double otherwise) {
  return Parse<double>(Get(option)).value_or(otherwise);
}

std::string CommandLine::Help() {
  std::string text;
  for (const Option& o : kOptions)
    text += fmt::format("  {:<26} {}\n", fmt::format("--{} {}", o.name, o.value), o.help);
  return text;
}

}  // namespace engine
