// Shows solids from above at a slant: three tones of light from above left, cast shadows, an ink line along every edge.
#pragma once
#include "solids.h"

struct Look {
  int w = 64, h = 64;              // size of the picture
  float x = 32, y = 56;            // where the origin lies in it
  float scale = 1, slant = 41.8f;  // at 41.8 degrees a cell as deep as it is wide covers 48 x 32
  float line = 0.9f;               // width of the ink line
  int samples = 4;                 // across each pixel
  bool shadow = true;              // on the ground
  V light{-0.58f, 0.30f, 0.80f};   // where the light comes from
};

struct View {
  const Solids& solids;
  const Look look;
  const int samples = look.samples, w = look.w * samples, h = look.h * samples;
  const float scale = look.scale * samples, up = std::cos(look.slant * degree), deep = std::sin(look.slant * degree);
  const V light = unit(look.light), eye{0, up, deep};
  const Rgb ink{0.15f, 0.10f, 0.09f}, dusk{0.20f, 0.15f, 0.27f}, sun{1, 0.93f, 0.76f}, ground{0.13f, 0.10f, 0.15f};

  struct Sample {
    float depth = -1e9f;  // towards the eye
    V normal;
    int paint = -1;
  };
  std::vector<Sample> seen = std::vector<Sample>(size_t(w) * h);

  // What the light sees: the nearest depth for each point of a grid across its rays.
  V across = unit(cross({0, 0, 1}, light)), along = cross(light, across);
  float gridScale = 1, gridX = 1e9f, gridY = 1e9f;
  int gridW = 1, gridH = 1;
  std::vector<float> lit;

  View(const Solids& solids, const Look& look) : solids(solids), look(look) {
    castLight();
    for (const Solids::Face& f : solids.faces) {
      const Solids::Corner &a = solids.corners[f.a], &b = solids.corners[f.b], &c = solids.corners[f.c];
      fill(toPicture(a.p), toPicture(b.p), toPicture(c.p), w, h,
           [&](int x, int y, float u, float v, float t, float depth) {
             Sample& s = seen[size_t(y) * w + x];
             if (depth > s.depth) s = {depth, a.n * u + b.n * v + c.n * t, f.paint};
           });
    }
  }

  V toPicture(V p) const {
    return {look.x * samples + p.x * scale, look.y * samples + (p.y * deep - p.z * up) * scale, p.y * up + p.z * deep};
  }
  V fromPicture(int x, int y, float depth) const {
    float v = (y + .5f - look.y * samples) / scale;
    return {(x + .5f - look.x * samples) / scale, v * deep + depth * up, depth * deep - v * up};
  }
  V toGrid(V p) const {
    return {(dot(p, across) - gridX) * gridScale + 1, (dot(p, along) - gridY) * gridScale + 1, dot(p, light)};
  }

  // Calls put(x, y, share of a, of b, of c, depth) for each point of a triangle on a grid of w x h.
  template <class F>
  static void fill(V a, V b, V c, int w, int h, F put) {
    float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
    if (std::abs(area) < 1e-6f) return;
    int left = std::max(0, int(std::floor(std::min({a.x, b.x, c.x})))),
        right = std::min(w - 1, int(std::ceil(std::max({a.x, b.x, c.x}))));
    int top = std::max(0, int(std::floor(std::min({a.y, b.y, c.y})))),
        bottom = std::min(h - 1, int(std::ceil(std::max({a.y, b.y, c.y}))));
    float uStep = (b.y - c.y) / area, vStep = (c.y - a.y) / area;  // how the shares of a and b grow from left to right
    for (int y = top; y <= bottom; ++y) {
      float px = left + .5f, py = y + .5f;
      float u = ((b.x - px) * (c.y - py) - (b.y - py) * (c.x - px)) / area,
            v = ((c.x - px) * (a.y - py) - (c.y - py) * (a.x - px)) / area;
      for (int x = left; x <= right; ++x, u += uStep, v += vStep)
        if (float t = 1 - u - v; u >= 0 && v >= 0 && t >= 0) put(x, y, u, v, t, a.z * u + b.z * v + c.z * t);
    }
  }

  void castLight() {
    float right = -1e9f, bottom = -1e9f;
    for (const Solids::Corner& c : solids.corners) {
      gridX = std::min(gridX, dot(c.p, across));
      right = std::max(right, dot(c.p, across));
      gridY = std::min(gridY, dot(c.p, along));
      bottom = std::max(bottom, dot(c.p, along));
    }
    if (right < gridX) return;
    gridScale = std::min(look.scale * 2, 1600 / std::max({1.f, right - gridX, bottom - gridY}));
    gridW = int((right - gridX) * gridScale) + 3;
    gridH = int((bottom - gridY) * gridScale) + 3;
    lit.assign(size_t(gridW) * gridH, -1e9f);
    for (const Solids::Face& f : solids.faces)
      if (solids.paints[f.paint].glow < 1)
        fill(toGrid(solids.corners[f.a].p), toGrid(solids.corners[f.b].p), toGrid(solids.corners[f.c].p), gridW, gridH,
             [&](int x, int y, float, float, float, float depth) {
               float& nearest = lit[size_t(y) * gridW + x];
               nearest = std::max(nearest, depth);
             });
  }
  float shade(V p, float reach) const {  // 0 in the light, 1 in the shadow; reach softens its edge
    V q = toGrid(p);
    int hidden = 0;
    for (int i = 0; i < 9; ++i) {
      int x = int(q.x + (i % 3 - 1) * reach * gridScale), y = int(q.y + (i / 3 - 1) * reach * gridScale);
      hidden += x >= 0 && y >= 0 && x < gridW && y < gridH && lit[size_t(y) * gridW + x] > q.z + 0.9f;
    }
    return hidden / 9.f;
  }

