#include "phone/JavaClass.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "phone/Phone.h"

namespace phone {
using engine::Log;
namespace {

std::map<std::string, JavaClass>& Classes() {
  static std::map<std::string, JavaClass> classes;
  return classes;
}

std::function<void(const std::string&)> heard;

bool Fits(const JavaValue& type, const JavaValue& given) {
  if (type.index() == given.index()) return true;
  const bool isPlain = std::holds_alternative<bool>(type) || std::holds_alternative<int>(type) ||
                       std::holds_alternative<int64_t>(type) ||
                       std::holds_alternative<float>(type) || std::holds_alternative<double>(type);
  return !isPlain && std::holds_alternative<std::nullptr_t>(given);
}

}  // namespace

const JavaClass* JavaClass::Find(const std::string& name) {
  const auto& missing = Phone::profile().missingClasses;
  const auto found = Classes().find(name);
  if (found == Classes().end() || std::find(missing.begin(), missing.end(), name) != missing.end())
    return nullptr;
  return &found->second;
}

JavaClass& JavaClass::Define(const std::string& name) {
  JavaClass& made = Classes()[name];
  made.name_ = name;
  return made;
}

void JavaClass::SetListener(std::function<void(const std::string&)> listener) {
  heard = std::move(listener);
}

JavaClass& JavaClass::Add(const std::string& name, Overload overload) {
  std::vector<Overload>& known = methods_[name];
  std::erase_if(known, [&](const Overload& o) { return o.types == overload.types; });
  known.push_back(std::move(overload));
  return *this;
}

JavaValue JavaClass::Invoke(const std::string& method, const Arguments& arguments) const {
  if (heard) heard(Show(method, arguments));
  const auto known = methods_.find(method);
  if (known == methods_.end()) {
    Log::Info("The phone does not know yet what to do: {}", Show(method, arguments));
    return nullptr;
  }
  for (const Overload& o : known->second) {
    if (!std::equal(o.types.begin(), o.types.end(), arguments.begin(), arguments.end(), Fits))
      continue;
    try {
      return o.body(arguments);
    } catch (...) {
      Log::Exception(name_ + "." + method);
      return nullptr;
    }
  }
  Log::Error("{}: there is such a method, but it takes other arguments", Show(method, arguments));
  return nullptr;
}

std::string JavaClass::Show(const std::string& method, const Arguments& arguments) const {
  const auto secret = secrets_.find(method);
  std::vector<std::string> shown;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const bool hidden =
        secret != secrets_.end() && std::count(secret->second.begin(), secret->second.end(), i) > 0;
    shown.push_back(hidden ? "***" : engine::WithoutSecrets(ToText(arguments[i])));
  }
  return fmt::format("{}.{}({})", name_, method, fmt::join(shown, ", "));
}

namespace {
std::string WithPoint(std::string number) {
  if (number.find_first_not_of("-0123456789") == std::string::npos) number += ".0";
  return number;
}
struct Shown {
  std::string operator()(std::nullptr_t) const { return "null"; }
  std::string operator()(bool b) const { return b ? "true" : "false"; }
  std::string operator()(int i) const { return std::to_string(i); }
  std::string operator()(int64_t i) const { return fmt::format("{}L", i); }
  std::string operator()(float f) const { return WithPoint(fmt::format("{}", f)) + "f"; }
  std::string operator()(double d) const { return WithPoint(fmt::format("{}", d)); }
  std::string operator()(const std::string& s) const { return '"' + s + '"'; }
  template <class T>
  std::string operator()(const std::vector<T>& list) const {
    std::string all;
    for (const T& item : list) all += (all.empty() ? "" : ", ") + (*this)(item);
    return "[" + all + "]";
  }
  std::string operator()(const JavaClass* object) const { return object ? "an object" : "null"; }
};
}  // namespace

std::string ToText(const JavaValue& value) { return std::visit(Shown(), value); }

}  // namespace phone
