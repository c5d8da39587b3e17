/*
 * Paints a large picture from a list of lines, each naming a step and its arguments. run looks the
 * step up by the first word and points line_ at the line, from which the steps fetch their
 * arguments by position. Steps lay their colour over what is already there, so the order of lines
 * is the order from far to near. Moving steps depend on t in such a way that t = 1 looks like t =
 * 0, and light and slant change the view for the solids and figures that follow.
 */
#include "painting.h"

#include <random>

#include "noise.h"
#include "view.h"

namespace {
class Painting {
 public:
  Painting(int w, int h, const Words& words, const Poses& poses, const Looks& look)
      : picture_(w, h), words_(words), poses_(poses), look_(look) {}

  Picture run(const Lines& lines) {
    // A new step needs an entry here; a line with an unknown first word is reported and the
    // remaining lines are still painted.
    static const std::map<std::string, void (Painting::*)()> steps = {
        {"sky", &Painting::sky},     {"disc", &Painting::disc},     {"ridge", &Painting::ridge},
        {"mist", &Painting::mist},   {"flakes", &Painting::flakes}, {"glow", &Painting::glow},
        {"road", &Painting::road},   {"light", &Painting::light},   {"slant", &Painting::slant},
        {"solid", &Painting::solid}, {"figure", &Painting::figure}};
    for (const Line& line : lines) {
      line_ = &line;
      if (const auto step = steps.find(line[0]); step != steps.end())
        (this->*step->second)();
      else
        complain("painting: no " + line[0]);
    }
    // Gives the picture away, so a Painting is good for one run.
    return std::move(picture_);
  }

 private:
  // A missing argument reads as an empty word instead of reaching past the line.
  const std::string& word(size_t i) const {
    static const std::string none;
    return i < line_->size() ? (*line_)[i] : none;
  }
  float n(size_t i) const { return number(words_.text(word(i), word(i))); }  // a number, or a word that stands for one
  Rgb color(size_t i) const { return words_.color(word(i)); }
  float t() const { return words_.number("t"); }  // of pictures that move
  float turn() const { return t() * 6.2832f; }

  void sky() {  // upper, middle and lower colour
    const Noise cloud{3};
    const Rgb upper = color(1), middle = color(2), lower = color(3);
    for (int y = 0; y < picture_.h; ++y)
      for (int x = 0; x < picture_.w; ++x) {
        // The noise shifts the borders between the colours by up to 0.08 of the height. At t = 0.5
        // the middle colour has fully replaced the upper one and the lower begins to show.
        const float t = y / h() + (cloud.many(x / w(), y / h() * 2, 4, 10) - 0.5f) * 0.16f;
        picture_.lay(x, y, mix(mix(upper, middle, smooth(0, 0.45f, t)), lower, smooth(0.45f, 0.8f, t)), 1);
      }
  }

  void disc() {  // x y radius colour: sun or moon with its haze
    const float radius = n(3);
    for (int y = 0; y < picture_.h; ++y)
      for (int x = 0; x < picture_.w; ++x) {
        // Negative inside the disc. The haze has its full 0.55 there and fades outside; the second
        // layer adds the body with a rim two pixels soft.
        const float away = std::hypot(x - n(1), y - n(2)) - radius;
        picture_.lay(x, y, color(4), 0.55f * std::exp(-std::max(0.f, away) / (radius * 0.9f)));
        picture_.lay(x, y, color(4), 0.85f * (1 - smooth(-1, 1, away)));
      }
  }