  static Rgb pattern(char kind, Rgb c, V p, V n) {
    float u = std::abs(n.x) > std::abs(n.y) ? p.y : p.x, v = std::abs(n.z) > 0.8f ? p.y : p.z;
    auto chance = [](float a, float b) {
      float s = std::sin(a * 12.9898f + b * 78.233f) * 43758.5453f;
      return s - std::floor(s);
    };
    if (kind == 'b') {  // bricks
      float row = std::floor(v / 7), at = u / 15 + (int(row) & 1) * .5f, brick = std::floor(at);
      bool joint = v / 7 - row < 0.14f || at - brick < 0.07f;
      return c * (joint ? 0.72f : 0.9f + 0.18f * chance(row, brick));
    }
    if (kind == 'p') {  // planks
      float plank = std::floor(u / 6);
      return c * (u / 6 - plank < 0.14f ? 0.68f : 0.9f + 0.16f * chance(0, plank));
    }
    if (kind == 'l') {  // lattice
      auto bar = [](float at) { return std::abs(std::fmod(std::abs(at), 7.f) - 3.5f); };
      return std::max(bar(u), bar(v)) > 2.6f ? c * 0.45f : c;
    }
    return c;
  }
  Rgb color(V p, V n, const Paint& paint) const {
    if (paint.glow >= 1) return paint.color;
    if (dot(n, eye) < 0) n = n * -1;
    Rgb c = pattern(paint.pattern, paint.color, p, n);
    float turned = dot(n, light), dark = shade(p + n * (0.9f / std::min(1.f, look.scale)), 0.5f);
    Rgb low = mix(c * 0.55f, dusk, 0.22f), middle = c * 0.92f, high = mix(c * 1.16f, sun, 0.13f);
    Rgb out = mix(low, middle, smooth(0.02f, 0.2f, turned) * (1 - dark * 0.85f));
    out = mix(out, high, smooth(0.5f, 0.72f, turned) * (1 - dark)) * (0.93f + 0.1f * clamp01(turned));
    return mix(out, {1, 0.97f, 0.88f}, paint.shine * smooth(0.9f, 0.975f, dot(n, unit(light + eye))) * (1 - dark));
  }
  // An ink line lies on the nearer side of every step in depth: strong against the ground, faint between colours.
  float line(int x, int y, const Sample& s) const {
    static constexpr float around[8][2] = {{1, 0},  {.7f, .7f},   {0, 1},  {-.7f, .7f},
                                           {-1, 0}, {-.7f, -.7f}, {0, -1}, {.7f, -.7f}};
    float strength = 0, reach = look.line * samples * solids.paints[s.paint].ink;
    if (reach < 0.3f) return 0;
    for (auto [dx, dy] : around) {
      int u = int(x + .5f + dx * reach), v = int(y + .5f + dy * reach);
      if (u < 0 || v < 0 || u >= w || v >= h) continue;
      const Sample& other = seen[size_t(v) * w + u];
      float step = s.depth - other.depth;
      strength = std::max(strength, other.paint < 0                         ? 0.92f
                                    : step > 3.2f + 1.2f / look.scale       ? 0.66f
                                    : other.paint != s.paint && step > 0.7f ? 0.4f
                                                                            : 0);
    }
    return strength;
  }

  Picture picture() const {
    Picture out(look.w, look.h);
    for (int y = 0; y < look.h; ++y)
      for (int x = 0; x < look.w; ++x) {
        Rgb sum;
        float solid = 0, open = 0;
        for (int i = 0; i < samples * samples; ++i) {
          int u = x * samples + i % samples, v = y * samples + i / samples;
          const Sample& s = seen[size_t(v) * w + u];
          if (s.paint < 0) {
            open += 1;
          } else if (!solids.paints[s.paint].mask) {
            Rgb c = color(fromPicture(u, v, s.depth), unit(s.normal), solids.paints[s.paint]);
            sum = sum + mix(c, mix(ink, c * 0.35f, 0.35f), line(u, v, s));
            solid += 1;
          }
        }
        float all = float(samples) * samples, under = 0;
        if (look.shadow && open > 0) {  // the shadow where the ray through this pixel meets the ground
          float depth = ((y + .5f) * samples - look.y * samples) / scale / deep * up;
          under = shade(fromPicture(x * samples + samples / 2, y * samples + samples / 2, depth), 1.1f) * 0.42f *
                  (1 - solid / all);
        }
        float alpha = solid / all + under;
        if (alpha > 0.004f) out.set(x, y, (sum * (1 / all) + ground * under) * (1 / alpha), alpha);
      }
    out.finish(true);
    return out;
  }
};

inline Picture draw(const Solids& solids, const Look& look) { return View(solids, look).picture(); }

inline Look fitted(const Solids& solids, Look look) {  // the smallest picture that holds everything, shadows included
  float left = 1e9f, top = 1e9f, right = -1e9f, bottom = -1e9f;
  auto take = [&](V p) {
    float x = p.x * look.scale,
          y = (p.y * std::sin(look.slant * degree) - p.z * std::cos(look.slant * degree)) * look.scale;
    left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), bottom = std::max(bottom, y);
  };
  for (const Solids::Corner& c : solids.corners) {
    take(c.p);
    if (look.shadow && c.p.z > 0) take(c.p - look.light * (c.p.z / look.light.z));
  }
  look.x = std::ceil(3 - left), look.y = std::ceil(3 - top);
  look.w = int(std::ceil(right + look.x)) + 3, look.h = int(std::ceil(bottom + look.y)) + 3;
  return look;
}
