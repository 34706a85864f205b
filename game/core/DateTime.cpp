#include "game/core/DateTime.h"

#include <fmt/core.h>

#include <charconv>
#include <chrono>
#include <cmath>
#include <iterator>

namespace game {
namespace {

using std::chrono::sys_days;
using std::chrono::year_month_day;

year_month_day Calendar(int days) { return year_month_day(sys_days(std::chrono::days(days))); }
year_month_day Calendar(int year, int month, int day) {
  return std::chrono::year(year) / month / day;
}
int64_t MicrosOf(const year_month_day& date, int hour, int minute, int second) {
  const int64_t days = sys_days(date).time_since_epoch().count();
  return (((days * 24 + hour) * 60 + minute) * 60 + second) * 1000000;
}

constexpr std::string_view kParts[] = {"yyyy", "MM", "dd", "HH", "mm", "ss"};
// Which of them the format has at a place; kNone for any other character.
constexpr size_t kNone = std::size(kParts);
size_t PartAt(std::string_view format, size_t place) {
  size_t part = 0;
  while (part < kNone && !format.substr(place).starts_with(kParts[part])) ++part;
  return part;
}

}  // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second)
    : micros_(MicrosOf(Calendar(year, month, day), hour, minute, second)) {}

DateTime DateTime::FromSeconds(double sinceEpoch) { return DateTime().AddSeconds(sinceEpoch); }

DateTime DateTime::AddSeconds(double seconds) const {
  return DateTime(micros_ + std::llround(seconds * 1e6));
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view format) {
  if (text.size() != format.size()) return std::nullopt;
  int values[] = {1970, 1, 1, 0, 0, 0};
  for (size_t i = 0; i < format.size();) {
    const size_t part = PartAt(format, i);
    if (part == kNone) {
      if (text[i] != format[i]) return std::nullopt;
      ++i;
      continue;
    }
    const char* end = text.data() + i + kParts[part].size();
    if (text[i] == '-' || std::from_chars(text.data() + i, end, values[part]).ptr != end)
      return std::nullopt;
    i += kParts[part].size();
  }
  const auto [year, month, day, hour, minute, second] = values;
  if (!Calendar(year, month, day).ok() || hour > 23 || minute > 59 || second > 59)
    return std::nullopt;
  return DateTime(year, month, day, hour, minute, second);
}

std::string DateTime::Format(std::string_view format) const {
  const int values[] = {year(), month(), day(), hour(), minute(), second()};
  std::string text;
  for (size_t i = 0; i < format.size();) {
    const size_t part = PartAt(format, i);
    if (part == kNone) {
      text += format[i++];
      continue;
    }
    text += fmt::format("{:0{}}", values[part], kParts[part].size());
    i += kParts[part].size();
  }
  return text;
}

int DateTime::year() const { return static_cast<int>(Calendar(days()).year()); }
int DateTime::month() const {
  return static_cast<int>(static_cast<unsigned>(Calendar(days()).month()));
}
int DateTime::day() const {
  return static_cast<int>(static_cast<unsigned>(Calendar(days()).day()));
}

}  // namespace game

void engine::Field<game::DateTime>::Read(game::DateTime& v, const Json& j,
                                         const ReadContext& context) {
  std::string text;
  Field<std::string>::Read(text, j, context);
  for (const char* format : {"yyyy-MM-dd", "yyyy-MM-dd HH:mm", "yyyyMMddHH"})
    if (const auto time = game::DateTime::Parse(text, format)) {
      v = *time;
      return;
    }
  context.Error("expected a time like 2024-12-24 18:30, found \"" + text + "\"");
}
