#include "engine/animation/AnimatorController.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"

namespace engine {
namespace {

std::map<std::string, ControllerRef> controllers;
Makers& TheMakers() {  // filled before main begins
  static Makers makers;
  return makers;
}
[[maybe_unused]] const bool controllersChecked = DataCheck::AddFiles(
    ".animator.json", [](const std::string& path) { AnimatorController::Load(path); });

struct ControllerData {
  std::string base;
  std::map<std::string, ClipRef> clips;
  std::vector<std::string> triggers;
  Json parameters, layers;
};
RECORD(ControllerData, base, clips, triggers, parameters, layers)
struct LayerData {
  float weight = 1, fade = 0;
  bool additive = false;
  Json states, any;
};
RECORD(LayerData, weight, fade, additive, states, any)
struct StateData {
  ClipRef clip;
  float speed = 1;
  std::string speedParameter;
  Json to;
};
RECORD(StateData, clip, speed, speedParameter, to)
struct TransitionData {
  std::string state;
  float fade = 0, start = 0;
};
RECORD(TransitionData, state, fade, start)

std::string Trim(const std::string& s) {
  const size_t from = s.find_first_not_of(' ');
  return from == std::string::npos ? "" : s.substr(from, s.find_last_not_of(' ') - from + 1);
}

template <class List>
void Unknown(const char* what, std::string_view name, const List& list,
             const ReadContext& context) {
  std::vector<std::string> names;
  for (const auto& item : list) names.push_back(item.name);
  context.Error(fmt::format("there is no {} \"{}\"{}", what, name, DidYouMean(name, names)));
}

}  // namespace

ControllerRef AnimatorController::Load(const std::string& path) {
  if (const auto it = controllers.find(path); it != controllers.end()) return it->second;
  auto data = Assets::ReadJson(path + ".animator");
  if (!data) data = TheMakers().Make(path);
  if (!data) Log::Error("There is {}", Assets::Missing("animator", path, ".animator.json"));
  controllers[path] = nullptr;  // one that builds on itself ends here
  return controllers[path] = data ? Build(*data, path) : nullptr;
}
void AnimatorController::AddMaker(const std::string& prefix, Makers::Maker maker) {
  TheMakers().Add(prefix, std::move(maker));
}

ControllerRef AnimatorController::Build(const Json& data, const std::string& name) {
  const ReadContext context(nullptr, nullptr, name, "");
  ControllerData all;
  Field<ControllerData>::Read(all, data, context);
  if (!all.base.empty()) {
    const ControllerRef base = Load(all.base);
    if (!base) return nullptr;
    for (const auto& [state, clip] : all.clips)
      if (std::none_of(base->layers.begin(), base->layers.end(),
                       [&](const Layer& l) { return l.StateNamed(state) >= 0; }))
        Unknown("state", state, base->layers[0].states, context);
    auto changed = std::make_shared<AnimatorController>(*base->WithClips(all.clips));
    changed->name = name;
    return changed;
  }
  auto controller = std::make_shared<AnimatorController>();
  controller->name = name;
  for (const std::string& trigger : all.triggers)
    controller->parameters.push_back({trigger, ParameterKind::Trigger, 0});
  if (!all.parameters.is_null())
    ForMembers(all.parameters, context, [&](const std::string& parameter, const Json& start) {
      if (start.is_boolean())
        controller->parameters.push_back(
            {parameter, ParameterKind::Bool, start.get<bool>() ? 1.0f : 0.0f});
      else if (start.is_number())
        controller->parameters.push_back(
            {parameter, start.is_number_integer() ? ParameterKind::Int : ParameterKind::Float,
             start.get<float>()});
      else
        context.Error("a parameter starts as true, false or a number");
    });
  if (!all.layers.is_null())
    ForMembers(all.layers, context, [&](const std::string& layer, const Json& content) {
      controller->layers.emplace_back().name = layer;
      controller->ReadLayer(controller->layers.back(), content, context);
    });
  if (controller->layers.empty()) context.Error("an animator needs a layer with states");
  return controller;
}

void AnimatorController::ReadLayer(Layer& layer, const Json& data, const ReadContext& context) {
  LayerData all;
  Field<LayerData>::Read(all, data, context);
  layer.weight = all.weight;
  layer.additive = all.additive;
  std::vector<Json> ways;
  if (!all.states.is_null())
    ForMembers(all.states, context, [&](const std::string& name, const Json& content) {
      StateData state;
      Field<StateData>::Read(state, content, context);
      const int speed = state.speedParameter.empty() ? -1 : ParameterNamed(state.speedParameter);
      if (!state.speedParameter.empty() && speed < 0)
        Unknown("parameter", state.speedParameter, parameters, context);
      layer.states.push_back({name, state.clip, state.speed, speed, {}});
      ways.push_back(std::move(state.to));
    });
  if (layer.states.empty()) context.Error("a layer needs a state");
  for (size_t i = 0; i < ways.size(); ++i)
    layer.states[i].to = ReadTransitions(layer, ways[i], all.fade, context);
  layer.any = ReadTransitions(layer, all.any, all.fade, context);
}

std::vector<AnimatorController::Transition> AnimatorController::ReadTransitions(
    const Layer& layer, const Json& data, float fade, const ReadContext& context) const {
  std::vector<Transition> list;
  if (data.is_null()) return list;
  ForMembers(data, context, [&](const std::string& condition, const Json& target) {
    TransitionData way;
    way.fade = fade;
    if (target.is_string())
      way.state = target.get<std::string>();
    else
      Field<TransitionData>::Read(way, target, context);
    Transition t;
    t.state = layer.StateNamed(way.state);
    t.fade = way.fade;
    t.start = way.start;
    if (t.state < 0) return Unknown("state", way.state, layer.states, context);
    for (size_t from = 0; from <= condition.size();) {
      const size_t to = std::min(condition.find('&', from), condition.size());
      ReadCondition(Trim(condition.substr(from, to - from)), t, context);
      from = to + 1;
    }
    list.push_back(std::move(t));
  });
  return list;
}

void AnimatorController::ReadCondition(std::string text, Transition& into,
                                       const ReadContext& context) const {
  const auto number = [&](const std::string& digits) {
    const auto v = Parse<float>(digits);
    if (!v) context.Error("\"" + digits + "\" is no number");
    return v.value_or(0);
  };
  if (text == "end") {
    into.after = 1;
    return;
  }
  if (text.starts_with("after ")) {
    into.after = number(Trim(text.substr(6)));
    return;
  }
  Condition c{Condition::Is, -1, 0};
  if (text.starts_with('!')) {
    c.test = Condition::IsNot;
    text = Trim(text.substr(1));
  } else if (const size_t sign = text.find_first_of("<>="); sign != std::string::npos) {
    c.test = text[sign] == '<'   ? Condition::Less
             : text[sign] == '>' ? Condition::More
                                 : Condition::Equal;
    c.value = number(Trim(text.substr(sign + 1)));
    text = Trim(text.substr(0, sign));
  }
  c.parameter = ParameterNamed(text);
  if (c.parameter < 0) {
    Unknown("parameter", text, parameters, context);  // the condition never holds
  } else if (parameters[static_cast<size_t>(c.parameter)].kind == ParameterKind::Trigger) {
    into.triggered = into.triggered || c.test == Condition::Is;
  }
  into.conditions.push_back(c);
}

ControllerRef AnimatorController::WithClips(const std::map<std::string, ClipRef>& clips) const {
  auto changed = std::make_shared<AnimatorController>(*this);
  for (Layer& layer : changed->layers)
    for (State& state : layer.states)
      if (const auto it = clips.find(state.name); it != clips.end()) state.clip = it->second;
  return changed;
}

int AnimatorController::ParameterNamed(std::string_view parameter) const {
  for (size_t i = 0; i < parameters.size(); ++i)
    if (parameters[i].name == parameter) return static_cast<int>(i);
  return -1;
}

int AnimatorController::Layer::StateNamed(std::string_view state) const {
  if (state.size() > name.size() && state.starts_with(name) && state[name.size()] == '.')
    state.remove_prefix(name.size() + 1);
  for (size_t i = 0; i < states.size(); ++i)
    if (states[i].name == state) return static_cast<int>(i);
  return -1;
}

void Field<ControllerRef>::Read(ControllerRef& v, const Json& j, const ReadContext& context) {
  if (j.is_null())
    v = nullptr;
  else if (j.is_object())
    v = AnimatorController::Build(j, context.file + ": " + context.path);
  else if (std::string path; Field<std::string>::Read(path, j, context), !path.empty())
    v = AnimatorController::Load(path);
}

}  // namespace engine
