#include "shapes.h"

static bool isNumber(const std::string& word) {
  char* end;
  strtof(word.c_str(), &end);
  return !*end;
}

static size_t colorEnd(const std::string& paint) { return std::min(paint.size(), paint.find_first_of("*!-:")); }

Lines painted(Lines look, const Words& words) {
  for (Line& line : look)
    for (size_t i = 1; i < line.size() && line[0] != "at"; ++i)
      if (!isNumber(line[i])) {
        const size_t end = colorEnd(line[i]);
        const std::string word = line[i].substr(0, end), color = words.follow(word);
        if (color[0] != '#') complain("no colour " + word);
        line[i].replace(0, end, color);
      }
  return look;
}

static Paint paint(const std::string& text, bool mask) {
  Paint paint{Words().color(text)};
  paint.mask = mask;
  for (size_t i = colorEnd(text); i < text.size(); ++i) switch (text[i]) {
      case '*':
        paint.shine = 0.85f;
        break;
      case '!':
        paint.glow = 1;
        break;
      case '-':
        paint.ink = 0.55f;
        break;
      case ':':
        paint.pattern = text[++i];
        break;
    }
  return paint;
}

namespace {
// The numbers of a line, and the paints.
struct Shape {
  std::vector<float> n;
  std::vector<int> paints;

  float operator[](size_t i) const { return n[i]; }
  V v(size_t i) const { return {n[i], n[i + 1], n[i + 2]}; }
  float either(size_t i, float otherwise) const { return i < n.size() ? n[i] : otherwise; }
};

struct Kind {
  size_t numbers;  // at least
  void (*add)(Solids&, const Shape&);
};

const std::map<std::string, Kind> kinds = {
    {"ball",  // x y z, radius or three of them
     {4,
      [](Solids& s, const Shape& o) {
        s.ball(o.v(0), o.n.size() > 5 ? o.v(3) : V{o[3], o[3], o[3]}, o.paints[0]);
      }}},
    {"limb",  // x y z radius, x y z radius
     {8, [](Solids& s, const Shape& o) { s.limb(o.v(0), o[3], o.v(4), o[7], o.paints[0]); }}},
    {"box",  // x y z, width depth height, share of width and depth at the top
     {6, [](Solids& s,
            const Shape& o) { s.box(o.v(0), o.v(3), o.either(6, 1), o.either(7, o.either(6, 1)), o.paints[0]); }}},
    {"lathe",  // x y z, depth, then radius and height in turn
     {8,
      [](Solids& s, const Shape& o) {
        s.lathe(o.v(0), {o.n.begin() + 4, o.n.end()}, o[3], o.paints[0]);
      }}},
    {"ring",  // x y z, radius, thickness
     {5, [](Solids& s, const Shape& o) { s.ring(o.v(0), o[3], o[4], o.paints[0]); }}},
    {"rock",  // x y z, three radii
     {6, [](Solids& s, const Shape& o) { s.rock(o.v(0), o.v(3), o.paints[0]); }}},
    {"leaves",  // x y z, three radii, number, size: a crown with a dark heart in the first of its paints
     {8,
      [](Solids& s, const Shape& o) {
        s.ball(o.v(0), o.v(3) * 0.8f, o.paints[0]);
        s.leaves(o.v(0), o.v(3), int(o[6]), o[7], {o.paints.begin() + (o.paints.size() > 1), o.paints.end()});
      }}},
    {"roof",  // x y z, width depth height, ridge, lift of the corners; tiles and beams
     {8,
      [](Solids& s, const Shape& o) { s.roof(o.v(0), o[3], o[4], o[5], o[6], o[7], o.paints[0], o.paints.back()); }}},
    {"sheet",  // four corners around it, how far it bellies out
     {12,
      [](Solids& s, const Shape& o) {
        s.sheet({o.v(0), o.v(3), o.v(6), o.v(9)}, o.either(12, 0), o.paints[0]);
      }}},
};
}  // namespace

void build(Solids& solids, const Lines& look, const Joints& joints, bool mask) {
  const Place base = solids.place;
  Place joint = base;
  std::map<std::string, int> paints;
  for (const Line& line : look) {
    const std::string& kind = line[0];
    if (kind == "at") {
      const auto it = joints.find(line[1]);
      if (it == joints.end()) complain("no joint " + line[1]);
      solids.place = joint = it == joints.end() ? base : it->second;
      continue;
    }
    Shape shape;
    for (size_t i = 1; i < line.size(); ++i)
      if (isNumber(line[i])) {
        shape.n.push_back(number(line[i]));
      } else {
        const auto [it, fresh] = paints.try_emplace(line[i], int(solids.paints.size()));
        if (fresh) solids.paints.push_back(paint(line[i], mask));
        shape.paints.push_back(it->second);
      }
    if (kind == "place" && shape.n.size() > 5)  // x y z, angles about x y z: for the lines that follow
      solids.place = joint.moved(shape.v(0)).turned(shape.v(3));
    else if (const auto it = kinds.find(kind); it == kinds.end())
      complain("no shape " + kind);
    else if (shape.n.size() < it->second.numbers || shape.paints.empty())
      complain(kind + ": too few numbers or no paint");
    else
      it->second.add(solids, shape);
  }
  solids.place = base;
}
