// Tests that look at pixels. They share one window of 1280 x 720 that nobody sees.
#pragma once

#include <gtest/gtest.h>

#include <string>

#include "engine/gfx/image.h"
#include "engine/gfx/renderer.h"
#include "engine/scene/node.h"

/// Keeps a picture as build/pictures/NAME.png, to look at.
void savePicture(const engine::Image& picture, const std::string& name);

class PictureTest : public testing::Test {
 protected:
  void SetUp() override;
  void TearDown() override;

  /// A scene with this node, drawn once.
  void show(engine::RefPtr<engine::Node> node);
  /// Drawn without nodes, on black.
  void draw(const std::function<void(engine::Renderer&)>& drawing);
  void save(const std::string& name) const { savePicture(*picture_, name); }  // what is shown

  /// Of what is shown; y counts from the bottom.
  engine::Color4B at(int x, int y) const;
  /// Is the pixel this colour, give or take one step of rounding?
  testing::AssertionResult looks(int x, int y, engine::Color4B expected) const;

  engine::RefPtr<engine::Image> picture_;
};

/// Rows from the top, RGBA.
void writePicture(const std::string& file, int width, int height, const uint8_t* pixels);

namespace engine {
void PrintTo(const Color4B& color, std::ostream* out);
void PrintTo(const Size& size, std::ostream* out);
void PrintTo(const Vec2& point, std::ostream* out);
}  // namespace engine
