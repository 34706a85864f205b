/*
 * Turns recipes into sound samples. Synth::Resolve merges a recipe with those it is like, and
 * Synth::Render lets a ToneMaker add each repeat of its tones to one mono buffer. Echo and room,
 * overtones for deep sounds and the final level follow in that order, as each works on the result
 * of the one before. Chance comes from seeds that are counted up from the take, so the same
 * recipe, note and take give the same samples.
 */
#include "engine/sound/Synth.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>
#include <utility>

namespace engine {
namespace {

constexpr float kRate = kSampleRate;
constexpr float kTau = 2 * kPi;
constexpr int kControl = 32;  // samples between two looks at the sweeps
// Seconds over which the end of a lasting tone becomes its start.
constexpr float kLoopBlend = 0.25f;
constexpr float kLoudestSample = 0.9f;
constexpr float kTargetLoudness = 0.2f;  // loudness that all sounds are brought to

// Noise of its own, so that the game's chance does not depend on what was rendered.
class SynthDice {
 public:
  // Adding 97 keeps seed 0 from giving the state 0, which the shifts below could never leave.
  explicit SynthDice(uint32_t seed) : state_(seed * 2654435761u + 97) {}
  float Signed() {
    state_ ^= state_ << 13;
    state_ ^= state_ >> 17;
    state_ ^= state_ << 5;
    return static_cast<float>(state_) / 2147483648.0f - 1;
  }
  float Unit() { return Signed() * 0.5f + 0.5f; }

 private:
  uint32_t state_;
};

// Gives the parts below, around and above one frequency from a single pass. Set changes only the
// factors and keeps the memory in s1_ and s2_, so the frequency can sweep while sound runs
// through.
class Filter {
 public:
  void Set(float hz, float q) {
    // The upper limit stays below half the rate, where the tangent runs off to infinity.
    const float g = std::tan(kPi * std::clamp(hz, 20.0f, kRate * 0.45f) / kRate);
    k_ = 1 / q;
    a1_ = 1 / (1 + g * (g + k_));
    a2_ = g * a1_;
    a3_ = g * a2_;
  }
  void Feed(float x) {
    const float v3 = x - s2_;
    band = a1_ * s1_ + a2_ * v3;
    low = s2_ + a2_ * s1_ + a3_ * v3;
    high = x - k_ * band - low;
    s1_ = 2 * band - s1_;
    s2_ = 2 * low - s2_;
    // Comes last because high and s1_ need the band before it is scaled.
    band *= k_;  // the peak stays at 1, however sharp
  }
  float low = 0, band = 0, high = 0;

 private:
  float k_ = 1, a1_ = 0, a2_ = 0, a3_ = 0, s1_ = 0, s2_ = 0;
};

struct Vowel {
  char name;
  float hz[3], strength[3];
};
constexpr Vowel kVowels[] = {
    {'a', {780, 1250, 2600}, {1, 0.7f, 0.25f}}, {'e', {480, 1850, 2550}, {1, 0.55f, 0.3f}},
    {'i', {290, 2250, 3000}, {1, 0.45f, 0.3f}}, {'o', {470, 850, 2500}, {1, 0.6f, 0.12f}},
    {'u', {310, 680, 2250}, {1, 0.4f, 0.06f}},  {'m', {240, 1100, 2200}, {1, 0.12f, 0.04f}},
};
const Vowel& VowelNamed(char name) {
  for (const Vowel& v : kVowels)
    if (v.name == name) return v;
  // An unknown letter sounds as the first entry, 'a'.
  return kVowels[0];
}

// Takes the edge off a jump in a wave, which would ring at false pitches.
float Soften(float phase, float step) {
  // The correction reaches one step to either side of the jump. A saw at phase 0 would be -1, but
  // Soften gives -1 there and the saw subtracts it, which leaves 0. Just before the jump 1 - 1 is
  // 0 as well, so both sides meet.
  if (phase < step) {
    const float t = phase / step;
    return t + t - t * t - 1;
  }
  if (phase > 1 - step) {
    const float t = (phase - 1) / step;
    return t * t + t + t + 1;
  }
  return 0;
}

float LengthOf(const Tone& t, const Synth::Note& note) {
  return t.length > 0 ? t.length : note.length;
}

// Makes one sounding of one tone. It keeps a reference to the tone, which has to live until AddTo
// is done. Steer sets the slow values every kControl samples, and for each sample Next makes the
// raw wave and Filtered shapes it.
class ToneMaker {
 public:
  ToneMaker(const Tone& tone, float pitch, float length, uint32_t seed)
      : t_(tone), pitch_(pitch), length_(length), dice_(seed) {
    phase_ = tone.wave == Wave::Voice ? 0 : dice_.Unit() * 0.02f;
    if (tone.wave == Wave::Pluck) Pull();
  }

