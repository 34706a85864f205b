#pragma once
#include <fmt/core.h>

#include <functional>
#include <map>
#include <string>

namespace engine {

enum class LogLevel { Info, Warning, Error };

// The program's log. Texts are counted for the report; tests read them back.
class Log {
 public:
  template <class... A>
  static void Info(fmt::format_string<A...> text, A&&... args) {
    Write(LogLevel::Info, fmt::format(text, std::forward<A>(args)...));
  }
  template <class... A>
  static void Warning(fmt::format_string<A...> text, A&&... args) {
    Write(LogLevel::Warning, fmt::format(text, std::forward<A>(args)...));
  }
  template <class... A>
  static void Error(fmt::format_string<A...> text, A&&... args) {
    Write(LogLevel::Error, fmt::format(text, std::forward<A>(args)...));
  }
  static void Write(LogLevel level, const std::string& text);
  // Logs the exception being handled, with where it came from.
  static void Exception(const std::string& where);

  static const std::map<std::string, int>& Counts(LogLevel level);  // text -> how often
  static int Total(LogLevel level);
  static bool Has(LogLevel level, std::string_view part);
  static void Clear();
  static void SetQuiet(bool quiet);      // counts, but prints nothing
  static void SetVerbose(bool verbose);  // false: prints errors only, as players want it
  static bool verbose();
};

}  // namespace engine
