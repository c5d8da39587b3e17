// Plays a score into MP3 files:   sound SCORE FOLDER
#include <lame/lame.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>
#include <numbers>
#include <random>
#include <sstream>
#include <string>
#include <vector>

namespace {

constexpr int rate = 44100;
constexpr double turn = 2 * std::numbers::pi;
using Samples = std::vector<float>;

// One piece of the score. Notes are mixed into samples as a single channel; encode() makes the two
// sides of it. A beat is given in seconds, and room is the share of echo that is added.
struct Sound {
  std::string name;
  double beat = 1, room = 0;
  int length = 0;    // in beats; 0: until everything has faded
  double level = 0;  // of its loudest moment, in dB
  Samples samples{};
};

// The instruments share this one generator, so a noisy note added to the score also changes the
// noise in the notes played after it.
float chance() {
  static std::minstd_rand generator;  // the same numbers in every run
  return std::uniform_real_distribution<float>(-1, 1)(generator);
}

// Halves with each half that passes: after twice that time, 0.25 is left.
double fade(double time, double half) { return std::exp2(-time / half); }

// Each instrument gives the sample at a time since the note began.

/// A string: noise runs round in it and grows softer with every turn.
struct Zither {
  Samples string;
  size_t at = 0;
  float last = 0;

  // The length of the string sets the pitch, in whole samples: 441 Hz gives 100 of them, and so
  // does 440. The pitch may not exceed the sample rate, or the string would have no samples.
  explicit Zither(double pitch) : string(size_t(rate / pitch)) {
    float soft = 0;
    for (float& sample : string) sample = soft += (chance() - soft) * 0.45f;
  }
  float operator()(double /*time*/, double /*length*/) {
    float& sample = string[at++ % string.size()];
    const float now = sample;
    // Averaging neighbouring samples wears down the high tones first, while the factor makes
    // everything a little quieter on each turn. Short strings turn more often in a second, so high
    // notes die sooner.
    sample = (0.52f * now + 0.48f * last) * 0.9975f;
    last = now;
    return now * 2;
  }
};

struct Flute {
  double pitch, phase = 0;
  float breath = 0;

  float operator()(double time, double length) {
    const double shake = std::min(time / 0.8, 1.0) * 0.004 * std::sin(turn * 4.8 * time);
    // The phase is added up step by step, not computed from the time, so the pitch can waver by up
    // to 0.4 percent without a jump in the wave.
    phase += turn * pitch * (1 + shake) / rate;
    breath += (chance() - breath) * 0.12f;
    // Rises in 0.12 s and falls in the last 0.18 s. A note shorter than both together never
    // reaches full strength: one of 0.15 s peaks at 0.5, after 0.06 s.
    const double swell = std::min({time / 0.12, (length - time) / 0.18, 1.0});
    const double tone = std::sin(phase) + 0.22 * std::sin(2 * phase) + 0.07 * std::sin(3 * phase);
    return float(std::max(swell, 0.0) * (0.8 * tone + 0.12 * breath));
  }
};

/// A sum of tones that fade, the higher the sooner.
struct Struck {
  double pitch, half, fall;  // it may fall in pitch, as drums do
  std::array<double, 4> tones;
  double phase = 0;

  float operator()(double time, double /*length*/) {
    // With a fall of 0.8 a drum starts at 1.8 times its pitch and is down to 1.4 times after 0.02
    // s.
    phase += turn * pitch * (1 + fall * fade(time, 0.02)) / rate;
    double sum = 0;
    // A tone at twice the pitch starts half as loud and fades in half the time.
    for (const double tone : tones) sum += std::sin(phase * tone) * fade(time, half / tone) / tone;
    return float(sum * std::min(time / 0.001, 1.0));
  }
};

struct Air {
  double pitch;
  float low = 0, band = 0;

