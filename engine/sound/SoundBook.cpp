/*
 * Reads the sound data into a SoundBook and looks for mistakes in it. Load replaces whatever the
 * book held with the events, recipes and tunes. Check needs all three, since it follows names from
 * events to recipes and tunes, from tunes to instruments and from recipes to those they are like.
 * On the way it collects the names in use, and reports what is left over as played by nothing.
 */
#include "engine/sound/SoundBook.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/sound/Composer.h"
#include "engine/sound/Mixer.h"

namespace engine {

void Field<Names>::Read(Names& v, const Json& j, const ReadContext& context) {
  if (j.is_string())
    v.list = {j.get<std::string>()};
  else
    Field<std::vector<std::string>>::Read(v.list, j, context);
}

void SoundBook::Load() {
  *this = {};
  const auto read = [](auto& to, const std::string& path) {
    if (const auto json = Assets::ReadJson(path))
      Field<std::remove_reference_t<decltype(to)>>::Read(to, *json,
                                                         ReadContext(nullptr, nullptr, path, ""));
  };
  read(events, "sound/events");
  for (const std::string& path : Assets::List("sound/recipes", ".json")) {
    Recipes some;
    read(some, path);
    // Moves over only names that are new, so the first file wins and the ones left in `some` are
    // the duplicates.
    recipes.merge(some);
    for (const auto& [name, twice] : some)
      Log::Error("{}: there is another recipe \"{}\"", path, name);
  }
  // The key is what follows the last slash of the path.
  for (const std::string& path : Assets::List("sound/music", ".json"))
    read(tunes[path.substr(path.rfind('/') + 1)], path);
}

std::vector<std::string> SoundBook::Check() const {
  std::vector<std::string> problems;
  std::set<std::string> used;
  const auto say = [&](const std::string& where, const std::string& what) {
    problems.push_back(where + ": " + what);
  };
  const auto known = [&](const std::string& where, const std::string& name, const auto& list,
                         const char* kind) {
    if (list.contains(name)) return;
    std::vector<std::string> names;
    for (const auto& [n, item] : list) names.push_back(n);
    say(where, "there is no " + std::string(kind) + " \"" + name + "\"" + DidYouMean(name, names));
  };
  for (const auto& [name, e] : events) {
    const std::string where = "sound/events: " + name;
    if (Mixer::Bus(e.bus) < 0) say(where, "there is no bus \"" + e.bus + "\"");
    // Each filled kind counts as 1, so two of them give 2 and are reported. None at all is
    // allowed.
    if (!e.play.list.empty() + !e.music.empty() + !e.switches.empty() > 1)
      say(where, "only one of play, music and switches can be heard");
    for (const std::string& recipe : e.play.list)
      known(where, recipe, recipes, "recipe"), used.insert(recipe);
    // The prefix keeps a tune apart from a recipe of the same name, as both share one set.
    if (!e.music.empty()) known(where, e.music, tunes, "tune"), used.insert("tune " + e.music);
    for (const auto& [state, list] : e.switches)
      for (const std::string& recipe : list.list)
        known(where, recipe, recipes, "recipe"), used.insert(recipe);
    if (!e.switches.empty()) known(where, e.state, e.switches, "state");
    for (const std::string& other : e.stops.list) known(where, other, events, "event");
    for (const std::string& other : e.posts.list) known(where, other, events, "event");
  }
  for (const auto& [name, tune] : tunes) {
    for (const std::string& problem : Composer::Check(tune, recipes))
      say("sound/music/" + name, problem);
    for (const auto& [layer, data] : tune.layers)
      if (!data.bus.empty() && Mixer::Bus(data.bus) < 0)
        say("sound/music/" + name, "there is no bus \"" + data.bus + "\"");
    // Instruments are recipes, so this must run before the recipes are tested for use.
    for (const Track& track : tune.tracks) used.insert(track.instrument);
    if (!used.contains("tune " + name)) say("sound/music/" + name, "no event plays it");
  }
  // A pass of its own, since a recipe may be needed only by one that comes later in the map.
  for (const auto& [name, r] : recipes)
    if (!r.like.empty()) used.insert(r.like);
  for (const auto& [name, r] : recipes) {
    const std::string where = "sound/recipes: " + name;
    if (!r.like.empty()) known(where, r.like, recipes, "recipe");
    if (!used.contains(name)) say(where, "nothing plays it");
    // Tested as resolved, so that what a recipe takes over from another counts too.
    const Recipe whole = Synth::Resolve(recipes, name);
    if (whole.tones.empty()) say(where, "has no tones");
    for (const Tone& t : whole.tones) {
      // A length of 0 is fine when the recipe loops or is tuned.
      if (t.length <= 0 && whole.loop <= 0 && !whole.tuned)
        say(where, "a tone without length ends at once");
      for (const Sweep* sweep : {&t.pitch, &t.lowPass, &t.highPass, &t.bandPass})
        for (float hz : sweep->points)
          if (hz <= 0) say(where, "a pitch or filter needs more than 0 Hz");
      for (char vowel : t.mouth)
        if (std::string_view("aeioum").find(vowel) == std::string_view::npos)
          say(where, fmt::format("no mouth says \"{}\"", vowel));
    }
  }
  return problems;
}

}  // namespace engine