  void AddTo(std::vector<float>& out, size_t start, bool lasting, bool wrap) {
    // A lasting tone in a loop of 4 s is rendered for 4.25 s. With wrap the extra 0.25 s lands on
    // the start of the buffer, where the tone is just fading in.
    const float end = length_ + (lasting ? kLoopBlend : t_.release);
    const auto n = static_cast<size_t>(end * kRate);
    const auto blend = static_cast<size_t>(kLoopBlend * kRate);
    // An even tone comes back to where it began and meets itself; all else meets a stranger.
    const bool even = lasting && t_.wave != Wave::Noise && t_.pitch.points.size() == 1 &&
                      t_.vibrato.x <= 0 && t_.rough <= 0;
    if (even) {
      const float cycles = t_.pitch.points[0] * pitch_ * length_;
      // Fits a whole number of cycles into the loop: 110.3 Hz over 2 s makes 220.6 cycles, so it
      // is raised to 221, or 110.5 Hz.
      pitch_ *= std::max(1.0f, std::round(cycles)) / cycles;
    }
    const auto part = [&](size_t i) {
      const float share = static_cast<float>(i) / static_cast<float>(blend);
      // Halfway, two equal waves at 0.5 each add up to 1. Unlike waves add by their power, so they
      // need 0.71 each to keep the loudness.
      return even ? share : std::sqrt(share);
    };
    for (size_t i = 0; i < n; ++i) {
      const float seconds = static_cast<float>(i) / kRate;
      // A lasting tone goes on as it began; any other dies away as it ended.
      const float place = lasting ? std::fmod(seconds, length_ + 0.5f / kRate) : seconds;
      if (i % kControl == 0) Steer(std::min(1.0f, place / length_), seconds);
      float x = Filtered(Next());
      if (lasting) {
        // What sounds past the end fades out under the beginning.
        if (i < blend) x *= part(i);
        if (i + blend > n) x *= part(n - i);
      } else {
        if (seconds < t_.attack) x *= seconds / t_.attack;
        if (seconds > length_) {
          const float left = 1 - (seconds - length_) / t_.release;
          x *= left * left;
        }
      }
      size_t at = start + i;
      if (wrap) at %= out.size();
      // Without wrap, whatever would pass the end of the buffer is dropped.
      if (at >= out.size()) break;
      out[at] += x * level_;
      level_ += levelStep_;
    }
  }

