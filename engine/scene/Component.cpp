#include "engine/scene/Component.h"

#include <cstdio>
#include <map>

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "engine/scene/World.h"

namespace engine {
namespace {
std::map<std::string, const ComponentType*, std::less<>>& Types() {
  static std::map<std::string, const ComponentType*, std::less<>> types;
  return types;
}
std::map<const ComponentType*, std::vector<HandlerEntry>>& HandlerLists() {
  static std::map<const ComponentType*, std::vector<HandlerEntry>> lists;
  return lists;
}
}  // namespace

const ComponentType& Component::Type() {
  static const ComponentType type{"Component", nullptr, nullptr, 0, 0};
  return type;
}

bool RegisterType(const ComponentType& type) {
  if (!Types().emplace(type.name, &type).second)
    std::fprintf(stderr, "Two component classes are called %s\n", type.name.c_str());
  return true;
}
const ComponentType* FindType(std::string_view name) {
  const auto it = Types().find(name);
  return it == Types().end() ? nullptr : it->second;
}
std::vector<std::string> TypeNames() {
  std::vector<std::string> names;
  for (const auto& [name, type] : Types()) names.push_back(name);
  return names;
}
bool RegisterHandlers(const ComponentType& type, std::vector<HandlerEntry> handlers) {
  auto& list = HandlerLists()[&type];
  list.insert(list.end(), handlers.begin(), handlers.end());
  return true;
}
const Handler* FindHandler(const ComponentType& type, std::string_view name) {
  for (const ComponentType* t = &type; t; t = t->base)
    if (const auto it = HandlerLists().find(t); it != HandlerLists().end())
      for (const HandlerEntry& entry : it->second)
        if (entry.name == name) return &entry.call;
  return nullptr;
}
std::vector<std::string> HandlerNames(const ComponentType& type) {
  std::vector<std::string> names;
  for (const ComponentType* t = &type; t; t = t->base)
    if (const auto it = HandlerLists().find(t); it != HandlerLists().end())
      for (const HandlerEntry& entry : it->second) names.emplace_back(entry.name);
  return names;
}
// Whatever the type is, its whole object can be shown and hidden by data.
[[maybe_unused]] static const bool handlersOfAll =
    RegisterHandlers(Component::Type(), {{"SetActive", [](Component& c, const Value& on) {
                                            c.object()->SetActive(AsNumber(on) != 0);
                                          }}});

double AsNumber(const Value& v) {
  if (const auto* number = std::get_if<double>(&v)) return *number;
  const auto* text = std::get_if<std::string>(&v);
  return text ? Parse<double>(*text).value_or(0) : 0;
}
std::string AsText(const Value& v) {
  if (const auto* text = std::get_if<std::string>(&v)) return *text;
  if (const auto* number = std::get_if<double>(&v)) return fmt::format("{}", *number);
  return {};
}
Object* AsObject(const Value& v) {
  const auto* object = std::get_if<Ref<Object>>(&v);
  return object ? object->get() : nullptr;
}

Transform* Component::transform() const { return object_->transform(); }
const std::string& Component::name() const { return object_->name(); }
std::string Component::Path() const {
  return (object_ ? object_->Path() : "?") + ":" + type().name;
}

void Component::SetEnabled(bool enabled) {
  if (enabled == enabled_) return;
  enabled_ = enabled;
  if (!created_) return;  // its object has not woken yet
  if (enabled && object_->activeInHierarchy())
    World::GoLive(this);
  else if (!enabled)
    World::GoDead(this);
}
bool Component::IsActive() const {
  return alive() && enabled_ && object_ && object_->activeInHierarchy();
}

Routine Component::StartRoutine(Routine routine) {
  Routines::Start(this, routine);
  return routine;
}
void Component::StopRoutine(Routine& routine) {
  Routines::End(routine);
  routine = {};
}

bool Component::Call(std::string_view handler, const Value& argument) {
  const Handler* found = FindHandler(type(), handler);
  if (found) (*found)(*this, argument);
  return found != nullptr;
}

void Component::EnsureCreated() {
  if (!created_ && alive() && object_ && object_->activeInHierarchy()) World::RunCreate(this);
}

}  // namespace engine
