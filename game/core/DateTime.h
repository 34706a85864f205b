#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// A calendar date and time of day, on a clock that only its user knows: UTC or the player's own.
class DateTime {
 public:
  DateTime() = default;  // 1970-01-01 00:00
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
  static DateTime FromMicros(int64_t sinceEpoch) { return DateTime(sinceEpoch); }
  static DateTime FromSeconds(double sinceEpoch);

  // Exactly in the format: yyyy, MM, dd, HH, mm, ss, and other characters as they are.
  static std::optional<DateTime> Parse(std::string_view text, std::string_view format);
  std::string Format(std::string_view format) const;

  int year() const;
  int month() const;
  int day() const;
  int hour() const { return static_cast<int>(InDay() / 3600000000); }
  int minute() const { return static_cast<int>(InDay() / 60000000 % 60); }
  int second() const { return static_cast<int>(InDay() / 1000000 % 60); }

  int64_t micros() const { return micros_; }  // since 1970-01-01 00:00 of its clock
  double seconds() const { return static_cast<double>(micros_) / 1e6; }
  int days() const { return static_cast<int>(Floor(micros_)); }
  DateTime Date() const { return DateTime(micros_ - InDay()); }  // its 00:00
  DateTime AddSeconds(double seconds) const;
  friend auto operator<=>(const DateTime&, const DateTime&) = default;

 private:
  explicit DateTime(int64_t micros) : micros_(micros) {}
  static constexpr int64_t kDay = 86400000000;  // microseconds
  static int64_t Floor(int64_t micros) { return (micros - (micros < 0 ? kDay - 1 : 0)) / kDay; }
  int64_t InDay() const { return micros_ - Floor(micros_) * kDay; }

  int64_t micros_ = 0;
};

}  // namespace game

template <>
struct engine::Field<game::DateTime> {  // "2024-12-24", "2024-12-24 18:30" or "2024122418"
  static void Read(game::DateTime& v, const Json& j, const ReadContext& context);
};