  float operator()(double time, double length) {
    // A filter that lets noise through around the pitch. low and band carry over from sample to
    // sample, and the 0.5 below damps the ringing.
    const float f = float(2 * std::sin(turn / 2 * pitch / rate));
    low += f * band;
    band += f * (chance() - low - 0.5f * band);
    // Half a sine wave over the whole note: silent at both ends, loudest in the middle.
    return band * float(std::sin(turn / 2 * std::min(time / length, 1.0)));
  }
};

// Adds one note to what is there already, so lines and ringing notes may overlap. The voice is
// taken by value and called once for each sample in order, because voices keep their state between
// calls.
template <class Voice>
void play(Sound& sound, double start, double length, double rings, double loudness, Voice voice) {
  // From seconds to samples: a start of 1.5 and a length of 0.5 without ringing give 22050 samples
  // from 66150 on.
  const size_t first = size_t(start * rate), count = size_t((length + rings) * rate);
  if (sound.samples.size() < first + count) sound.samples.resize(first + count);
  for (size_t i = 0; i < count; ++i) {
    const double time = double(i) / rate;
    const double end = std::min((length + rings - time) / 0.02, 1.0);  // nothing stops with a click
    sound.samples[first + i] += float(loudness * end * voice(time, length));
  }
}

double pitchOf(const std::string& note) {
  // The place in this text is the number of semitones above C: E is 4, F is 5, A is 9. So A4 gives
  // 440 Hz, and C4, nine semitones lower, about 261.6. Whatever starts with another character is
  // read as a frequency in Hz.
  static const std::string names = "C D EF G A B";
  const size_t step = names.find(note[0]);
  return step == names.npos ? std::stod(note)
                            : 440 * std::exp2((double(step) - 9) / 12 + std::stod(note.substr(1)) - 4);
}

// After the instrument come loudness, first beat and notes, each with its beats after a colon, or
// 1 without. With beats of 0.5 s and a start at beat 4, "C4:2" sounds from 2 s to 3 s on a flute,
// and the next note begins at beat 6. An unknown instrument gives false.
bool playLine(Sound& sound, const std::string& instrument, std::istringstream& words) {
  double loudness = 0, beat = 0;
  words >> loudness >> beat;
  for (std::string note; words >> note;) {
    const size_t colon = note.find(':');
    const double beats = colon == note.npos ? 1 : std::stod(note.substr(colon + 1));
    const double start = beat * sound.beat, length = beats * sound.beat;
    beat += beats;
    // A rest has moved the beat on above already.
    if (note[0] == '.') continue;
    const double pitch = pitchOf(note.substr(0, colon));
    // Struck and plucked notes pass a length of 0 and ring for a fixed time; their beats only
    // place the next note. Flute and air last as long as written.
    if (instrument == "zither")
      play(sound, start, 0, 3, loudness, Zither(pitch));
    else if (instrument == "flute")
      play(sound, start, length, 0, loudness, Flute{pitch});
    else if (instrument == "bell")
      play(sound, start, 0, 3, loudness, Struck{pitch, 0.5, 0, {1, 2.01, 2.76, 5.4}});
    else if (instrument == "wood")
      play(sound, start, 0, 0.2, loudness, Struck{pitch, 0.016, 0, {1, 1.6, 2.7, 4.1}});
    else if (instrument == "drum")
      play(sound, start, 0, 1, loudness, Struck{pitch, 0.12, 0.8, {1, 1.5, 2.3, 3.1}});
    else if (instrument == "air")
      play(sound, start, length, 0, loudness, Air{pitch});
    else
      return false;
  }
  return true;
}

/// What one side hears of the room: echoes that come back again and again, blurred.
Samples echo(const Samples& dry, int side) {
  Samples sum(dry.size());
  // Four delay lines side by side, of unlike lengths so that their echoes don't fall together. The
  // second side's are 23 samples longer, which makes the two sides differ.
  for (const size_t way : {1557, 1617, 1491, 1422}) {
    Samples line(way + size_t(side) * 23);
    float soft = 0;
    for (size_t i = 0; i < dry.size(); ++i) {
      float& back = line[i % line.size()];
      // The old value is heard before the new one replaces it, so an echo comes one line length
      // late. The factor of 0.84 stays below 1, so the echoes die away.
      sum[i] += back / 4;
      soft += (back - soft) * 0.6f;
      back = dry[i] + soft * 0.84f;
    }
  }
  for (const size_t way : {225, 556}) {
    Samples line(way + size_t(side) * 23);
    for (size_t i = 0; i < dry.size(); ++i) {
      float& back = line[i % line.size()];
      // The old value is needed twice, before and after its place in the line is overwritten.
      // These two lines work one after the other and smear the echoes in time without favouring
      // any pitch.
      const float before = back;
      back = sum[i] + before / 2;
      sum[i] = before - back / 2;
    }
  }
  return sum;
}

using Sides = std::array<Samples, 2>;

/// How loud 50 ms are, from that sample on.
double loudnessAt(const Sides& sides, size_t first) {
  constexpr size_t moment = rate / 20;
  double sum = 0;
  for (const Samples& side : sides)
    for (size_t i = first; i < std::min(first + moment, side.size()); ++i) sum += side[i] * side[i];
  // Divides by the full 50 ms even if fewer samples are left, so a moment that runs past the end
  // counts as quieter.
  return std::sqrt(sum / 2 / moment);
}

/// Brings the loudest moment to its level, and ends the sound where only its last traces are left.
void finish(Sides& sides, const Sound& sound) {
  constexpr size_t step = rate / 100;
  for (Samples& side : sides) {
    double mean = 0;  // what lies beside zero can't be heard, but takes room
    for (float& sample : side) sample -= float(mean += (sample - mean) * turn * 20 / rate);
  }
  double loudest = 0;
  for (size_t at = 0; at < sides[0].size(); at += step) loudest = std::max(loudest, loudnessAt(sides, at));
  // A level of -20 dB makes the loudest moment 0.1, as a root mean square over both sides.
  const double gain = std::pow(10, sound.level / 20) / loudest;
  size_t end = sides[0].size();
  // Cuts 10 ms at a time while the last moment is below a twentieth of the loudest. A sound of
  // fixed length keeps its end, which has to meet its start.
  if (!sound.length)
    while (end > step && loudnessAt(sides, end - step) < loudest * 0.05) end -= step;
  for (Samples& side : sides) {
    side.resize(end);
    for (size_t i = 0; i < end; ++i) {
      // The last 30 ms fade out where the end was cut; in a loop that would leave a gap at the
      // seam.
      const double last = sound.length ? 1 : std::min(double(end - i) / (3 * step), 1.0);
      // tanh bends high peaks so that they stay within -1 and 1.
      side[i] = float(std::tanh(side[i] * gain * last));
    }
  }
}

std::string encode(Sound& sound) {
  // Room for what rings on after the last note: 2 s with echo, otherwise 50 ms.
  const size_t tail = sound.room > 0 ? rate * 2 : rate / 20;
  sound.samples.resize(sound.samples.size() + tail);
  Sides sides;
  for (int side : {0, 1}) {
    Samples& out = sides[size_t(side)] = sound.samples;
    const Samples room = echo(sound.samples, side);
    for (size_t i = 0; i < out.size(); ++i) out[i] += float(sound.room) * room[i];
    // 16 beats of 0.5 s make 352800 samples. A length of 0 means no loop, and the tail stays at
    // the end.
    const size_t loop = size_t(sound.length * sound.beat * rate);
    if (!loop) continue;
    for (size_t i = loop; i < out.size(); ++i)
      out[i % loop] += out[i];  // what still rings at the end sounds at the start
    out.resize(loop);
  }
  finish(sides, sound);

  lame_t lame = lame_init();
  lame_set_in_samplerate(lame, rate);
  lame_set_num_channels(lame, 2);
  lame_set_VBR(lame, vbr_default);
  lame_set_VBR_quality(lame, 5);
  lame_init_params(lame);
  // LAME writes into this buffer, so it is made large first and cut to the bytes written
  // afterwards.
  std::string bytes(sides[0].size() * 2 + 20000, '\0');
  auto* const out = reinterpret_cast<unsigned char*>(bytes.data());
  int length = lame_encode_buffer_ieee_float(lame, sides[0].data(), sides[1].data(), int(sides[0].size()), out,
                                             int(bytes.size()));
  length += lame_encode_flush(lame, out + length, int(bytes.size()) - length);
  lame_close(lame);
  bytes.resize(size_t(length));
  return bytes;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) return fprintf(stderr, "usage: sound SCORE FOLDER\n"), 2;
  std::vector<Sound> sounds;
  std::ifstream score(arguments[1]);
  // Holds for the sounds that follow, until another level line changes it.
  double level = 0;
  for (std::string line, kind; std::getline(score, line);) {
    std::istringstream words(line);
    if (!(words >> kind) || kind[0] == '#') continue;
    if (kind == "level") {
      words >> level;
    } else if (kind == "sound") {
      Sound& sound = sounds.emplace_back(Sound{.level = level});
      // Values left off at the end of the line keep their defaults: beats of 1 s, no echo, no
      // fixed length.
      words >> sound.name >> sound.beat >> sound.room >> sound.length;
    } else if (sounds.empty() || !playLine(sounds.back(), kind, words)) {
      return fprintf(stderr, "%s: what is \"%s\"?\n", arguments[1], line.c_str()), 1;
    }
  }
  const std::filesystem::path folder = arguments[2];
  std::filesystem::create_directories(folder);
  for (Sound& sound : sounds) {
    std::ofstream file(folder / (sound.name + ".mp3"), std::ios::binary);
    if (!(file << encode(sound))) return fprintf(stderr, "cannot write %s\n", sound.name.c_str()), 1;
  }
}
