// Shader programs, and states that pair them with uniform values.
#pragma once

#include <string>
#include <variant>
#include <vector>

#include "engine/base/ref.h"
#include "engine/base/types.h"

namespace engine {

struct Program : Ref {
  /// Compiled when first drawn with. One that does not compile logs once and draws like the default.
  static RefPtr<Program> create(Str vertexSource, Str fragmentSource);
  static Str standardVertexSource();
  static Program* find(Str name);  // by name, kept for ever
  static void add(Str name, RefPtr<Program> program);

  /// Makes it current, with its projection set. Main thread, with GL.
  void use(const float (&projection)[16]);
  int uniformLocation(Str name);

 private:
  bool compile();

  std::string vertexSource_, fragmentSource_;
  unsigned name_ = 0;
  bool tried_ = false;
};

/// A program with uniform values of its own. Cheap to make; equal values are drawn together.
struct ProgramState : Ref {
  using Value = std::variant<float, Vec2, Vec3>;

  static RefPtr<ProgramState> create(RefPtr<Program> program);
  void set(Str uniform, float value) { setValue(uniform, value); }
  void set(Str uniform, Vec2 value) { setValue(uniform, value); }
  void set(Str uniform, Vec3 value) { setValue(uniform, value); }

  Program* program() const { return program_; }
  bool equals(const ProgramState& other) const;
  void apply() const;  // hands the values to GL

 private:
  void setValue(Str uniform, Value value);

  RefPtr<Program> program_;
  std::vector<std::pair<std::string, Value>> values_;  // by name
  size_t hash_ = 0;
};

}  // namespace engine
