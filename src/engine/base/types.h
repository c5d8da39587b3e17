// The light types of the engine: points, sizes, colours, and forward declarations of everything else.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <string>

namespace engine {

using Str = const std::string&;

/// Setters leave everything as it is when they are handed anything else.
template <class... Numbers>
bool areFinite(Numbers... numbers) {
  return (std::isfinite(numbers) && ...);
}

/// What a width or height is kept to, wherever it comes from.
inline float possibleLength(float length) { return std::clamp(length, 0.f, 1'000'000.f); }

struct Vec2 {
  float x = 0, y = 0;

  float length() const { return std::hypot(x, y); }
  float distance(Vec2 to) const { return std::hypot(to.x - x, to.y - y); }

  bool operator==(const Vec2&) const = default;
  Vec2 operator-() const { return {-x, -y}; }
  Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
  Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
  Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
  Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
  Vec2& operator+=(Vec2 other) { return *this = *this + other; }
  Vec2& operator-=(Vec2 other) { return *this = *this - other; }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;
  bool operator==(const Vec3&) const = default;
};

struct Size {
  float width = 0, height = 0;
  bool operator==(const Size&) const = default;
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  bool operator==(const Rect&) const = default;
  /// All four edges belong to the rectangle.
  bool contains(Vec2 point) const {
    return point.x >= x && point.x <= x + width && point.y >= y && point.y <= y + height;
  }
};

struct Color3B {
  uint8_t r = 255, g = 255, b = 255;
  bool operator==(const Color3B&) const = default;
};

/// Of two parts of colours, 255 being the whole.
constexpr uint8_t multiplied(uint8_t a, uint8_t b) { return uint8_t((a * b + 127) / 255); }

struct Color4B {
  uint8_t r = 255, g = 255, b = 255, a = 255;
  constexpr Color4B() = default;
  constexpr Color4B(int red, int green, int blue, int alpha = 255)
      : r(uint8_t(red)), g(uint8_t(green)), b(uint8_t(blue)), a(uint8_t(alpha)) {}
  constexpr Color4B(Color3B color) : r(color.r), g(color.g), b(color.b) {}
  bool operator==(const Color4B&) const = default;
};

namespace color {
inline constexpr Color3B white{255, 255, 255}, black{0, 0, 0}, red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255},
    yellow{255, 255, 0}, magenta{255, 0, 255}, orange{255, 127, 0}, gray{166, 166, 166};
}

/// Two GL blend factors.
struct Blend {
  unsigned source, destination;
  bool operator==(const Blend&) const = default;
};
inline constexpr Blend blendNormal{0x0302, 0x0303};    // source alpha, one minus source alpha
inline constexpr Blend blendPremultiplied{1, 0x0303};  // one, one minus source alpha
inline constexpr Blend blendScreen{0x0307, 1};         // one minus destination colour, one
inline constexpr Blend blendBright{0x0304, 0x0304};    // destination alpha, destination alpha

class Ref;
template <class T>
struct RefPtr;
template <class T>
struct WeakPtr;

struct Image;
struct Texture;
struct SpriteFrame;
struct Program;
struct ProgramState;
struct Renderer;

struct Action;
struct Event;
struct Touch;
struct MouseEvent;
struct Listener;
struct Node;
struct Layer;
struct Scene;
struct Sprite;
struct NineSprite;
struct Label;
struct RenderTexture;

struct Widget;
struct Layout;
struct Text;
struct ImageView;
struct Button;
struct LoadingBar;
struct Slider;
struct CheckBox;
struct RadioButton;
struct ScrollView;
struct ListView;
struct EditBox;
struct TextField;

struct Json;

}  // namespace engine
