#include <gtest/gtest.h>

#include <algorithm>
#include <future>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "engine/sound/Composer.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Recordings.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundBook.h"
#include "engine/sound/Speaker.h"
#include "tests/Afresh.h"

using namespace engine;

namespace {

class SoundTest : public testing::Test {
 protected:
  void SetUp() override {
    StartAfresh();
    Sound::Post("BarkEmpty");  // with the first sound, time begins to pass for the mixer
    Sound::StopAll();
    Mixer::Load();
  }
  void TearDown() override { Sound::Stop(); }
  static void Pass(float seconds) {
    for (float t = 0; t < seconds - 0.001f; t += 0.02f) World::RunFrame(0.02f);
  }
  static std::string PartOf(const std::string& event) {
    for (const auto& playing : Sound::ActiveInstances())
      if (playing.event == event) return playing.state;
    return "";
  }
  static float PitchOf(int id) {
    for (const auto& playing : Sound::ActiveInstances())
      if (playing.id == id) return playing.pitch;
    return 0;
  }
  // Left and right loudness of the next moments, as a listener at the origin hears them.
  static std::pair<float, float> Listen(float seconds) {
    std::vector<float> left, right;
    for (float t = 0; t < seconds; t += 0.02f) {
      World::RunFrame(0.02f);
      const auto both = Speaker::Record(0.02f);
      for (size_t i = 0; i < both.size(); i += 2) {
        left.push_back(both[i]);
        right.push_back(both[i + 1]);
      }
    }
    return {Loudness(left), Loudness(right)};
  }
};

TEST_F(SoundTest, AnUnknownNameIsSilentAndLoggedOnce) {
  EXPECT_EQ(Sound::Post("NoSuchSound"), 0);
  EXPECT_EQ(Sound::Post("NoSuchSound"), 0);
  EXPECT_FALSE(Sound::IsActive("NoSuchSound"));
  EXPECT_EQ(Log::Total(LogLevel::Warning), 1);
  EXPECT_TRUE(Log::Has(LogLevel::Warning, "NoSuchSound"));
  EXPECT_EQ(Sound::Post("BarkEmpty"), 0);  // silent on purpose
  EXPECT_EQ(Log::Total(LogLevel::Warning), 1);
}

TEST_F(SoundTest, MusicGoesFromItsIntroIntoTheLoopAndEndsAfterItsOutro) {
  Sound::Post("MusicZoo");
  Sound::SetSwitch("MusicZoo", "Intro");
  Pass(1);
  Sound::SetSwitch("MusicZoo", "Loop");
  EXPECT_EQ(PartOf("MusicZoo"), "Intro");  // it is heard to its end
  Pass(5);
  EXPECT_EQ(PartOf("MusicZoo"), "Loop");

  const int run = Sound::Post("MusicSavannah");
  EXPECT_FALSE(Sound::IsActive("MusicZoo"));
  EXPECT_EQ(Sound::Post("MusicSavannah"), run);  // never twice
  Pass(63);
  EXPECT_EQ(PartOf("MusicSavannah"), "Loop");
  Sound::SetSwitch("MusicSavannah", "Outro");
  Pass(0.6f);
  EXPECT_EQ(PartOf("MusicSavannah"), "Outro");
  Pass(6);
  EXPECT_FALSE(Sound::IsActive("MusicSavannah"));

  // Back soon, the player hears the next phrase, not the beginning again.
  Sound::Post("MusicSavannah");
  Sound::SetSwitch("MusicSavannah", "Intro");
  EXPECT_EQ(PartOf("MusicSavannah"), "Loop");
  EXPECT_NEAR(Sound::ActiveInstances().back().position, 7.4f, 0.01f) << "of 30 seconds";
}

TEST_F(SoundTest, MelodiesOfATuneTakeTurns) {
  Sound::Start(true);
  Sound::Prepare("MusicSpaceZoo");
  Recordings::Finish();
  Sound::Post("MusicSpaceZoo");
  constexpr int kFrames = 1920;  // of a round
  const auto hear = [](int frames) {
    std::vector<float> all;
    for (int i = 0; i < frames; ++i) {
      World::RunFrame(0.02f);
      const auto heard = Speaker::Record(0.02f);
      if (i > 50) all.insert(all.end(), heard.begin(), heard.end());
    }
    return all;
  };
  std::vector<float> rounds[3];
  for (std::vector<float>& round : rounds) round = hear(kFrames);
  const auto difference = [&](size_t other) {
    std::vector<float> left = rounds[0];
    for (size_t i = 0; i < left.size(); ++i) left[i] -= rounds[other][i];
    return Loudness(left, 2);
  };
  EXPECT_GT(difference(1), 0.3f * Loudness(rounds[0], 2));
  EXPECT_LT(difference(2), 0.01f * Loudness(rounds[0], 2)) << "the first comes again";

  // A player who leaves during the second and comes back hears how it goes on.
  hear(60);
  Sound::StopEvent("MusicSpaceZoo");
  hear(200);
  Sound::Post("MusicSpaceZoo");
  std::vector<float> back = hear(300);
  const size_t later = rounds[1].size() / (kFrames - 51) * 475;  // 9.5 seconds
  for (size_t i = 0; i < back.size(); ++i) back[i] -= rounds[1][later + i];
  EXPECT_LT(Loudness(back, 2), 0.1f * Loudness(rounds[1], 2));
}

TEST_F(SoundTest, APitchAppliesToTheNextPostOnlyOrToWhatPlaysOnTheObject) {
  Sound::SetPitch("FXCurrency01", 1.5f);
  const int high = Sound::Post("FXCurrency01");
  Pass(0.1f);
  const int plain = Sound::Post("FXCurrency01");
  EXPECT_FLOAT_EQ(PitchOf(high), 1.5f);
  EXPECT_FLOAT_EQ(PitchOf(plain), 1);

  SceneObject *rider = World::Create("rider"), *phoenix = World::Create("phoenix");
  const int ridersFire = Sound::Post("EmitFire", rider),
            otherFire = Sound::Post("EmitFire", phoenix);
  Sound::SetPitch("EmitFire", 1.25f, rider);
  EXPECT_FLOAT_EQ(PitchOf(ridersFire), 1.25f);
  EXPECT_FLOAT_EQ(PitchOf(otherFire), 1);
  World::Destroy(phoenix);
  Pass(0.1f);
  EXPECT_TRUE(Sound::IsActive("EmitFire", rider));
  EXPECT_EQ(PitchOf(otherFire), 0) << "a sound that lasts ends with its object";
  Sound::StopEvent("EmitFire", rider);
  EXPECT_FALSE(Sound::IsActive("EmitFire"));
}

TEST_F(SoundTest, TheMixFadesInRealTimeWhileTheGameStands) {
  const int bus = Mixer::Bus("sfx");
  const float full = Mixer::Of(bus).gain;
  Clock::SetTimeScale(0);
  Mixer::FadeTo("paused", 0.5f);
  Pass(0.24f);
  const float half = Mixer::Of(bus).gain;
  EXPECT_LT(half, full);
  Pass(0.4f);
  const Mixer::Level paused = Mixer::Of(bus);
  EXPECT_LT(paused.gain, half);
  EXPECT_LT(paused.lowPass, 2000);
  Mixer::FadeTo("unpaused", 0);
  EXPECT_FLOAT_EQ(Mixer::Of(bus).gain, full);
  Mixer::Set("sfxBusVol", -80);
  EXPECT_EQ(Mixer::Of(Mixer::Bus("footsteps")).gain, 0) << "footsteps flow into the sound effects";
}

TEST_F(SoundTest, WhatIsPostedIsHeardFromItsPlace) {
  Sound::Start(true);
  ASSERT_TRUE(Speaker::open());
  Recordings::Finish();
  SceneObject *listener = World::Create("listener"), *lion = World::Create("lion");
  Sound::SetListener(listener->transform());
  lion->transform()->SetPosition({-20, 0, 5});
  Sound::Post("BarkLion", lion);
  const auto [left, right] = Listen(1);
  EXPECT_GT(left, 0.01f);
  EXPECT_GT(left, 2 * right);
  Listen(1);
  lion->transform()->SetPosition({0, 0, 500});
  Sound::Post("BarkLion", lion);
  EXPECT_LT(Listen(1).first, 0.0001f);

  Listen(1);
  Sound::Post("UIConfirm");  // opens a page, which takes its time
  World::RunFrame(0.4f);
  EXPECT_GT(Listen(0.5f).first, 0.01f);

  Listen(1);
  Sound::Post("MusicTitle");
  const float loud = Listen(2).first;
  EXPECT_GT(loud, 0.02f);
  Mixer::FadeTo("advert", 0.01f);
  Listen(0.1f);
  EXPECT_LT(Listen(1).first, 0.0001f);
  EXPECT_EQ(Log::Total(LogLevel::Error), 0);
}

TEST_F(SoundTest, FanfaresTakeTurnsAndOnlyTheMusicOfWhoHearsThemStepsBack) {
  Sound::Start(true);
  Sound::Prepare("MusicZoo");
  Recordings::Finish();
  Sound::Post("MusicZoo");
  const float full = Listen(4).first;
  Mixer::Set("allpassBusVol", -80);
  Sound::Post("UILevelUp");
  EXPECT_GT(Listen(3).first, 0.7f * full);
  Sound::Post("UIUnlockHat");
  EXPECT_FALSE(Sound::IsActive("UILevelUp")) << "they are in two keys";
  Sound::Post("ImpactCrash");
  EXPECT_TRUE(Sound::IsActive("UIUnlockHat")) << "the music steps back for both";
  Mixer::Set("allpassBusVol", 0);
  Sound::Post("UIUnlockHat");
  Listen(0.5f);
  Mixer::Set("allpassBusVol", -79);
  EXPECT_LT(Listen(2).first, 0.5f * full);
}

TEST_F(SoundTest, AToneDiesAwayAsItEnded) {
  Tone tone;
  tone.volume.points = {1, 0};
  tone.length = 0.3f;
  tone.release = 0.1f;
  Recipe recipe;
  recipe.tones = {tone};
  const auto samples = Synth::Render(recipe);
  const auto end = samples.begin() + static_cast<std::ptrdiff_t>(0.3 * kSampleRate);
  EXPECT_LT(Peak({end, samples.end()}), 0.01f) << "it begins anew";
}

TEST_F(SoundTest, TheDataIsWhole) {
  for (const std::string& problem : Sound::CheckData()) ADD_FAILURE() << problem;
}

// A phone's speaker plays nothing below 350 Hz.
std::vector<float> OnPhone(std::vector<float> samples) {
  const float keep = 1 - 2 * kPi * 350 / kSampleRate;
  for (int slope = 0; slope < 3; ++slope) {
    float last = 0, out = 0;
    for (float& s : samples) {
      out = keep * (out + s - last);
      last = s;
      s = out;
    }
  }
  return samples;
}

TEST_F(SoundTest, APlaceLiesUnderItsMusic) {
  Sound::Start(true);
  // Of most moments, as birds and bells may stand out.
  const auto usualLoudness = [](const char* event) {
    Sound::StopAll();
    Sound::Prepare(event);
    Recordings::Finish();
    Sound::Post(event);
    std::vector<float> heard, moments;
    for (int i = 0; i < 800; ++i) {
      World::RunFrame(0.02f);
      const auto both = Speaker::Record(0.02f);
      if (i < 150) continue;  // it fades in
      for (size_t k = 0; k < both.size(); k += 2) heard.push_back(both[k] + both[k + 1]);
    }
    heard = OnPhone(heard);
    for (auto at = heard.begin(); heard.end() - at >= kSampleRate / 20; at += kSampleRate / 20)
      moments.push_back(Loudness({at, at + kSampleRate / 20}));
    std::nth_element(moments.begin(), moments.begin() + moments.size() / 2, moments.end());
    return moments[moments.size() / 2];
  };
  for (const auto& [place, music] : {std::pair("AmbWind", "MusicZoo"),
                                     {"AmbFarm", "MusicTutorial"},
                                     {"AmbSavannah", "MusicSavannah"},
                                     {"AmbJungle", "MusicJungle"},
                                     {"AmbAlpine", "MusicAlpine"}})
    EXPECT_LT(usualLoudness(place), 0.45f * usualLoudness(music)) << place;
}

bool IsPlayedAlone(const SoundBook& book, const std::string& recipe) {
  const auto names = [&](const Names& n) {
    return std::find(n.list.begin(), n.list.end(), recipe) != n.list.end();
  };
  return std::any_of(book.events.begin(), book.events.end(), [&](const auto& event) {
    const auto& switches = event.second.switches;
    return names(event.second.play) ||
           std::any_of(switches.begin(), switches.end(),
                       [&](const auto& state) { return names(state.second); });
  });
}

TEST_F(SoundTest, EverySoundIsAudibleAndUnclipped) {
  SoundBook book;
  book.Load();
  ASSERT_GT(book.events.size(), 0u);
  const auto check = [](const std::string& name, const std::vector<float>& samples, int channels) {
    std::string wrong;
    for (float s : samples)
      if (!std::isfinite(s)) return name + " is broken\n";
    if (Peak(samples) > 0.999f) wrong += name + " clips\n";
    if (Loudness(samples, channels) < 0.05f) wrong += name + " is hardly heard\n";
    return wrong;
  };
  std::vector<std::future<std::string>> checks;
  for (const auto& [name, tune] : book.tunes)
    checks.push_back(std::async(std::launch::async, [&] {
      const Composer::Score score = Composer::Play(tune, book.recipes, false);
      std::string wrong;
      for (const auto& part : score.parts) {
        if (part.empty()) continue;
        std::vector<float> all(part[0].samples.size());
        for (const Composer::Stem& stem : part)
          for (size_t i = 0; i < all.size(); ++i) all[i] += stem.samples[i];
        wrong += check(name, all, 2);
      }
      return wrong;
    }));
  for (const auto& [name, written] : book.recipes) {
    const Recipe recipe = Synth::Resolve(book.recipes, name);
    const auto samples = Synth::Render(recipe, {1, 0.5f});
    EXPECT_EQ(check(name, samples, 1), "");
    if (!recipe.tuned) {  // music may have a drum that only better speakers play
      const float least = IsPlayedAlone(book, name) ? 0.08f : 0.045f;
      EXPECT_GT(Loudness(OnPhone(samples)), least) << name << " is lost on a phone";
    }
    EXPECT_LT(samples.size(), kSampleRate * (recipe.loop > 0 ? 20u : 4u)) << name;
  }
  for (auto& c : checks) EXPECT_EQ(c.get(), "");
}

}  // namespace
