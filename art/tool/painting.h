// Large pictures behind the entry screens: washes of ink, from far to near, and solids set into them.
#pragma once
#include "figures.h"
#include "ground.h"

struct Painting {
  Picture p;
  const Words& words;
  const Poses& poses;
  std::function<std::vector<Line>(const std::string&)> look;  // large
  Painting(int w, int h, const Words& words, const Poses& poses, decltype(look) look)
      : p(w, h), words(words), poses(poses), look(look) {}

  void lay(int x, int y, Rgb c, float a) {
    if (x < 0 || y < 0 || x >= p.w || y >= p.h || a <= 0) return;
    const uint8_t* o = p.at(x, y);
    float under = o[3] / 255.f * (1 - a), all = a + under;
    p.set(x, y, (Rgb{o[0] / 255.f, o[1] / 255.f, o[2] / 255.f} * under + c * a) * (1 / all), all);
  }
  void set(const Picture& q, int left, int top, Rgb tint, float k) {  // k: how far it sinks into the colour of the air
    for (int y = 0; y < q.h; ++y)
      for (int x = 0; x < q.w; ++x) {
        const uint8_t* c = q.at(x, y);
        lay(left + x, top + y, mix({c[0] / 255.f, c[1] / 255.f, c[2] / 255.f}, tint, k), c[3] / 255.f);
      }
  }
  void run(const std::vector<Line>& lines) {
    const float W = float(p.w), H = float(p.h);
    V light{-0.58f, 0.30f, 0.80f};
    float slant = 12;
    for (const Line& l : lines) {
      auto n = [&](size_t i) {  // a number, or a word that the table gives
        if (i >= l.size()) return 0.f;
        auto it = words.find(l[i]);
        return strtof((it == words.end() ? l[i] : it->second).c_str(), nullptr);
      };
      auto c = [&](size_t i) { return words.color(l[i]); };
      const std::string& kind = l[0];
      if (kind == "sky") {  // upper, middle and lower colour
        Noise cloud{3};
        for (int y = 0; y < p.h; ++y)
          for (int x = 0; x < p.w; ++x) {
            float t = y / H + (cloud.many(x / W, y / H * 2, 4, 10) - 0.5f) * 0.16f;
            lay(x, y, t < 0.45f ? mix(c(1), c(2), smooth(0, 0.45f, t)) : mix(c(2), c(3), smooth(0.45f, 0.8f, t)), 1);
          }
      } else if (kind == "disc") {  // x y radius colour: sun or moon with its haze
        for (int y = 0; y < p.h; ++y)
          for (int x = 0; x < p.w; ++x) {
            float d = std::hypot(x - n(1), y - n(2));
            lay(x, y, c(4), 0.55f * std::exp(-std::max(0.f, d - n(3)) / (n(3) * 0.9f)));
            lay(x, y, c(4), 0.85f * (1 - smooth(n(3) - 1, n(3) + 1, d)));
          }
      } else if (kind == "ridge") {  // foot, height, number of peaks, seed, colour, colour of the air at its foot
        Noise noise{unsigned(n(4))};
        int peaks = int(n(3));
        std::vector<float> top(p.w);
        for (int x = 0; x < p.w; ++x) {
          float u = x / W * 0.9f, high = 0, bent = u + (noise.many(u, .2f, 14, 3, 4) - .5f) * .05f;
          for (int i = 0; i < peaks; ++i) {
            float middle = (i + noise.at(i, 1)) / peaks, wide = (0.5f + noise.at(i, 2)) / peaks,
                  d = std::abs(bent - middle) / wide;
            high = std::max(high, (0.45f + 0.55f * noise.at(i, 3)) * std::pow(std::max(0.f, 1 - d), 0.8f));
          }
          top[x] = n(1) - n(2) * (high + 0.16f * noise.many(u, .7f, 9, 3, 6));
        }
        std::vector<float> lean(p.w);  // which way the slope falls, smoothed: the side away from the light is darker
        for (int x = 0; x < p.w; ++x) {
          float sum = 0;
          for (int i = -14; i < 14; ++i) {
            int v = std::clamp(x + i, 0, p.w - 2);
            sum += top[v + 1] - top[v];
          }
          lean[x] = sum / 28;
        }
        for (int x = 0; x < p.w; ++x)
          for (int y = std::max(0, int(top[x]) - 1); y < p.h; ++y) {
            float d = y - top[x], deep = clamp01(d / (n(2) * 1.1f));
            float brush = noise.many(x / W + d * 0.00022f, d / 1100 + 0.1f, 46, 22, 4),
                  side = smooth(-0.7f, 0.9f, lean[x]);
            Rgb body = mix(c(5), c(6), (1 - side) * 0.3f * smooth(0.35f, 0.6f, brush));
            body = body * (1 - 0.34f * smooth(0.46f, 0.62f, brush) * (0.4f + side * 0.6f));
            lay(x, y, mix(body, c(6), smooth(0.1f, 1, deep)), clamp01(d + 0.5f));
          }
      } else if (kind == "mist") {  // y, height, colour, strength
        Noise noise{9};
        for (int y = std::max(0, int(n(1) - n(2))); y < std::min(H, n(1) + n(2)); ++y)
          for (int x = 0; x < p.w; ++x)
            lay(x, y, c(3),
                n(4) * (1 - smooth(0.1f, 1, std::abs(y - n(1)) / n(2))) * (0.5f + noise.many(x / W, y / H * 3, 5, 12)));
      } else if (kind == "flakes") {  // number, size, colour, t: they have fallen from 0 to 1
        std::minstd_rand r{5};
        auto chance = [&] { return float(r() % 10007) / 10007; };
        for (int i = 0; i < n(1); ++i) {
          float size = n(2) * (0.5f + chance()), x = chance() * W + std::sin((n(4) + chance()) * 6.283f) * 9,
                y = std::fmod(chance() + n(4), 1.f) * H, a = 0.35f + 0.5f * chance();
          for (int v = int(y - size - 1); v <= y + size + 1; ++v)
            for (int u = int(x - size - 1); u <= x + size + 1; ++u)
              lay(u, v, c(3), a * (1 - smooth(0.3f, 1, std::hypot(u - x, v - y) / size)));
        }
      } else if (kind == "light")
        light = {n(1), n(2), n(3)};
      else if (kind == "slant")
        slant = n(1);
      else if (kind == "solid" || kind == "figure") {  // look x y scale air strength; figures: layers.. joined by +,
                                                       // direction, state, frame behind
        Solids s;
        float k = n(4);
        Look v;
        v.w = int(p.w);
        v.h = int(p.h);
        v.x = n(2);
        v.y = n(3);
        v.scale = k;
        v.slant = slant;
        v.samples = 2;
        v.shadow = false;
        v.light = light;
        v.line = 0.8f;
        if (kind == "solid")
          build(s, words, look(l[1]));
        else {
          auto joints = skeleton(poses.at(l[8], int(n(9))), int(n(7)));
          std::stringstream layers(l[1]);
          for (std::string e; std::getline(layers, e, '+');) build(s, words, look(e), joints);
        }
        set(draw(s, v), 0, 0, c(5), n(6));
      } else
        complain("painting: no " + kind);
    }
  }
};
