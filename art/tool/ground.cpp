/*
 * Paints ground textures that tile, cuts soft-edged cells out of them and draws small maps from
 * letters. A painter chosen by kind fills a wrapping canvas from periodic noise; grass and earth
 * then get blades, flowers or stones strewn over it by a generator of fixed seed. groundEdge takes
 * one cell out of such a picture and turns its marked corners into transparency. drawChart stands
 * apart: it looks letters up through wandering borders and shades them pixel by pixel.
 */
#include "ground.h"

#include <functional>
#include <random>

#include "noise.h"

namespace {
// A canvas without edges: what runs over one side comes in at the opposite one, so the picture
// repeats. Each roll or chance moves the one generator on, so an added or reordered call changes
// all that is strewn after it.
class Ground {
 public:
  Ground(int w, int h) : w_(w), h_(h), colors_(size_t(w) * h) {}

  // The doubled remainder brings negative places back too: with w_ 96, x = -1 gives 95.
  Rgb& at(int x, int y) { return colors_[size_t((y % h_ + h_) % h_) * w_ + (x % w_ + w_) % w_]; }
  int roll() { return int(random_()); }
  float chance(float from, float to) { return from + (to - from) * float(random_() % 10007) / 10006; }

  void each(const std::function<Rgb(float, float)>& color) {  // of a place given by its shares from 0 to 1
    for (int y = 0; y < h_; ++y)
      for (int x = 0; x < w_; ++x) at(x, y) = color(float(x) / w_, float(y) / h_);
  }
  // Full strength reaches to 0.6 of the radii and ends at 1.25 of them. The loops go one pixel
  // beyond the radii, which holds that rim up to a radius of 4.
  void dab(float x, float y, float rx, float ry, Rgb color, float strength) {  // soft at its rim
    for (int j = int(y - ry - 1); j <= int(y + ry + 1); ++j)
      for (int i = int(x - rx - 1); i <= int(x + rx + 1); ++i) {
        const float share = strength * (1 - smooth(0.6f, 1.25f, std::hypot((i - x) / rx, (j - y) / ry)));
        if (share > 0) at(i, j) = mix(at(i, j), color, share);
      }
  }
  // Climbs half a pixel per step so that no row is skipped. The square of t keeps the foot upright
  // and bends the tip, which ends `lean` pixels aside.
  void blade(float x, float y, float lean, float length, Rgb color, float strength) {
    for (float t = 0; t <= 1; t += 0.5f / length) {
      Rgb& p = at(int(std::lround(x + lean * t * t)), int(std::lround(y - length * t)));
      p = mix(p, color, strength * (0.5f + t * 0.5f));
    }
  }
  Picture picture() {
    Picture out(w_, h_);
    for (int y = 0; y < h_; ++y)
      for (int x = 0; x < w_; ++x) out.set(x, y, at(x, y), 1);
    return out;
  }

