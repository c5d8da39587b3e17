/*
 * Turns lines of text into named poses and timed states, and a pose with a direction into the
 * joints that shapes are built on. The constructor reads the lines once; a state then blends its
 * key poses for a frame, and person() or beast() makes joints of the result. Joints are chained
 * from the ground outwards, each moved and turned from its parent, so a change near the root
 * carries everything behind it. Unknown names are complained about and replaced by a stand-by
 * value, so that work goes on.
 */
#include "figures.h"

Pose Pose::mirrored() const {
  Pose p = *this;
  // Swaps the four arm angles, then the two leg angles, as blocks: those of one side must stay
  // next to each other, and in the same order on both sides.
  std::swap_ranges(&p[armR], &p[armR] + 4, &p[armL]);
  std::swap_ranges(&p[legR], &p[legR] + 2, &p[legL]);
  p[twist] = -p[twist];
  return p;
}

// Share 0 gives this pose and 1 the other. Angles go straight from number to number, so 350 to 10
// passes through 180.
Pose Pose::towards(const Pose& other, float share) const {
  Pose p;
  for (int i = 0; i < count; ++i) p.angles[i] = std::lerp(angles[i], other.angles[i], share);
  return p;
}

Pose Poses::State::at(int frame) const {
  const int count = int(keys.size());
  // A loop spreads its keys over all frames and runs from the last back to the first: with 4 keys
  // and 8 frames, frame 7 lies at 3.5, halfway between the last and the first. Otherwise the last
  // frame meets the last key exactly: with 3 keys and 5 frames, frame 4 lies at 2.
  const float at = loop ? float(frame) * count / frames : frames > 1 ? float(frame) * (count - 1) / (frames - 1) : 0;
  const int i = int(at), next = loop ? (i + 1) % count : std::min(i + 1, count - 1);
  return keys[i % count].towards(keys[next], at - i);
}

Poses::Poses(const Lines& lines) {
  // The position in this list is the index into the angles of a pose, so the order must match the
  // names declared in Pose.
  static const Line angles = {"drop", "lean",  "twist",  "nod",  "armR",  "outR", "bendR", "wristR", "armL",
                              "outL", "bendL", "wristL", "legR", "kneeR", "legL", "kneeL", "fall"};
  for (const Line& line : lines)
    if (line[0] == "pose") {
      const bool like = line.size() > 3 && line[2] == "like";
      Pose& pose = poses_[line[1]];
      // Copied at once, so the other pose must come earlier in the lines; the pairs that follow
      // change only the angles they name.
      if (like) pose = this->pose(line[3]);
      for (size_t i = like ? 4 : 2; i + 1 < line.size(); i += 2) {
        const auto angle = std::find(angles.begin(), angles.end(), line[i]);
        if (angle == angles.end())
          complain("pose " + line[1] + ": no angle " + line[i]);
        else
          pose.angles[angle - angles.begin()] = number(line[i + 1]);
      }
    } else if (line[0] == "state" && line.size() > 4) {
      // The length asked for above makes sure of at least one key, which at() needs, as it divides
      // by their count.
      State& state = states_.emplace_back(State{line[1], std::stoi(line[2]), line[3] == "loop", {}});
      for (size_t i = 4; i < line.size(); ++i)
        state.keys.push_back(line[i][0] == '~' ? pose(line[i].substr(1)).mirrored() : pose(line[i]));
    } else if (line[0] == "moves") {
      moves_[line[1]] = {line.begin() + 2, line.end()};
    }
}

Pose Poses::pose(const std::string& name) const {
  const auto it = poses_.find(name);
  return it != poses_.end() ? it->second : (complain("no pose " + name), Pose());
}

const Poses::State& Poses::state(const std::string& name) const {
  for (const State& state : states_)
    if (state.name == name) return state;
  complain("no state " + name);
  return states_.front();
}

const std::vector<std::string>& Poses::moves(const std::string& who) const {
  // Static, because the method returns a reference that must outlive the call.
  static const std::vector<std::string> none;
  const auto it = moves_.find(who);
  return it != moves_.end() ? it->second : (complain("nobody moves as " + who), none);
}

// One step of direction is 45 degrees, and fractions work too: 3.75 gives 168.75 degrees.
static Place standing(float direction) {
  const float a = direction * 45 * degree;
  return {{std::cos(a), std::sin(a), 0}, {std::sin(a), -std::cos(a), 0}, {0, 0, 1}, {}};
}