 private:
  void Steer(float t, float seconds) {
    float hz = t_.pitch.PitchAt(t) * pitch_;
    // The second number is in semitones, the first in swings a second.
    if (t_.vibrato.x > 0)
      hz *= std::exp2(t_.vibrato.y / 12 * std::sin(kTau * t_.vibrato.x * seconds));
    step_ = std::min(hz / kRate, 0.45f);
    // exp(-6.9) is about 0.001, so after the decay time the tone is 60 dB down. A decay of 0 means
    // that it does not die away.
    struck_ = t_.decay > 0 ? std::exp(-6.9f * seconds / t_.decay) : 1;
    float level = t_.volume.At(t) * struck_;
    if (t_.tremolo.x > 0)
      level *= 1 - t_.tremolo.y * (0.5f + 0.5f * std::sin(kTau * t_.tremolo.x * seconds));
    // The first look sets the level at once. Later ones only set a slope that reaches the new
    // level after kControl samples, so the volume does not move in audible steps.
    if (seconds == 0) level_ = level;
    levelStep_ = (level - level_) / kControl;
    if (!t_.lowPass.empty()) low_.Set(t_.lowPass.PitchAt(t), t_.sharp);
    if (!t_.highPass.empty()) high_.Set(t_.highPass.PitchAt(t), t_.sharp);
    if (!t_.bandPass.empty()) band_.Set(t_.bandPass.PitchAt(t), t_.sharp);
    if (t_.wave == Wave::Noise) {
      // A filter leaves little of a hiss: what is left gets the volume that was written.
      const float width = !t_.bandPass.empty()  ? 1.6f * t_.bandPass.PitchAt(t) / t_.sharp
                          : !t_.lowPass.empty() ? 1.2f * t_.lowPass.PitchAt(t)
                                                : 8000;
      // A low pass at 1000 leaves a width of 1200, and the square root of 8000 / 1200 gives a
      // factor of about 2.6.
      noise_ = std::clamp(std::sqrt(8000 / width), 1.0f, 3.5f);
    }
    if (!t_.mouth.empty()) {
      const float place = t * static_cast<float>(t_.mouth.size() - 1);
      // At the end of the sweep i is the last letter and has no next one, so a and b are then the
      // same. With "au" at t = 0.5 the first formant lies halfway between 780 and 310, at 545 Hz,
      // before size divides it.
      const auto i = std::min(static_cast<size_t>(place), t_.mouth.size() - 1);
      const Vowel& a = VowelNamed(t_.mouth[i]);
      const Vowel& b = VowelNamed(t_.mouth[std::min(i + 1, t_.mouth.size() - 1)]);
      const float mix = place - static_cast<float>(i);
      for (int f = 0; f < 3; ++f) {
        formants_[f].Set(Lerp(a.hz[f], b.hz[f], mix) / t_.size, f == 0 ? 4.5f : 7.0f);
        strength_[f] = Lerp(a.strength[f], b.strength[f], mix);
      }
    }
  }

  float Next() {
    if (t_.wave == Wave::Noise) return dice_.Signed() * noise_;
    if (t_.wave == Wave::Pluck) return String();
    phase_ += step_ * uneven_;
    if (phase_ >= 1) {
      phase_ -= std::floor(phase_);
      // With rough at 1, every other cycle loses a further 0.4 of its strength. Such a pattern
      // repeats over two cycles and so adds a tone an octave lower.
      odd_ = !odd_;
      uneven_ = 1 + t_.rough * 0.12f * dice_.Signed();
      cycle_ = 1 - t_.rough * (0.35f * dice_.Unit() + (odd_ ? 0.4f : 0.0f));
    }
    float x = 0;
    switch (t_.wave) {
      case Wave::Triangle:
        x = 4 * std::fabs(phase_ - 0.5f) - 1;
        break;
      case Wave::Saw:
        x = 2 * phase_ - 1 - Soften(phase_, step_);
        break;
      case Wave::Square: {
        // The phase as seen from the second jump, in the middle of the cycle, so that Soften can
        // round that one too.
        const float half = phase_ < 0.5f ? phase_ + 0.5f : phase_ - 0.5f;
        x = (phase_ < 0.5f ? 1.0f : -1.0f) + Soften(phase_, step_) - Soften(half, step_);
        break;
      }
      case Wave::Voice:  // the folds open slowly and snap shut
        // The two humps nearly cancel, 0.6 * 0.45 against 1.6 * 0.17, so the wave has hardly any
        // constant part. The rest of the cycle is silent.
        if (phase_ < 0.45f)
          x = 0.6f * std::sin(kPi * phase_ / 0.45f);
        else if (phase_ < 0.62f)
          x = -1.6f * std::sin(kPi * (phase_ - 0.45f) / 0.17f);
        break;
      default: {
        float bend = 0;
        if (t_.bell.y > 0) {
          second_ += step_ * t_.bell.x;
          second_ -= std::floor(second_);
          // The bend shrinks with struck_, so the overtones fade along with the tone and leave a
          // plain sine.
          bend = t_.bell.y * struck_ * std::sin(kTau * second_);
        }
        x = std::sin(kTau * phase_ + bend);
      }
    }
    x *= cycle_;
    if (t_.breath > 0) x += t_.breath * dice_.Signed() * (phase_ < 0.6f ? 1.0f : 0.35f);
    return x;
  }