 private:
  int w_, h_;
  std::vector<Rgb> colors_;
  std::minstd_rand random_{11};
};

struct Tones {
  Rgb base, light, dark;
};

void grow(Ground& ground, const Tones& tones, const Words& words, int w, int h) {
  const Noise noise{5};
  // w must be at least 96 and h at least 64: a count of 0 would reach the remainder in Noise.
  const int across = w / 96, down = h / 64;
  ground.each([&](float x, float y) {
    const float broad = noise.many(x, y, across, down), fine = noise.many(x + .5f, y, across * 3, down * 3, 3);
    return mix(mix(tones.base, tones.dark, smooth(0.45f, 0.75f, broad) * 0.55f), tones.light,
               smooth(0.5f, 0.8f, fine) * 0.5f);
  });
  for (int i = 0; i < w * h / 46; ++i) {
    const float x = ground.chance(0, w), y = ground.chance(0, h), lean = ground.chance(-1.6f, 1.6f);
    const bool high = noise.many(x / w, y / h, across * 2, down * 2, 2) > 0.5f;
    // A thick tuft runs k through 2, 1, 0 and so fans its blades out; a thin one has k = 0 alone.
    for (int k = high ? 3 : 1; k--;) {
      const float length = ground.chance(2, high ? 5 : 3);
      ground.blade(x + k * 1.6f, y, lean + k - 1, length, ground.roll() % 3 ? tones.light : tones.dark, 0.5f);
    }
  }
  for (int i = 0; i < w * h / 5200; ++i) {  // a few flowers, in groups
    const float x = ground.chance(0, w), y = ground.chance(0, h);
    const Rgb petal = words.color(ground.roll() % 3 ? "flower" : "flower.dark");
    for (int k = 0; k < 4; ++k) {
      const float u = x + ground.chance(-7, 7), v = y + ground.chance(-5, 5);
      ground.blade(u, v + 2, 0, 2, tones.dark, 0.7f);
      ground.dab(u, v, 0.9f, 0.8f, petal, 0.9f);
    }
  }
}

void scatter(Ground& ground, const Tones& tones, const Words& words, int w, int h) {
  const Noise noise{5};
  const int across = w / 96, down = h / 64;
  ground.each([&](float x, float y) {
    const float broad = noise.many(x, y, across * 2, down * 2), fine = noise.many(x, y + .3f, across * 6, down * 12, 2);
    return mix(mix(tones.base, tones.dark, smooth(0.45f, 0.8f, broad) * 0.6f), tones.light,
               smooth(0.55f, 0.8f, fine) * 0.55f);
  });
  for (int i = 0; i < w * h / 190; ++i) {
    const float x = ground.chance(0, w), y = ground.chance(0, h), r = ground.chance(0.7f, 2.1f);
    // The shadow, shifted right and down, goes first so that the stone covers the rest of it.
    ground.dab(x + 0.8f, y + 0.7f, r * 1.3f, r, tones.dark, 0.6f);
    ground.dab(x, y, r * 1.2f, r * 0.85f, mix(tones.light, words.color("stone"), ground.chance(0, 0.8f)), 0.85f);
  }
}

// Worn slabs: every cell of a grid holds one, each corner of the grid wanders, some slabs are twice as wide.
void pave(Ground& ground, const Tones& tones, const Words& words, int w, int h) {
  const Noise noise{5};
  // columns must be even, since wide slabs are made of the pairs 0-1, 2-3 and so on; the last slab
  // would otherwise lack its partner.
  const int across = w / 96, down = h / 64, columns = w / 24, rows = h / 16;
  const Rgb moss = words.color("grass.dark");
  ground.each([&](float x, float y) {
    float v = y * rows + (noise(x, y, across * 6, down * 6) - 0.5f) * 0.12f;
    int row = int(std::floor(v));
    v -= row;
    // At the top edge the wander can give row -1, which is the last row of the repeating picture.
    row = (row + rows) % rows;
    float u = x * columns + (row & 1) * 0.5f + (noise(x + .5f, y, across * 6, down * 6) - 0.5f) * 0.1f;
    int slab = int(std::floor(u));
    u -= slab;
    slab = (slab + columns) % columns;
    // Both halves of a pair ask with the even number, 4 and 5 both with 4, and so agree. A place
    // 0.2 into slab 5 then becomes 0.6 of the wide slab.
    const bool wide = noise.at(slab / 2 * 2, row + 31) > 0.6f;
    if (wide) {
      u = (u + (slab & 1)) / 2;
      slab = slab / 2 * 2;
    }
    const float width = wide ? 48 : 24, left = u * width, right = (1 - u) * width, top = v * 16, low = (1 - v) * 16;
    const float worn = noise.many(x, y, across * 5, down * 5, 3);
    Rgb color = mix(mix(tones.base, tones.light, noise.at(slab, row + 9) * 0.55f), tones.dark,
                    smooth(0.48f, 0.75f, worn) * 0.45f);
    // Light comes from the upper left; where a light and a dark edge meet, the light one wins
    // because it is asked first.
    if (std::min(left, top) < 1.9f)
      color = mix(color, tones.light, 0.35f);
    else if (std::min(right, low) < 1.9f)
      color = mix(color, tones.dark, 0.3f);
    const Rgb joint =
        mix(mix(tones.base, tones.dark, 0.7f), moss, smooth(0.5f, 0.7f, noise.many(x, y, across, down, 2)) * 0.6f);
    return mix(joint, color, smooth(0.3f, 1.1f, std::min({left, right, top, low})));
  });
}
}  // namespace