  void ridge() {  // foot, height, number of peaks, seed, colour, colour of the air at its foot
    const Noise noise{unsigned(n(4))};
    const float height = n(2);
    const Rgb rock = color(5), air = color(6);
    const std::vector<float> top = skyline(noise, n(1), height, int(n(3)));
    for (int x = 0; x < picture_.w; ++x) {
      const float shade = smooth(-0.7f, 0.9f, slope(top, x));  // the side away from the light
      for (int y = std::max(0, int(top[x]) - 1); y < picture_.h; ++y) {
        // Measured from the skyline, so the brush strokes follow the shape of the mountain.
        const float depth = y - top[x], brush = noise.many(x / w() + depth * 0.00022f, depth / 1100 + 0.1f, 46, 22, 4);
        Rgb body = mix(rock, air, (1 - shade) * 0.3f * smooth(0.35f, 0.6f, brush));
        body = body * (1 - 0.34f * smooth(0.46f, 0.62f, brush) * (0.4f + shade * 0.6f));
        // Alpha softens the skyline: with top at 100.3, row 100 gets 0.2 and row 101 gets 1.
        picture_.lay(x, y, mix(body, air, smooth(0.1f, 1, clamp01(depth / (height * 1.1f)))), clamp01(depth + 0.5f));
      }
    }
  }
  // Gives for each column the y of the ridge, from foot up to 1.16 heights above it. Peaks don't
  // add up: the highest at a place counts, and fine noise roughens it.
  std::vector<float> skyline(const Noise& noise, float foot, float height, int peaks) const {
    std::vector<float> top(picture_.w);
    for (int x = 0; x < picture_.w; ++x) {
      const float u = x / w() * 0.9f, bent = u + (noise.many(u, .2f, 14, 3, 4) - .5f) * .05f;
      float high = 0;
      for (int i = 0; i < peaks; ++i) {
        const float middle = (i + noise.at(i, 1)) / peaks, width = (0.5f + noise.at(i, 2)) / peaks;
        const float flank = std::max(0.f, 1 - std::abs(bent - middle) / width);
        high = std::max(high, (0.45f + 0.55f * noise.at(i, 3)) * std::pow(flank, 0.8f));
      }
      top[x] = foot - height * (high + 0.16f * noise.many(u, .7f, 9, 3, 6));
    }
    return top;
  }
  // Positive where the ridge falls to the right, as y grows downwards. The span of 28 pixels keeps
  // small teeth out of the shading.
  static float slope(const std::vector<float>& top, int x) {
    const int last = int(top.size()) - 1;
    return (top[std::clamp(x + 14, 0, last)] - top[std::clamp(x - 14, 0, last)]) / 28;
  }

  void mist() {  // y, height, colour, strength; t from 0 to 1 stirs it
    const Noise noise{9}, other{23};
    // Goes from 0 to 1 and back while t runs once, so the mist blends from one noise to the other
    // and returns.
    const float middle = n(1), height = n(2), strength = n(4), stirred = 0.5f - 0.5f * std::cos(turn());
    const Rgb air = color(3);
    for (int y = std::max(0, int(middle - height)); y < std::min(h(), middle + height); ++y)
      for (int x = 0; x < picture_.w; ++x) {
        const float u = x / w(), v = y / h() * 3;
        const float thick = std::lerp(noise.many(u, v, 5, 12), other.many(u, v, 5, 12), stirred);
        picture_.lay(x, y, air, strength * (1 - smooth(0.1f, 1, std::abs(y - middle) / height)) * (0.5f + thick));
      }
  }

  void road() {  // far end x, y, width; near end x, y, width; colour, colour of the air at the far end: slabs of stone
    const Noise noise{14};
    for (int y = int(n(2)); y < std::min(h(), n(5)); ++y) {
      const float t = (y - n(2)) / (n(5) - n(2)), half = std::lerp(n(3), n(6), t) / 2,
                  middle = std::lerp(n(1), n(4), t);
      // Row k ends at t = (k / 9) squared: the first takes 1/81 of the road's height, the ninth
      // 17/81.
      const float row = 9 * std::sqrt(t), along = row - std::floor(row);  // the rows grow towards the viewer
      for (int x = int(middle - half - 6); x < middle + half + 6; ++x) {
        // u runs from -1 to 1 across the road, which gives three slabs; odd rows are shifted by
        // half a slab.
        const float u = (x - middle) / half, slab = (u + 1) * 1.5f + 0.5f * (int(row) & 1),
                    across = slab - std::floor(slab);
        const bool joint = along < 0.1f || across < 0.05f;
        const float tone = joint ? 0.6f : 0.88f + 0.24f * noise.at(int(slab), int(row));
        // The edge wavers by up to 2.5 pixels, within the 6 that the loop adds on both sides.
        const float edge = half - std::abs(x - middle) + 5 * (noise(x / w() * 4, y / h() * 4, 40, 40) - 0.5f);
        picture_.lay(x, y, mix(color(8), color(7) * tone, smooth(0, 0.8f, t)), clamp01(edge / 1.5f));
      }
    }
  }

