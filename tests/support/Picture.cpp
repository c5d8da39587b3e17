/*
 * Draws a node tree or bare renderer calls into the test window, captures the result in picture_
 * and compares single pixels of it. show() and draw() both fill picture_, which at(), looks() and
 * save() dereference, so one of the two has to come first in a test. The PrintTo overloads spell
 * out colours, sizes and points in failure messages.
 */
#include "support/Picture.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <ostream>

#include "engine/scene/director.h"
#include "support/Png.h"

using namespace engine;

void PictureTest::SetUp() { ASSERT_TRUE(Director::hasWindow() || Director::openWindow("pictures")); }

void PictureTest::TearDown() {
  picture_ = nullptr;
  Director::reset();
}

void PictureTest::show(RefPtr<Node> node) {
  auto scene = Scene::create();
  scene->addChild(std::move(node));
  Director::runScene(scene);
  // The capture reads what this step has drawn, so it can't be moved ahead of it.
  Director::step(0);
  picture_ = Director::capture();
  ASSERT_TRUE(picture_);
}

void PictureTest::draw(const std::function<void(Renderer&)>& drawing) {
  Renderer renderer;
  renderer.begin(Director::visibleSize(), color::black);
  drawing(renderer);
  renderer.finish();
  picture_ = Director::capture();
  ASSERT_TRUE(picture_);
}

void savePicture(const Image& picture, const std::string& name) {
  const std::filesystem::path file = "build/pictures/" + name + ".png";
  std::filesystem::create_directories(file.parent_path());
  writePicture(file, picture.width(), picture.height(), picture.pixels());
}

void writePicture(const std::string& file, int width, int height, const uint8_t* pixels) {
  std::ofstream out(file, std::ios::binary);
  writePng(out, width, height, pixels);
}

Color4B PictureTest::at(int x, int y) const {
  // Rows are stored from the top but y counts from the bottom: 720 rows high, y = 0 reads row 719.
  // Both x and y must lie inside the picture.
  const uint8_t* pixel = picture_->pixels() + ((picture_->height() - 1 - y) * picture_->width() + x) * 4;
  return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

testing::AssertionResult PictureTest::looks(int x, int y, Color4B expected) const {
  const Color4B shown = at(x, y);
  // The channels arrive as int, so the difference may go below zero: 127 passes for 128, 126
  // doesn't.
  const auto near = [](int a, int b) { return std::abs(a - b) <= 1; };
  if (near(shown.r, expected.r) && near(shown.g, expected.g) && near(shown.b, expected.b) && near(shown.a, expected.a))
    return testing::AssertionSuccess();
  return testing::AssertionFailure() << "(" << x << ", " << y << ") is " << testing::PrintToString(shown) << ", not "
                                     << testing::PrintToString(expected);
}

namespace engine {
void PrintTo(const Color4B& color, std::ostream* out) {
  *out << "(" << int(color.r) << ", " << int(color.g) << ", " << int(color.b) << ", " << int(color.a) << ")";
}
void PrintTo(const Size& size, std::ostream* out) { *out << size.width << " x " << size.height; }
void PrintTo(const Vec2& point, std::ostream* out) { *out << "(" << point.x << ", " << point.y << ")"; }
}  // namespace engine