Picture paintGround(const std::string& kind, const Words& words, int w, int h) {
  Ground ground(w, h);
  const Tones tones{words.color(kind), words.color(kind + ".light"), words.color(kind + ".dark")};
  (kind == "grass" ? grow : kind == "earth" ? scatter : pave)(ground, tones, words, w, h);
  return ground.picture();
}

// i and j must pick a cell inside the ground, as part copies unchecked. Neighbouring cells share
// two corners and read the wander at their place in the whole picture, so their edges meet.
Picture groundEdge(const Picture& ground, int corners, int i, int j, float rough) {
  Picture tile = ground.part(i * cellWidth, j * cellHeight, cellWidth, cellHeight);
  const Noise noise{5};
  const int across = ground.w / cellWidth, down = ground.h / cellHeight;
  const auto marked = [&](int corner) { return float(corners >> corner & 1); };
  for (int y = 0; y < cellHeight; ++y)
    for (int x = 0; x < cellWidth; ++x) {
      const float u = (x + .5f) / cellWidth, v = (y + .5f) / cellHeight;
      const float wander = noise.many(float(i * cellWidth + x) / ground.w, float(j * cellHeight + y) / ground.h,
                                      across * 4, down * 3, 3) -
                           0.5f;
      // With corners 5, the left two, cover falls from 1 to 0 rightwards and crosses 0.5 in
      // mid-cell, before wander shifts it by up to half of rough.
      const float cover =
          std::lerp(std::lerp(marked(0), marked(1), u), std::lerp(marked(2), marked(3), u), v) + wander * rough;
      const Rgb color = tile.color(x, y);
      // Alpha is full from 0.52 on, but the darkening fades out only at 0.64, which leaves a dark
      // rim just inside the edge.
      tile.set(x, y, mix(color * 0.72f, color, smooth(0.5f, 0.64f, cover)), smooth(0.44f, 0.52f, cover));
    }
  tile.finish(true);
  return tile;
}

Picture drawChart(const Lines& rows, const Words& words, int w, int h) {
  static const std::map<char, std::string> lands = {{'.', "chart.grass"}, {':', "chart.road"}, {'#', "chart.wall"},
                                                    {'~', "chart.water"}, {'^', "chart.hill"}, {'h', "chart.house"}};
  std::map<char, Rgb> colors;
  for (const auto& [letter, land] : lands) colors[letter] = words.color(land);

  const Noise noise{4};
  // Shifts the place by up to 0.75 of a letter before the lookup. The first row sets the width for
  // all; the clamp lets a shorter row go on with its last letter. Neither rows nor their first
  // words may be empty.
  const auto at = [&](float x, float y) {  // borders wander
    const float u = x / w * rows[0][0].size() + (noise.many(x / w, y / h, 12, 12, 3) - .5f) * 1.5f,
                v = y / h * rows.size() + (noise.many(y / h, x / w, 12, 12, 3) - .5f) * 1.5f;
    const std::string& row = rows[std::clamp(int(v), 0, int(rows.size()) - 1)][0];
    return row[std::clamp(int(u), 0, int(row.size()) - 1)];
  };
  Picture chart(w, h);
  for (int y = 0; y < h; ++y)
    for (int x = 0; x < w; ++x) {
      const char land = at(x, y);
      Rgb color = colors[land] * (0.88f + 0.22f * noise.many(float(x) / w, float(y) / h, 7, 7));
      // Hatching: strokes two pixels wide in every six, slanting as y grows, left out in the
      // blocks of 6 x 5 where the noise is low.
      if (land == '^' && (x + y / 2) % 6 < 2 && noise.at(x / 6, y / 5) > 0.35f) color = color * 0.78f;
      if (at(x + 1, y) != land || at(x, y + 1) != land) color = color * 0.72f;
      chart.set(x, y, color, 1);
    }
  return chart;
}
