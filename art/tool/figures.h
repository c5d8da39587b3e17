// Figures: a skeleton of joints, poses in degrees, looks that hang on the joints in layers.
#pragma once
#include "shapes.h"

struct Pose {  // degrees; forward and outward count up
  enum {
    drop,
    lean,
    twist,
    nod,
    armR,
    outR,
    bendR,
    wristR,
    armL,
    outL,
    bendL,
    wristL,
    legR,
    kneeR,
    legL,
    kneeL,
    fall,
    count
  };
  std::array<float, count> v{};
  Pose mirrored() const {
    Pose p = *this;
    for (int i = 0; i < 4; ++i) std::swap(p.v[armR + i], p.v[armL + i]);
    for (int i = 0; i < 2; ++i) std::swap(p.v[legR + i], p.v[legL + i]);
    p.v[twist] = -p.v[twist];
    return p;
  }
};

struct Poses {  // "pose NAME WORD NUMBER..", "state NAME FRAMES loop|once POSE.."; "~POSE" swaps left and right
  std::map<std::string, Pose> poses;
  struct State {
    int frames;
    bool loop;
    std::vector<Pose> keys;
  };
  std::map<std::string, State> states;
  std::vector<std::string> order;
  explicit Poses(const std::string& file) {
    static const char* words[] = {"drop", "lean",  "twist",  "nod",  "armR",  "outR", "bendR", "wristR", "armL",
                                  "outL", "bendL", "wristL", "legR", "kneeR", "legL", "kneeL", "fall"};
    for (const Line& l : readLines(file))
      if (l[0] == "pose") {
        Pose p;
        size_t i = 2;
        if (l.size() > 3 && l[2] == "like") {
          p = poses[l[3]];
          i = 4;
        }
        for (; i + 1 < l.size(); i += 2) {
          int k = 0;
          while (k < Pose::count && l[i] != words[k]) ++k;
          if (k == Pose::count)
            complain("pose " + l[1] + ": no word " + l[i]);
          else
            p.v[k] = strtof(l[i + 1].c_str(), nullptr);
        }
        poses[l[1]] = p;
      } else if (l[0] == "state") {
        State s{atoi(l[2].c_str()), l[3] == "loop", {}};
        for (size_t i = 4; i < l.size(); ++i)
          s.keys.push_back(l[i][0] == '~' ? poses[l[i].substr(1)].mirrored() : poses[l[i]]);
        states[l[1]] = s;
        order.push_back(l[1]);
      }
  }
  Pose at(const std::string& state, int frame) const {
    const State& s = states.at(state);
    int n = int(s.keys.size());
    float at = s.loop ? float(frame) * n / s.frames : s.frames > 1 ? float(frame) * (n - 1) / (s.frames - 1) : 0;
    int i = int(at);
    float f = at - i;
    Pose p;
    for (int k = 0; k < Pose::count; ++k)
      p.v[k] = s.keys[i % n].v[k] * (1 - f) + s.keys[s.loop ? (i + 1) % n : std::min(i + 1, n - 1)].v[k] * f;
    return p;
  }
};

// In points: hips 28 high, shoulders 46, crown 66. x is the figure's right, y its front.
inline std::map<std::string, Place> skeleton(const Pose& pose, float direction) {
  auto& v = pose.v;
  std::map<std::string, Place> j;
  float a = direction * 45 * degree;
  Place root{{std::cos(a), std::sin(a), 0}, {std::sin(a), -std::cos(a), 0}, {0, 0, 1}, {}};
  if (v[Pose::fall])
    root = root.moved({0, -18 * std::sin(v[Pose::fall] * degree) * 0.6f, 4 * std::sin(v[Pose::fall] * degree)})
               .turned({v[Pose::fall], 0, 0});
  j["ground"] = root;
  Place hips = root.moved({0, 0, 28 - v[Pose::drop]});
  j["hips"] = hips;
  float stride = std::abs(std::sin(v[Pose::legR] * degree) - std::sin(v[Pose::legL] * degree));
  Place skirt = hips.turned({(v[Pose::legR] + v[Pose::legL]) * 0.4f, 0, 0});
  skirt.y = skirt.y * (1 + stride * 0.55f);
  j["skirt"] = skirt;
  Place chest = hips.moved({0, 0, 4}).turned({-v[Pose::lean], 0, -v[Pose::twist]});
  j["chest"] = chest;
  j["head"] = chest.moved({0, 0, 17}).turned({-v[Pose::nod] + v[Pose::lean] * 0.6f, 0, v[Pose::twist] * 0.6f});
  j["back"] = chest.moved({0, -4.4f, 14}).turned({-std::min(40.f, std::abs(v[Pose::lean]) * 1.2f + stride * 12), 0, 0});
  for (int side : {0, 1}) {
    float s = side ? -1.f : 1.f;
    const char* n = side ? ".l" : ".r";
    int arm = side ? Pose::armL : Pose::armR, leg = side ? Pose::legL : Pose::legR;
    Place upper = chest.moved({9 * s, 0, 14}).turned({v[arm], 0, 0}).turned({0, -s * v[arm + 1], 0});
    Place fore = upper.moved({0, 0, -10}).turned({v[arm + 2], 0, 0});
    j[std::string("arm") + n] = upper;
    j[std::string("fore") + n] = fore;
    j[std::string("hand") + n] = fore.moved({0, 0, -10}).turned({v[arm + 3], 0, 0});
    Place thigh = hips.moved({4.2f * s, 0, 0}).turned({v[leg], 0, 0});
    Place shin = thigh.moved({0, 0, -12.5f}).turned({-v[leg + 1], 0, 0});
    j[std::string("leg") + n] = thigh;
    j[std::string("shin") + n] = shin;
    j[std::string("foot") + n] = shin.moved({0, 0, -12.5f}).turned({v[leg + 1] - v[leg], 0, 0});
  }
  return j;
}

// Four legs: the gait of the same poses; an attack throws the head forward.
inline std::map<std::string, Place> beast(const Pose& pose, int direction) {
  auto& v = pose.v;
  std::map<std::string, Place> j;
  float a = direction * 45 * degree;
  Place root{{std::cos(a), std::sin(a), 0}, {std::sin(a), -std::cos(a), 0}, {0, 0, 1}, {}};
  float push = std::max(0.f, std::sin(v[Pose::armR] * degree) - 0.3f) * 8;
  if (v[Pose::fall]) root = root.moved({0, 0, 9 * std::sin(v[Pose::fall] * degree)}).turned({0, v[Pose::fall], 0});
  Place body = root.moved({0, push, 17 - v[Pose::drop] * 0.6f}).turned({-v[Pose::lean] * 0.25f, 0, 0});
  j["body"] = body;
  j["head"] = body.moved({0, 18, 5}).turned({-v[Pose::nod] - push * 4, 0, v[Pose::twist] * 0.4f});
  j["tail"] = body.moved({0, -20, 5});
  const char* names[] = {"leg.fr", "leg.fl", "leg.br", "leg.bl"};
  for (int i = 0; i < 4; ++i)
    j[names[i]] = body.moved({i & 1 ? -6.f : 6.f, i < 2 ? 11.f : -12.f, -4})
                      .turned({v[(i == 0 || i == 3) ? Pose::legR : Pose::legL] * 0.8f, 0, 0});
  return j;
}
