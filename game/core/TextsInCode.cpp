// Looks through the code for the texts that it asks for by name: a table that lacks one shows an
// empty line.
#include <algorithm>
#include <filesystem>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "game/Game.h"

namespace game {
namespace {
namespace fs = std::filesystem;

// Whose arguments name texts, and how those begin.
constexpr struct {
  const char *function, *begins;
} kAsking[] = {{"Term", ""},     {"WithUnit", ""},        {"ShowProgress", ""},
               {"ShowTime", ""}, {"ShowHint", "tutText"}, {"ShowTextBox", "tutText"}};

// The names among a call's arguments, which begin at `from`, or what a function without any
// returns. Whole ones, not what others are put together of.
std::vector<std::string> NamesIn(const std::string& code, size_t from) {
  std::vector<std::string> names;
  constexpr std::string_view kReturns = "{ return ";
  constexpr size_t kNear = 20;  // ") const override "
  if (const size_t at = code.find(kReturns, from); code[from] == ')' && at < from + kNear)
    from = at + kReturns.size();
  for (int depth = 0; from < code.size() && depth >= 0 && code[from] != ';'; ++from) {
    if (code[from] == '(' || code[from] == '{') ++depth;
    if (code[from] == ')' || code[from] == '}') --depth;
    if (code[from] != '"') continue;
    const size_t end = code.find('"', from + 1), before = code.find_last_not_of(" \n", from - 1),
                 next = code.find_first_not_of(" \n", end + 1);
    if (depth == 0 && code[before] != '+' && code[next] != '+' && end > from + 1)
      names.push_back(code.substr(from + 1, end - from - 1));
    from = end;
  }
  return names;
}

void CheckFile(const fs::path& file, const std::string& name) {
  const std::string code = Assets::ReadFile(file.string()).value_or("");
  for (const auto& [function, begins] : kAsking) {
    const std::string call = std::string(function) + "(";
    for (size_t at = code.find(call); at != std::string::npos; at = code.find(call, at + 1))
      for (const std::string& key : NamesIn(code, at + call.size()))
        if (const std::string wrong = DataCheck::Unknown("text", begins + key); !wrong.empty())
          Log::Error("{}, line {}: {}", name,
                     std::count(code.begin(), code.begin() + static_cast<long>(at), '\n') + 1,
                     wrong);
  }
}

[[maybe_unused]] const bool codeChecked = DataCheck::AddCheck("texts in the code", [] {
  const fs::path project = fs::absolute(Assets::root()).parent_path();
  std::error_code missing;  // who only plays has no code
  for (const char* room : {"game", "phone"})
    for (const auto& entry : fs::recursive_directory_iterator(project / room, missing))
      if (const auto type = entry.path().extension(); type == ".cpp" || type == ".h")
        CheckFile(entry.path(), entry.path().lexically_relative(project).string());
});

}  // namespace
}  // namespace game
