#pragma once
#include <functional>
#include <memory>
#include <string>
#include <variant>
#include <vector>

#include "engine/core/Fields.h"

namespace engine {

// What a call by name hands over: nothing, a number, a text, or an object or component.
using Value = std::variant<std::monostate, double, std::string, Ref<Object>>;

// One call written in data: "PauseMenu.Resume", "Shop.Open(3)", "Shop.Open('coins')",
// "Shop.Open(@Items/First)", with "../Panel:PauseMenu.Resume" for a component elsewhere.
// Without a place the nearest component of that type is meant: on the object itself, on its
// parents, or else anywhere in the scene. "../Panel:SetActive(true)" shows an object.
struct BoundCall {
  std::string text;
  Ref<SceneObject> place;  // empty: look for the nearest
  std::string type, handler;
  Value argument;          // monostate: what the caller of Invoke hands over
  Ref<SceneObject> owner;  // the object whose data holds the call
  void Invoke(const Value& given) const;
};

// What a button, a toggle or an animation calls: calls written in data, then those added by code.
class Callbacks {
 public:
  // The function is skipped once its owner is gone. Gives a number for Remove.
  int Add(Object* owner, std::function<void()> call);
  int Add(Object* owner, std::function<void(const Value&)> call);
  void Remove(int number);
  void Invoke(const Value& value = {}) const;
  bool empty() const { return bound_.empty() && added_.empty(); }
  const std::vector<BoundCall>& bound() const { return bound_; }  // those written in data

 private:
  friend struct Field<Callbacks>;
  struct Added {
    int number;
    Ref<Object> owner;
    std::function<void(const Value&)> call;
  };
  std::vector<BoundCall> bound_;
  std::vector<Added> added_;
  int next_ = 1;
};

template <>
struct Field<Callbacks> {
  static void Read(Callbacks& v, const Json& j, const ReadContext& context);  // a text or a list
  static void Remap(Callbacks& v, const CloneMap& copies);
};

}  // namespace engine