Joints person(const Pose& pose, float direction) {
  Joints j;
  Place& ground = j["ground"] = standing(direction);
  const float fallen = std::sin(pose[Pose::fall] * degree);
  // Changes the ground joint itself before the hips are taken from it, so the whole body tips
  // over. At 90 degrees it is shifted by -10.8 along y and raised by 4.
  if (fallen != 0) ground = ground.moved({0, -10.8f * fallen, 4 * fallen}).turned({pose[Pose::fall], 0, 0});

  const Place hips = j["hips"] = ground.moved({0, 0, 28 - pose[Pose::drop]});
  // Legs at 30 and -30 degrees give a stride of 1, which makes the skirt 1.55 times as deep from
  // front to back, while its turn, from their sum, stays 0.
  const float stride = std::abs(std::sin(pose[Pose::legR] * degree) - std::sin(pose[Pose::legL] * degree));
  Place& skirt = j["skirt"] = hips.turned({(pose[Pose::legR] + pose[Pose::legL]) * 0.4f, 0, 0});
  skirt.y = skirt.y * (1 + stride * 0.55f);

  const float lean = pose[Pose::lean], twist = pose[Pose::twist];
  const Place chest = j["chest"] = hips.moved({0, 0, 4}).turned({-lean, 0, -twist});
  // Takes back 0.6 of the chest's lean and twist, so the head stays steadier: of a lean of 20
  // degrees it keeps 8.
  j["head"] = chest.moved({0, 0, 17}).turned({-pose[Pose::nod] + lean * 0.6f, 0, twist * 0.6f});
  // Swings out with lean and stride, at most 40 degrees: lean 20 and stride 1 give 36, lean 30
  // would give 48 and is held at 40.
  j["back"] = chest.moved({0, -4.4f, 14}).turned({-std::min(40.f, std::abs(lean) * 1.2f + stride * 12), 0, 0});

  struct Side {
    const char* name;
    float way;
    const float *arm, *leg;
  };
  // The way mirrors places and outward turns, so equal angles pose both sides alike.
  for (const Side& side : {Side{".r", 1, &pose.angles[Pose::armR], &pose.angles[Pose::legR]},
                           Side{".l", -1, &pose.angles[Pose::armL], &pose.angles[Pose::legL]}}) {
    const auto [swing, out, bend, wrist] = std::array{side.arm[0], side.arm[1], side.arm[2], side.arm[3]};
    const std::string at = side.name;
    const Place arm = j["arm" + at] =
        chest.moved({9 * side.way, 0, 14}).turned({swing, 0, 0}).turned({0, -side.way * out, 0});
    const Place fore = j["fore" + at] = arm.moved({0, 0, -10}).turned({bend, 0, 0});
    j["hand" + at] = fore.moved({0, 0, -10}).turned({wrist, 0, 0});

    const auto [thigh, knee] = std::array{side.leg[0], side.leg[1]};
    const Place leg = j["leg" + at] = hips.moved({4.2f * side.way, 0, 0}).turned({thigh, 0, 0});
    const Place shin = j["shin" + at] = leg.moved({0, 0, -12.5f}).turned({-knee, 0, 0});
    // Undoes the turns of leg and shin, so the sole stays level with the hips: thigh 30 and knee
    // 50 add up to -20, and the foot turns back by 20.
    j["foot" + at] = shin.moved({0, 0, -12.5f}).turned({knee - thigh, 0, 0});
  }
  return j;
}

Joints beast(const Pose& pose, float direction) {
  Joints j;
  Place root = standing(direction);
  // The right arm of the pose drives a lunge here: up to a sine of 0.3 nothing moves, at 90
  // degrees the body goes 5.6 forward.
  const float push = std::max(0.f, std::sin(pose[Pose::armR] * degree) - 0.3f) * 8;
  if (pose[Pose::fall] != 0)
    root = root.moved({0, 0, 9 * std::sin(pose[Pose::fall] * degree)}).turned({0, pose[Pose::fall], 0});
  const Place body = j["body"] =
      root.moved({0, push, 17 - pose[Pose::drop] * 0.6f}).turned({-pose[Pose::lean] * 0.25f, 0, 0});
  j["head"] = body.moved({0, 18, 5}).turned({-pose[Pose::nod] - push * 4, 0, pose[Pose::twist] * 0.4f});
  j["tail"] = body.moved({0, -20, 5});
  const float right = pose[Pose::legR] * 0.8f, left = pose[Pose::legL] * 0.8f;
  // Legs move in diagonal pairs: front right with back left, front left with back right.
  j["leg.fr"] = body.moved({6, 11, -4}).turned({right, 0, 0});
  j["leg.fl"] = body.moved({-6, 11, -4}).turned({left, 0, 0});
  j["leg.br"] = body.moved({6, -12, -4}).turned({left, 0, 0});
  j["leg.bl"] = body.moved({-6, -12, -4}).turned({right, 0, 0});
  return j;
}