  void glow() {  // x, y, radius, colour, strength: a flame that flickers with t
    // Both waves make whole turns while t goes from 0 to 1. n(1) shifts the second, so that flames
    // at different x flicker differently.
    const float strength = n(5) * (1 + 0.1f * std::sin(turn()) + 0.07f * std::sin(turn() * 3 + n(1)));
    for (int y = 0; y < picture_.h; ++y)
      for (int x = 0; x < picture_.w; ++x) {
        const float away = std::hypot(x - n(1), y - n(2)) / n(3);
        if (away < 1) picture_.lay(x, y, color(4), strength * std::pow(1 - away, 2.f));
      }
  }

  // Tracks, size, colour. Each track has its flakes at equal distances; with t from 0 to 1 they fall by one distance,
  // so that the frames play round without a seam.
  void flakes() {
    // Seeded anew on each call, so all frames get the same tracks.
    std::minstd_rand random{5};
    const auto chance = [&] { return float(random() % 10007) / 10007; };
    for (int i = 0; i < n(1); ++i) {
      const float near = chance(), size = n(2) * (0.4f + near), start = chance(), across = chance(), bend = chance();
      // Near tracks have fewer flakes: near = 0.5 gives 11, near = 0 gives 16. As a flake falls by
      // one distance per round, the near ones also fall faster.
      const int count = 7 + int((1 - near) * 9);
      for (int j = 0; j < count; ++j) {
        const float down = std::fmod(start + (j + t()) / count, 1.f);
        // Depends on the track and on `down` alone, so a flake that reaches the next one's place
        // also has its x. The added 1 keeps fmod from getting a negative number.
        const float x = w() * std::fmod(1 + across + 0.05f * std::sin((down * 2 + bend) * 6.2832f) + 0.1f * down, 1.f);
        // Starts 4 pixels above the picture and ends 4 below it, which hides the jump back of
        // flakes no larger than that.
        flake(x, down * (h() + 8) - 4, size, 0.3f + 0.55f * near);
      }
    }
  }
  void flake(float x, float y, float size, float strength) {
    for (int v = int(y - size - 1); v <= y + size + 1; ++v)
      for (int u = int(x - size - 1); u <= x + size + 1; ++u)
        picture_.lay(u, v, color(3), strength * (1 - smooth(0.3f, 1, std::hypot(u - x, v - y) / size)));
  }

  void light() { view_.light = {n(1), n(2), n(3)}; }
  void slant() { view_.slant = n(1); }

  void solid() {  // look, x, y, scale, colour of the air, how far it sinks into it
    Solids solids;
    build(solids, look_(word(1)));
    set(solids);
  }
  // All layers are built on the same joints, so clothing and body move together. Words 2 to 6 must
  // mean the same as in solid, because set reads them for both.
  void figure() {  // the same with layers joined by "+"; then direction, state, frame
    Solids solids;
    const Joints joints = person(poses_.state(word(8)).at(int(n(9))), n(7));
    for (const std::string& layer : split(word(1), '+')) build(solids, look_(layer), joints);
    set(solids);
  }
  void set(const Solids& solids) {
    // A copy, so the scale of one solid doesn't stay for the next.
    Look look = view_;
    look.scale = n(4);
    look = fitted(solids, look);
    // Puts the point (look.x, look.y) of the drawing at the x and y of the line.
    picture_.lay(draw(solids, look), int(n(2) - look.x), int(n(3) - look.y), color(5), n(6));
  }

  float w() const { return float(picture_.w); }
  float h() const { return float(picture_.h); }

  Picture picture_;
  const Words& words_;
  const Poses& poses_;
  const Looks& look_;
  const Line* line_ = nullptr;
  Look view_{.slant = 12, .line = 0.8f, .samples = 2, .shadow = false, .light = {-0.58f, 0.30f, 0.80f}};
};
}  // namespace

Picture paint(const Lines& painting, int w, int h, const Words& words, const Poses& poses, const Looks& look) {
  return Painting(w, h, words, poses, look).run(painting);
}
