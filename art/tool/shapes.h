// Reads solids from text. One line is one shape: its kind, its paint, its numbers.
#pragma once
#include "view.h"
#include "words.h"

// A paint is a colour word, with marks behind it: "steel*" shines, "lamp!" glows, "stone:b" has bricks (p planks,
// l lattice), "leaf-" has a thin ink line.
inline int readPaint(Solids& s, const Words& words, std::string name) {
  Paint p;
  for (; name.size() > 2 && name[name.size() - 2] == ':'; name.resize(name.size() - 2)) p.pattern = name.back();
  for (; std::string("*!-").find(name.back()) != std::string::npos; name.pop_back())
    (name.back() == '*'   ? p.shine
     : name.back() == '!' ? p.glow
                          : p.ink) = name.back() == '*'   ? 0.85f
                                     : name.back() == '!' ? 1
                                                          : 0.55f;
  p.color = words.color(name);
  return s.paint(p);
}

// joints: named places that "at NAME" moves to; without them everything stands at the origin.
inline void build(Solids& s, const Words& words, const std::vector<Line>& lines,
                  const std::map<std::string, Place>& joints = {}, bool mask = false) {
  Place base = s.place, joint = base;
  std::map<std::string, int> paints;
  for (const Line& line : lines) {
    std::vector<float> n;
    std::vector<int> tones;
    const std::string& kind = line[0];
    for (size_t i = 1; i < line.size(); ++i) {
      char* end;
      float v = strtof(line[i].c_str(), &end);
      if (!*end) {
        n.push_back(v);
        continue;
      }
      if (kind == "at" || kind == "seed") continue;
      if (!paints.count(line[i])) {
        paints[line[i]] = readPaint(s, words, line[i]);
        s.paints.back().mask = mask;
      }
      tones.push_back(paints[line[i]]);
    }
    size_t need = kind == "ball"                    ? 4
                  : kind == "limb"                  ? 8
                  : kind == "box" || kind == "rock" ? 6
                  : kind == "lathe"                 ? 7
                  : kind == "leaves"                ? 8
                  : kind == "roof"                  ? 8
                  : kind == "ring"                  ? 5
                  : kind == "sheet"                 ? 12
                                                    : 0;
    if (n.size() < need || (need && tones.empty())) {
      complain(kind + ": too few numbers or no paint");
      continue;
    }
    int paint = tones.empty() ? 0 : tones[0];
    V a = n.size() > 2 ? V{n[0], n[1], n[2]} : V{}, b = n.size() > 5 ? V{n[3], n[4], n[5]} : V{};
    if (kind == "at") {
      auto it = joints.find(line[1]);
      if (it != joints.end())
        s.place = joint = it->second;
      else
        complain("no joint " + line[1]);
    } else if (kind == "place")
      s.place = joint.moved(a).turned(b);  // x y z, angles about x y z: for the lines that follow
    else if (kind == "seed")
      s.random.seed(unsigned(n[0]));
    else if (kind == "ball")
      s.ball(a, n.size() > 5 ? b : V{n[3], n[3], n[3]}, paint);
    else if (kind == "limb")
      s.limb(a, n[3], {n[4], n[5], n[6]}, n[7], paint);
    else if (kind == "box")
      s.box(a, b, n.size() > 6 ? n[6] : 1, n.size() > 7 ? n[7] : n.size() > 6 ? n[6] : 1, paint);
    else if (kind == "lathe")
      s.lathe(a, {n.begin() + 4, n.end()}, n[3], paint);  // x y z, depth, then radius and height in turn
    else if (kind == "ring")
      s.ring(a, n[3], n[4], paint);
    else if (kind == "rock")
      s.rock(a, b, paint);
    else if (kind == "leaves") {  // x y z, three radii, number, size: a crown with a dark heart
      s.ball(a, b * 0.8f, paint);
      s.leaves(a, b, int(n[6]), n[7], {tones.begin() + (tones.size() > 1), tones.end()});
    } else if (kind == "roof")
      s.roof(a, n[3], n[4], n[5], n[6], n[7], paint, tones.back());
    else if (kind == "sheet") {  // four corners around it, then how far it bellies out
      V p[4];
      for (int i = 0; i < 4; ++i) p[i] = {n[i * 3], n[i * 3 + 1], n[i * 3 + 2]};
      V out = unit(cross(p[1] - p[0], p[3] - p[0])) * (n.size() > 12 ? n[12] : 0);
      s.skin(8, 6, false, paint, [&](float t, float u) {
        return p[0] * ((1 - t) * (1 - u)) + p[1] * ((1 - t) * u) + p[2] * (t * u) + p[3] * (t * (1 - u)) +
               out * std::sin(t * 4.2f) * (0.7f + 0.3f * std::cos(u * 12.6f));
      });
    } else
      complain("no shape " + kind);
  }
  s.place = base;
}
