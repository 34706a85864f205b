// Renders the game's sounds to wave files, to be listened to, and says how long and how loud each
// is. sounds FOLDER [name...]: recipes, tunes ("tune zoo") or, without names, all of them.
#include <algorithm>
#include <chrono>
#include <cmath>
#include <filesystem>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/sound/Composer.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundBook.h"
#include "engine/sound/WaveFile.h"
#include "tests/gallery/Usage.h"

using namespace engine;

namespace {

void WriteWave(const std::string& file, const std::vector<float>& samples, int channels) {
  WaveFile wave;
  if (wave.Open(file, channels)) wave.Add(samples);
}

void Report(const std::string& name, const std::vector<float>& samples, int channels, double took) {
  std::printf("%-28s %6.2f s  peak %5.1f dB  loud %5.1f dB  made in %4.0f ms\n", name.c_str(),
              static_cast<double>(samples.size()) / channels / kSampleRate,
              ToDecibels(Peak(samples)), ToDecibels(Loudness(samples, channels)), took * 1000);
}

}  // namespace

int main(int count, char** args) {
  if (ShowUsage(count, args,
                "sounds FOLDER [NAME...]   writes the game's sounds there as wave files"))
    return 0;
  if (count < 2) {
    std::puts("sounds FOLDER [name...]");
    return 1;
  }
  const std::string folder = args[1];
  std::filesystem::create_directories(folder);
  const std::vector<std::string> wanted(args + 2, args + count);
  const auto want = [&](const std::string& name) {
    return wanted.empty() || std::find(wanted.begin(), wanted.end(), name) != wanted.end();
  };
  const auto now = [] {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch())
        .count();
  };
  for (const std::string& problem : Sound::CheckData()) std::printf("%s\n", problem.c_str());
  SoundBook book;
  book.Load();
  for (const std::string& name : wanted)
    if (!book.recipes.contains(name) &&
        !(name.starts_with("tune ") && book.tunes.contains(name.substr(5))))
      std::printf("There is no sound %s; events.json says what each moment plays\n", name.c_str());
  for (const auto& [name, recipe] : book.recipes) {
    if (!want(name)) continue;
    const double start = now();
    const auto samples = Synth::Render(Synth::Resolve(book.recipes, name), {1, 0.5f});
    Report(name, samples, 1, now() - start);
    WriteWave(folder + "/" + name + ".wav", samples, 1);
  }
  for (const auto& [name, tune] : book.tunes) {
    if (!want("tune " + name)) continue;
    const double start = now();
    const Composer::Score score = Composer::Play(tune, book.recipes, false);
    const double took = now() - start;
    std::vector<float> all;  // intro, loop once a layer more, outro
    const auto add = [&](Composer::Part part, int round) {
      if (score.parts[part].empty()) return;
      const size_t at = all.size();
      all.resize(at + score.parts[part][0].samples.size());
      for (size_t l = 0; l < score.layers.size(); ++l) {
        const auto it = tune.layers.find(score.layers[l]);
        if (part != Composer::kOutro && it != tune.layers.end() && !it->second.PlaysIn(round))
          continue;
        const auto& stem = score.parts[part][l].samples;
        for (size_t i = 0; i < stem.size(); ++i) all[at + i] += stem[i];
      }
    };
    int rounds = 1;
    for (const auto& [layer, data] : tune.layers)
      rounds = std::max({rounds, data.after + 1, static_cast<int>(data.turns.size())});
    add(Composer::kIntro, 0);
    for (int i = 0; i < rounds; ++i) add(Composer::kLoop, i);
    add(Composer::kOutro, rounds);
    Report("tune " + name, all, 2, took);
    WriteWave(folder + "/tune_" + name + ".wav", all, 2);
  }
}
