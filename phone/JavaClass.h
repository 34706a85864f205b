#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace phone {

class JavaClass;

// What calls hand over and get back. An object is known by the class whose methods it has; nullptr
// is also a text that is not there.
using JavaValue =
    std::variant<std::nullptr_t, bool, int, int64_t, float, double, std::string, std::vector<bool>,
                 std::vector<int>, std::vector<int64_t>, std::vector<float>, std::vector<double>,
                 std::vector<std::string>, const JavaClass*>;

// A class of the phone, of which the game knows only the name:
//   if (const JavaClass* utils = JavaClass::Find("com.kalto.bridge.api.KaltoGameUtils"))
//     version = utils->Call<std::string>("getVersion");
// As on a real phone a method is found by its name and the types of its arguments: 1 is an int, no
// long. One that nobody has written yet logs the call and answers with nothing.
class JavaClass {
 public:
  static const JavaClass* Find(const std::string& name);  // null when this phone has no such class

  template <class R = void, class... A>
  R Call(const std::string& method, const A&... arguments) const {
    [[maybe_unused]] const JavaValue answer = Invoke(method, {JavaValue(arguments)...});
    if constexpr (!std::is_void_v<R>) return As<R>(answer);
  }
  template <class R>
  R Get(const std::string& field) const {
    const auto found = fields_.find(field);
    return found == fields_.end() ? R{} : As<R>(found->second());
  }

  // ---- the phone's side
  static JavaClass& Define(const std::string& name);  // made when it is new
  // One of the same name and arguments is replaced.
  template <class F>
  JavaClass& Method(const std::string& name, F body) {
    return Add(name, std::function(std::move(body)));
  }
  JavaClass& Field(const std::string& name, std::function<JavaValue()> value) {
    fields_[name] = std::move(value);
    return *this;
  }
  // Arguments, counted from 0, that no log may show.
  JavaClass& Secret(const std::string& method, std::vector<size_t> arguments) {
    secrets_[method] = std::move(arguments);
    return *this;
  }

  // Told of every call, as the log would show it. For tests.
  static void SetListener(std::function<void(const std::string& call)> listener);

 private:
  using Arguments = std::vector<JavaValue>;
  struct Overload {
    Arguments types;  // a value of each argument's type
    std::function<JavaValue(const Arguments&)> body;
  };

  template <class R>
  static R As(const JavaValue& value) {
    const R* found = std::get_if<R>(&value);
    return found ? *found : R{};
  }
  template <class R, class... A>
  JavaClass& Add(const std::string& name, std::function<R(A...)> body) {
    return Add(name, {{JavaValue(std::remove_cvref_t<A>{})...},
                      [body = std::move(body)](const Arguments& given) {
                        return Run(body, given, std::index_sequence_for<A...>{});
                      }});
  }
  template <class R, class... A, size_t... I>
  static JavaValue Run(const std::function<R(A...)>& body, [[maybe_unused]] const Arguments& given,
                       std::index_sequence<I...>) {
    if constexpr (std::is_void_v<R>)
      return body(As<std::remove_cvref_t<A>>(given[I])...), nullptr;
    else
      return body(As<std::remove_cvref_t<A>>(given[I])...);
  }
  JavaClass& Add(const std::string& name, Overload overload);
  JavaValue Invoke(const std::string& method, const Arguments& arguments) const;
  std::string Show(const std::string& method, const Arguments& arguments) const;

  std::string name_;
  std::map<std::string, std::vector<Overload>> methods_;
  std::map<std::string, std::function<JavaValue()>> fields_;
  std::map<std::string, std::vector<size_t>> secrets_;
};

// An argument or answer as text: "a text", 5, 5L, 0.5f, 0.5, true, null.
std::string ToText(const JavaValue& value);

}  // namespace phone