  float Filtered(float x) {
    if (!t_.mouth.empty()) {
      float y = 0.08f * x;
      for (int f = 0; f < 3; ++f) {
        // The formants lie side by side: each hears the same x, not what another has left.
        formants_[f].Feed(x);
        y += formants_[f].band * strength_[f];
      }
      x = y * 1.5f;
    }
    // Comes before the three filters, so that they can also cut the overtones made here.
    if (t_.drive > 0) x = std::tanh(x * (1 + 9 * t_.drive)) / (1 + t_.drive);
    if (!t_.lowPass.empty()) {
      low_.Feed(x);
      x = low_.low;
    }
    if (!t_.highPass.empty()) {
      high_.Feed(x);
      x = high_.high;
    }
    if (!t_.bandPass.empty()) {
      band_.Feed(x);
      x = band_.band;
    }
    return x;
  }

  void Pull() {
    const float period = kRate / std::max(30.0f, t_.pitch.PitchAt(0) * pitch_);
    // String comes round after size - 0.5 - fraction_ samples. For a period of 100.3 the size is
    // 101 and fraction_ 0.2, which gives 100.3 again. Rounding up this way keeps fraction_ between
    // 0 and 1.
    string_.resize(static_cast<size_t>(std::ceil(period + 0.5f)));
    // Averaging shortens the way round.
    fraction_ = static_cast<float>(string_.size()) - 0.5f - period;
    float last = 0, mean = 0;
    for (float& s : string_) mean += s = last = 0.5f * last + 0.5f * dice_.Signed();
    // The mean is taken out because averaging neighbours does not wear down a constant offset;
    // only the small loss in String would.
    for (float& s : string_) s = 3 * (s - mean / static_cast<float>(string_.size()));
  }
  float String() {
    const size_t n = string_.size(), next = (at_ + 1) % n, after = (at_ + 2) % n;
    const float x = string_[at_];
    const float a = 0.5f * (x + string_[next]), b = 0.5f * (string_[next] + string_[after]);
    // Averaging dulls high tones faster than low ones, as on a plucked string, and 0.997 makes the
    // whole die away.
    string_[at_] = 0.997f * Lerp(a, b, fraction_);
    at_ = next;
    return x;
  }

