// Figures: a skeleton of joints, moved by poses in degrees. Looks hang on the joints.
#pragma once
#include <array>

#include "shapes.h"

struct Pose {
  enum Angle {
    drop,  // in points: lowers the hips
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
    fall,  // the whole figure, backwards
    count
  };
  std::array<float, count> angles{};

  float operator[](Angle angle) const { return angles[angle]; }
  float& operator[](Angle angle) { return angles[angle]; }
  Pose mirrored() const;
  Pose towards(const Pose& other, float share) const;
};

// "pose NAME [like POSE] ANGLE DEGREES ..", "state NAME FRAMES loop|once POSE ..", where "~POSE" swaps left and right,
// and "moves WHO STATE ..".
class Poses {
 public:
  struct State {
    std::string name;
    int frames;
    bool loop;
    std::vector<Pose> keys;

    Pose at(int frame) const;  // those between the keys are counted out
  };

  explicit Poses(const Lines& lines);
  const State& state(const std::string& name) const;
  const std::vector<std::string>& moves(const std::string& who) const;

 private:
  Pose pose(const std::string& name) const;

  std::map<std::string, Pose> poses_;
  std::vector<State> states_;
  std::map<std::string, std::vector<std::string>> moves_;
};

// Directions count clockwise from up and may lie between two. In points: hips 28 high, shoulders 46, crown 66; x is the
// figure's right, y its front.
Joints person(const Pose& pose, float direction);
Joints beast(const Pose& pose, float direction);  // four legs in the gait of the same poses; an attack throws the head
