#include "engine/core/Callbacks.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

// "place:Type.Handler(argument)" taken apart; what is wrong is said to the context.
BoundCall ReadCall(const std::string& text, const ReadContext& context) {
  BoundCall call;
  call.text = text;
  call.owner = context.owner;
  std::string rest = text;
  if (const size_t open = rest.find('('); open != std::string::npos) {
    const std::string argument = rest.substr(open + 1, rest.rfind(')') - open - 1);
    rest.resize(open);
    if (argument.starts_with('\''))
      call.argument = argument.substr(1, argument.size() - 2);
    else if (argument.starts_with('@'))
      call.argument = Ref<Object>(context.FindObject(argument.substr(1)));
    else if (argument == "true" || argument == "false")
      call.argument = argument == "true" ? 1.0 : 0.0;
    else if (const auto number = Parse<double>(argument))
      call.argument = *number;
    else
      context.Error("\"" + text + "\": an argument is a number, 'a text' or @an object");
  }
  if (const size_t colon = rest.find(':'); colon != std::string::npos) {
    call.place = context.FindObject(rest.substr(0, colon));
    rest = rest.substr(colon + 1);
  }
  const size_t dot = rest.find('.');
  // What all objects answer, their transform answers too.
  call.type = dot == std::string::npos ? "Transform" : rest.substr(0, dot);
  call.handler = dot == std::string::npos ? rest : rest.substr(dot + 1);
  const ComponentType* type = FindType(call.type);
  if (!type) {
    context.Error("\"" + text + "\": there is no component " + call.type +
                  DidYouMean(call.type, TypeNames()));
  } else if (!FindHandler(*type, call.handler)) {
    context.Error("\"" + text + "\": " + call.type + " has no handler \"" + call.handler + "\"" +
                  DidYouMean(call.handler, HandlerNames(*type)));
  }
  return call;
}

}  // namespace

// The component that a call means; null when there is none.
static Component* TargetOf(const BoundCall& call) {
  const ComponentType* wanted = FindType(call.type);
  if (!wanted) return nullptr;
  if (call.place) return call.place->Get(*wanted);
  Component* near = call.owner ? call.owner->GetInParents(*wanted) : nullptr;
  if (near) return near;
  const auto anywhere = World::FindAll(*wanted, true, 1);
  return anywhere.empty() ? nullptr : anywhere[0];
}

void BoundCall::Invoke(const Value& given) const {
  Component* target = TargetOf(*this);
  if (!target) {
    Log::Error("{}: nobody there to answer \"{}\"", owner ? owner->Path() : "?", text);
    return;
  }
  target->Call(handler, std::holds_alternative<std::monostate>(argument) ? given : argument);
}

int Callbacks::Add(Object* owner, std::function<void()> call) {
  return Add(owner, [call = std::move(call)](const Value&) { call(); });
}
int Callbacks::Add(Object* owner, std::function<void(const Value&)> call) {
  // Some lists outlive the scenes: the calls of owners that are gone must not pile up.
  if (added_.size() == added_.capacity())
    std::erase_if(added_, [](const Added& a) { return !a.owner; });
  added_.push_back({next_, owner, std::move(call)});
  return next_++;
}
void Callbacks::Remove(int number) {
  std::erase_if(added_, [&](const Added& a) { return a.number == number; });
}

void Callbacks::Invoke(const Value& value) const {
  // A call may change this list or end its owner, so it runs over a copy.
  const auto bound = bound_;
  const auto added = added_;
  for (const BoundCall& call : bound) {
    try {
      call.Invoke(value);
    } catch (...) {
      Log::Exception(call.text);
    }
  }
  for (const Added& a : added) {
    if (!a.owner) continue;
    try {
      a.call(value);
    } catch (...) {
      const auto* c = dynamic_cast<const Component*>(a.owner.get());
      Log::Exception(c ? c->Path() + ": callback" : "callback");
    }
  }
}

void Field<Callbacks>::Read(Callbacks& v, const Json& j, const ReadContext& context) {
  v.bound_.clear();
  const auto add = [&](const Json& item) {
    if (item.is_string())
      v.bound_.push_back(ReadCall(item.get<std::string>(), context));
    else
      context.Error("expected a call like \"PauseMenu.Resume\"");
  };
  if (j.is_array())
    for (const Json& item : j) add(item);
  else
    add(j);
}

void Field<Callbacks>::Remap(Callbacks& v, const CloneMap& copies) {
  const auto move = [&](auto& ref) {
    if (auto it = copies.find(ref.get()); ref && it != copies.end())
      ref = static_cast<std::remove_reference_t<decltype(*ref)>*>(it->second);
  };
  for (BoundCall& call : v.bound_) {
    move(call.place);
    move(call.owner);
    if (auto* object = std::get_if<Ref<Object>>(&call.argument)) move(*object);
  }
  v.added_.clear();  // listeners added by code belong to the original
}

}  // namespace engine