  const Tone& t_;
  float pitch_, length_;
  SynthDice dice_;
  float phase_ = 0, second_ = 0, step_ = 0, uneven_ = 1, cycle_ = 1, level_ = 1, levelStep_ = 0,
        struck_ = 1, noise_ = 1;
  bool odd_ = false;
  Filter low_, high_, band_, formants_[3];
  float strength_[3] = {};
  std::vector<float> string_;
  size_t at_ = 0;
  float fraction_ = 0;
};

float EchoTail(Vec2 echo) {
  // Counts the repeats until 0.03 of the sound is left, but at most 8. An echo of 0.3 s at 0.5
  // needs about 5.1 repeats, so 1.5 s.
  return echo.x > 0 && echo.y > 0 ? echo.x * std::min(8.0f, std::log(0.03f) / std::log(echo.y)) : 0;
}
float RoomTail(float room) { return room > 0 ? 0.4f + 0.8f * room : 0; }

void AddEffects(std::vector<float>& samples, const Recipe& r) {
  // A loop goes round twice, so that its start hears the echoes of its end.
  const int rounds = r.loop > 0 ? 2 : 1;
  if (r.echo.x > 0 && r.echo.y > 0) {
    // At least one sample long, as the place in the line is taken modulo its size.
    std::vector<float> line(std::max<size_t>(1, static_cast<size_t>(r.echo.x * kRate)));
    size_t at = 0;
    std::vector<float> wet(samples.size());
    for (int round = 0; round < rounds; ++round)
      for (size_t i = 0; i < samples.size(); ++i) {
        // Read before it is overwritten, so a sample comes back one whole line later. The second
        // round replaces wet but keeps the line, which by then holds the end of the loop.
        wet[i] = line[at];
        line[at] = (samples[i] + line[at]) * r.echo.y;
        at = (at + 1) % line.size();
      }
    for (size_t i = 0; i < samples.size(); ++i) samples[i] += wet[i];
  }
  if (r.room > 0) {
    Room room;
    std::vector<float> wet(samples.size());
    for (int round = 0; round < rounds; ++round)
      for (size_t i = 0; i < samples.size(); ++i) {
        float left = 0, right = 0;
        room.Process(samples[i], left, right);
        wet[i] = 0.5f * (left + right);
      }
    for (size_t i = 0; i < samples.size(); ++i) samples[i] += r.room * wet[i];
  }
}

// A phone plays nothing below 350 Hz. The ear hears a deep tone all the same when its overtones are
// there, so sounds that have next to none get some.
void AddOvertones(std::vector<float>& samples, bool loop) {
  constexpr float kDeep = 350, kLeastHeard = 0.6f;  // share of the loudness
  // A loop goes round twice, so that its start follows its end.
  const auto each = [&](const std::vector<float>& sound, auto&& change) {
    std::vector<float> out(sound.size());
    // A loop counts rounds 0 and 1, anything else only round 1. The filters caught in change keep
    // their state between rounds, and the second overwrites the output of the first.
    for (int round = loop ? 0 : 1; round < 2; ++round)
      for (size_t i = 0; i < sound.size(); ++i) out[i] = change(sound[i]);
    return out;
  };
  const auto heard = [&](const std::vector<float>& sound) {
    Filter one, two;
    one.Set(kDeep, 0.7f);
    two.Set(kDeep, 0.7f);
    return each(sound, [&](float x) {
      one.Feed(x);
      two.Feed(one.high);
      return two.high;
    });
  };
  const float all = Loudness(samples), had = Loudness(heard(samples)), peak = Peak(samples);
  if (peak <= 0 || had >= kLeastHeard * all) return;
  Filter deep, soft;
  deep.Set(kDeep, 0.7f);
  soft.Set(1800, 0.7f);
  float level = 0;
  const std::vector<float> overtones = heard(each(samples, [&](float x) {
    deep.Feed(x);
    level = std::max(std::fabs(deep.low), level * 0.9995f);  // soft moments are bent as much
    // Dividing by the level gives soft and loud moments the same shape. Below a thousandth of the
    // peak the shape is 0, so that near silence is not blown up.
    const float shape = level > 0.001f * peak ? deep.low / level : 0;
    // The tanh adds odd overtones and the absolute value even ones.
    soft.Feed(level * (std::tanh(4 * shape) + 0.6f * std::fabs(shape)));
    return soft.low;
  }));
  // With all at 0.2 and had at 0.05, 0.07 is missing from the wanted 0.12. Overtones of loudness
  // 0.14 are then added at one half.
  const float share = (kLeastHeard * all - had) / std::max(Loudness(overtones), 1e-6f);
  for (size_t i = 0; i < samples.size(); ++i) samples[i] += share * overtones[i];
}

// The same throat, another breath.
Recipe OtherTake(Recipe r, int take) {
  SynthDice dice(static_cast<uint32_t>(take) * 131);
  const Sweep course{
      {1 + 0.05f * dice.Signed(), 1 + 0.07f * dice.Signed(), 1 + 0.06f * dice.Signed()}};
  const float pace = 1 + 0.08f * dice.Signed();
  for (Tone& t : r.tones) {
    // A single pitch becomes three equal points, so that the course has something to bend. This
    // also keeps last from being 0 below.
    if (t.pitch.points.size() == 1) t.pitch.points.resize(3, t.pitch.points[0]);
    const auto last = static_cast<float>(t.pitch.points.size() - 1);
    for (size_t i = 0; i < t.pitch.points.size(); ++i)
      t.pitch.points[i] *= course.At(static_cast<float>(i) / last);
    // One course and one pace serve the whole recipe, so its tones stay in tune and in step with
    // each other.
    t.at *= pace;
    t.length *= pace;
    t.every *= pace;
  }
  return r;
}

void Level(std::vector<float>& samples) {
  const float loud = Loudness(samples), peak = Peak(samples);
  if (peak <= 0) return;
  // Short sharp sounds may be pressed a little: their loudness lies in the peak.
  const float factor =
      std::min(kTargetLoudness / std::max(loud, 1e-6f), 1.5f * kLoudestSample / peak);
  for (float& s : samples) {
    const float x = s * factor / kLoudestSample, size = std::fabs(x);
    s = kLoudestSample *
        (size < 0.6f ? x : std::copysign(0.6f + 0.4f * std::tanh((size - 0.6f) / 0.4f), x));
  }
}

}  // namespace

// The points are spread evenly over t from 0 to 1, and there has to be at least one. With {1, 3,
// 2}, t = 0.75 falls halfway between the last two and gives 2.5.
float Sweep::At(float t) const {
  if (points.size() == 1) return points[0];
  const float place = Clamp01(t) * static_cast<float>(points.size() - 1);
  // Stops at the last but one point, so that i + 1 still exists when t is 1.
  const size_t i = std::min(static_cast<size_t>(place), points.size() - 2);
  return Lerp(points[i], points[i + 1], place - static_cast<float>(i));
}
float Sweep::PitchAt(float t) const {
  if (points.size() == 1) return points[0];
  const float place = Clamp01(t) * static_cast<float>(points.size() - 1);
  const size_t i = std::min(static_cast<size_t>(place), points.size() - 2);
  // Moves evenly in octaves, as the ear hears pitch: halfway from 100 to 400 lies 200, not 250.
  // The points have to be above 0.
  return points[i] * std::pow(points[i + 1] / points[i], place - static_cast<float>(i));
}
void Field<Sweep>::Read(Sweep& v, const Json& j, const ReadContext& context) {
  if (j.is_number()) {
    v.points = {j.get<float>()};
    return;
  }
  Field<std::vector<float>>::Read(v.points, j, context);
  if (v.points.empty()) context.Error("needs a number or a list of numbers");
}

float FromDecibels(float db) { return db <= -80 ? 0.0f : std::pow(10.0f, db / 20); }
// The floor of -80 matches FromDecibels and keeps a factor of 0 from giving minus infinity.
float ToDecibels(float factor) { return factor <= 1e-4f ? -80.0f : 20 * std::log10(factor); }

float Peak(const std::vector<float>& samples) {
  float peak = 0;
  for (float s : samples) peak = std::max(peak, std::fabs(s));
  return peak;
}

// Measures the loudest window of 50 ms, after a gentle high pass at about 180 Hz that makes deep
// tones count less. The channels lie interleaved, and there is memory for two at most.
float Loudness(const std::vector<float>& samples, int channels) {
  const size_t window = static_cast<size_t>(kRate * 0.05f) * static_cast<size_t>(channels);
  const float keep = 1 - kTau * 180 / kRate;
  float loudest = 0, sum = 0, last[2] = {}, out[2] = {};
  for (size_t begin = 0; begin < samples.size(); begin += window) {
    const size_t end = std::min(begin + window, samples.size());
    for (size_t i = begin, c = 0; i < end; ++i) {
      out[c] = keep * (out[c] + samples[i] - last[c]);
      last[c] = samples[i];
      sum += out[c] * out[c];
      if (++c == static_cast<size_t>(channels)) c = 0;
    }
    loudest = std::max(loudest, std::exchange(sum, 0.0f));
  }
  // Divides by the full window even when the sound is shorter, so a very short click counts as
  // softer than a lasting sound of the same height.
  return std::sqrt(loudest / static_cast<float>(window));
}

Room::Room() {
  // The lengths have no common factor, so the echoes of the lines seldom fall together.
  static constexpr int lengths[kLines] = {1103, 1277, 1423, 1597, 1777, 1949, 2137, 2311};
  for (int i = 0; i < kLines; ++i) lines_[i].resize(static_cast<size_t>(lengths[i]));
}
void Room::Process(float in, float& left, float& right) {
  float out[kLines], sum = 0;
  // Reads the lines before the second loop writes to them, because what goes into each depends on
  // the sum of them all. The damping takes away high tones first, and 0.84 lets the room die out.
  for (int i = 0; i < kLines; ++i) {
    damped_[i] += 0.55f * (lines_[i][at_[i]] - damped_[i]);
    out[i] = damped_[i];
    sum += out[i];
  }
  sum *= 2.0f / kLines;  // each line hears all others and none is louder than before
  for (int i = 0; i < kLines; ++i) {
    lines_[i][at_[i]] = in * 0.5f + 0.84f * (out[i] - sum);
    if (++at_[i] == lines_[i].size()) at_[i] = 0;
  }
  left = out[0] - out[2] + out[4] - out[6];
  right = out[1] - out[3] + out[5] - out[7];
}

Recipe Synth::Resolve(const Recipes& recipes, const std::string& name) {
  const auto it = recipes.find(name);
  if (it == recipes.end()) return {};
  Recipe r = it->second;
  int depth = 0;
  // Goes from the recipe to its base and on to the base of that. Pitch, pace and size multiply on
  // the way, while echo, room and loop come from the nearest recipe that sets them. The depth ends
  // a chain that runs in a circle.
  for (std::string from = r.like; !from.empty() && depth < 8; ++depth) {
    const auto base = recipes.find(from);
    if (base == recipes.end()) break;
    const Recipe& b = base->second;
    r.tones.insert(r.tones.begin(), b.tones.begin(), b.tones.end());
    r.pitch *= b.pitch;
    r.pace *= b.pace;
    r.size *= b.size;
    if (r.echo.x == 0) r.echo = b.echo;
    if (r.room == 0) r.room = b.room;
    if (r.loop == 0) r.loop = b.loop;
    r.tuned |= b.tuned;
    from = b.like;
  }
  for (Tone& t : r.tones) {
    t.size *= r.size;
    // A pace of 2 halves these times. Attack, release and the loop keep theirs.
    t.at /= r.pace;
    t.length /= r.pace;
    t.every /= r.pace;
    t.decay /= r.pace;
  }
  return r;
}

float Synth::Length(const Recipe& r, const Note& note) {
  // A loop needs no room for tails, since they run on into its start.
  if (r.loop > 0) return r.loop;
  float end = 0;
  for (const Tone& t : r.tones)
    end = std::max(end, t.at + t.every * (1 + 0.5f * t.scatter) * static_cast<float>(t.repeat - 1) +
                            LengthOf(t, note) + t.release);
  return end + EchoTail(r.echo) + RoomTail(r.room);
}

std::vector<float> Synth::Render(const Recipe& first, const Note& note, float highPass) {
  const Recipe r = note.take > 0 ? OtherTake(first, note.take) : first;
  const bool loop = r.loop > 0;
  // The extra sample keeps the buffer from being empty, which AddTo relies on when it wraps.
  std::vector<float> samples(static_cast<size_t>(Length(r, note) * kRate) + 1);
  uint32_t seed = 1 + 1000 * static_cast<uint32_t>(note.take);
  for (const Tone& t : r.tones) {
    // In a loop, a tone without a length of its own sounds all the way round.
    const bool lasting = loop && t.length <= 0;
    const float length = lasting ? r.loop : LengthOf(t, note);
    SynthDice dice(++seed * 77);
    float volume = 1;
    for (int i = 0; i < t.repeat; ++i) {
      const float late = i == 0 ? 0 : 0.5f * t.scatter * dice.Signed();
      const float at = t.at + t.every * (static_cast<float>(i) + late);
      // The step is in semitones: 2 a repeat makes 6 at the fourth sounding, a factor of about
      // 1.41. Scatter adds up to 4 either way.
      const float uneven =
          std::exp2((static_cast<float>(i) * t.step + 4 * t.scatter * dice.Signed()) / 12);
      // A copy, because the volume of this one sounding is changed and the next has to start from
      // the written one.
      Tone one = t;
      for (float& v : one.volume.points) v *= volume * (1 - 0.5f * t.scatter * dice.Unit());
      ToneMaker(one, r.pitch * note.pitch * uneven, std::max(length, 0.001f), ++seed)
          .AddTo(samples, static_cast<size_t>(std::max(0.0f, at) * kRate), lasting, loop);
      volume *= t.fade;
    }
  }
  AddEffects(samples, r);
  if (!r.tuned) AddOvertones(samples, loop);
  Level(samples);
  if (highPass > 0) {
    // One gentle slope: a light step stays a step.
    const float keep = 1 / (1 + kTau * highPass / kRate);
    float last = 0, out = 0;
    for (float& s : samples) {
      out = keep * (out + s - last);
      last = s;
      s = std::clamp(out, -1.0f, 1.0f);
    }
  }
  // The last sample is multiplied by 0 and those before it by a little more each. A loop is left
  // out, as a dip would be heard at every turn.
  if (!loop)  // no click at the end
    for (size_t i = 0, n = std::min<size_t>(samples.size(), 220); i < n; ++i)
      samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(n);
  return samples;
}

}  // namespace engine
