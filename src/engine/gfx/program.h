// Shader programs, and states that pair them with uniform values.
#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

/// One to three numbers for a program. Equal names share one text.
struct Uniform {
  const std::string* name;
  int count;
  std::array<float, 3> values;
  bool operator==(const Uniform&) const = default;
};

struct Program : Ref {
  /// Compiled when first drawn with. One that does not compile logs once and draws like the default.
  static RefPtr<Program> create(Str vertexSource, Str fragmentSource);
  static Str standardVertexSource();
  static Program* find(Str name);  // by name, kept for ever
  static void add(Str name, RefPtr<Program> program);

  Program(Str vertexSource, Str fragmentSource) : vertexSource_(vertexSource), fragmentSource_(fragmentSource) {}
  ~Program() override;

  static Program& standard();  // draws all that has no program of its own

  using Matrix = std::array<float, 16>;
  /// Makes it current, unless it `isCurrent` already. Uniforms without a value are 0. Main thread, with GL.
  void use(const Matrix& projection, std::span<const Uniform> values, bool isCurrent);

 private:
  struct Known {
    Uniform uniform;
    int location;
  };
  bool compile();
  void hand(const Uniform& uniform);

  std::string vertexSource_, fragmentSource_;
  unsigned name_ = 0;
  int context_ = 0;      // in which it was compiled
  Matrix projection_{};  // this and the next are what GL holds
  std::vector<Known> known_;
};

/// A program with uniform values of its own. Cheap to make; equal values are drawn together.
struct ProgramState : Ref {
  static RefPtr<ProgramState> create(RefPtr<Program> program);
  void set(Str uniform, float value) { setValue(uniform, 1, {value}); }
  void set(Str uniform, Vec2 value) { setValue(uniform, 2, {value.x, value.y}); }
  void set(Str uniform, Vec3 value) { setValue(uniform, 3, {value.x, value.y, value.z}); }

  explicit ProgramState(RefPtr<Program> program) : program_(std::move(program)) {}
  Program* program() const { return program_; }
  std::span<const Uniform> values() const { return values_; }  // in an order of their own, whatever that of the calls

 private:
  void setValue(Str uniform, int count, std::array<float, 3> values);

  RefPtr<Program> program_;
  std::vector<Uniform> values_;
};

}  // namespace engine
